#include <gmock/gmock.h>

#include "framework/base/TimeEventManager.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "model/content/UserData_Chest.h"
#include "model/content/UserData_Event.h"
#include "model/content/UserData_Quest.h"
#include "platform/draw/Texture.h"
#include "support/AccountPlayer.h"
#include "support/GameTalk.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// What the server changes while the player plays, on a clock that begins at c_now.
class Live : public testing::Test {
 protected:
  static constexpr int64_t c_now = 1'514'808'000;

  Live() {
    server.Open(player);
    NetGS::Connect_GS();
    player.Step(6);
    server.Asked();
    server.copies = 0;  // the test itself says what comes
    SceneObject::Create("clock").Add<TimeEventManager>();
    TimeEventManager::SetServerTime(c_now, false);
  }

  // Whether the server has been asked for something new since the last call.
  bool HasAsked() {
    player.Step(2);
    return !server.Asked().empty();
  }

  AccountPlayer player{
      {{"Text_Table.csv", "PID,text\nUI00226,{0}d\nUI00227,{0}h\nUI00228,{0}m\nUI00229,{0}s"},
       {"War_Rank_Table.csv", "PID,nameString\n1,MATE\n5,CAPTAIN"},
       {"Event_Table.json",
        R"([{"PID": 8, "m_lstEventData": [{"PID": 1, "subTypeEnum1": 3, "eventSubType1": 2, "uiType": 1},
                                          {"PID": 2, "subTypeEnum1": 3, "eventSubType1": 3}]}])"},
       {"Quest_Table.json",
        R"([{"PID": 1, "maxCount": 3}, {"PID": 2, "maxCount": 5}, {"PID": 3, "maxCount": 1},
            {"PID": 10, "eQuestType": "EQUEST_CHALLENGE", "nextOrder": 11, "maxCount": 1},
            {"PID": 11, "eQuestType": "EQUEST_CHALLENGE", "preOrder": 10, "nextOrder": 14, "maxCount": 2},
            {"PID": 12, "eQuestType": "EQUEST_CHALLENGE", "eCondition": "WAR_CLASSES_ACHIEVE", "maxCount": 5},
            {"PID": 14, "eQuestType": "EQUEST_CHALLENGE", "preOrder": 11, "nextOrder": 15, "maxCount": 3},
            {"PID": 15, "eQuestType": "EQUEST_CHALLENGE", "preOrder": 14, "maxCount": 4},
            {"PID": 21, "eQuestType": "EQUEST_DAILY_ACCURE", "maxCount": 2},
            {"PID": 22, "eQuestType": "EQUEST_DAILY_ACCURE", "maxCount": 4},
            {"PID": 31, "eQuestType": "EQUEST_WEEKLY", "maxCount": 1}])"}}};
  GrantingServer server;
};

std::vector<std::string> Shown(EQUEST_TYPE type) {
  std::vector<std::string> shown;
  for (const auto& quest : UserData_MyQuest::GetMyQuestList(type))
    shown.push_back(std::to_string(quest->m_questPID) + (quest->IsComplete() ? " done" : quest->GetProgressText()));
  return shown;
}
}  // namespace

TEST_F(Live, OfQuestsThatFollowOneAnotherOnlyTheNextIsSeen) {
  UserData_MyQuest::Recv_Rpy_Quest_List(
      {.lst_quest = {{.iQuestPID = 2, .iCurCount = 7, .byState = 1},
                     {.iQuestPID = 1, .iCurCount = 1, .byState = 1},
                     {.iQuestPID = 11, .iCurCount = 1, .byState = 1},
                     {.iQuestPID = 99, .byState = 1},
                     {.iQuestPID = 12, .iCurCount = 3, .iCondition = 10003, .byState = 1}}});
  EXPECT_THAT(Shown(EQUEST_DAILY), ElementsAre("2(5/5)", "1(1/3)", "3 done")) << "what can be taken stands first";
  EXPECT_THAT(Shown(EQUEST_CHALLENGE), ElementsAre("11(1/2)", "12(2/4)", "10 done"));
  EXPECT_TRUE(UserData_MyQuest::ExistCanRecvDailyQuest());
  EXPECT_FALSE(UserData_MyQuest::ExistCanRecvChallQuest());
  EXPECT_EQ(UserData_MyQuest::GetMyQuestList(EQUEST_CHALLENGE)[1]->GetDescText().second, "CAPTAIN");
  EXPECT_EQ(UserData_MyQuest::GetMyQuestList(EQUEST_DAILY)[0]->GetDescText().second, "5");

  UserData_Account::Recv_Rpy_Quest_Complete(
      {.iCompleteQuestPID = 11, .tNextQuest = {.iQuestPID = 14, .iCurCount = 2, .byState = 1}});
  EXPECT_THAT(Shown(EQUEST_CHALLENGE), ElementsAre("12(2/4)", "14(2/3)", "10 done", "11 done"));
}

