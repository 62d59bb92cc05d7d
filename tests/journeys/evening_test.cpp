#include "data/OfferTables.h"
#include "journeys/Journey.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ExploreStage.h"
#include "model/battles/UserData_MyBattle.h"
#include "model/content/UserData_Shop.h"
#include "model/decks/UserData_MyDeckEdit.h"
#include "model/growth/UserData_Enhance.h"
#include "model/growth/UserData_LimitBreak.h"
#include "net/records/Mail.h"

namespace {

class Evening : public testing::Test {
 protected:
  Evening() {
    // Everybody comes who can, and all that can be found is there.
    journey.Servers().chance.draw = [](int) { return 0; };
  }

  void Learn(MasterTable_Navigation::NAVI_PID lesson) {
    const auto number = static_cast<uint8_t>(lesson);
    journey.Do("lesson " + std::to_string(number),
               [=] { NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = number}); });
  }
  void ReadMail() {
    const auto open = [] { NetManager_GS::Send_Req_Mail_List({.byType = EMAIL_STATE_NORMAL}); };
    const auto mails = [] {
      bool isMore = false;
      return UserData_MyMailList::GetMailList(EMAIL_STATE_NORMAL, isMore);
    };
    journey.Do("mails", open);
    ASSERT_EQ(mails().size(), 1U);
    const auto welcome = mails()[0];
    EXPECT_FALSE(welcome->RewardList.empty());
    journey.Do("read", [&] { NetManager_GS::Send_Req_Mail_Read({.lMailUID = welcome->UID}); });
    const int before = UserData_Account::GetHaveItemCount(welcome->RewardList.back().iReward_PID);
    journey.Do("take", [&] { NetManager_GS::Send_Req_Mail_Recv({.lUID = welcome->UID}); });
    EXPECT_EQ(UserData_Account::GetHaveItemCount(welcome->RewardList.back().iReward_PID),
              before + welcome->RewardList.back().iReward_Cnt);
    journey.Do("mails once more", open);
    EXPECT_TRUE(mails().empty());
  }
  void Summon(int pid, EGACHA_PAY_TYPE pay) {
    const size_t before = UserData_Account::GetHaveCardList(false).size();
    journey.Do("lantern " + std::to_string(pid),
               [=] { NetManager_GS::Send_Req_Gacha({.iGachaPID = pid, .byPayType = static_cast<uint8_t>(pay)}); });
    EXPECT_EQ(UserData_Account::GetHaveCardList(false).size(), before + MasterTable_Summon::GetData(pid)->cardCount);
  }
  // With what the game recommends.
  void Enhance() {
    UserData_Enhance enhance;
    enhance.SetBaseCard(UserData_Account::GetCurrBattleDeckCardList().at(0));
    bool isNeeded = false;
    ASSERT_TRUE(enhance.SetRecommendMtrlCards(isNeeded));
    const int expected = enhance.nextExp()->expTotal(), price = enhance.needTotalPP(),
              before = UserData_Account::MoneyPP();
    journey.Do("enhance", [&] { UserData_Account::DoCardEnhance(enhance); });
    EXPECT_EQ(enhance.baseCard()->expTotal(), expected);
    EXPECT_EQ(UserData_Account::MoneyPP(), before - price);
  }
  // Of the card that he has most copies of.
  void BreakLimit() {
    UserData_MyCardList::GroupList groups = UserData_Account::GetAllCardGroupList();
    const auto most = std::ranges::max_element(groups, {}, &UserData_MyCardGroup::haveCount);
    UserData_LimitBreak breaking;
    breaking.SetBaseCard((*most)->haveCard0());
    bool isNeeded = false;
    ASSERT_TRUE(breaking.SetRecommendMtrlCards(isNeeded));
    const int price = breaking.needTotalPP(), before = UserData_Account::MoneyPP();
    journey.Do("break a limit", [&] { UserData_Account::DoCardLimitBreak(breaking); });
    EXPECT_EQ(breaking.baseCard()->limitBreakCount(), 1);
    EXPECT_EQ(UserData_Account::MoneyPP(), before - price);
  }
  // Of the one he has, with all who may stand beside them.
  void BuildDeck() {
    const auto source = UserData_Account::GetCurrBattleDeck();
    ASSERT_TRUE(UserData_Account::CreateNewDeckTemp(source.get()));
    UserData_MyDeckEdit edit(UserData_Account::GetCurrEditDeck().get());
    constexpr auto c_normal = DeckDefine::DECK_EDIT_TYPE::NORMAL;
    for (const auto& card : UserData_Account::GetHaveCardList(false))
      for (int cell = 0; cell < Deck::CELL_COUNT && !edit.IsContainCard(*card); ++cell) {
        if (edit.GetCard(cell)) continue;
        if (edit.ValidateCardSetToCell(c_normal, cell, card.get()) != DeckDefine::eCellInvalidCodeFlag::None) continue;
        edit.SetCard(cell, card);
        edit.OnDeckCardSetChanged(cell);
      }
    ASSERT_EQ(edit.ValidCheck(), DeckDefine::eInvalidCode::None);
    EXPECT_GT(edit.GetCardList().size(), source->GetCardList().size());
    edit.SetDeckName("Crew");
    journey.Do("deck", [&] { UserData_Account::SetConfirmEditDeckData(&edit, c_normal); });
    ASSERT_EQ(UserData_Account::GetDeckCount(), 2);
    EXPECT_EQ(UserData_Account::GetDeckByIndex(1, false)->deckName(), "Crew");
  }

  // The furthest stage that is open to him.
  static std::shared_ptr<UserData_ExploreStageBase> FindStage() {
    std::shared_ptr<UserData_ExploreStageBase> found;
    const auto stages = UserData_Account::GetChapterStageList(1)->Item(0);
    for (const auto& stage : stages->stages())
      if (stage->isOpenStage() && stage->masterStage()->Required_Level <= UserData_Account::barqueLevel())
        found = stage;
    return found;
  }
  bool Fight(uint8_t deck) {
    const auto stage = FindStage();
    BattleData::SetBattleStageData(stage);
    journey.Do("set out", [&] { stage->SendStart(deck); });
    const auto battle = BattleData::GetBattlePlayData();
    const bool isWon = battle->battleResult() == EGAME_RESULT_WIN;
    journey.Do("battle at " + std::to_string(stage->PID()), [&] { stage->SendResult(*battle); });
    EXPECT_TRUE(battle->rewardData());
    EXPECT_TRUE(!isWon || stage->isClearedStage());
    return isWon;
  }
  void Buy(ESHOP_TYPE shop, int offer, int count) {
    journey.Do("shop", [=] { NetManager_GS::Send_Req_Shop_List({.byShopType = static_cast<uint8_t>(shop)}); });
    ASSERT_TRUE(UserData_Account::Shop()->GetProductData(shop, offer));
    journey.Do("buy " + std::to_string(offer), [=] {
      NetManager_GS::Send_Req_Shop_Buy(
          {.lShopUID = offer, .byShopType = static_cast<uint8_t>(shop), .iPurchaseCount = count});
    });
    EXPECT_EQ(UserData_Account::Shop()->GetProductData(shop, offer)->curPurchaseCnt, count);
  }

  Journey journey;
};
}  // namespace

