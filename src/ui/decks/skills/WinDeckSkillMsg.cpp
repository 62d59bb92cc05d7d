/*
 * Shows messages about learned or improved deck skills one after another in a single window.
 * CheckExistDeckSkillMsg opens it if the account has a message, and each click on close asks for
 * another before the window really closes. ShowMsg fills both kinds of message, and ValueText
 * builds the effect value, with the earlier one in front after a level-up.
 */
#include "ui/decks/skills/WinDeckSkillMsg.h"

#include <cmath>

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(WinDeckSkillMsg)

using eMsgType = DeckSkillMsg::eMsgType;

WinOpenArgs WinDeckSkillMsg::NextMsg() {
  auto msg = UserData_Account::GetDeckSkillMsg();
  return msg ? std::make_shared<WinDeckSkillMsgOpenParam>(std::move(*msg)) : nullptr;
}
void WinDeckSkillMsg::CheckExistDeckSkillMsg() {
  if (const WinOpenArgs next = NextMsg()) WindowManager::OpenWindow<WinDeckSkillMsg>(next);
}
void WinDeckSkillMsg::OnClickClose() {
  // The open window takes over the next message; the base closes it when none is left.
  if (const WinOpenArgs next = NextMsg())
    SetArgs(next);
  else
    WinPopupBase::OnClickClose();
}

void WinDeckSkillMsg::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinDeckSkillMsgOpenParam*>(args.get());
  // Arguments of another type lead to an empty message, which ShowMsg can display.
  ShowMsg(opened ? opened->deckSkillMsg : DeckSkillMsg());
}

void WinDeckSkillMsg::ShowMsg(const DeckSkillMsg& msg) {
  const MyDeckSkill* skill = msg.deckSkill.get();
  // False without a skill, so the level-up parts are shown only when there is a skill to describe.
  const bool isLevelUp = skill && msg.msgType == eMsgType::LevelUp;
  const auto show = [&](const Ref<UITextConverter>& label, const std::string& id) {
    if (label) label->SetConvCode(skill ? id : std::string());
  };
  show(m_msgTitle, isLevelUp ? "DECKSKILL00015" : "DECKSKILL00014");
  show(m_skillName, skill ? skill->skillName() : "");
  show(m_skillRange, skill ? skill->targetRangeName() : "");
  ::SetArgs(m_skillTurn, {skill ? int(skill->effectiveTurnCount()) : 0});
  m_imgIcon->SetSprite(skill ? skill->iconSpriteName() : "");
  SetActive(m_rootLevelUp, isLevelUp);
  const std::string level = skill ? std::to_string(skill->skillLevel()) : std::string();
  // After a level-up from 3 to 4 this label shows 3 and the next one 4; otherwise this one has the
  // current level and the next is empty.
  SetText(m_skillLevel, isLevelUp ? std::to_string(msg.prevLevel) : level);
  SetText(m_skillLevelUp, isLevelUp ? level : std::string());
  // Has to return here, because ValueText and the description below dereference the skill.
  if (!skill) return m_skillEffect->SetEmpty();
  m_skillEffect->SetText(
      skill->masterDeckSkill().GetDescText(CommonUtil::MakeColoredText(m_skillEffectValueColor, ValueText(msg)),
                                           skill->ConvEffectValueToValueAndRate().value));
}

// What it does now, behind what it did before.
std::string WinDeckSkillMsg::ValueText(const DeckSkillMsg& msg) const {
  const Skill::RateOrAmount now = msg.deckSkill->ConvEffectValueToValueAndRate();
  const auto number = [&](int value) {
    // The sign is dropped and rates are tenths of a percent, so -125 becomes 12.5. The current
    // value decides the format for both numbers.
    return now.isRate ? Format("{0:0.#}", std::abs(value) / 10.0) : std::to_string(std::abs(value));
  };
  const std::string text =
      msg.msgType == eMsgType::LevelUp
          ? MasterTable_TextBase::GetText(
                "UI00208", {number(Skill::SplitEffectValue(msg.prevEffectValue).value), number(now.value)})
          : number(now.value);
  // The percent sign is added once, behind the whole text, so the numbers inside carry none.
  return now.isRate ? text + "%" : text;
}
