/*
 * Leads a new player through the steps of making an account, each begun by the end of the one
 * before. For name, nation and cards, a view's callback sends the request, and the reply handler
 * reports the lesson, closes the view and leads on. The battle and the choice of cards run as
 * lessons of the navigation system, which calls back into the page. m_startStep decides where the
 * chain is entered, so a step can't count on the earlier ones having run on this page. Name and
 * nation are kept in UserData_Account and read from there.
 */
#include "ui/account/PageMakeAccount.h"

#include "app/CloudbarqueMain.h"
#include "app/story/UIScenarioPlayer.h"
#include "data/CardPackTables.h"
#include "data/MapTables.h"
#include "data/NavigationTable.h"
#include "data/ScenarioTables.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/LoadingManager.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_TutorialStage.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Card.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "ui/account/UIInputNick.h"
#include "ui/account/UISelectCard.h"
#include "ui/account/UISelectNation.h"
#include "ui/account/UISignatureDocument.h"
#include "ui/account/lesson/UIShowInGameCard.h"
#include "ui/account/lesson/UITutorialDeckEdit.h"
#include "ui/account/lesson/UITutorialInGameBattle.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(PageMakeAccount)

namespace {
using Lesson = MasterTable_Navigation::NAVI_PID;
using enum eMsgBoxButton;

// Both callbacks are handed to the navigation system, so it decides when the page's next part
// begins. Without one nothing is started.
void StartTutorial(Lesson lesson, Action onStep, Action onFinish) {
  if (auto* navigation = NavigationSystemBase::instance())
    navigation->StartTutorial(static_cast<int>(lesson), std::move(onStep), std::move(onFinish));
}

void ForceNextStep() {
  if (auto* navigation = NavigationSystemBase::instance()) navigation->ForceNextStep();
}

void Complete(Lesson lesson) {
  NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = static_cast<uint8_t>(lesson)});
}

// "No" has no action: nothing is sent, and the view behind stays open for another choice.
void Ask(const std::string& question, const std::string& about, Action onYes) {
  WinMsgBox::OpenMessage({.idMsg = question, .argsMsg = {about}, .buttonData = {{Yes, std::move(onYes)}, {No}}});
}
}  // namespace

void PageMakeAccount::Awake() {
  PageBase::Awake();
  // All of these start hidden, whatever the scene has set. onLoadingDone or a later step shows the
  // one that is due.
  for (BehaviourEx* view :
       std::initializer_list<BehaviourEx*>{m_inputNick.Get(), m_selectNation.Get(), m_signatureDoc.Get(),
                                           m_inGameCard.Get(), m_deckSetting.Get(), m_selectCard.Get()})
    SetActive(view, false);
  m_inGameBattle->Preload();
  // LoadViews hands out what LoadData has made, so the data has to be pushed first.
  LoadingManager::Push({this, &PageMakeAccount::LoadData});
  LoadingManager::Push({this, &PageMakeAccount::LoadViews});
  WindowManager::PreloadWindowByLoadingManager(ClassInfo::Find("WinCardInfoSimple"));  // opens in the first lesson
}

void PageMakeAccount::LoadData() {
  m_tutorialBattleData = std::make_shared<UserData_TutorialStage>();
  BattleData::SetBattleStageData(m_tutorialBattleData);
}

void PageMakeAccount::LoadViews() {
  m_inputNick->Init({this, &PageMakeAccount::OnConfirmNickName});
  m_selectNation->Init({this, &PageMakeAccount::OnNationSelected});
  m_inGameCard->Init(m_tutorialBattleData->cardDataForGuideStatUI());
  m_deckSetting->SetDeckEditData(m_tutorialBattleData->deckData(), m_tutorialBattleData->cardListData(),
                                 {this, &PageMakeAccount::ShowDeckSetting});
  m_selectCard->Init({this, &PageMakeAccount::OnCardSelected});
  m_winSummonCard->Preload(false);
}

void PageMakeAccount::OnDestroy() {
  // The stage data is shared with BattleData, so both have to let go of it.
  m_tutorialBattleData = nullptr;
  BattleData::Release();
  PageBase::OnDestroy();
}

void PageMakeAccount::PlayBGM() {
  // The battle's own music has precedence; the page's is played only when there is none to
  // restore.
  if (!m_inGameBattle->RestoreBGM()) PageBase::PlayBGM();
}

