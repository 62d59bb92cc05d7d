#include <gmock/gmock.h>

#include "app/replies/ReplyRouting.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Text.h"
#include "ui/common/WinShopPurchaseResultPopup.h"
#include "ui/decks/MadeDeck.h"
#include "ui/decks/edit/WinDeckEdit.h"
#include "ui/decks/info/WinBuyDeck.h"
#include "ui/decks/info/WinDeckInfo.h"
#include "ui/decks/info/WinDeckList.h"
#include "ui/decks/lists/UIDeckPageSlotList.h"
#include "ui/decks/skills/UIDeckSkillCell.h"
#include "ui/decks/skills/WinDeckSkill.h"
#include "ui/growth/GrowingPlayer.h"

using testing::ElementsAre;
using eType = DeckDefine::DECK_EDIT_TYPE;

namespace {
constexpr char c_deckEditWindows[] = R"(
  <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
  <objectData guid='DeckList' path='window/deck-list' type='WinDeckList'/>
  <objectData guid='DeckChoice' path='window/deck-choice' type='WinDeckSelectList'/>
  <objectData guid='DeckLook' path='window/deck-look' type='WinDeckInfoSimple'/>
  <objectData guid='DeckInfo' path='window/deck-info' type='WinDeckInfo'/>
  <objectData guid='DeckEdit' path='window/deck-edit' type='WinDeckEdit'/>
  <objectData guid='CardBeside' path='window/card-beside' type='WinCardInfoSimple'/>
  <objectData guid='DeckSkill' path='window/deck-skill' type='WinDeckSkill'/>
  <objectData guid='BuyDeck' path='window/deck-buy' type='WinBuyDeck'/>
  <objectData guid='CashLaw' path='window/cash-law' type='WinOverlayCashLawDesc'/>
  <objectData guid='Purchase' path='window/purchase' type='WinShopPurchaseResultPopup'/>
  <objectData guid='Page' path='window/page' type='WinOtherPage'/>)";

// The squire is of the page's kind, and the warden stands only in front.
enum : uint64_t { Page = 1, Squire, Brawler, Warden };

TDeck Made(uint8_t id, const std::vector<uint64_t>& uids) {
  std::vector<TDeckSlot> cards;
  for (const uint64_t uid : uids) cards.push_back({.lUID = uid, .iPID = uid ? 101 : 0});
  return MadeDeck(id, "Watch", cards);
}

// Somebody with one deck, in which the page stands alone at the front, and a place for another.
class Decks : public testing::Test {
 protected:
  WinDeckEdit& Edit(eType type, bool isOld) {
    WinDeckEdit::Open(type, isOld);
    player.Wait(1);
    return *WindowManager::GetOpenedWindow<WinDeckEdit>();
  }
  void ServerSays(EDECK_RESULT result, EDECKSET_TYPE type, const TDeck& deck) {
    player.server.replies.Put(Rpy_DeckSet{
        .byRet = static_cast<uint8_t>(result), .byDeckSetType = static_cast<uint8_t>(type), .lst_deck = {deck}});
  }
  void Save() {
    player.Press("Confirm");
    player.Wait(0.5);
  }
  std::vector<uint64_t> Sent() const {
    std::vector<uint64_t> uids;
    if (const auto* sent = player.server.requests.Find<Req_DeckSet>())
      for (const TDeckSlot& slot : sent->tDeck.lst_DeckSlot) uids.push_back(slot.lUID);
    return uids;
  }
  std::string Cost() const { return player.Find("Board").FindInside("Cost")->Get<Text>()->GetText(); }
  // What each place of the first page is: a deck, a new one, free, for sale or closed.
  std::string Places() const {
    std::string places;
    auto& page = *player.Find("Scroll").FindInChildren<UIDeckPageSlotListForEdit>();
    for (int i = 0; i < page.Count(); ++i)
      for (const char* state : {"Deck", "New", "Free", "Buy", "Closed"})
        if (page.GetObject(i)->Owner().FindInside(state)->IsActive()) places += std::string(state) + " ";
    return places;
  }

  GrowingPlayer player{c_deckEditWindows,
                       {{.lUID = Page, .iPID = 101},
                        {.lUID = Squire, .iPID = 105},
                        {.lUID = Brawler, .iPID = 104},
                        {.lUID = Warden, .iPID = 204}},
                       {.byLastUseDeckIndex = 1, .byDeckMaxCount = 2, .lst_deck = {Made(1, {Page})}}};
  ReplyRouting replies;
};
}  // namespace

