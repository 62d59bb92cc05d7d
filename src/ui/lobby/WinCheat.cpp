#include "ui/lobby/WinCheat.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "util/ParseNumber.h"

REGISTER_SCENE_CLASS(WinCheat)
REGISTER_SCENE_CLASS(UICheatDataCellBase)
REGISTER_SCENE_CLASS(UICheatDataCell)
REGISTER_SCENE_CLASS(UICheatDataCardLevelCell)
REGISTER_SCENE_CLASS(UICheatOnceCell)
REGISTER_SCENE_CLASS(UICheatDeckSkillCell)
REGISTER_SCENE_CLASS(UICheatStageCell)
REGISTER_SCENE_CLASS(UICheatSender)
REGISTER_SCENE_CLASS(UICheatTabBase)
REGISTER_SCENE_CLASS(UICheatTabHaveObjBase)
REGISTER_SCENE_CLASS(UICheatTabCardBase)
REGISTER_SCENE_CLASS(UICheatTabCard)
REGISTER_SCENE_CLASS(UICheatTabCardLevel)
REGISTER_SCENE_CLASS(UICheatTabItem)
REGISTER_SCENE_CLASS(UICheatTabDeckSkill)
REGISTER_SCENE_CLASS(UICheatTabStage)
REGISTER_SCENE_CLASS(UICheatTabDirectInput)
REGISTER_SCENE_CLASS(UICheatVersionOnly)

void UICheatDataCellBase::SetData(std::shared_ptr<CheatCellData> data) {
  m_data = std::move(data);
  if (!m_data) return;
  SetText(m_id, std::to_string(m_data->id));
  SetConvCode(m_name, m_data->idName);
  onSetData();
}

void UICheatDataCell::onSetData() {
  SetHaveQty(m_data->haveQty);
  SetText(m_inputAddQty, std::to_string(m_data->inputAddQty));
}

void UICheatDataCell::SetHaveQty(int qty) {
  SetText(m_haveQty, qty);
}

void UICheatDataCell::OnEndEditAddQty(std::string text) {
  if (m_data) m_data->inputAddQty = ParseNumber<int>(text).value_or(0);
}

void UICheatDataCardLevelCell::onSetData() {
  UICheatDataCell::onSetData();
  SetText(m_cardPID, m_data->etcValue);
}

void UICheatOnceCell::onSetData() {
  SetText(m_have, m_data->haveQty);
  SetInteractable(m_button, m_data->haveQty == 0);
}

void UICheatSender::Awake() {
  SetText(m_info, "");
}
