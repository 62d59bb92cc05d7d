/*
 * Writes a battle as one HTML page, piece by piece, into a debug log. The pieces keep no state and
 * rely on the order of calls: the head first, then for each round its beginning, its lines and its
 * end, and finally the tail, which closes the tags that the head opened. The links work through
 * anchor names, so the names written in the head and at the start of a round have to match.
 * ConvToHtml stands apart from this order and converts a single line.
 */
#include "battle/engine/log/DebugLogUtil.h"

#include "battle/engine/BattlePlayRound.h"
#include "util/Format.h"

namespace {
constexpr std::string_view c_toTop = "<a href=\"#Top\">▲ TOP</a>";

std::string Span(std::string_view kind, std::string_view text) {
  return Format("<span class=\"{0}\">{1}</span>", kind, text);
}

// Searches on behind the inserted text, so a replacement that contains the searched text isn't
// replaced again. The searched text must not be empty, since that is found at every position and
// the loop would not end.
void Replace(std::string& text, std::string_view what, std::string_view by) {
  for (size_t at = text.find(what); at != text.npos; at = text.find(what, at + by.size()))
    text.replace(at, what.size(), by);
}
}  // namespace

void DebugLogUtil::AddHtmlHead(IDebugBattleLog& log, const Head& head) {
  log.Log("<! doctype=\"html\">");
  log.Log("<html>");
  log.Log("<head>");
  log.Log(Format("<title>{0}</title>", log.htmlTitle()));
  for (const char* line :
       {"<meta charset=\"UTF-8\"/>", "<style>", "body {background-color:black; color:white;}",
        "a { background-color:yellowgreen; text-decoration:none; color:black;}",
        ".debugInfo {background-color:gray; color:black;}", ".roundInfo {background-color:yellow; color:black;}",
        "</style>", "</head>", "<body>", "<section>", "<article>"})
    log.Log(line);
  // Without a file name the line and the two breaks after it are left out.
  if (!head.cbpdFileName.empty()) {
    log.Log(Format("OpenCloudbarquePlayData('{0}')", head.cbpdFileName));
    log.AddLine();
    log.AddLine();
  }
  log.Log(Format("[BattleDLL version {0}.{1}]", Battle::DLL_VERSION_MAIN, Battle::DLL_VERSION_SUB));
  log.AddLine();
  log.Log(Format("BattleMode: {0}", head.mode));
  log.AddLine();
  // Target of the links that c_toTop writes.
  log.Log("<a name=\"Top\"></a>");
  log.Log(Span("debugInfo", Format("RandomSeed({0}) RoundCount({1}) WinnerTeam({2}) ClearStar({3})", head.seed,
                                   head.roundCount, head.winnerTeamIndex, head.starCount)));
  // A single round needs no list of links. With three rounds the loop below writes links to
  // Round1, Round2 and Round3.
  if (head.roundCount > 1) log.Log("<br><br>");
  for (int i = 1; head.roundCount > 1 && i <= head.roundCount; ++i)
    log.Log(Format("<a href=\"#Round{0}\">Round{0}</a>", i));
  log.Log("<br>");
}

void DebugLogUtil::AddHtmlRoundBattleLogBegin(IDebugBattleLog& log, const BattlePlayRound& round) {
  // roundIndex counts from 0, the page from 1: index 0 becomes the anchor Round1 that the head
  // links to.
  const int number = round.roundIndex + 1;
  const std::string_view more = number == 1 ? "=====" : "";
  log.Log(Format("<br><a name=\"Round{0}\"></a>", number));
  log.Log(Span("roundInfo", Format("Round {0} : TurnCount({1}) WinnerTeam({2}) =================================={3}",
                                   number, round.turnDataCount(), round.winnerTeamIndex(), more)));
  // The first round has no link back to the top.
  if (number > 1) log.Log(c_toTop);
  // Keeps the spaces and line breaks of the log as they are. It stays open until
  // AddHtmlRoundBattleLogEnd.
  log.Log("<pre>");
}

void DebugLogUtil::AddHtmlRoundBattleLogEnd(IDebugBattleLog& log) {
  log.Log("</pre>");
}

void DebugLogUtil::AddHtmlTail(IDebugBattleLog& log, int winnerTeamIndex, int starCount) {
  log.Log("<br>");
  log.Log(Span("debugInfo", Format("Game Over! - WinnerTeam({0}) ClearStar({1})", winnerTeamIndex, starCount)));
  log.Log(c_toTop);
  for (const char* line : {"</article>", "</section>", "</body>", "</html>"}) log.Log(line);
}

// Turns <color=red>A</color> into <font color=red>A</font>. Only the two tags are exchanged; the
// colour value and the rest of the line pass through unchanged.
std::string DebugLogUtil::ConvToHtml(std::string_view text) {
  std::string html(text);
  Replace(html, "<color=", "<font color=");
  Replace(html, "</color>", "</font>");
  return html;
}
