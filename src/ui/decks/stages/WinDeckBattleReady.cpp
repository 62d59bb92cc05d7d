#include "ui/decks/stages/WinDeckBattleReady.h"

#include "app/CloudbarqueMain.h"
#include "app/open/ItemWindows.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaStage.h"
#include "model/battles/UserData_TowerofGod.h"
#include "platform/ui/Button.h"
#include "platform/ui/Toggle.h"
#include "ui/common/WinChargePopup.h"
#include "ui/decks/edit/WinDeckEditOpenParam.h"
#include "ui/decks/info/WinDeckList.h"
#include "ui/decks/stages/UIDeckUserInfo.h"
#include "ui/decks/stages/UIStageArena.h"
#include "ui/decks/stages/UIStageExplore.h"

REGISTER_SCENE_CLASS(WinDeckBattleReady)

namespace {
constexpr int c_arenaHelp = 501;

std::shared_ptr<UserData_ArenaStage> ArenaStage() {
  return std::dynamic_pointer_cast<UserData_ArenaStage>(BattleData::GetBattleStageData());
}
int TowerDifficulty() {
  const auto* floor = dynamic_cast<const UserData_TowerStage*>(BattleData::GetBattleStageData().get());
  return floor ? floor->diffculty() : 0;
}
void OpenChargePopupIfNotEnoughPlayMoney(Item::eTypeSub_Consume type) {
  using enum Item::eTypeSub_Consume;
  if (type == None) return;
  WinChargePopup::Open(type == Heal_BattlePower ? Item::eTypeSub_Stamina::BattlePower
                       : type == Heal_WarPower  ? Item::eTypeSub_Stamina::WarPower
                                                : Item::eTypeSub_Stamina::Force);
}
}  // namespace

void WinDeckBattleReady::onCreated() {
  WinDeckBase::onCreated();
  if (myDeckScroll()) myDeckScroll()->SetFuncSetCurrDeckData({this, &WinDeckBattleReady::setCurrDeckData});
}
// Whatever deck he looks at is the one that fights.
void WinDeckBattleReady::setCurrDeckData(int, const MyDeckRef&) {
  UserData_Account::SetEditDeckToBattleDeck();
}

void WinDeckBattleReady::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const NavigationSystemBase* navigation = NavigationSystemBase::instance();
  m_tglComplete->SetOn(BattleData::isBattleCompleteByPlayStart());
  if (navigation && navigation->isPlayingNavi()) m_tglComplete->SetOn(false);  // he watches, also from then on
  m_towerOfGodDifficulty = TowerDifficulty();
  SetStage();
  WinDeckBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinDeckBattleReady::SetStage() {
  const auto stage = BattleData::GetBattleStageData();
  m_uiStage = nullptr;
  ListenToEnemyDecks(false);
  if (m_stageExplore->SetData(stage, m_enmemyDeckScroll.Get())) {
    m_uiStage = m_stageExplore.Get();
    ShowTitle("Logo_BattleReady");
    m_playerTopInfo->SetExploreData(nullptr);
    m_enemyTopInfo->SetExploreData(stage);
    ListenToEnemyDecks(true);
  }
  const bool isArena = ArenaStage() != nullptr;
  if (m_stageArena->SetData(stage, m_enmemyDeckScroll.Get())) {
    m_uiStage = m_stageArena.Get();
    ShowTitle("Logo_Arena");
    m_playerTopInfo->SetArenaData(UserData_Account::GetMyArenaInfo(), false);
    ShowEnemies();
    SetOn(m_tglArenaRandomEnemy, m_stageArena->isHideEnemyInfo());
  }
  SetActive(m_arenaOnlyObject, isArena);
  m_helpPID = isArena ? c_arenaHelp : 0;
  SetConvCode(m_stageName, stage ? stage->stageName() : std::string());
  if (!m_uiStage) m_enmemyDeckScroll->SetBattleStageData(nullptr, -1);
}
void WinDeckBattleReady::ShowTitle(const char* sprite) {
  if (winLobbyTopLinker()) winLobbyTopLinker()->titleSpriteName = sprite;
}
void WinDeckBattleReady::ShowEnemies() {
  m_enemyTopInfo->SetArenaData(UserData_Account::GetMatchArenaInfo(), m_stageArena->isHideEnemyInfo());
}
void WinDeckBattleReady::ListenToEnemyDecks(bool bListen) {
  const UIDeckScrollContentEnemy::DeckEvent::Listener listener(m_enemyTopInfo.Get(),
                                                               &UIDeckUserInfo::SetEnemyDeckIndex);
  m_enmemyDeckScroll->RemoveEventListener(listener);
  if (bListen) m_enmemyDeckScroll->AddEventListener(listener);
}

