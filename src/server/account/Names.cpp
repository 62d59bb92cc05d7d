/*
 * Decides which names players may bear and answers the wish for another one. Check goes from the
 * cheap tests of the text to the search among players and rivals, and reports the first fault that
 * it meets. Holds are rows in name_hold, each with a reason and a subject; while a player has one,
 * his change is refused with that reason. Release lifts them for everyone by the same pair.
 */
#include "server/account/Names.h"

#include <algorithm>
#include <utility>

#include "data/CBDefine.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/RivalTable.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/war/War.h"
#include "util/LetterCase.h"
#include "util/Text16.h"

namespace {
// Keyboards add this one to emojis, which it paints in colours.
bool IsPaint(char32_t character, char32_t before) {
  // A heart, 0x2764, may be followed by it. After a plain letter it would be an unseen difference
  // between two names that look alike.
  return character == 0xFE0F && ((before >= 0x203C && before <= 0x2BFF) || (before >= 0x1F000 && before <= 0x1FAFF));
}
}  // namespace

// In the texts of letters, names are set off by this mark, and what is the id of a text is replaced by it.
bool Names::IsClear(std::string_view name) {
  if (name.find('^') != name.npos || MasterTable_TextBase::TryGetText(std::string(name))) return false;
  // Starting with a space makes an empty name fail at the end, and gives the first character a
  // harmless one before it.
  char32_t character = U' ';
  for (bool isFirst = true; !name.empty(); isFirst = false) {
    // Takes one character off the front of the name, which is what ends the loop, and keeps the
    // one before it for IsPaint.
    const char32_t before = std::exchange(character, Text16::TakeCodePoint(name));
    if (character < U' ' || character == U'<' || (character >= 0x7F && character < 0xA0) ||
        character == Text16::c_broken || (Text16::IsUnseen(character) && !IsPaint(character, before)))
      return false;
    if (isFirst && Text16::IsSpace(character)) return false;
  }
  // The last character may not be a space either; those in between are allowed.
  return !Text16::IsSpace(character);
}

Names::eFault Names::Check(Database& database, std::string_view name, int64_t playerNo) {
  const size_t length = Text16::Length(name);
  if (length < CBDefine::NAME_LENGTH_MIN || length > CBDefine::NAME_LENGTH_MAX) return eFault::Length;
  if (MasterTable_ForbiddenText::ContainsForbiddenText_NickName(name)) return eFault::ForbiddenWord;
  if (!IsClear(name)) return eFault::Unusable;
  // His own row is left out, so "Anna" may become "ANNA" for himself but not for another player. A
  // new player passes 0, which is no account's number.
  const bool isTaken =
      database.Get<bool>("SELECT 1 FROM player WHERE name = ? COLLATE NOCASE AND no <> ? LIMIT 1", name, playerNo);
  const auto isNeighbour = [lower = ToLower(name)](const MasterData_Rival* each) {
    return ToLower(each->name) == lower;
  };
  // The condition is the whole "or": a name is taken if a player or a rival has it.
  return isTaken || std::ranges::any_of(MasterTable_Rival::GetAsDataList(), isNeighbour) ? eFault::Taken : eFault::None;
}

void Names::Hold(Database& database, int64_t playerNo, ECHANGE_NICKNAME_RESULT why, int64_t subject) {
  // A hold that the table refuses as a duplicate is passed over without an error.
  database.Do("INSERT OR IGNORE INTO name_hold(player, why, subject) VALUES(?, ?, ?)", playerNo, why, subject);
}
void Names::Release(Database& database, ECHANGE_NICKNAME_RESULT why, int64_t subject) {
  database.Do("DELETE FROM name_hold WHERE why = ? AND subject = ?", why, subject);
}

void Answer(Member& member, const Req_Change_NickName& request, Rpy_Change_NickName& reply) {
  if (const auto held = member.db.First<int>("SELECT why FROM name_hold WHERE player = ? LIMIT 1", member.no))
    Refuse(std::get<0>(*held));
  if (!War::Of(member.db, member.no).empty()) Refuse(ECHAGNE_NICKNAME_JOINED_WAR);  // its logs know him by his name
  const std::string& name = request.strNewName;
  if (name == member.db.Get<std::string>("SELECT name FROM player WHERE no = ?", member.no))
    Refuse(ECHAGNE_NICKNAME_SAME);
  // Refuse doesn't return, so no case runs on into the next.
  switch (Names::Check(member.db, name, member.no)) {
    case Names::eFault::Length:
      Refuse(ECHANGE_NICKNAME_SIZE_ERROR);
    case Names::eFault::ForbiddenWord:
      Refuse(ECHANGE_NICKNAME_NOT_USE_STRING);
    case Names::eFault::Unusable:
    case Names::eFault::Taken:
      Refuse(ECHANGE_NICKNAME_INVALID_USERNICKNAME);
    case Names::eFault::None:
      break;
  }
  member.db.Do("UPDATE player SET name = ? WHERE no = ?", name, member.no);
  reply.strNewName = name;
}
