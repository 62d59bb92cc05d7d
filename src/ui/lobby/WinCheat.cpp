#include "ui/lobby/WinCheat.h"

#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UICommon.h"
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
  UICommon::SetText(m_id.Get(), std::to_string(m_data->id));
  if (m_name) m_name->SetConvCode(m_data->idName);
  onSetData();
}

void UICheatDataCell::onSetData() {
  SetHaveQty(m_data->haveQty);
  if (m_inputAddQty) m_inputAddQty->SetText(std::to_string(m_data->inputAddQty));
}

void UICheatDataCell::SetHaveQty(int qty) {
  UICommon::SetText(m_haveQty.Get(), qty);
}

void UICheatDataCell::OnEndEditAddQty(std::string text) {
  if (m_data) m_data->inputAddQty = ParseNumber<int>(text).value_or(0);
}

void UICheatDataCardLevelCell::onSetData() {
  UICheatDataCell::onSetData();
  UICommon::SetText(m_cardPID.Get(), m_data->etcValue);
}

void UICheatOnceCell::onSetData() {
  UICommon::SetText(m_have.Get(), m_data->haveQty);
  if (m_button) m_button->SetInteractable(m_data->haveQty == 0);
}

void UICheatSender::Awake() {
  UICommon::SetTextEmpty(m_info.Get());
}