void WinDeckBattleReady::onClosed() {
  m_uiStage = nullptr;
  ListenToEnemyDecks(false);
  WinDeckBase::onClosed();
}
void WinDeckBattleReady::onRestoreFocus() {
  if (m_uiStage) m_uiStage->OnRestoreFocus();
  SetInteractable(m_btnRefreshArenaEnemy, true);  // he has read why nobody else came
  // Whoever fights again and again sees his record here once his power is gone.
  if (ArenaStage()) m_playerTopInfo->SetArenaData(UserData_Account::GetMyArenaInfo(), false);
  // The floor has become harder since.
  if (const int difficulty = TowerDifficulty(); difficulty != m_towerOfGodDifficulty) {
    m_towerOfGodDifficulty = difficulty;
    const auto stage = BattleData::GetBattleStageData();
    ShowData(m_stageExplore, stage, m_enmemyDeckScroll.Get());
    m_enemyTopInfo->SetExploreData(stage);
    m_enmemyDeckScroll->SetDeckCellCount();
  }
  WinDeckBase::onRestoreFocus();
}
bool WinDeckBattleReady::OnBackKey() {
  return (!m_uiStage || m_uiStage->OnBackKey()) && WinDeckBase::OnBackKey();
}

// ---- The battle.

// Takes the place of the base: the server says whether the deck may fight.
void WinDeckBattleReady::OnClickBattleStart(Ref<UILinkerByGUID> linker) {
  const auto stage = BattleData::GetBattleStageData();
  if (!stage) return;
  myDeckScroll()->TakeNextDeck();
  if (!stage->IsBattleCostEnough()) {
    if (ArenaStage() && ArenaStage()->HasFought()) CloudbarqueMain::Send_Req_Arena_Info();  // he sees who is next
    return OpenChargePopupIfNotEnoughPlayMoney(stage->battleCostHealItemType());
  }
  if (m_uiStage) m_uiStage->OnClickBattleStart(linker, {this, &WinDeckBattleReady::OnClickBattleStart});
}
void WinDeckBattleReady::OnClickArena5BattleStart() {
  const auto stage = ArenaStage();
  if (!stage) return;
  myDeckScroll()->TakeNextDeck();
  if (stage->IsMultiBattleCostEnough())
    m_stageArena->OnClickMultilBattleStart();
  else
    OpenChargePopupIfNotEnoughPlayMoney(stage->battleCostHealItemType());
}
void WinDeckBattleReady::Recv_Rpy_Game_Start() {
  if (m_uiStage) m_uiStage->RecvStartPacket();
}
void WinDeckBattleReady::Recv_Rpy_Game_Finish() {
  if (!m_uiStage) return;
  const bool isStage = m_uiStage.Get() == m_stageExplore.Get();
  m_uiStage->RecvFinishPacket();
  if (isStage) m_playerTopInfo->RefreshExp();
}
void WinDeckBattleReady::Recv_Rpy_Arena_Continuous_Start() {
  if (m_stageArena->IsActiveAndEnabled()) m_stageArena->Recv_Rpy_Arena_Continuous_Start();
}
void WinDeckBattleReady::OnToggleComplete(bool bOn) {
  BattleData::SetBattleCompleteByPlayStart(bOn);
}

// ---- Whom he meets in the arena.

void WinDeckBattleReady::OnClickRefeshArena() {
  SetInteractable(m_btnRefreshArenaEnemy, false);
  CloudbarqueMain::Send_Req_Arena_Info();
}
void WinDeckBattleReady::OnToggleRandomArenaEnemy(bool bOn) {
  const auto stage = ArenaStage();
  if (!stage || stage->isRandomEnemy == bOn) return;
  stage->isRandomEnemy = bOn;
  ShowEnemies();
  m_enmemyDeckScroll->SetHideInfo(bOn);
  m_enmemyDeckScroll->RefreshView();
  m_stageArena->SetTextRewardBattlePoint();
  if (bOn) OnClickRefeshArena();
}
void WinDeckBattleReady::Recv_Rpy_Arena_Info() {
  SetInteractable(m_btnRefreshArenaEnemy, true);
  SetStage();
}

// ---- His decks.

void WinDeckBattleReady::OnClickEditDeck(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinDeckEditOpenParam>(DeckDefine::DECK_EDIT_TYPE::EXPLORE, true));
}
void WinDeckBattleReady::OnClickEditArenaDefDeck(Ref<UILinkerByGUID> linker) {
  if (linker)
    linker->DoLinkWithArgs(std::make_shared<WinDeckEditOpenParam>(DeckDefine::DECK_EDIT_TYPE::ARENA_DEF, true));
}
void WinDeckBattleReady::OnClickDeckListPopup() {
  WinDeckSelectList::Open(DeckDefine::DECK_LIST_TYPE::USE);
}
void WinDeckBattleReady::OnClickDeckList() {
  WindowManager::OpenWindow<WinDeckList>();
}
void WinDeckBattleReady::Recv_Rpy_DeckNameSet(bool bSucc, DeckList decks) {
  if (myDeckScroll()) myDeckScroll()->Recv_Rpy_DeckNameSet(bSucc, decks);
}
void WinDeckBattleReady::Recv_Rpy_DeckSkillSet() {
  if (myDeckScroll()) myDeckScroll()->Recv_Rpy_DeckSkillSet();
}
