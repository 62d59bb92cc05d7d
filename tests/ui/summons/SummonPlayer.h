#pragma once

#include "app/open/ItemWindows.h"
#include "data/OfferTables.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/content/UserData_Chest.h"
#include "ui/LobbyPlayer.h"
#include "ui/summons/WinMenuSummonGacha.h"

// Stands before the lanterns, and hears of what the test offers him.
class SummonPlayer : public LobbyPlayer {
 public:
  static constexpr char c_windows[] = R"(
    <objectData guid='Summon' path='window/summon' type='WinMenuSummonGacha'/>
    <objectData guid='SummonConfirm' path='window/summon-confirm' type='WinSummonGachaPopup'/>
    <objectData guid='SummonResult' path='window/summon-result' type='WinSummonGachaResult'/>
    <objectData guid='SummonRates' path='window/summon-rates' type='WinGachaRateTablePopup'/>
    <objectData guid='Shop' path='window/shop' type='WinShop'/>
    <objectData guid='CashLaw' path='window/cash-law' type='WinOverlayCashLawDesc'/>)";

  explicit SummonPlayer(const Files& others = {})
      : LobbyPlayer(c_windows, {.lUserNo = 12, .strNickname = "Wren", .iNormalGP = 900, .byCountry = 2}, others) {
    server.header.lServerTime = 1'514'808'000;
    Wait(1);  // until all lists are there
    server.Asked();
  }

  static TGachaInfo Offer(int pid, int pack, EGACHA_SUMMON_TYPE kind, int price, std::vector<TGachaEvent> events = {}) {
    return {.iGachaPID = pid,
            .iGachaType = DEF_CHEST_TYPE_STANDARD,
            .iPayType = EITEM_PID_GP,
            .iPayValue = price,
            .bySummonType = static_cast<uint8_t>(kind),
            .iCardPackPID = pack,
            .byGachaCount = static_cast<uint8_t>(price > 100 ? 11 : 1),
            .byDispaly = 1,
            .lst_gacha_event = std::move(events)};
  }

  void Open() {
    WindowManager::OpenWindow<WinMenuSummonGacha>();
    WaitUntilFree();
  }
  // Windows and pictures are read in the background.
  void WaitUntilFree() {
    do Wait(0.3);
    while (Sees("Wait"));
  }
  // As the main controller does with the reply.
  void Hear(const std::vector<TGachaInfo>& offers) {
    UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = offers});
    Menu().Recv_Rpy_Gacha_List();
    Wait(0.5);
  }
  void Draw(const std::vector<int>& cards, bool isLesson = false) {
    Rpy_Gacha reply{.iNormalGP = UserData_Account::MoneyGP_Total()};
    for (const int pid : cards)
      reply.lst_reward.push_back({.byReward_Type = EREWARD_CARD,
                                  .lReward_UID = ++m_lastUID,
                                  .iReward_PID = pid,
                                  .iReward_Cnt = 1,
                                  .iReward_DeltaCnt = 1});
    const auto drawn = isLesson ? UserData_Account::Recv_Rpy_Navigation_Gacha({.iGacha_CardPID = cards.at(0)})
                                : UserData_Account::Recv_Rpy_Gacha(reply);
    NamedWindows::PressClose("WinSummonGachaPopup");
    Menu().RecvSummonGachaResult(drawn, isLesson);
    WaitUntilFree();
    EXPECT_TRUE(IsOpen("WinSummonGachaResult")) << drawn.size();
  }
  static WinMenuSummonGacha& Menu() { return *WindowManager::GetWindowIfLoaded<WinMenuSummonGacha>(); }

  // Cells of a list all have the same name.
  void PressCell(const char* list, int index) {
    UIScrollCell* cell = Get<UIScrollContent>(list).GetVisibleScrollCell(index);
    ASSERT_TRUE(cell) << list;
    cell->Owner().SetName("Pressed");
    Press("Pressed");
    cell->Owner().SetName("Cell");
    Wait(0.5);
  }
  bool IsOpen(const char* window) const { return NamedWindows::Find(window) != nullptr; }

 private:
  uint64_t m_lastUID = 500;
};