TEST_F(Live, QuestsOfTheDayCountForAnotherOne) {
  UserData_MyQuest::Recv_Rpy_Quest_List({.lst_quest = {{.iQuestPID = 1, .iCurCount = 3, .byState = 1},
                                                       {.iQuestPID = 2, .iCurCount = 5, .byState = 1},
                                                       {.iQuestPID = 22, .iCurCount = 2, .byState = 1}}});
  EXPECT_EQ(UserData_MyQuest::GetCurAccureQuest(EQUEST_DAILY_ACCURE)->m_questPID, 22);
  // One that this game doesn't know is no reason to forget the others.
  UserData_Account::Recv_Rpy_All_Quest_Complete({.lst_complete_quest_pid = {99, 2, 1}});
  EXPECT_THAT(Shown(EQUEST_DAILY), ElementsAre("1 done", "2 done", "3 done"));
  EXPECT_TRUE(UserData_MyQuest::ExistCanRecvDailyAccureQuest());
  UserData_Account::Recv_Rpy_Quest_Complete({.iCompleteQuestPID = 22});
  EXPECT_EQ(UserData_MyQuest::GetCurAccureQuest(EQUEST_DAILY_ACCURE)->m_questPID, 22) << "the last, when all are done";
  EXPECT_EQ(UserData_MyQuest::GetCurAccureQuest(EQUEST_SPECIAL), nullptr);
}

TEST_F(Live, NewQuestsComeWhenTheDayIsOver) {
  UserData_MyQuest::Recv_Rpy_Quest_List({.lDailyResetRemainTime = 10,
                                         .lWeekResetRemainTime = 5000,
                                         .lSpecialMissionCloseRemainTime = 6,
                                         .strEventTitle = "Regatta"});
  int64_t left = 0;
  UserData_MyQuest::AddListenerUpdateTimeEvent(
      {[&](TimeEventData& time) { left = time.timeSpan().ticks / TimeSpan::c_second; }});
  Shown(EQUEST_WEEKLY);
  EXPECT_EQ(left, 5000);
  player.Wait(4.5);
  Shown(EQUEST_DAILY);
  EXPECT_EQ(left, 6) << "it doesn't begin anew";
  EXPECT_TRUE(UserData_MyQuest::ExistSpecialQuest());
  EXPECT_EQ(UserData_MyQuest::SpecialQuestCloseRemainTime(), 2);
  player.Wait(4);
  EXPECT_FALSE(UserData_MyQuest::ExistSpecialQuest());
  EXPECT_FALSE(HasAsked());
  player.Wait(4);
  EXPECT_TRUE(HasAsked());
  player.Wait(4);
  EXPECT_FALSE(HasAsked()) << "once is enough";
}