TEST_F(Decks, AreBuiltByTheRules) {
  Edit(eType::EXPLORE, true);
  player.DragCard(Warden, "Row_0/Place_1");
  EXPECT_TRUE(player.SeesText(MasterTable_TextBase::GetText("EDITDECK00102", {"Back"})));
  player.DragCard(Squire, "Row_2/Place_1");
  EXPECT_TRUE(player.IsTold("EDITDECK00101"));
  EXPECT_EQ(Cost(), "1/30");
  EXPECT_EQ(player.Read("SkillButton/SkillName"), "") << "nobody has chosen one";

  player.DragCard(Brawler, "Row_0/Place_1");
  EXPECT_EQ(Cost(), "4/30");
  EXPECT_TRUE(player.Sees("Row_1/Place_1/Wanted") && player.Sees("Row_2/Place_1/Wanted"));
  EXPECT_FALSE(player.Sees("Place_0/Wanted") || player.Sees("Place_2/Wanted"));
  Save();
  EXPECT_TRUE(player.IsTold("EDITDECK00015"));
  player.Answer(true);
  EXPECT_FALSE(player.server.requests.Find<Req_DeckSet>());
  player.Drag("Row_0/Place_1", "Row_2/Place_1");
  EXPECT_FALSE(player.Sees("Wanted"));

  // In between he looks at something else.
  WinBase* other = WindowManager::OpenWindow<WinOtherPage>();
  player.Wait(2);
  other->Close(false);
  player.Wait(0.5);
  player.DragCard(Warden, "Row_2/Place_1");
  EXPECT_THAT(player.Listed(), testing::Contains(Brawler)) << "he has made room";
  player.Drag("Row_2/Place_0", "Cards");
  EXPECT_EQ(Cost(), "3/30");
  player.DragCard(Squire, "Row_1/Place_1");

  ServerSays(EDECK_SUCCESS, EDECKSET_UPDATE, Made(1, {0, Warden, 0, 0, Squire}));
  Save();
  EXPECT_THAT(Sent(), ElementsAre(0, Warden, 0, 0, Squire, 0, 0, 0, 0));
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinDeckEdit>());
}

TEST_F(Decks, CanBeCopiedIntoNewOnes) {
  Edit(eType::NORMAL, true);
  player.DragCard(Brawler, "Row_2/Place_0");
  player.Press("CopyFrom");
  player.Wait(0.5);
  EXPECT_TRUE(player.IsTold("EDITDECK00107")) << "the brawler would be lost";
  player.Answer(true);
  player.Wait(1);
  player.Press("DeckChoice/Slots/Deck");
  player.Wait(1);
  player.Press("DeckLook/Copy");
  player.Wait(1);
  EXPECT_FALSE(player.Sees("DeckChoice") || player.Sees("DeckLook"));
  ServerSays(EDECK_SUCCESS, EDECKSET_CREATE, Made(2, {Page}));
  Save();
  EXPECT_EQ(player.server.requests.Find<Req_DeckSet>()->byDeckSetType, EDECKSET_CREATE);
  EXPECT_THAT(Sent(), ElementsAre(Page, 0, 0, 0, 0, 0, 0, 0, 0));
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinDeckEdit>());
}

TEST_F(Decks, HaveOneSkillOfThoseThatHeKnows) {
  UserData_Account::Recv_Rpy_DeckSkill_List(
      {.lst_deckskill = {{.iDeckSkillPID = 1, .iDeckSkillExp = 30}, {.iDeckSkillPID = 2, .iDeckSkillExp = 30}}});
  Edit(eType::NORMAL, true);
  player.Wait(1);
  player.Press("SkillButton");
  player.Wait(1);
  const auto rows = player.Find("DeckSkill").FindAllInChildren<UIDeckSkillCell>(eInactive::Skip);
  ASSERT_GT(rows.size(), 2u);
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->Owner().SetName(Format("Skill_{0}", i));
  for (const char* skill : {"Skill_0", "Skill_1", "Skill_0", "Skill_1"}) {
    player.Press(std::string(skill) + "/Select");
    EXPECT_TRUE(player.Sees(std::string(skill) + "/Chosen"));
    EXPECT_NE(player.Sees("Skill_0/Chosen"), player.Sees("Skill_1/Chosen")) << skill;
  }
  EXPECT_FALSE(player.CanPress("Skill_2/Select")) << "he hasn't learned it";
  player.Press("Skill_1/Select");
  EXPECT_FALSE(player.Sees("Skill_1/Chosen")) << "he can do without one";
  player.Press("Skill_1/Select");
  WindowManager::GetOpenedWindow<WinDeckSkill>()->OnClickConfirm();
  player.Wait(0.5);
  EXPECT_THAT(player.Read("SkillButton/SkillName"), testing::HasSubstr(MasterTable_TextBase::GetText("DECK_SKILL_02")));
}

TEST_F(Decks, ThatTheServerRefusesCanBeSavedAgainOrLeft) {
  for (const bool isSavedLater : {false, true}) {
    SCOPED_TRACE(isSavedLater);
    UserData_Account::CreateNewDeckTemp(nullptr);
    WinDeckEdit& window = Edit(eType::NORMAL, false);
    player.DragCard(Brawler, "Row_2/Place_0");
    ServerSays(EDECK_RESULT_NOT_HAVE_CARD, EDECKSET_CREATE, {});
    Save();
    ASSERT_TRUE(player.Sees("Message"));
    player.Answer(true);
    EXPECT_TRUE(window.isOpen());
    if (isSavedLater) {
      ServerSays(EDECK_SUCCESS, EDECKSET_CREATE, Made(2, {Brawler}));
      Save();
    } else {
      WindowManager::OnBackKey();
      player.Wait(0.5);
      EXPECT_TRUE(player.IsTold("EDITDECK00107"));
      player.Answer(true);
    }
    EXPECT_FALSE(window.isOpen());
    EXPECT_EQ(UserData_Account::GetCurrEditDeck()->deckID(), isSavedLater ? 2 : 1);
  }
}

