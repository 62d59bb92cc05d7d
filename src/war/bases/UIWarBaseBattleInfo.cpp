#include "war/bases/UIWarBaseBattleInfo.h"

#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "platform/draw/Text.h"
#include "war/bases/BaseBattle.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(UIWarBaseBattleInfo)

using COUNTRY = CBDefine::COUNTRY;
using STATE = WarDefine::WAR_BASE_STATE;
using TYPE = WarDefine::WAR_DECLARE_TYPE;

namespace {
void Show(UITextConverter* label, bool isShown, const char* id) {
  BehaviourEx::SetActive(label, isShown);
  if (label && isShown) label->SetConvCode(id);
}
}  // namespace

void UIWarBaseBattleInfo::SetUI(const WarBaseRef& warBase, bool isAtk) {
  m_warBase = warBase;
  m_isAtk = isAtk;
  m_baseFunc = TYPE::NONE;
  if (!m_warBase) return;
  SetDeclareInfo();
  SetBaseFuncTitle();
  SetFunc();
}

void UIWarBaseBattleInfo::SetDeclareInfo() {
  const WarBaseStateData& data = m_warBase->BaseStateData();
  const COUNTRY country = m_isAtk ? data.DeclareAtkCountry() : data.DeclareDefCountry();
  const bool isDeclared = country != COUNTRY::NONE;
  SetActive(m_declareInfoRoot, isDeclared);
  SetActive(m_title, isDeclared);
  SetInteractable(m_btnDetail, isDeclared && country == WarManager::JoinCountry());
  if (!isDeclared) return;
  SetTitleText();
  SetText(m_declareUnionName, m_isAtk ? data.AtkUnionName() : data.DefUnionName());
  SetText(m_declareUserName, m_isAtk ? data.AtkUserName() : data.DefUserName());
  const int joined = m_isAtk ? data.AtkJoinUserCount() : data.DefJoinUserCount();
  SetText(m_joinUserCount, MasterTable_TextBase::GetText("UI00279", {joined}));
  SetSprite(m_declareBG, static_cast<int>(country) - 1);
}

// During a truce it says how the battle has ended.
void UIWarBaseBattleInfo::SetTitleText() {
  if (m_warBase->BaseStateData().State() != STATE::TRUCE)
    m_title->SetConvCode(m_isAtk ? "WAR00049" : "WAR00050");
  else if (m_warBase->OccupationResult() == WarDefine::OCCUPATION_RESULT_TYPE::SUCCESS)
    m_title->SetConvCode("WAR00053");
  else
    m_title->SetConvCode(m_isAtk ? "WAR00066" : "WAR00067");
}

// Stands where nobody has declared anything.
void UIWarBaseBattleInfo::SetBaseFuncTitle() {
  enum { Attack, Defence, DefenceAtPeace };
  static constexpr const char* c_titles[] = {"WAR00036", "WAR00037", "WAR00038"};
  const WarBaseStateData& data = m_warBase->BaseStateData();
  const int kind = m_isAtk ? Attack : data.State() == STATE::PEACE ? DefenceAtPeace : Defence;
  const COUNTRY declared = m_isAtk ? data.DeclareAtkCountry() : data.DeclareDefCountry();
  Show(m_baseFuncTitle.Get(), declared == COUNTRY::NONE, c_titles[kind]);
  SetSprite(m_baseFuncBG, kind);
}

void UIWarBaseBattleInfo::SetFunc() {
  const BaseOffer offer = FindOffer(BaseBattle::Of(*m_warBase), m_isAtk);
  const bool isDestroy = !m_isAtk && m_warBase->BaseStateData().State() == STATE::PEACE;
  Show(m_stateExplain.Get(), offer.isExplained, m_isAtk ? "WAR00118" : isDestroy ? "WAR00120" : "WAR00119");
  m_stateFuncBtn->SetActive(offer.hasButton);
  m_stateFuncBtn->SetInteractable(offer.isUsable);
  Show(m_stateFuncName.Get(), offer.isUsable, offer.label);
  SetColor(m_funcDisable, isDestroy ? SignalColors::c_red : SignalColors::c_yellow);
  Show(m_funcDisable.Get(), !offer.isUsable, isDestroy ? "WAR00068" : "UI00266");
  m_baseFunc = offer.type;
  if (offer.isUsable) SetText(m_useWarPower, Format("-{0}", WarPowerFor(offer.type)));
}

// The deck is sent to the base that is selected. Nobody can be sent yet to tear one down.
void UIWarBaseBattleInfo::OnClickFunc() {
  if (m_baseFunc == TYPE::NONE) return;
  if (m_baseFunc != TYPE::WAR_BATTLE_DECLARE_DESTROY)
    m_warDeckLinker->DoLinkWithArgs(std::make_shared<WinWarDeckOpenParam>(m_baseFunc));
  WarManager::SetSelectedWarBase(m_warBase);
}

void UIWarBaseBattleInfo::OnClickBattleJoinUserList(Ref<UILinkerByGUID> linker) {
  if (!linker || !m_warBase) return;
  const auto side = m_isAtk ? WarDefine::BATTLE_TYPE::ATK : WarDefine::BATTLE_TYPE::DEF;
  linker->DoLinkWithArgs(
      std::make_shared<WinWarBattleJoinUserListOpenParam>(m_warBase->PID(), side, m_warBase->BattleSeq()));
}