TEST_F(Live, EventsEndWithTheirRewards) {
  const auto event = [](int64_t uid, int64_t start, int64_t end, int64_t rewardsFor) {
    return SEvent{.lUID = uid,
                  .byEventType = LOGIN_EVENT,
                  .iEventSubType1 = 2,
                  .byEventSubTypeEnum1 = EEVENT_SUBTYPE_LOGIN_,
                  .lEventStartDate = c_now + start,
                  .lEventEndDate = c_now + end,
                  .byDisplay = 1,
                  .lEventRetainRemainTime = rewardsFor};
  };
  SEvent hidden = event(3, 0, 5, 0), unknown = event(4, 0, 5, 0), without = event(5, 0, 5, 0);
  hidden.byDisplay = 0;
  unknown.byEventType = GACHA_OPEN_EVENT;
  without.iEventSubType1 = 3;  // has nothing to show
  SEvent over = event(1, -100, -1, 3 * 86400 + 4 * 3600 + 120);
  over.lstEventReward = {{.iSeqNo = 1, .byIsReward = 1},
                         {.iSeqNo = 2, .byIsReward = 2, .lstReward_Value = {{.iReward_PID = 0}, {.iReward_PID = 7}}}};
  EXPECT_TRUE(UserData_MyEvent::Recv_Rpy_Event_List(
      {.lstEvent = {event(9, 0, 10, 2), over, event(2, 1, 50, 0), hidden, unknown, without}}));
  ASSERT_EQ(UserData_MyEvent::EventCount(), 2);
  EXPECT_EQ(UserData_MyEvent::GetDataByIndex(0)->m_uid, 9) << "in the server's order";
  EXPECT_EQ(UserData_MyEvent::GetDataByIndex(2), nullptr);
  EXPECT_EQ(UserData_MyEvent::GetDataByUID(9)->GetEventRemainTimeText(), "00:00:10") << "short in English";

  const auto listed = UserData_MyEvent::GetDataByUID(1);
  EXPECT_EQ(listed->GetEventRemainTimeText(), "");
  EXPECT_EQ(listed->GetEventRetainRemainTimeText(), "3d 04:02:00");
  EXPECT_TRUE(listed->m_lstEventReward[0].m_recvReward);
  EXPECT_EQ(listed->m_lstEventReward[1].m_rewards.size(), 1u);
  UserData_MyEvent::Recv_Rpy_Event_Reward({.lEventUID = 1, .iSeqNo = 2});
  UserData_MyEvent::Recv_Rpy_Event_Reward({.lEventUID = 1, .iSeqNo = 3});
  UserData_MyEvent::Recv_Rpy_Event_Reward({.lEventUID = 8, .iSeqNo = 1});
  EXPECT_TRUE(listed->m_lstEventReward[1].m_recvReward);
  EXPECT_FALSE(listed->m_lstEventReward[1].m_canRecvReward);

  player.Wait(9);
  EXPECT_FALSE(HasAsked());
  player.Wait(4);
  EXPECT_TRUE(HasAsked()) << "the first is over";
  EXPECT_FALSE(UserData_MyEvent::Recv_Rpy_Event_List({}));
  player.Wait(60);
  EXPECT_FALSE(HasAsked());
}

namespace {
TGachaInfo Offer(int pid, int group, int pack, int summonType = ESTANDARD) {
  return {.iGachaPID = pid,
          .iGachaType = group,
          .iPayType = 2,
          .iPayValue = 100,
          .bySummonType = static_cast<uint8_t>(summonType),
          .iCardPackPID = pack,
          .byGachaCount = 10,
          .byDispaly = 1};
}

TGachaEvent Sale(EGACHA_EVENT_MARK mark, int price, int used, int allowed, int64_t remainTime = 0) {
  return {.byEventType = static_cast<uint8_t>(mark),
          .iSalesPayValue = price,
          .byCurBuyCount = static_cast<uint8_t>(used),
          .byMaxBuyCount = static_cast<uint8_t>(allowed),
          .lEventRemainTime = remainTime,
          .strEventTitle = "event " + std::to_string(mark)};
}

// "group: pack/pack, group: …"
std::string Groups() {
  std::string text;
  for (const auto& group : UserData_Chest::GetChestGroupList()) {
    text += (text.empty() ? "" : ", ") + std::to_string(group->gachaType()) + ":";
    for (int i = 0; i < group->Count(); ++i) text += " " + std::to_string(group->Item(i)->PackPID());
  }
  return text;
}
}  // namespace

TEST_F(Live, TheBestEventCountsForAnOffer) {
  const struct {
    std::vector<TGachaEvent> events;
    EGACHA_EVENT_MARK mark;
    int price, salesPrice;
  } cases[] = {
      {{}, EGACHA_EVENT_NONE, 100, 0},
      {{Sale(EURFIXED_EVENT, 90, 3, 3), Sale(ESALE_EVENT, 50, 0, 1)}, ESALE_EVENT, 50, 50},
      {{Sale(EURFIXED_EVENT, 90, 2, 3), Sale(ESALE_EVENT, 50, 0, 1)}, EURFIXED_EVENT, 50, 50},
      {{Sale(EURFIXED_EVENT, 90, 2, 3), Sale(EFREE_EVENT, 0, 0, 1)}, EURFIXED_EVENT, 100, 90},
      {{Sale(ERATEUP_EVENT, 80, 1, 1), Sale(EFREE_EVENT, 0, 0, 1)}, EFREE_EVENT, 0, 0},
      {{Sale(ERATEUP_EVENT, 80, 1, 1), Sale(EFREE_EVENT, 0, 1, 1)}, ERATEUP_EVENT, 100, 80},
      {{Sale(ESALE_EVENT, 60, 0, 1), Sale(ESALE_EVENT, 50, 0, 1), Sale(EOPEN_EVENT, 1, 0, 1)}, ESALE_EVENT, 60, 60},
  };
  for (const auto& [events, mark, price, salesPrice] : cases) {
    TGachaInfo offer = Offer(1, 101, 12);
    offer.lst_gacha_event = events;
    const UserData_ChestData chest(offer);
    EXPECT_EQ(chest.m_gachaEventMark, mark);
    EXPECT_EQ(chest.m_realPayValue, price) << mark;
    EXPECT_EQ(chest.m_salesPayValue, salesPrice) << mark;
  }
}

