/*
 * Writes down what a player has as lines of text, once from the game's model and once from the
 * server's database. Journey::ExpectToKnowAll compares the two texts as they are, so both
 * functions must use the same words, the same order of lines and the same order of values. Whoever
 * adds a value on one side has to add it at the same place on the other. Sorting is part of this:
 * the game's side sorts most lists through a std::map, the server's side through ORDER BY.
 */
#include "journeys/Belongings.h"

#include <map>
#include <sstream>

#include "data/StageTables.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ExploreStage.h"
#include "model/social/UserData_Friend.h"
#include "server/Member.h"
#include "server/account/Tutorial.h"
#include "server/cards/PlayerDecks.h"

namespace {
// Both sides put the same things into the same words.
class Words {
 public:
  // Say("item", 5, 3) writes "item: 5 3" and ends the line. Values of one byte have to be cast to
  // int by the caller, or the stream writes them as characters.
  template <class... Values>
  void Say(const std::string& what, const Values&... values) {
    m_text << what << ':';
    ((m_text << ' ' << values), ...);
    m_text << '\n';
  }
  // A map runs in the order of its keys, which gives the same lines as a query ordered by that
  // column.
  template <class Key, class Value>
  void SayAll(const std::string& what, const std::map<Key, Value>& all) {
    for (const auto& [key, value] : all) Say(what, key, value);
  }
  std::string Text() const { return m_text.str(); }

 private:
  std::ostringstream m_text;
};

// Puts a space after each value, the last one too: Join(7, 20) gives "7 20 ". Both sides must
// therefore join the same values, or the lines differ by a space.
template <class... Values>
std::string Join(const Values&... values) {
  std::ostringstream text;
  ((text << values << ' '), ...);
  return text.str();
}
}  // namespace

std::string Belongings::InTheGame() {
  using Account = UserData_Account;
  Words words;
  words.Say("name", Account::Nick(), "of", int{Account::userCountryByte()}, "number", Account::userNo(), "code",
            UserData_Friend::MyFriendID());
  words.Say("money", Account::MoneyPP(), Account::MoneyGP(), Account::MoneyGP_Plus(), Account::MedalSilver(),
            Account::MedalGold());
  // -1 stands for a game that has no ship data yet.
  words.Say("ship", Account::barqueExpData() ? Account::barqueExpData()->expTotal() : -1);
  words.Say("strength", Account::GetStaminaHaveCount(Item::eTypeSub_Stamina::Force),
            Account::GetStaminaHaveCount(Item::eTypeSub_Stamina::BattlePower),
            Account::GetStaminaHaveCount(Item::eTypeSub_Stamina::WarPower));
  const auto lessons = Account::GetListNaviPID();
  // 0 means that no lesson is left, as it does on the server's side.
  words.Say("next lesson", lessons.empty() ? 0 : lessons.front());

  std::map<int, int> items;
  // Items that are used up are skipped, like those the server's query leaves out with count > 0.
  for (const auto& item : Account::GetHaveItemsAll())
    if (item->Count() > 0) items[item->PID()] = item->Count();
  words.SayAll("item", items);
  std::map<uint64_t, std::string> cards;
  for (const auto& card : Account::GetHaveCardList(false))
    cards[card->UID()] = Join(card->PID(), card->expTotal(), int{card->limitBreakCount()}, card->isLock());
  words.SayAll("card", cards);
  std::map<int, std::string> book;
  // A group without an album card has no line. The key is the PID of the group, not that of the
  // card.
  for (const auto& group : Account::GetAllCardGroupList())
    if (const auto& best = group->albumCard()) book[group->PID()] = Join(best->expTotal(), best->isNew());
  words.SayAll("in the book", book);

  std::map<int, int> skills;
  for (const auto& info : Account::GetDeckSkillInfos())
    if (info->haveDeckSkill) skills[info->haveDeckSkill->skillPID()] = info->haveDeckSkill->skillExpTotal();
  words.SayAll("deck skill", skills);
  // Without a list of decks the line is missing. The server's side writes it in any case, so the
  // comparison fails.
  if (const auto* decks = Account::GetDeckList())
    words.Say("room for decks", decks->deckCountMax(), "bought", decks->deckCountBuy());
  for (int i = 0; i < Account::GetDeckCount(); ++i) {
    const auto deck = Account::GetDeckByIndex(i, false);
    std::string cells;
    // An empty cell writes 0, so the text shows where a card lies and not just that it is in the
    // deck. The cast isn't checked: a cell must hold a UserData_MyCard or nothing.
    deck->IterateCells([&](const DeckCellData& cell) {
      const auto card = std::static_pointer_cast<UserData_MyCard>(cell.dataCardCommon());
      cells += Join(card ? card->UID() : 0);
    });
    // The last value compares pointers, not what the decks hold.
    words.Say("deck", int{deck->deckID()}, deck->deckName(), deck->deckSkillPID(), int{deck->deckSkillActiveTurn()},
              cells, deck->isLock(), deck == Account::GetCurrBattleDeck());
  }

  std::map<int, std::string> stages;
  // Goes through the table of stages and asks for each row, since a stage that isn't cleared has
  // no line.
  MasterTable_Stage::IterateTable([&](const MasterData_Stage& row) {
    if (const auto stage = Account::GetExploreStage(row.PID); stage && stage->isClearedStage())
      stages[row.PID] = Join(stage->currStarCount(), stage->firstRewardRecv());
  });
  words.SayAll("stage", stages);
  return words.Text();
}

