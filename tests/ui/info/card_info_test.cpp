#include <gmock/gmock.h>

#include <fstream>

#include "app/CloudbarqueMain.h"
#include "app/open/CardWindows.h"
#include "app/pictures/UIDownloadCardImagePopup.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "support/CardInBattle.h"
#include "support/CreateAccount.h"
#include "support/GameTalk.h"
#include "support/TablesPlayer.h"
#include "ui/info/WinCardInfo.h"

using testing::ElementsAre;

namespace {
constexpr int c_knight = 107, c_stag = 205;

// Somebody who has one knight, and has never seen a stag.
class CardInfo : public testing::Test {
 protected:
  CardInfo() {
    player.Wait(3);  // until the title stands still
    server.Open(player);
    CreateAccount();
    UserData_SkillEffectCheckedList::Load(12);
    MasterTable_TextBase::ReloadTable(SystemLanguage::English);
    UserData_Account::Recv_Rpy_Card_List(
        {.iPageMaxCnt = 1, .lst_card = {{.lUID = 9, .iPID = c_knight, .iCurExp = 2'000}}}, true);
  }
  ~CardInfo() override { UserData_Account::Release(); }

  void Open(const std::shared_ptr<UserData_Card>& card, bool isReward = false) {
    CloudbarqueMain::OpenWinCardInfo(card, true, {}, isReward);
    player.Wait(0.5);
  }
  // The buttons that are marked as new.
  std::vector<std::string> Marked() const {
    std::vector<std::string> marked;
    for (const char* name : {"Ability1", "Ability3", "SpecialSkill", "FrontSkill", "MiddleSkill", "BackSkill"})
      if (player.Sees(std::string(name) + "/New")) marked.emplace_back(name);
    return marked;
  }
  static std::shared_ptr<UserData_MyCardGroup> Group(int pid) { return UserData_Account::GetCardGroup(pid); }

  // As the game has it, but with a server for large pictures, and with what developers have.
  static GamePlayer::Files WithPictures() {
    std::ifstream file("content/window/card-info.xml");
    std::string window((std::istreambuf_iterator<char>(file)), {});
    const std::string popup = "use=\"widget/card-download\"";
    window.replace(window.find(popup), popup.size(), popup + " DownloadURL=\"https://pictures.test\"");
    window.insert(window.rfind("</"), "<UICheatCardLevelSender as='cheatLevelSender' name='GiveLevel' rect='center'/>");
    return {{"window/painted.xml", window}};
  }

  TablesPlayer player{WithPictures(), "<CloudbarqueMain appDataPath='config/game'/>"};
  GrantingServer server;
};
}  // namespace

TEST_F(CardInfo, ShowsTheFaceOfCardsThatThePlayerHasHad) {
  struct Case {
    const char* what;
    std::shared_ptr<UserData_Card> card;
    bool isReward, isKnown;
    int level;
  };
  const MasterData_Card* knight = MasterTable_Card::GetData(c_knight);
  const int his = Group(c_knight)->level();
  ASSERT_GT(his, 3);
  for (const Case& one : std::initializer_list<Case>{
           {"all of his copies", Group(c_knight), false, true, his},
           {"one of them", Group(c_knight)->haveCard0(), false, true, his},
           {"a new one of them", std::make_shared<UserData_MyCardTemp>(*Group(c_knight)), false, true, 1},
           {"one that he may win again", Group(c_knight), true, true, 1},
           {"one of somebody else", std::make_shared<UserData_StaticCard>(knight, 3), false, true, 3},
           {"one that he has never had", Group(c_stag), false, false, 1},
           {"one that he may win", Group(c_stag), true, false, 1},
           {"a new one that he has never had", std::make_shared<UserData_MyCardTemp>(*Group(c_stag)), false, false, 1},
       }) {
    SCOPED_TRACE(one.what);
    Open(one.card, one.isReward);
    EXPECT_EQ(player.Read("Parameters/HP/Value"),
              std::to_string(UserData_StaticCard(one.card->masterCard(), one.level).statData().HP));
    EXPECT_EQ(player.Sees("CardInfo/Enlarge/Card"), one.isKnown);
    EXPECT_EQ(player.Sees("CardInfo/Enlarge/Back"), !one.isKnown);
    player.Press("CardInfo/Enlarge");
    player.Wait(0.5);
    EXPECT_EQ(player.Sees("BigCard"), one.isKnown);
    player.Key(eKey::Back);
    player.Wait(0.5);
    EXPECT_EQ(player.Sees("CardInfo"), one.isKnown) << "only what lies on top goes";
    WindowManager::CloseAllWindows();
  }
}

TEST_F(CardInfo, TurnsTheCardOverWhenItComes) {
  Open(Group(c_stag));
  UserData_Account::GetMyCardList()->AddNewCard({.lReward_UID = 10, .iReward_PID = 201, .iReward_DeltaCnt = 1});
  EXPECT_TRUE(player.Sees("CardInfo/Enlarge/Back")) << "that was another one";
  UserData_Account::GetMyCardList()->AddNewCard({.lReward_UID = 11, .iReward_PID = c_stag, .iReward_DeltaCnt = 1});
  EXPECT_FALSE(player.Sees("CardInfo/Enlarge/Back"));
  EXPECT_TRUE(player.Sees("CardInfo/Enlarge/Card"));
}

TEST_F(CardInfo, MarksWhatHasNotBeenReadAbout) {
  Open(Group(c_knight)->haveCard0());
  EXPECT_THAT(Marked(), ElementsAre("Ability1", "SpecialSkill", "FrontSkill", "MiddleSkill", "BackSkill"));
  player.Press("Ability1");
  player.Wait(0.5);
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_THAT(Marked(), ElementsAre("SpecialSkill", "FrontSkill", "MiddleSkill", "BackSkill"));

  // The special skill strikes as the others do, and burns.
  const MasterData_CardSkillByLevel& skills = *Group(c_knight)->haveCard0()->skillData();
  UserData_SkillEffectCheckedList::SetCheckedSkillFunc((*skills.frontRowSkill())[0]->masterSkillEffect);
  EXPECT_THAT(Marked(), ElementsAre("SpecialSkill", "BackSkill"));
  UserData_SkillEffectCheckedList::SetCheckedSkillFunc((*skills.specialSkill())[1]->masterSkillEffect);
  EXPECT_THAT(Marked(), ElementsAre("BackSkill"));

  CloudbarqueMain::OpenWinCardInfo(Group(c_knight)->haveCard0(), false, {}, false);
  player.Wait(0.5);
  EXPECT_THAT(Marked(), ElementsAre()) << "nobody wants to know";
}

TEST_F(CardInfo, AsksForTheLargePictureWhereThereIsOne) {
  WindowManager::OpenWindow("window/painted",
                            std::make_shared<WinCardInfoOpenParam>(Group(c_knight), false, Action(), false));
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("GiveLevel")) << "he is no developer";
  player.Press("CardInfo/Enlarge");
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("BigCard")) << "not before he has said yes";
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("CardDownload"));
  player.Press("CardInfo/Enlarge");
  player.Wait(0.5);
  const std::vector<uint8_t> png = Picture(30, 42).EncodePng();
  player.web.Answer(player.Get<UIDownloadCardImagePopup>("CardDownload").GetDownloadURL(), {png.begin(), png.end()});
  player.Press("CardDownload/Yes");
  player.Wait(1);
  ASSERT_TRUE(player.Sees("BigCard/Painted"));
  EXPECT_EQ(player.Get<RawImage>("BigCard/Painted").GetTexture()->Width(), 30);
  EXPECT_FALSE(player.Sees("CardInfo/Enlarge/Card"));
  player.Press("BigCard/Back");
  player.Wait(1);
  EXPECT_TRUE(player.Sees("CardInfo/Enlarge/Card"));
}

TEST_F(CardInfo, TellsHowACardFaresInABattle) {
  const CardInBattle battle;
  Open(battle.card);
  EXPECT_EQ(player.Read("Status/AT/Value"), std::to_string(battle.card->currAT()));
  const std::vector<BattleStatLogData>& log = battle.card->battleStatLogData();
  ASSERT_GE(log.size(), 3u);
  const auto& list = player.Get<UIScrollContent>("Status/Content");
  for (int i = 0; i < 3; ++i) {
    list.GetVisibleScrollCell(i)->Owner().SetName("Line" + std::to_string(i));
    const BattleStatLogData& latestFirst = log[log.size() - 1 - static_cast<size_t>(i)];
    EXPECT_EQ(player.Read("Line" + std::to_string(i) + "/Turns"),
              Format("Turns left: {0}", latestFirst.remainTurnCount));
  }
  player.Press("Line0/Name");
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("SkillEffect"));

  WindowManager::CloseAllWindows();
  Open(Group(c_knight));
  EXPECT_FALSE(player.Sees("StatusTab"));
  EXPECT_TRUE(player.Sees("Parameters")) << "the tab that he had chosen isn't there any more";
}