TEST_F(Live, AnOfferSaysWhatItIs) {
  const struct {
    int payType, count;
    const char* text;
    int shown;
  } cases[] = {{2, 10, "GACHA00011", 10}, {2, 11, "GACHA00013", 1}, {1106, 11, "GACHA00009", 11}, {1107, 1, "", 1}};
  for (const auto& [payType, count, text, shown] : cases) {
    TGachaInfo offer = Offer(1, 101, 12, EPRIMIUM);
    offer.iPayType = payType;
    offer.byGachaCount = static_cast<uint8_t>(count);
    const UserData_ChestData chest(offer);
    EXPECT_EQ(chest.btnText(), text);
    EXPECT_EQ(chest.displayGachaCount(), shown);
    EXPECT_EQ(chest.chestTitle(), "GACHA_0012002");
    EXPECT_EQ(chest.chestDesc(), "GACHA_PACK_000012");
    EXPECT_EQ(chest.chestViewTitle(), "GACHA_TITLE_0012002");
  }
}

TEST_F(Live, OffersStandInPacksAndPacksInGroups) {
  TGachaInfo hidden = Offer(9, 301, 1);
  hidden.byDispaly = 0;
  const auto list = [](std::vector<TGachaInfo> offers) {
    UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = std::move(offers)});
  };
  list({Offer(5, 901, 1), Offer(4, 9101, 1), hidden, Offer(3, 101, 2, ESPECIAL), Offer(2, 101, 2, ESTANDARD),
        Offer(1, 101, 2, EPRIMIUM), Offer(6, 101, 1)});
  EXPECT_EQ(Groups(), "101: 1 2, 9101: 1, 901: 1");
  const auto group = UserData_Chest::GetChestGroupData(101);
  EXPECT_EQ(group->GetHigherPidDataIndex(), 1);
  const auto pack = group->TryGet(2);
  EXPECT_EQ(pack->ResetSummonTypeIdx(), EPRIMIUM);
  EXPECT_EQ(pack->GetNextSummonType(), ESTANDARD);
  EXPECT_EQ(pack->MoveNextSummonType(), ESTANDARD);
  EXPECT_TRUE(pack->ContainsSummonType(ESPECIAL));
  EXPECT_FALSE(pack->ContainsSummonType(ENONE_SUMMON_TYPE));
  EXPECT_EQ(pack->GetNextSummonType(), EPRIMIUM);

  // 6 goes to another pack, 4 to another group, 1 is of another kind now; 5 is no longer on the list.
  TGachaInfo ticket = Offer(1, 101, 2, ESPECIAL);
  ticket.iPayType = 1081;
  list({Offer(4, 101, 3), ticket, Offer(2, 101, 2, ESTANDARD), Offer(6, 101, 3)});
  EXPECT_EQ(Groups(), "101: 2 3, 901: 1");
  EXPECT_EQ(UserData_Chest::GetChestData(5), nullptr);
  EXPECT_EQ(UserData_Chest::GetChestDataList(901, 1, ESTANDARD).size(), 1u) << "what isn't offered stays to be seen";
  EXPECT_THAT(UserData_Chest::GetChestDataList(101, 2, EPRIMIUM), IsEmpty());
  EXPECT_EQ(UserData_Chest::GetChestDataList(101, 2, ESPECIAL).size(), 2u);
  EXPECT_EQ(group->payGroupCount(), 2);
  EXPECT_EQ(pack->GetCurSummonType(), ESTANDARD) << "the kind that he looked at is where it was";

  // It comes back at another price.
  TGachaInfo cheaper = Offer(5, 901, 1);
  cheaper.iPayValue = 70;
  list({cheaper});
  EXPECT_EQ(UserData_Chest::GetChestDataList(901, 1, ESTANDARD)[0]->m_realPayValue, 70);
}