// A small window tells about the chosen card, and the list of decks lies below.
TEST_F(Decks, AreNotLostOnAnyWayOut) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"home", [] { PageBase::OnClickHomeButton(); }},
      {"another page", [] { PageBase::OnClickContentsButton(&WinOtherPage::StaticClass(), "window/page", {}); }},
      {"the page below", [&] {
         if (!player.Sees("Buttons/Decks")) player.Press("MenuButton");
         player.Wait(0.5);
         player.Press("Buttons/Decks");
       }}};
  player.Place("<PageBase rect='fill'/>");
  for (const auto& [way, leave] : ways) {
    SCOPED_TRACE(way);
    WindowManager::OpenWindow<WinDeckList>();
    player.Wait(2);
    Edit(eType::NORMAL, true);
    player.Wait(1);
    player.DragCard(Brawler, "Row_2/Place_0");
    player.PressCard(Squire);
    EXPECT_TRUE(player.Sees("CardBeside"));
    for (const bool isLeaving : {false, true}) {
      leave();
      player.Wait(0.5);
      EXPECT_TRUE(player.IsTold("EDITDECK00107"));
      player.Answer(isLeaving);
      player.Wait(1);
      EXPECT_NE(WindowManager::IsOpenWindow<WinDeckEdit>(), isLeaving);
    }
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
}

TEST_F(Decks, KeepTheirLockUntilTheOneThatTakesItIsSaved) {
  const auto locked = UserData_Account::GetCurrEditDeck();
  UserData_Account::Recv_Rpy_DeckSet(
      {.byDeckSetType = EDECKSET_UPDATE, .iLockDeckIndex = 1, .lst_deck = {Made(1, {Page})}});
  UserData_Account::Recv_Rpy_DeckSet(
      {.byDeckSetType = EDECKSET_CREATE, .iLockDeckIndex = 1, .lst_deck = {Made(2, {Squire})}});
  const auto takeLock = [&] {
    Edit(eType::NORMAL, true);
    player.Wait(1);
    player.Press("LockButton");
    player.Wait(0.5);
    EXPECT_TRUE(player.IsTold("DECK00119"));
    player.Answer(true);
    EXPECT_TRUE(player.IsTold("DECK00120"));
    player.Answer(true);
    EXPECT_FALSE(locked->isLock());
  };
  const auto leave = [&] {
    WindowManager::OnBackKey();
    player.Wait(0.5);
    player.Answer(true);
    EXPECT_FALSE(WindowManager::IsOpenWindow<WinDeckEdit>());
  };
  takeLock();
  leave();
  EXPECT_TRUE(locked->isLock());

  takeLock();
  ServerSays(EDECK_RESULT_NOT_HAVE_CARD, EDECKSET_UPDATE, {});
  Save();
  player.Answer(true);
  leave();
  EXPECT_TRUE(locked->isLock()) << "the server has refused to take it away";
}

TEST_F(Decks, NeedPlacesWhichAreSold) {
  WindowManager::OpenWindow<WinDeckList>();
  player.Wait(2);
  EXPECT_EQ(Places(), "Deck New Buy Closed Closed Closed ");
  player.Press("Slot_2/Buy");
  player.Wait(0.5);
  EXPECT_EQ(player.Read("BuyDeck/Money") + " " + player.Read("MoneyThen"), "350 300");
  EXPECT_EQ(player.Read("BuyDeck/Places") + " " + player.Read("PlacesThen"), "2 3");
  player.server.replies.Put(Rpy_Deck_Buy{.byRet = EDECK_SUCCESS, .byDeckBuyCount = 1, .byDeckMaxCount = 3});
  WindowManager::GetOpenedWindow<WinBuyDeck>()->OnClickBuyDeck();
  player.Wait(0.5);
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinBuyDeck>());
  EXPECT_EQ(Places(), "Deck New Free Buy Closed Closed ");

  // The new one is shown when it is there.
  player.Press("Slot_1/New");
  player.Wait(1);
  player.DragCard(Brawler, "Row_2/Place_0");
  ServerSays(EDECK_SUCCESS, EDECKSET_CREATE, Made(2, {Brawler}));
  Save();
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinDeckInfo>());
  WindowManager::OnBackKey();
  player.Wait(0.5);
  EXPECT_EQ(Places(), "Deck Deck New Buy Closed Closed ");

  UserData_Account::SetMoneyGP(49);
  player.Press("Slot_3/Buy");
  player.Wait(0.5);
  player.server.Asked();
  WindowManager::GetOpenedWindow<WinBuyDeck>()->OnClickBuyDeck();
  player.Wait(0.5);
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinShopPurchaseResultPopup>());
  EXPECT_EQ(player.server.Asked(), "");
}