std::string Belongings::OnTheServer(const Member& member) {
  Words words;
  // The player must exist, for value() throws when the query finds no row.
  const auto [name, country, code] =
      member.db.First<std::string, int, std::string>("SELECT name, country, code FROM player WHERE no = ?", member.no)
          .value();
  words.Say("name", name, "of", country, "number", member.no, "code", code);
  words.Say("money", member.Have(EITEM_PID_PP), member.EarnedGP(), member.BoughtGP(),
            member.Have(EITEM_PID_SILVER_MEDAL), member.Have(EITEM_PID_GOLD_MEDAL));
  words.Say("ship", member.Have(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID));
  words.Say("strength", member.GetStrength(Item::eTypeSub_Stamina::Force).count,
            member.GetStrength(Item::eTypeSub_Stamina::BattlePower).count,
            member.GetStrength(Item::eTypeSub_Stamina::WarPower).count);
  // If lesson 3 was the last one done, this is 4. Past the end of the table there is no row for
  // it, and the line says 0 like the game's.
  const int lesson = Tutorial::LastDone(member) + 1;
  words.Say("next lesson", MasterTable_Navigation::GetData(lesson) ? lesson : 0);

  // The query drops used-up items; the check below drops those without a row in the table and
  // those that aren't normal items.
  for (const auto& [pid, count] :
       member.db.All<int, int>("SELECT pid, count FROM item WHERE player = ? AND count > 0 ORDER BY pid", member.no))
    if (const MasterData_Item* item = MasterTable_Item::GetData(pid); item && !item->IsNotNormalItem())
      words.Say("item", pid, count);
  // Ordered by uid, as the game's map is by UID. Without the order the lines could come in any
  // sequence.
  for (const auto& [uid, pid, exp, breaks, isLocked] : member.db.All<uint64_t, int, int, int, bool>(
           "SELECT uid, pid, exp, breaks, is_locked FROM card WHERE player = ? ORDER BY uid", member.no))
    words.Say("card", uid, Join(pid, exp, breaks, isLocked));
  for (const auto& [pid, exp, isNew] :
       member.db.All<int, int, bool>("SELECT pid, exp, is_new FROM card_book WHERE player = ? ORDER BY pid", member.no))
    words.Say("in the book", pid, Join(exp, isNew));

  for (const auto& [pid, exp] :
       member.db.All<int, int>("SELECT pid, exp FROM deck_skill WHERE player = ? ORDER BY pid", member.no))
    words.Say("deck skill", pid, exp);
  // The member is const here, so the decks are built on a copy, which has to live as long as they
  // do.
  Member owner = member;
  const PlayerDecks decks(owner);
  words.Say("room for decks", decks.CountMax(), "bought", decks.CountBought());
  // Neither side sorts the decks, so All must follow the same order as the game's index.
  for (const TDeck& deck : decks.All()) {
    std::string cells;
    for (const TDeckSlot& slot : deck.lst_DeckSlot) cells += Join(slot.lUID);
    // The server keeps the numbers of the locked deck and of the one in use. Comparing them with
    // this deck's number gives the two flags that the game reads from its objects.
    words.Say("deck", int{deck.byDeckIdx}, deck.strDeckName, deck.iDeckSkillPID, int{deck.byDeckSkillTurn}, cells,
              deck.byDeckIdx == decks.Locked(), deck.byDeckIdx == decks.InUse());
  }
  // Stars above 0 stand for a cleared stage here.
  for (const auto& [pid, stars, hasFirstReward] : member.db.All<int, int, bool>(
           "SELECT pid, stars, has_first_reward FROM stage WHERE player = ? AND stars > 0 ORDER BY pid", member.no))
    words.Say("stage", pid, Join(stars, hasFirstReward));
  return words.Text();
}