TEST_F(Live, NewOffersComeWhenAnEventEnds) {
  const auto offer = [](int pid, int pack, int64_t remainTime) {
    TGachaInfo info = Offer(pid, 101, pack);
    info.lst_gacha_event = {Sale(ESALE_EVENT, 50, 0, 1, remainTime)};
    return info;
  };
  UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = {offer(1, 1, 5), offer(2, 2, 20), Offer(3, 101, 3)}});
  const auto group = UserData_Chest::GetChestGroupData(101);
  EXPECT_EQ(group->targetEventTime(), c_now + 5);
  EXPECT_EQ(group->TryGet(2)->eventName(), "event 2");
  EXPECT_FALSE(group->TryGet(3)->exsitEvent());
  player.Wait(4);
  EXPECT_FALSE(HasAsked());
  player.Wait(4);
  EXPECT_TRUE(HasAsked());
  UserData_Chest::SetTimeValue(group->TryGet(3).get());
  EXPECT_FALSE(HasAsked()) << "nothing ends there";
  UserData_Chest::SetTimeValue(group->TryGet(1).get());
  EXPECT_TRUE(HasAsked());

  // The first is gone from the list, but still to be seen. Nobody waits for its end any more.
  UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = {offer(2, 2, 12)}});
  UserData_Chest::SetTimeValue(group->TryGet(1).get());
  EXPECT_FALSE(HasAsked());
  EXPECT_EQ(group->targetEventTime(), group->TryGet(2)->targetEventTime());
}

namespace {
struct Web : ChestPictures {
  std::shared_ptr<Texture> GetTexture(eKind kind, int, EGACHA_EVENT_MARK mark) const override {
    return kind == eKind::PackTab && mark == ESALE_EVENT ? saleTab : nullptr;
  }
  void EnqueueDownload(eKind kind, int pid, EGACHA_EVENT_MARK mark, Done fnDone) override {
    asked.push_back({static_cast<int>(kind), pid, mark});
    done.push_back(std::move(fnDone));
  }

  std::shared_ptr<Texture> saleTab = std::make_shared<Texture>(Picture(1, 1));
  std::vector<std::array<int, 3>> asked;
  std::vector<Done> done;
};

struct Tutorial : NavigationSystemBase {
  bool isPlayingNavi() const override { return true; }
  int currnetNaviPID() const override { return 5; }
  int currentNaviStep() const override { return 1; }
  void StartTutorial(int, Action, Action) override {}
  bool ObserveChangeWindow(int) override { return false; }
  bool CheckWindowEvent(int) override { return false; }
  bool CheckInGameEvent(int, int, int) override { return false; }
  void ForceNextStep() override {}
};
}  // namespace

TEST_F(Live, PicturesOfOffersComeFromTheWeb) {
  Web web;
  TGachaInfo offer = Offer(1, 101, 2);
  offer.lst_gacha_event = {Sale(ESALE_EVENT, 50, 0, 1)};
  UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = {offer}});
  EXPECT_THAT(web.asked, ElementsAre(std::array{0, 101, 0}, std::array{1, 101, 0})) << "the banner first";

  const auto group = UserData_Chest::GetChestGroupData(101);
  std::vector<std::shared_ptr<Texture>> shown;
  group->SetEventLoadMainBanner({[&](std::shared_ptr<Texture> texture) { shown.push_back(texture); }});
  web.done[0](web.saleTab);
  EXPECT_THAT(shown, ElementsAre(nullptr, web.saleTab));
  group->SetEventLoadMainBanner({});

  const auto pack = group->Item(0);
  EXPECT_EQ(pack->tabImg(), web.saleTab) << "it was there already";
  pack->LoadBannerImage();
  EXPECT_EQ(web.asked.back(), (std::array{3, 2, int{ESALE_EVENT}}));
}

TEST_F(Live, TheTutorialHasAnOfferOfItsOwn) {
  const Tutorial tutorial;
  UserData_Chest::Recv_Rpy_Gacha_List({});
  EXPECT_EQ(Groups(), "1: 1000");
  EXPECT_EQ(UserData_Chest::GetChestData(1)->m_payType, 1082);
}

TEST_F(Live, NothingOfItRunsAfterTheLogout) {
  TGachaInfo offer = Offer(1, 101, 2);
  offer.lst_gacha_event = {Sale(ESALE_EVENT, 50, 0, 1, 2)};
  UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = {offer}});
  UserData_MyQuest::Recv_Rpy_Quest_List({.lDailyResetRemainTime = 2});
  UserData_Account::DoLogOut();
  EXPECT_EQ(Groups(), "");
  EXPECT_THAT(Shown(EQUEST_DAILY), IsEmpty());
  player.Wait(5);
  EXPECT_FALSE(HasAsked());
}
