/*
 * Fills one row in the list of things that act on a card in battle, and opens an explanation when
 * its name is clicked. SetStatusData copies the status, picks one of two looks and writes the
 * name, the amount and the remaining turns. For all but abilities and deck skills it also resolves
 * an effect record through GetSkillEffectBySkillFunc. That record is kept, and OnClickStatusName
 * later goes by it, so a click explains whatever the last SetStatusData put in.
 */
#include "ui/info/UICardInfo_StatusScrollCell.h"

#include "battle/engine/BattleDeckSkill.h"
#include "data/CardSkillFuncTables.h"
#include "data/DeckSkillTables.h"
#include "data/SkillEffectTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Image.h"
#include "platform/ui/Button.h"
#include "ui/info/UICardInfo_StatusLocalizeValue.h"
#include "ui/skills/WinCardSkillEffectDesc.h"

REGISTER_SCENE_CLASS(UICardInfo_StatusScrollCell)

namespace {
using eSub = Skill::eSkillFuncStatusSubType;

// Changes that count the cards which live or have fallen. One that changes both AT and AG leaves two statuses.
struct CountedChange {
  // The skill function's sub type is matched against all three, but only at and ag are ever looked
  // up.
  eSub both, at, ag;
};
constexpr CountedChange c_countedChanges[] = {
    {eSub::CHG_ATAG_SelfDeadCount, eSub::CHG_AT_SelfDeadCount, eSub::CHG_AG_SelfDeadCount},
    {eSub::CHG_ATAG_OtherDeadCount, eSub::CHG_AT_OtherDeadCount, eSub::CHG_AG_OtherDeadCount},
    {eSub::CHG_ATAG_BothDeadCount, eSub::CHG_AT_BothDeadCount, eSub::CHG_AG_BothDeadCount},
    {eSub::CHG_ATAG_SelfLiveCount, eSub::CHG_AT_SelfLiveCount, eSub::CHG_AG_SelfLiveCount},
    {eSub::CHG_ATAG_OtherLiveCount, eSub::CHG_AT_OtherLiveCount, eSub::CHG_AG_OtherLiveCount},
    {eSub::CHG_ATAG_BothLiveCount, eSub::CHG_AT_BothLiveCount, eSub::CHG_AG_BothLiveCount},
};

// Null where the kind of change alone says enough.
const MasterData_CardSkillEffect* DescribeFunc(const MasterData_CardSkillFunc& func, const BattleStatLogData& status) {
  using enum Skill::eSkillFuncEffectType;
  // Null sends the caller to the lookup by the status's own effect type, so a drain is named after
  // what it left on this card.
  if (func.effectType == DRAIN) return nullptr;
  // The sub type is read as a status sub type only for these three effect types; the others use
  // their function's own record.
  if (func.effectType != STATUS && func.effectType != AURA && func.effectType != AURA_R) return func.masterSkillEffect;

  const auto sub = static_cast<eSub>(func.effectSubType);
  if (sub == eSub::CHG_ATAG || sub == eSub::INVERSE_ATAG) return nullptr;
  const auto describe = [&](eSub half) {
    return MasterTable_CardSkillEffect::GetSkillEffectData(func.effectType, static_cast<int16_t>(half),
                                                           status.stateSignType);
  };
  for (const CountedChange& change : c_countedChanges) {
    if (sub == change.at || sub == change.ag) return describe(sub);
    if (sub != change.both) continue;
    // With CHG_ATAG_SelfDeadCount in the function, a CHG_AT status is looked up as
    // CHG_AT_SelfDeadCount and a CHG_AG status as CHG_AG_SelfDeadCount. Any other effect type
    // gives null and so the general lookup.
    if (status.effectType == Skill::eStandardEffectType::CHG_AT) return describe(change.at);
    return status.effectType == Skill::eStandardEffectType::CHG_AG ? describe(change.ag) : nullptr;
  }
  return func.masterSkillEffect;
}
}  // namespace

const MasterData_CardSkillEffect* UICardInfo_StatusScrollCell::GetSkillEffectBySkillFunc(
    const BattleStatLogData& status) {
  // The cast gives null for a missing master skill as well as for one of another kind, and both go
  // straight to the general lookup.
  const auto* func = dynamic_cast<const MasterData_CardSkillFunc*>(status.masterSkill);
  const MasterData_CardSkillEffect* found = func ? DescribeFunc(*func, status) : nullptr;
  return found ? found : MasterTable_CardSkillEffect::GetSkillEffectData(status.effectType, status.stateSignType);
}

void UICardInfo_StatusScrollCell::ButtonSprite::Apply(Button* button, Image* line) const {
  if (button) {
    button->SetStateSprite(eSelectionState::Highlighted, normal);
    button->SetStateSprite(eSelectionState::Pressed, press);
    // Two sprites serve all states: highlighted looks like normal, and disabled looks like
    // pressed.
    button->SetStateSprite(eSelectionState::Disabled, press);
    // The resting look is the image's own sprite, so it has to change along with the states, or a
    // cell filled before would keep the picture of the other kind.
    if (auto* image = button->Get<Image>()) image->SetSprite(normal);
  }
  if (line) line->SetSprite(underline);
}

void UICardInfo_StatusScrollCell::SetStatusData(const BattleStatLogData& status) {
  m_battleStatLogData = status;
  const bool isNamed = Skill::IsAbility(status.masterSkill) || Skill::IsDeckSkill(status.masterSkill);
  // Null for abilities and deck skills, which makes a click explain the master skill instead.
  m_masterSkillFuncEffect = isNamed ? nullptr : GetSkillEffectBySkillFunc(status);
  (isNamed ? m_buttonSpriteAbility : m_buttonSpriteStatus).Apply(m_buttonStatus.Get(), m_imgUnderline.Get());

  const auto name = [&]() -> std::string {
    if (isNamed) return std::string(status.skillName());
    return m_masterSkillFuncEffect ? m_masterSkillFuncEffect->textFilteredName : std::string();
  };
  SetConvCode(m_textStatus, name());
  ShowData(m_textStatusValue, status);
  SetArgs(m_textRemainTurn, {static_cast<int>(status.remainTurnCount)});
}

void UICardInfo_StatusScrollCell::OnClickStatusName() {
  if (m_masterSkillFuncEffect) {
    WindowManager::OpenWindow<WinCardSkillEffectDesc>(
        std::make_shared<WinCardSkillEffectDescOpenParam>(m_masterSkillFuncEffect));
    return;
  }
  // Also reached when no effect record was found for an ordinary status.
  const BattleDeckSkill* deckSkill = m_battleStatLogData.battleDeckSkill();
  const bool isOurs = deckSkill && dynamic_cast<const MasterData_DeckSkill*>(&deckSkill->masterDeckSkill);
  WindowManager::OpenWindow<WinCardSkillEffectDesc>(std::make_shared<WinCardSkillEffectDescOpenParam>(
      m_battleStatLogData.masterSkill, isOurs ? deckSkill->effectValueByLevel : 0));
}
