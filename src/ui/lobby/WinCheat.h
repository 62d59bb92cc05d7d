#pragma once

#include <string>

#include "framework/controls/UITab.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "framework/windows/ReceiverOnInstantiateEvent.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"

class UIScrollContent;

// The developers' panel. It lists what there is and how much of it the player has, but nothing that is pressed there
// does anything, and no window leads to it.

class WinCheat : public WinPopupBase {
 public:
  void OnClickClearPlayerPrefs() {}
  void OnToggleShowObjectPID(bool) {}
  void OnToggleEnableCardCombineMenu(bool) {}

 private:
  Ref<Toggle> m_toggleShowObjectPID, m_toggleEnableCardCombineMenu;
  SCENE_FIELDS(WinPopupBase, m_toggleShowObjectPID, m_toggleEnableCardCombineMenu)
  SCENE_HANDLERS(OnClickClearPlayerPrefs, OnToggleShowObjectPID, OnToggleEnableCardCombineMenu)
};

struct CheatCellData {
  int64_t id = 0;
  std::string idName;  // a text's
  int haveQty = 0;
  int etcValue = 0;
  int inputAddQty = 1;

  int pid() const { return static_cast<int>(id); }
};

class UICheatDataCellBase : public UIScrollCell {
 public:
  void SetData(std::shared_ptr<CheatCellData> data);
  virtual void OnClickSend() {}

  void OnDisable() override { m_data.reset(); }

 protected:
  virtual void onSetData() {}

  std::shared_ptr<CheatCellData> m_data;

 private:
  Ref<Text> m_id;
  Ref<UITextConverter> m_name;
  SCENE_FIELDS(UIScrollCell, m_id, m_name)
  SCENE_HANDLERS(OnClickSend)
};

class UICheatDataCell : public UICheatDataCellBase {
 public:
  void SetHaveQty(int qty);
  void OnEndEditAddQty(std::string text);

 protected:
  void onSetData() override;

 private:
  Ref<Text> m_haveQty;
  Ref<InputField> m_inputAddQty;
  SCENE_FIELDS(UICheatDataCellBase, m_haveQty, m_inputAddQty)
  SCENE_HANDLERS(OnEndEditAddQty)
};

class UICheatDataCardLevelCell : public UICheatDataCell {
 protected:
  void onSetData() override;

 private:
  Ref<Text> m_cardPID;
  SCENE_FIELDS(UICheatDataCell, m_cardPID)
};

// What the player either has or can be given.
class UICheatOnceCell : public UICheatDataCellBase {
 protected:
  void onSetData() override;

 private:
  Ref<Text> m_have;
  Ref<Selectable> m_button;
  SCENE_FIELDS(UICheatDataCellBase, m_have, m_button)
};
class UICheatDeckSkillCell : public UICheatOnceCell {
  SCENE_FIELDS(UICheatOnceCell)
};
class UICheatStageCell : public UICheatOnceCell {
  SCENE_FIELDS(UICheatOnceCell)
};

class UICheatSender : public BehaviourEx {
 public:
  void OnEndEditPID(std::string) {}
  void OnEndEditQty(std::string) {}
  void OnClickSend() {}
  void OnClickSendAll() {}

  void Awake() override;

 private:
  Ref<Text> m_name, m_info;
  SCENE_FIELDS(BehaviourEx, m_name, m_info)
  SCENE_HANDLERS(OnEndEditPID, OnEndEditQty, OnClickSend, OnClickSendAll)
};

class UICheatTabBase : public UITabContent {
 public:
  void OnDropDownValueChanged(int) {}

 private:
  std::string m_dropDownName;
  Ref<Text> m_dropDownLabel;
  Ref<UIScrollContent> m_list;
  SCENE_FIELDS(UITabContent, m_dropDownName, m_dropDownLabel, m_list)
  SCENE_HANDLERS(OnDropDownValueChanged)
};
class UICheatTabHaveObjBase : public UICheatTabBase {
  SCENE_FIELDS(UICheatTabBase)
};
class UICheatTabCardBase : public UICheatTabHaveObjBase {
  SCENE_FIELDS(UICheatTabHaveObjBase)
};
class UICheatTabCard : public UICheatTabCardBase {
 public:
  void OnClickAddPackCardAll() {}

 private:
  SCENE_FIELDS(UICheatTabCardBase)
  SCENE_HANDLERS(OnClickAddPackCardAll)
};
class UICheatTabCardLevel : public UICheatTabCardBase {
  SCENE_FIELDS(UICheatTabCardBase)
};
class UICheatTabItem : public UICheatTabHaveObjBase {
  SCENE_FIELDS(UICheatTabHaveObjBase)
};
class UICheatTabDeckSkill : public UICheatTabHaveObjBase {
  SCENE_FIELDS(UICheatTabHaveObjBase)
};
class UICheatTabStage : public UICheatTabBase {
  SCENE_FIELDS(UICheatTabBase)
};
class UICheatTabDirectInput : public UITabContent {
  Ref<Text> m_warGradeMax;
  Ref<UICheatSender> m_warGradeSender;
  SCENE_FIELDS(UITabContent, m_warGradeMax, m_warGradeSender)
};

// Whatever else belongs to the developers: players never see it.
class UICheatVersionOnly : public ReceiverOnInstantiateEvent {
 public:
  void OnInstantiate() override {}
  void Awake() override { SetActive(false); }
  void OnEnable() override { SetActive(false); }

 private:
  SCENE_FIELDS(ReceiverOnInstantiateEvent)
};