void PageMakeAccount::SetArgs(const PageOpenArgs& args) {
  PageBase::SetArgs(args);
  // Without arguments of this kind the defaults hold: the page begins with the name and recommends
  // nation 0.
  const auto known = std::dynamic_pointer_cast<PageMakeAccountOpenParam>(args);
  if (!known) return;
  m_startStep = known->startStep;
  m_recommendCountry = known->recommendCountry;
  // Name and nation from an earlier visit go into UserData_Account, because the later steps read
  // them there. An empty name or nation 0 means that he hasn't got that far.
  if (!known->userNickName.empty()) UserData_Account::onSend_Req_UserCreate(known->userNickName);
  if (known->byMyCountry != 0) UserData_Account::Recv_Rpy_Country_Pick(known->byMyCountry);
}

void PageMakeAccount::onLoadingDone() {
  PageBase::onLoadingDone();
  m_inGameBattle->OnPageLoadingDone();
  SetLobbyStep(true);
  // The harbour's picture depends on the nation, which is known only after SelectNation. The
  // comparison relies on the order of the steps in the enum.
  if (m_startStep > CBDefine::LOGIN_STEP::SelectNation) ShowHome();
  switch (m_startStep) {
    using enum CBDefine::LOGIN_STEP;
    case Login:
      return;
    case InputNick:
      return SetActive(m_inputNick, true);
    case SelectNation:
      return OpenNationView(m_recommendCountry);
    case Battle:
      return StartBattleTutorial();
    case SelectCard:
      return StartCardTutorial();
  }
}

void PageMakeAccount::OnConfirmNickName(const std::string& nickname) {
  // Kept before it is sent, since the reply handler gets only the recommended nation and no name.
  // The licence later takes the name from UserData_Account.
  UserData_Account::onSend_Req_UserCreate(nickname);
  NetManager_GS::Send_Req_UserCreate({.strUserNickName = nickname});
}

void PageMakeAccount::Recv_Rpy_UserCreate(uint8_t recommendCountry) {
  Complete(Lesson::TUTO_NICKNAME_MAKE);
  SetActive(m_inputNick, false);
  OpenNationView(recommendCountry);
}

void PageMakeAccount::OpenNationView(uint8_t recommendCountry) {
  m_selectNation->SetDefulatNation(recommendCountry);
  SetActive(m_selectNation, true);
}

void PageMakeAccount::OnNationSelected(const MasterData_Nation* nation) {
  // Nothing chosen, nothing asked.
  if (!nation) return;
  const auto country = static_cast<uint8_t>(nation->PID);
  Ask("MAKE00106", nation->name(), [country] { NetManager_GS::Send_Req_Country_Pick({.byCountry = country}); });
}

// The reply itself isn't read here. UserData_Account must already hold the new nation when this is
// called: the music, the licence and the story all go by it.
void PageMakeAccount::Recv_Rpy_Country_Pick(const Rpy_Country_Pick&) {
  Complete(Lesson::TUTO_SELECT_COUNTRY);
  SetActive(m_selectNation, false);
  ChangeBgmSoundID(UserData_Account::GetNationBgmSoundID());
  m_signatureDoc->SetData(UserData_Account::Nick(), UserData_Account::userCountryByte(),
                          {this, &PageMakeAccount::OnSigned});
  m_signatureDoc->SetActive(true);
}

void PageMakeAccount::OnSigned() {
  // Each nation has its own story, found by putting its number into the pattern. The first battle
  // waits until the story is done.
  UIScenarioPlayer::OpenScenarioPlayer(
      Format(MasterTable_Scenario::c_scnearioPatternCountry, UserData_Account::userCountryByte()), false, {},
      {this, &PageMakeAccount::OnStoryDone});
}

// The harbour is shown here for those who have just chosen a nation; onLoadingDone did it for
// those who came later in the chain.
void PageMakeAccount::OnStoryDone() {
  ShowHome();
  StartBattleTutorial();
}

void PageMakeAccount::ShowHome() {
  // The number is written with two digits: nation 3 loads country_BG_03.png.
  m_background->SetTexture(ResourceLoader::Load<Texture>(
      Format("Image/Background/country_BG_{0:D2}.png", UserData_Account::userCountryByte())));
}

void PageMakeAccount::StartBattleTutorial() {
  StartTutorial(Lesson::TUTO_INGAME, {this, &PageMakeAccount::PlayInGame},
                {this, &PageMakeAccount::onFinishBattleTutorial});
}

void PageMakeAccount::SetLobbyStep(bool isLobby) {
  SetActive(m_rootLobby, isLobby);
  // Asked before m_rootInGame is switched below, because only a way back from the battle has
  // something to clear. Calling this again with true is then harmless to the play data.
  if (isLobby && m_rootInGame->IsActiveSelf()) {
    BattleData::ReleaseBattlePlayData();
    m_inGameBattle->ForceRemoveAllCardObjs();
  }
  m_rootInGame->SetActive(!isLobby);
}

