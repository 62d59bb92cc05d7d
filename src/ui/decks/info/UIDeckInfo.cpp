#include "ui/decks/info/UIDeckInfo.h"

#include "framework/controls/UISlider.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/decks/MyDeckSkill.h"
#include "net/records/Deck.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/decks/board/DeckCostText.h"
#include "ui/decks/skills/WinDeckSkill.h"

REGISTER_SCENE_CLASS(UIDeckInfo)

void UIDeckInfo::SetDeckData(const DeckRef& deckData, DeckDefine::DECK_EDIT_TYPE deckEditType) {
  m_deckData = deckData;
  m_deckEditType = deckEditType;
  if (m_txtUserType && deckData) m_txtUserType->SetConvCode("DECK00005");
  if (m_editDeckName) m_editDeckName->SetText(deckData ? deckData->deckName() : std::string());
  UICommon::SetText(m_txtCostSum.Get(),
                    deckData ? DeckCostText(deckData->costSum(), DeckCostLimit(deckEditType)) : UICommon::TEXT_ZERO);
  SetDeckSkillData(deckData ? deckData->deckSkill().get() : nullptr, deckData ? deckData->deckSkillActiveTurn() : 0);
}

void UIDeckInfo::SetDeckSkillData(const UserData_DeckSkill* deckSkill, uint8_t activeTurn) {
  const bool isSet = deckSkill && activeTurn != 0;
  if (m_imgDeckSkillIcon) m_imgDeckSkillIcon->SetSprite(isSet ? deckSkill->iconSpriteName() : "0");
  if (m_txtDeckSkillName) m_txtDeckSkillName->SetConvCode(isSet ? deckSkill->skillName() : "UI00081");
  UICommon::SetText(m_txtDeckSkillLevel.Get(), isSet ? Format("LV{0}", deckSkill->skillLevel()) : "LV--");
  UICommon::SetText(m_txtDeckSkillNext.Get(), isSet ? std::to_string(deckSkill->skillExpNext()) : "--");
  UICommon::SetText(m_txtDeckSkillTurn.Get(), isSet ? std::to_string(activeTurn) : "--");
  if (!m_sliderDeckSkillLevel) return;
  if (const auto* mine = isSet ? dynamic_cast<const MyDeckSkill*>(deckSkill) : nullptr)
    m_sliderDeckSkillLevel->SetData(mine->skillLevelRate(), mine->skillExpRateString());
  else
    m_sliderDeckSkillLevel->SetDataEmpty();
}

void UIDeckInfo::OnDeckNameEditConfirm(std::string deckName) {
  if (!m_deckData) return;
  m_deckData->OnDeckNameEditConfirm(deckName);
  if (m_editDeckName) m_editDeckName->SetText(deckName);
}
void UIDeckInfo::Recv_Rpy_DeckNameSet(bool, const std::vector<TDeck>* decks) {
  if (!m_deckData || !m_editDeckName || !decks) return;
  const auto renamed = std::ranges::find(*decks, m_deckData->deckID(), &TDeck::byDeckIdx);
  if (renamed != decks->end()) m_editDeckName->SetText(renamed->strDeckName);
}

void UIDeckInfo::OnClickDeckSkill(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinDeckSkillOpenParam>(m_deckEditType));
}
void UIDeckInfo::Recv_Rpy_DeckSkillSet() {
  if (m_deckData) SetDeckSkillData(m_deckData->deckSkill().get(), m_deckData->deckSkillActiveTurn());
}
