#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/windows/Forward.h"
#include "net/records/Tournament.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

class UITournamentList;

// Which tournaments the player wants to see. It lies over the list.
class UITournamentFilterPopup : public BehaviourEx {
 public:
  void InitPopup(UITournamentList& list);
  void OpenPopup() { SetActive(true); }
  void OnClick_Close() { SetActive(false); }
  void SetDefault(ETOURNAMENT_TYPE type);
  void OnClickReset();

  void OnSubmit_Title(std::string text);
  void OnSubmit_SubTitle(std::string text);
  void OnSubmit_Desc(std::string text);
  void OnToggle_TitleFilter(bool isOn);
  void OnToggle_SubTitleFilter(bool isOn);
  void OnToggle_DescFilter(bool isOn);

  void OnToggle_LevelFilter(bool isOn);
  void OnClick_Level(Ref<UILinkerByGUID> linker);
  void OnClose_Level(int index);  // below 0: any

  void OnToggle_Accepting(bool isOn);
  void OnToggle_Playing(bool isOn);
  void OnToggle_Quit(bool isOn);
  void OnToggle_Partin(bool isOn);
  void OnToggle_PartInComp(bool isOn);

 private:
  using Filter = void (UITournamentList::*)(const std::string& text, bool callRefreshFunc);
  void Submit(Filter filter, const std::string& text);
  void ToggleText(bool isOn, InputField* input, Filter filter);
  void SetState(int bit, bool isOn);

  std::vector<Ref<Toggle>> m_touranmentStateToggle, m_tournamentEntryStateToggle;
  Ref<Toggle> m_toggleTitle, m_toggleSubTitle, m_toggleDesc, m_toggleLevel;
  Ref<InputField> m_inputTitle, m_inputSubTitle, m_inputDesc;
  Ref<Button> m_btnLevel;
  Ref<Text> m_txtLevel;

  ETOURNAMENT_TYPE m_curTournamentTab = ETOURNAMENT_TYPE_GM;
  Ref<UITournamentList> m_uiTournamentList;
  int m_levelIndex = c_levelIndex;
  bool m_callRefreshFunc = true;  // not while everything is reset
  static constexpr int c_levelIndex = 29;
  SCENE_FIELDS(BehaviourEx, m_touranmentStateToggle, m_tournamentEntryStateToggle, m_toggleTitle, m_inputTitle,
               m_toggleSubTitle, m_inputSubTitle, m_toggleDesc, m_inputDesc, m_toggleLevel, m_btnLevel, m_txtLevel)
  SCENE_HANDLERS(OnClick_Close, OnClickReset, OnSubmit_Title, OnSubmit_SubTitle, OnSubmit_Desc, OnToggle_TitleFilter,
                 OnToggle_SubTitleFilter, OnToggle_DescFilter, OnToggle_LevelFilter, OnClick_Level, OnToggle_Accepting,
                 OnToggle_Playing, OnToggle_Quit, OnToggle_Partin, OnToggle_PartInComp)
};
