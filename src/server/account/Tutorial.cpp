/*
 * Leads players with a finished account through the remaining lessons, and accepts the earlier
 * ones while the account is still being made. Progress lies in the player's row: navigation for
 * the last lesson, shown_card for the card drawn but not yet given. Completing a lesson also
 * reports it as a deed, and SendMissedGifts uses these deeds to find players who are past a lesson
 * with a gift but have no record of it. Those get the card by mail.
 */
#include "server/account/Tutorial.h"

#include "data/NavigationTable.h"
#include "data/OfferTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "server/offers/Mails.h"
#include "server/offers/Summons.h"

namespace {
using enum MasterTable_Navigation::NAVI_PID;
// The lessons up to this one belong to the making of the account and may be done again.
constexpr auto c_lastOfAccount = static_cast<uint8_t>(TUTO_SELECT_CARD_PACK);

void RefuseUnlessNext(const Member& member, uint8_t lesson) {
  if (!Accounts::IsComplete(member.db, member.no)) Refuse(ENVAIGATION_RESULT_NOT_STEP);
  const uint8_t last = Tutorial::LastDone(member);
  if (lesson <= last) Refuse(ENAVIGATION_RESULT_ALREADY_COMPLETE);
  // With 10 done, 13 is accepted if neither 11 nor 12 is in the table, and refused if either is.
  // Counting in int avoids a wrap after 255.
  for (int before = last + 1; before < lesson; ++before)  // the game passes by those that it doesn't have
    if (MasterTable_Navigation::GetData(before)) Refuse(ENVAIGATION_RESULT_NOT_STEP);
}

const MasterData_Summon& FirstLantern() {
  const MasterData_Summon* lantern =
      MasterTable_Summon::Find([](const auto& summon) { return summon.gachaType == DEF_CHEST_TYPE_TUTORIAL; });
  // Refusing here spares the callers a check: whoever gets a lantern back can use it.
  if (!lantern) Refuse(ENAVIGATION_RESULT_INVALID_GACHA_INFO);
  return *lantern;
}

TReward TakeShownCard(Member& member) {
  const int card = member.db.Get<int>("SELECT shown_card FROM player WHERE no = ?", member.no);
  if (!card) Refuse(ENAVIGATION_RESULT_INVALID_GACHA_INFO);
  // Counted when the card is taken and not when it is drawn, so lighting the lantern repeatedly
  // makes one summoning.
  member.Report(eDeed::Summoned, FirstLantern().PID);
  return member.GiveCard(card);
}
}  // namespace

uint8_t Tutorial::LastDone(const Member& member) {
  const auto [step, last] =
      member.db.First<uint8_t, uint8_t>("SELECT step, navigation FROM player WHERE no = ?", member.no).value();
  // The step alone proves the lessons of the account, whatever navigation says.
  return step == EMEMBER_CHECK_SUCCESS ? std::max(last, c_lastOfAccount) : last;
}

void Tutorial::SendMissedGifts(Member& member) {
  const auto send = [&](MasterTable_Navigation::NAVI_PID lesson, const auto& pickCard) {
    const int pid = static_cast<int>(lesson);
    // Whoever hasn't come that far still gets the card from the lesson itself.
    if (!MasterTable_Navigation::GetData(pid) || LastDone(member) < pid) return;
    // Set both by completing the lesson and by the mail below, so neither way leads to a second
    // gift.
    if (member.HasDone(eDeed::Learnt, Member::c_ever, pid)) return;
    // The card is picked only now, after all the checks, so nothing is drawn for players who get
    // no mail.
    Mails::SendGifts(member, "MAIL_LESSON_1", "MAIL_LESSON_2",
                     {{MasterData_Reward::ObjectType::Card, pickCard(), MasterData_Reward::RewardData::c_certain, 1}});
    member.Report(eDeed::Learnt, pid);
  };
  send(NAVI_GACHA, [&] { return Summons::Draw(member, FirstLantern(), FirstLantern().chancePID); });
  send(NAVI_SHOP, [] { return MasterTable_Navigation::c_shopCardPID; });
}

// The player may light it again until somebody comes whom he likes.
void Answer(Member& member, const Req_Navigation_Gacha&, Rpy_Navigation_Gacha& reply) {
  RefuseUnlessNext(member, static_cast<uint8_t>(NAVI_GACHA));
  reply.iGacha_CardPID = Summons::Draw(member, FirstLantern(), FirstLantern().chancePID);
  // Each draw replaces the one before, and only the last can be taken.
  member.db.Do("UPDATE player SET shown_card = ? WHERE no = ?", reply.iGacha_CardPID, member.no);
}

void Answer(Member& member, const Req_Navigation_Complete& request, Rpy_Navigation_Complete& reply) {
  const uint8_t lesson = request.byNavigationPID;
  if (!MasterTable_Navigation::GetData(lesson)) Refuse(ENAVIGATION_RESULT_NOT_TUTORIAL_TYPE);
  // Whoever left while he made his account goes through some of these again.
  if (lesson > c_lastOfAccount) RefuseUnlessNext(member, lesson);
  if (lesson == static_cast<uint8_t>(NAVI_GACHA)) reply.tNewCard = TakeShownCard(member);
  if (lesson == static_cast<uint8_t>(NAVI_SHOP))
    reply.tNewCard = member.GiveCard(MasterTable_Navigation::c_shopCardPID);
  // Going through an early lesson again leaves the progress as it is: the larger number stays.
  member.db.Do("UPDATE player SET navigation = max(navigation, ?) WHERE no = ?", lesson, member.no);
  // SendMissedGifts looks for this deed; without it the player would get the lesson's card again
  // by mail.
  member.Report(eDeed::Learnt, lesson);
  reply.byNavigationPID = lesson;
}
