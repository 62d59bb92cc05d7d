/*
 * Fills one cell of the skill list from a DeckSkillHaveInfo and reports when its toggle changes. A
 * skill that the player has goes through ShowOwned, one that he lacks through ShowUnknown, and two
 * sets of scene objects are switched to match. The data and the callback are attached last, after
 * the toggle has been set.
 */
#include "ui/decks/skills/UIDeckSkillCell.h"

#include <cmath>

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UIDeckSkillCell)

namespace {
// Gives the text code for a way of learning; ShowUnknown passes the needed amount as its argument.
// A type without a case gives an empty code.
const char* LearnConditionText(MasterData_DeckSkill::eLearnCondType type) {
  using enum MasterData_DeckSkill::eLearnCondType;
  switch (type) {
    case BTL_CNT:
      return "DECKSKILL00007";
    case BARQUE_LV:
      return "DECKSKILL00012";
    case USE_CNT_G:
      return "DECKSKILL00008";
    case USE_CNT_R:
      return "DECKSKILL00009";
    case USE_CNT_B:
      return "DECKSKILL00010";
    case USE_CNT_K:
      return "DECKSKILL00011";
  }
  return "";
}
}  // namespace

void UIDeckSkillCell::SetData(const InfoRef& data, bool bSelected, SelectChanged fnSelectChanged) {
  const MasterData_DeckSkill& master = *data->masterDeckSkill;
  SetActive(m_enabledSkillObjs, data->haveDeckSkill != nullptr);
  SetActive(m_disabledSkillObjs, !data->haveDeckSkill);
  SetConvCode(m_txtSkillName, master.skillName);
  SetSprite(m_imgSkillIcon, master.iconSpriteName());
  data->haveDeckSkill ? ShowOwned(*data->haveDeckSkill) : ShowUnknown(master);

  // The switch shows the choice; only the player's finger makes one.
  m_dataDeckSkill = nullptr;
  // Cells are filled again and again, so the callback of the previous filling is dropped before
  // SetOn. Otherwise a change raised by SetOn could reach the window as a choice.
  m_onSelectChanged = {};
  SetOn(m_tglSelect, bSelected);
  SetInteractable(m_tglSelect, data->haveDeckSkill != nullptr);
  m_dataDeckSkill = data;
  m_onSelectChanged = std::move(fnSelectChanged);
}
// Whoever hears of it shows all cells anew, this one too.
void UIDeckSkillCell::OnToggleValueChanged(bool bOn) {
  // The callback and the data are copied because the window's refresh can run SetData on this cell
  // during the call, which resets both members.
  const SelectChanged onChanged = m_onSelectChanged;
  onChanged(InfoRef(m_dataDeckSkill), bOn);
}
void UIDeckSkillCell::OnDisable() {
  m_dataDeckSkill = nullptr;
  m_onSelectChanged = {};
  UIScrollCell::OnDisable();
}

void UIDeckSkillCell::ShowOwned(const MyDeckSkill& skill) {
  const std::string exp =
      skill.isMaxLevel() ? MasterTable_TextBase::GetText("UI00414") : Format("EXP{0}", skill.skillExpRateString());
  SetText(m_txtLevelExp, Format("LV{0}({1})", skill.skillLevel(), exp));
  const MasterData_DeckSkill& master = skill.masterDeckSkill();
  // At level 0 the description takes the value of level 1 and is wrapped in a text of its own;
  // from level 1 on it takes the current value.
  SetText(m_txtSkillDesc,
          skill.skillLevel() > 0
              ? master.GetDescText(skill.effectValueByLevel())
              : MasterTable_TextBase::GetText("DECK_SKILL_LATER", {master.GetDescText(master.GetEffectValue(1))}));
  SetArgs(m_txtEffectiveTurnCount, {int(skill.effectiveTurnCount())});
  const Skill::RateOrAmount value = skill.ConvEffectValueToValueAndRate();
  // Rates are kept in tenths of a percent: 125 is shown as 12.5%. An amount is shown as it is.
  SetText(m_txtEffctValue, value.isRate ? Format("{0:0.#}%", value.value / 10.0) : std::to_string(value.value));
  SetConvCode(m_txtTargetRange, skill.targetRangeName());
}
void UIDeckSkillCell::ShowUnknown(const MasterData_DeckSkill& skill) {
  SetText(m_needBattleLevel, Format("{0:00}", skill.learnBattleLv));
  SetConvCode(m_learnConditionDesc, LearnConditionText(skill.learnCondType),
              {CommonUtil::MakeColoredText(m_learnConditionValueColor, skill.learnConvVal)});
}
