#include "ui/decks/info/UIDeckInfo.h"

#include "framework/base/Parts.h"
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
#include "ui/widgets/ShowExp.h"

REGISTER_SCENE_CLASS(UIDeckInfo)

void UIDeckInfo::SetDeckData(const DeckRef& deckData, DeckDefine::DECK_EDIT_TYPE deckEditType) {
  m_deckData = deckData;
  m_deckEditType = deckEditType;
  if (m_txtUserType && deckData) m_txtUserType->SetConvCode("DECK00005");
  SetText(m_editDeckName, deckData ? deckData->deckName() : std::string());
  SetText(m_txtCostSum,
          deckData ? DeckCostText(deckData->costSum(), DeckCostLimit(deckEditType), " / ") : UICommon::TEXT_ZERO);
  SetDeckSkillData(deckData ? deckData->deckSkill().get() : nullptr, deckData ? deckData->deckSkillActiveTurn() : 0);
}

void UIDeckInfo::SetDeckSkillData(const UserData_DeckSkill* deckSkill, uint8_t activeTurn) {
  const bool isSet = deckSkill && activeTurn != 0;
  SetSprite(m_imgDeckSkillIcon, isSet ? deckSkill->iconSpriteName() : "0");
  SetConvCode(m_txtDeckSkillName, isSet ? deckSkill->skillName() : "UI00081");
  SetText(m_txtDeckSkillLevel, isSet ? Format("LV{0}", deckSkill->skillLevel()) : "LV--");
  SetText(m_txtDeckSkillNext, isSet ? std::to_string(deckSkill->skillExpNext()) : "--");
  SetText(m_txtDeckSkillTurn, isSet ? std::to_string(activeTurn) : "--");
  if (const auto* mine = isSet ? dynamic_cast<const MyDeckSkill*>(deckSkill) : nullptr)
    ShowExp(m_sliderDeckSkillLevel, mine->skillExpData(), MasterTable_DeckSkillLevel::maxLevel());
  else
    m_sliderDeckSkillLevel->SetDataEmpty();
}

void UIDeckInfo::OnDeckNameEditConfirm(std::string deckName) {
  if (!m_deckData) return;
  m_deckData->OnDeckNameEditConfirm(deckName);
  SetText(m_editDeckName, deckName);
}
void UIDeckInfo::Recv_Rpy_DeckNameSet(bool, const std::vector<TDeck>* decks) {
  if (!m_deckData || !decks) return;
  const auto renamed = std::ranges::find(*decks, m_deckData->deckID(), &TDeck::byDeckIdx);
  if (renamed != decks->end()) m_editDeckName->SetText(renamed->strDeckName);
}

void UIDeckInfo::OnClickDeckSkill(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinDeckSkillOpenParam>(m_deckEditType));
}
void UIDeckInfo::Recv_Rpy_DeckSkillSet() {
  if (m_deckData) SetDeckSkillData(m_deckData->deckSkill().get(), m_deckData->deckSkillActiveTurn());
}
