/*
 * Writes a card's numbers into labels and chooses which part of them is seen. The two are
 * independent: SetData fills every label whatever type is shown, so changing the type needs no new
 * data.
 */
#include "ui/widgets/UICardStat.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UICardStat)
REGISTER_SCENE_CLASS(UICardStateIndicator)

namespace {
std::string White(int value) {
  return "<color=white>" + std::to_string(value) + "</color>";
}
void SetNumber(const Ref<Text>& label, int value) {
  if (label) label->SetText(std::to_string(value));
}
}  // namespace

void UICardStat::SetShowCardInfoType(eCardInfoType type) {
  const bool isShown = type > eCardInfoType::None;
  SetActive(isShown);
  SetActive(m_lstObj, isShown);
  SetActive(m_rootStat, type == eCardInfoType::Stat);
  SetActive(m_rootLimitBreak, type == eCardInfoType::LimitBreak);
}

void UICardStat::SetData(const UserData_Card& card) {
  if (const auto* group = dynamic_cast<const UserData_CardGroupForCell*>(&card)) {
    // Starts again with the top copy, so that its own numbers are shown. A group without one goes
    // on as a card itself.
    if (const auto top = group->topCard()) return SetData(*top);
  }
  SetConvCode(m_txtCardName, card.cardName());
  SetNumber(m_txtHP, card.HP());
  SetNumber(m_txtAT, card.AT());
  SetNumber(m_txtAG, card.AG());
  SetArgs(m_txtMaxLv, {White(card.levelMax())});
  // Only a UserData_MyCard can tell how many limit breaks remain; for other cards a plain 0 is
  // written.
  const auto* copy = dynamic_cast<const UserData_MyCard*>(&card);
  SetArgs(m_txtRemainLimitBreakCount, {copy ? White(copy->limitBreakRemainCount()) : "0"});
}

void UICardStateIndicator::SetText(const std::string& textId, TextArgs args) {
  SetActive(!textId.empty());
  if (!textId.empty()) m_txtCode->SetConvCode(textId, std::move(args));
}