// At each step his game shows what the server has of him.
TEST_F(Evening, TheFirstOneOfANewPlayer) {
  using enum MasterTable_Navigation::NAVI_PID;
  const Pages::Guest ann{.secret = "ann"};
  journey.Start(ann);
  EXPECT_EQ(journey.Arrive(), "");

  journey.Do("the first lantern", [] { NetManager_GS::Send_Req_Navigation_Gacha(); });
  Learn(NAVI_GACHA);
  ReadMail();
  journey.Do("lanterns", [] { NetManager_GS::Send_Req_Gacha_List(); });
  Summon(112, EGACHA_PAY_TYPE_TICKET);
  Summon(103, EGACHA_PAY_TYPE_GP);
  BuildDeck();

  const int level = UserData_Account::barqueLevel();
  int battles = 0, wins = 0;
  while (UserData_Account::barqueLevel() < level + 2 && ++battles < 30)
    wins += Fight(UserData_Account::GetDeckByIndex(1, false)->deckID());
  EXPECT_GE(UserData_Account::barqueLevel(), level + 2)
      << "after " << wins << " victories in " << battles << " battles";
  Learn(NAVI_CAMPAIGN);

  Learn(NAVI_SHOP);
  Enhance();
  Learn(NAVI_CARD_ENHANCE);
  BreakLimit();
  Buy(EPP_SHOP, 102, 2);
  journey.Do("drink", [] { NetManager_GS::Send_Req_Item_Use({.iItemPID = 1010, .lItemUID = 1010, .iItemUseCnt = 1}); });

  journey.Do("rest", [] { NetManager_GS::Send_Req_Stamina_Buy({.iItemPID = Journey::ForcePID()}); });
  journey.Do("room for a deck", NetManager_GS::Send_Req_Deck_Buy);

  journey.Start(ann);
  EXPECT_EQ(journey.Arrive(), "");
  journey.ExpectToKnowAll("the next evening");
}
