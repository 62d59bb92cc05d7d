#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/texts/UICombinedTextConverter.h"
#include "framework/windows/Forward.h"
#include "model/tournaments/UserData_Tournament.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

class Sprite;
class UIScrollCell;

// How many take part.
class UITournamentLocalizeEntryCount : public UICombinedTextConverter {
 public:
  void Set(int count);

 protected:
  bool isNeedRefreshText() const override { return true; }
  std::string GetCombinedText() const override;

 private:
  int m_currJoinUserCount = 0;
  SCENE_FIELDS(UICombinedTextConverter)
};

// Asks for the password of a tournament. What is typed goes on without blanks, as it was kept when the tournament was
// made.
class UITournamentPasswordPopup : public BehaviourEx {
 public:
  static std::string WithoutBlanks(std::string password);

  void OpenPopup(Delegate<void(std::string)> onApply);
  void OnClick_Ok();
  void ClosePopup() { SetActive(false); }

  void OnDisable() override;

 private:
  Ref<InputField> m_input;
  Delegate<void(std::string)> m_onApplyPassword;
  SCENE_FIELDS(BehaviourEx, m_input)
  SCENE_HANDLERS(OnClick_Ok, ClosePopup)
};

// All there is to know about the tournament that the player looks at, and the button that leads into it.
class UITournamentInfo : public UILanguageConverter {
 public:
  void Open(ETOURNAMENT_TYPE type);
  void Refresh();
  bool OnBackKey();  // false when it has used the key itself

  void OnClickTournamentEntry();
  void OnClickTournamentCancel();
  void OnClickTournamentReward(Ref<UILinkerByGUID> linker);
  void OnClickTournamentLimitSeries(Ref<UILinkerByGUID> linker);

  void Recv_Rpy_Tournament_Simple_Info() { Refresh(); }
  void Recv_Rpy_Tournament_Info();
  void Recv_Rpy_Tournament_Reward_Info();

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;
  void OnLanguageChanged(SystemLanguage language) override;

 private:
  struct EntryLook;

  void SetLocalizeTournamentInfo();
  void ShowButtonsOfOwn();
  void ShowTournament();
  void ShowDescription(std::string text);
  void ShowLimits();
  EntryLook FindEntryLook() const;
  void ShowEntryButton();
  void SetRemainTime(TimeEventData& timeEvent);

  void Send_Req_Tournament_Join(std::string password);
  void Send_Req_Tournament_Info();
  void Send_Req_Tournament_Simple_Info();
  void DoLink_MatchTable();
  void WatchBattle();

  Ref<Text> m_txtTitle, m_txtEntryBattleLv, m_txtDeckCost, m_txtGender;
  Ref<SceneObject> m_lockIcon, m_objEntryLimitIcon;
  Ref<UITournamentLocalizeEntryCount> m_txtEntryCount;
  Ref<ButtonEx> m_btnTournamentCancel, m_btnTournamentCreate, m_btnSeriesLimit, m_btnEntry;
  std::vector<Ref<Text>> m_objCardCosts;
  std::vector<Ref<SceneObject>> m_objAttributes, m_imgRarities;
  Ref<UITextConverter> m_txtCurrState, m_txtCurrRemainTime, m_txtEntryButton;
  Ref<UIScrollContent> m_descScrollContents;
  Ref<Image> m_imageEntryButton;
  std::vector<std::shared_ptr<Sprite>> m_buttonImages;  // at rest, and while battles are fought
  Ref<UITournamentPasswordPopup> m_passwordPopup;

  ETOURNAMENT_TYPE m_eTournamentType = ETOURNAMENT_TYPE_GM;  // of the tab
  UserData_Tournament::TournamentRef m_tournamentInfo;       // null: none
  SCENE_FIELDS(UILanguageConverter, m_txtTitle, m_lockIcon, m_txtEntryCount, m_objEntryLimitIcon, m_txtEntryBattleLv,
               m_btnTournamentCancel, m_btnTournamentCreate, m_objCardCosts, m_txtDeckCost, m_txtGender,
               m_objAttributes, m_imgRarities, m_btnSeriesLimit, m_txtCurrState, m_txtCurrRemainTime,
               m_descScrollContents, m_btnEntry, m_imageEntryButton, m_txtEntryButton, m_buttonImages, m_passwordPopup)
  SCENE_HANDLERS(OnClickTournamentEntry, OnClickTournamentCancel, OnClickTournamentReward, OnClickTournamentLimitSeries)
};
