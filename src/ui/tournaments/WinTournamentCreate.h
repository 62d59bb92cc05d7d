#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Tournament.h"
#include "platform/ui/Forward.h"

class UICurrency;

struct WinTournamentCreatePopupOpenParam : IWinOpenParam {
  WinTournamentCreatePopupOpenParam(TTournamnet_Base tournament, std::string password, int participationMin,
                                    int battleIntervalMin)
      : tournament(std::move(tournament)),
        strPassword(std::move(password)),
        iParticipationMin(participationMin),
        iBattle_IntervalMin(battleIntervalMin) {}

  TTournamnet_Base tournament;
  std::string strPassword;
  int iParticipationMin, iBattle_IntervalMin;  // how long players can join, and how long a round takes
};

// What it costs to set up a tournament.
class WinTournamentCreatePopup : public WinPopupBase {
 public:
  void OnClickCreate();

 protected:
  void onRefresh() override;

 private:
  Ref<Text> m_befroeCount, m_afterCount;
  Color m_colorNotEnough{1, 0, 0, 1};
  SCENE_FIELDS(WinPopupBase, m_befroeCount, m_afterCount, m_colorNotEnough)
  SCENE_HANDLERS(OnClickCreate)
};

// The player sets up a tournament of his own: when, for how many, and with which decks.
class WinTournamentCreate : public WinPageBase {
 public:
  void SetDefaultData();

  void OnClick_ButtonMaxBattleLevel();
  void OnClick_ButtonMinBattleLevel();
  void OnClick_ButtonDeckCost();
  void OnClick_ButtonMaxJoinUserCount();
  void OnClick_ButtonJoinTimeDay();
  void OnClick_ButtonJoinTimeHour();
  void OnClick_ButtonJoinTimeMinute();
  void OnClick_ButtonIntervalTimeHour();
  void OnClick_ButtonIntervalTimeMinute();
  void OnClick_ButtonSeriesLimit();
  void OnClick_ButtonCostAll();
  void OnClick_ToggleBattleLevel(bool isOn);
  void OnClick_TogglePassword(bool isOn);
  void OnClick_ToggleDeckCost(bool isOn);
  void OnClick_ToggleFirstCost(bool isOn);
  void OnClick_Tournament() { CreateTournament(); }

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRefresh() override;

 private:
  using Options = std::vector<std::string>;
  using Toggles = std::vector<Ref<Toggle>>;

  void SetTextMinBattleLevel(int index);
  void SetTextMaxBattleLevel(int index);
  void SetTextLimitDeckCost(int index);
  void SetTextJoinUserCount(int index);
  void SetTextJoinDay(int index);
  void SetTextJoinHour(int index);
  void SetTextJoinMin(int index);
  void SetTextIntervalHour(int index);
  void SetTextIntervalMin(int index);
  void SetSeriesLimit(std::vector<int> packs);
  void Choose(const Options& options, int selected, void (WinTournamentCreate::*setter)(int));

  void CreateTournament();
  const char* FindFault(TTournamnet_Base& tournament, std::string& password) const;  // a text's id, or null

  Ref<InputField> m_inputTitle, m_inputDesc, m_inputPassword;
  Ref<Toggle> m_toggleBattlelevel, m_toggleOpen, m_togglePassword, m_toggleDeckCost;
  Toggles m_toggleRarities, m_toggleCosts, m_toggleAttribute, m_toggleGenders;  // what must stay away
  Ref<Button> m_btnMaxBattleLevel, m_btnMinBattleLevel, m_btnLimitDeckCost, m_btnCreate;
  Ref<UICurrency> m_price;
  Ref<Text> m_txtMaxBattleLevel, m_txtMinBattleLevel, m_txtLimitDeckCost, m_txtMaxJoinUserCount, m_txtMinJoinUserCount,
      m_txtJoinTimeDay, m_txtJoinTimeHour, m_txtJoinTimeMin, m_txtIntervalHour, m_txtIntervalMin;
  Ref<UITextConverter> m_txtSeriesLimit, m_txtCostAll;
  Ref<UILinkerWindow> m_limitSeries, m_cardFilterList;

  Options m_arrMaxJoinCount;
  int m_minBattleLevelIdx = 0, m_maxBattleLevelIdx = 0, m_limitDeckCostIdx = 0, m_maxJoinUserCountIdx = 0;
  int m_joinDayIdx = 0, m_joinHourIdx = 1, m_joinMinIdx = 0;
  int m_intervalHourIdx = 0, m_intervalMinIdx = 0;
  std::vector<int> m_lstLimitPackPID;
  SCENE_FIELDS(WinPageBase, m_inputTitle, m_inputDesc, m_inputPassword, m_toggleBattlelevel, m_toggleOpen,
               m_togglePassword, m_toggleDeckCost, m_toggleRarities, m_toggleCosts, m_toggleAttribute, m_toggleGenders,
               m_btnMaxBattleLevel, m_txtMaxBattleLevel, m_btnMinBattleLevel, m_txtMinBattleLevel, m_btnLimitDeckCost,
               m_txtLimitDeckCost, m_txtMaxJoinUserCount, m_txtMinJoinUserCount, m_txtJoinTimeDay, m_txtJoinTimeHour,
               m_txtJoinTimeMin, m_txtIntervalHour, m_txtIntervalMin, m_txtSeriesLimit, m_txtCostAll, m_limitSeries,
               m_cardFilterList, m_btnCreate, m_price)
  SCENE_HANDLERS(OnClick_ButtonMaxBattleLevel, OnClick_ButtonMinBattleLevel, OnClick_ButtonDeckCost,
                 OnClick_ButtonMaxJoinUserCount, OnClick_ButtonJoinTimeDay, OnClick_ButtonJoinTimeHour,
                 OnClick_ButtonJoinTimeMinute, OnClick_ButtonIntervalTimeHour, OnClick_ButtonIntervalTimeMinute,
                 OnClick_ButtonSeriesLimit, OnClick_ButtonCostAll, OnClick_ToggleBattleLevel, OnClick_TogglePassword,
                 OnClick_ToggleDeckCost, OnClick_ToggleFirstCost, OnClick_Tournament)
};