void PageMakeAccount::ShowDeckSetting(bool isShown) {
  // Done for hiding as well, so onFinishBattleTutorial also leaves the battle this way.
  SetLobbyStep(true);
  m_deckSetting->SetActive(isShown);
}

// The indicator opened here stays through the half second of fading and is closed in
// OnFadedForBattle, once the battle has been asked for.
void PageMakeAccount::PlayInGame() {
  constexpr float c_fadeSeconds = 0.5f;
  NetIndicatorScreen::Open(NetIndicatorScreen::c_NetIndicatorID_WaitCalcBattlePlayData);
  UIManager::SetFadeOut({this, &PageMakeAccount::OnFadedForBattle}, c_fadeSeconds);
}

// One that can't be shown counts as fought: nobody is kept out for good.
void PageMakeAccount::OnFadedForBattle() {
  SetLobbyStep(false);
  const auto battle = BattleData::GetBattlePlayData();
  NetIndicatorScreen::Close(NetIndicatorScreen::c_NetIndicatorID_WaitCalcBattlePlayData);
  if (battle) return m_inGameBattle->Play(battle);
  // The screen is still dark from PlayInGame, and no battle will come to light it up. It has to be
  // clear before the message and the next lesson.
  UIManager::SetFadeIn({}, 0);
  BattleData::OpenCalcBattlePlayDataFailMsgBox();
  onFinishBattleTutorial();
}

// Reached at the end of the lesson, or directly from OnFadedForBattle when there is no battle to
// show. Either way the lobby is back and the lesson reported before the cards begin.
void PageMakeAccount::onFinishBattleTutorial() {
  ShowDeckSetting(false);
  m_inGameBattle->ShowBattleStage(false);
  Complete(Lesson::TUTO_INGAME);
  StartCardTutorial();
}

// The end of this lesson sends the login to the game server. Its good reply arrives at
// Recv_Rpy_GS_Login, which leaves the page.
void PageMakeAccount::StartCardTutorial() {
  StartTutorial(Lesson::TUTO_SELECT_CARD_PACK, {this, &PageMakeAccount::ShowSelectCard},
                CloudbarqueMain::Send_Req_GS_Login);
}

void PageMakeAccount::ShowSelectCard() {
  SetActive(m_selectCard, true);
}

// Closes no more than the details of a pack. The base's handling isn't called, so the key doesn't
// lead out of the page.
void PageMakeAccount::doBackKey() {
  m_selectCard->ClosePackInfo();
}

void PageMakeAccount::OnClickButtonBackOnSelCard() {
  SetActive(m_selectCard, false);
}

void PageMakeAccount::OnCardSelected(const MasterData_CardPackStart* pack) {
  if (!pack) return;
  Ask("MAKE00103", pack->name(), [pack] {
    // The scenario player is told the pack and its first card, or 0 for a pack without cards,
    // before the request goes out.
    UIScenarioPlayer::SetTutoCardName(pack->PID, pack->cardPIDs.empty() ? 0 : pack->cardPIDs.front());
    NetManager_GS::Send_Req_Card_Pick({.byCardPackPID = static_cast<uint8_t>(pack->PID)});
  });
}

void PageMakeAccount::Recv_Rpy_Card_Pick(const std::vector<TReward>& rewards) {
  constexpr size_t c_most = 5;
  Complete(Lesson::TUTO_SELECT_CARD_PACK);
  SetActive(m_selectCard, false);
  m_rewards.clear();
  // No more than five are shown: of eight rewards the first five are queued. The queue was emptied
  // above, so nothing from an earlier reply is mixed in.
  for (size_t i = 0; i < std::min(rewards.size(), c_most); ++i) m_rewards.push_back(rewards[i].iReward_PID);
  OpenNextCard();
}

// Touching one leads to the next.
void PageMakeAccount::OpenNextCard() {
  // Also the way out when there were no rewards at all. Moving the lesson on is what brings it to
  // its end, and with it the login.
  if (m_rewards.empty()) {
    ForceNextStep();
    m_winSummonCard->CloseLinkedWindow();
    return;
  }
  const int card = m_rewards.front();
  // Taken off before the window opens, because the window's callback is this same method. With
  // cards 11 and 12 the first call shows 11, the second 12, and the third finds the queue empty
  // and finishes.
  m_rewards.pop_front();
  m_winSummonCard->DoLinkWithArgs(
      std::make_shared<WinMakeAccountRecvCardOpenParam>(card, Action(this, &PageMakeAccount::OpenNextCard)));
}
