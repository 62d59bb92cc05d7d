/*
 * Leads a player through the lessons in order and hands out the cards that two of them give. The
 * player's row holds the state: navigation is the last lesson done, shown_card the card drawn
 * last. Lighting the lantern only stores a card there, and completing that lesson gives it, so a
 * draw has to come first. Whatever breaks the order ends the request through Refuse, which throws.
 */
#include "server/Tutorial.h"

#include "data/NavigationTable.h"
#include "data/OfferTables.h"
#include "server/Answers.h"
#include "server/Player.h"
#include "server/Summons.h"

namespace {
using enum MasterTable_Navigation::NAVI_PID;
constexpr auto c_lastOfAccount = static_cast<uint8_t>(TUTO_SELECT_CARD_PACK);

void RefuseUnlessNext(const Player& player, uint8_t lesson) {
  const uint8_t last = Tutorial::LastDone(player);
  // With 5 as the last lesson done, 5 and below are complete already, 6 may go on and 7 comes too
  // early. The sum is an int, so 255 doesn't wrap to 0.
  if (lesson <= last) Refuse(ENAVIGATION_RESULT_ALREADY_COMPLETE);
  if (lesson != last + 1) Refuse(ENVAIGATION_RESULT_NOT_STEP);
}

TReward TakeShownCard(Player& player) {
  const int card = player.db.Get<int>("SELECT shown_card FROM player WHERE no = ?", player.no);
  if (!card) Refuse(ENAVIGATION_RESULT_INVALID_GACHA_INFO);
  return player.GiveCard(card);
}
}  // namespace

uint8_t Tutorial::LastDone(const Player& player) {
  const auto [step, last] =
      player.db.First<uint8_t, uint8_t>("SELECT step, navigation FROM player WHERE no = ?", player.no).value();
  // A finished account counts as having done everything up to c_lastOfAccount, even if navigation
  // is behind that.
  return step == EMEMBER_CHECK_SUCCESS ? std::max(last, c_lastOfAccount) : last;
}

// The player may light it again until somebody comes whom he likes.
void Answer(Player& player, const Req_Navigation_Gacha&, Rpy_Navigation_Gacha& reply) {
  RefuseUnlessNext(player, static_cast<uint8_t>(NAVI_GACHA));
  const MasterData_Summon* lantern =
      MasterTable_Summon::Find([](const auto& summon) { return summon.gachaType == DEF_CHEST_TYPE_TUTORIAL; });
  if (!lantern) Refuse(ENAVIGATION_RESULT_INVALID_GACHA_INFO);
  reply.iGacha_CardPID = Summons::Draw(player, *lantern, lantern->chancePID);
  player.db.Do("UPDATE player SET shown_card = ? WHERE no = ?", reply.iGacha_CardPID, player.no);
}

void Answer(Player& player, const Req_Navigation_Complete& request, Rpy_Navigation_Complete& reply) {
  const uint8_t lesson = request.byNavigationPID;
  if (!MasterTable_Navigation::GetData(lesson)) Refuse(ENAVIGATION_RESULT_NOT_TUTORIAL_TYPE);
  // Whoever left while he made his account goes through some of these again.
  if (lesson > c_lastOfAccount) RefuseUnlessNext(player, lesson);
  if (lesson == static_cast<uint8_t>(NAVI_GACHA)) reply.tNewCard = TakeShownCard(player);
  if (lesson == static_cast<uint8_t>(NAVI_SHOP))
    reply.tNewCard = player.GiveCard(MasterTable_Navigation::c_shopCardPID);
  // A repeated lesson can't take him back: with 7 stored, 3 leaves the 7.
  player.db.Do("UPDATE player SET navigation = max(navigation, ?) WHERE no = ?", lesson, player.no);
  reply.byNavigationPID = lesson;
}
