#include "ui/decks/skills/DeckSkillWidgets.h"

#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "model/decks/MyDeckSkill.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIDeckSkillIcon)
REGISTER_SCENE_CLASS(UIDeckSkillLocalizeName)
REGISTER_SCENE_CLASS(UIDeckSkillInfo)
REGISTER_SCENE_CLASS(UIDeckSkillEdit)

void UIDeckSkillIcon::SetSprite(const std::string& sprName) {
  ::SetSprite(m_deckSkillIcon, sprName);
}
void UIDeckSkillIcon::SetDeckSkill(const UserData_DeckSkill* deckSkill) {
  deckSkill ? SetSprite(deckSkill->iconSpriteName()) : SetEmpty();
}

void UIDeckSkillLocalizeName::SetSkillData(DeckSkillRef deckSkill, uint8_t activeTurn, bool bHideInfo) {
  // Hiding drops the skill and the turn as well, so the label holds nothing of what it conceals.
  // GetCombinedText reads these three fields, hence they are set before the text is applied.
  m_deckSkill = bHideInfo ? nullptr : std::move(deckSkill);
  m_activeTurn = bHideInfo ? uint8_t(0) : activeTurn;
  m_isHideInfo = bHideInfo;
  ApplyConvertedText();
}
std::string UIDeckSkillLocalizeName::MakeText(const UserData_DeckSkill& deckSkill, uint8_t activeTurn) {
  return Format("LV{0} {1} ({2})", deckSkill.skillLevel(), deckSkill.skillNameText(),
                MasterTable_TextBase::GetText("UI00100", {activeTurn}));
}
std::string UIDeckSkillLocalizeName::GetCombinedText() const {
  if (m_isHideInfo) return "???";
  return m_deckSkill ? MakeText(*m_deckSkill, m_activeTurn) : MasterTable_TextBase::GetText("UI00365");
}

void UIDeckSkillInfo::SetDeckSkill(const DeckSkillRef& deckSkill, uint8_t activeTurn) {
  m_deckSkillIcon->SetDeckSkill(deckSkill.get());
  // The hook is called in this branch too, so a subclass can clear what an earlier skill left
  // behind.
  if (!deckSkill) {
    m_txtDeckSkillName->SetPrefix({});
    m_txtDeckSkillName->SetConvCode("UI00101");
    UICommon::SetNotYetSetText(m_txtDeckSkillActiveTurn.Get());
    return OnSetEmpty();
  }
  m_txtDeckSkillName->SetPrefix(MasterTable_TextBase::GetText("UI00201", {deckSkill->skillLevel()}) + " ");
  m_txtDeckSkillName->SetConvCode(deckSkill->skillName());
  SetText(m_txtDeckSkillActiveTurn, activeTurn);
  OnSetData(deckSkill);
}

void UIDeckSkillEdit::OnSetData(const DeckSkillRef& deckSkill) {
  SetText(m_txtDeckSkillLevel, Format("LV{0}", deckSkill->skillLevel()));
  // The slider is optional, unlike the labels of the base, which are used unchecked.
  if (m_sliderDeckSkillLevel) m_sliderDeckSkillLevel->SetValue(deckSkill->skillLevelRate());
  // Only a MyDeckSkill has the progress string; for another skill the number from skillExpNext
  // stands there.
  const auto* mine = dynamic_cast<const MyDeckSkill*>(deckSkill.get());
  SetText(m_txtDeckSkillNext, mine ? mine->skillExpRateString() : std::to_string(deckSkill->skillExpNext()));
}
void UIDeckSkillEdit::OnSetEmpty() {
  SetText(m_txtDeckSkillLevel, Format("LV{0}", UICommon::TEXT_NOT_SET_YET));
  if (m_sliderDeckSkillLevel) m_sliderDeckSkillLevel->SetValue(0);
  UICommon::SetNotYetSetText(m_txtDeckSkillNext.Get());
}
