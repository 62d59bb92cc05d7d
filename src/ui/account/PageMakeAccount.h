#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

#include "app/pages/PageMakeAccountOpenParam.h"
#include "framework/pages/PageBase.h"
#include "net/records/Login.h"
#include "platform/draw/Forward.h"

class UIInputNick;
class UISelectCard;
class UISelectNation;
class UIShowInGameCard;
class UISignatureDocument;
class UITutorialDeckEdit;
class UITutorialInGameBattle;
class UserData_TutorialStage;
struct MasterData_CardPackStart;
struct MasterData_Nation;

// Makes an account, step by step: a name, a nation, the captain's licence, a story, the first battle, the first cards.
// Whoever left halfway goes on where the server has him.
class PageMakeAccount : public PageBase {
 public:
  // Good replies, from the main controller.
  void Recv_Rpy_UserCreate(uint8_t recommendCountry);
  void Recv_Rpy_Country_Pick(const Rpy_Country_Pick& reply);
  void Recv_Rpy_Card_Pick(const std::vector<TReward>& rewards);
  void Recv_Rpy_GS_Login() { DoLink(); }

  void OnClickButtonBackOnSelCard();

  void SetArgs(const PageOpenArgs& args) override;
  void Awake() override;
  void OnDestroy() override;

 protected:
  void onLoadingDone() override;
  void doBackKey() override;
  void PlayBGM() override;

 private:
  void LoadData();
  void LoadViews();
  void SetLobbyStep(bool isLobby);  // or else the battle
  void ShowDeckSetting(bool isShown);
  void OnConfirmNickName(const std::string& nickname);
  void OpenNationView(uint8_t recommendCountry);
  void OnNationSelected(const MasterData_Nation* nation);
  void OnSigned();
  void OnStoryDone();
  void ShowHome();  // the player's harbour
  void StartBattleTutorial();
  void PlayInGame();
  void OnFadedForBattle();
  void onFinishBattleTutorial();
  void StartCardTutorial();
  void ShowSelectCard();
  void OnCardSelected(const MasterData_CardPackStart* pack);
  void OpenNextCard();

  Ref<SceneObject> m_rootLobby, m_rootInGame;
  Ref<RawImage> m_background;
  Ref<UIInputNick> m_inputNick;
  Ref<UISelectNation> m_selectNation;
  Ref<UISignatureDocument> m_signatureDoc;
  Ref<UIShowInGameCard> m_inGameCard;
  Ref<UITutorialDeckEdit> m_deckSetting;
  Ref<UISelectCard> m_selectCard;
  Ref<UITutorialInGameBattle> m_inGameBattle;
  Ref<UILinkerWindow> m_winSummonCard;

  std::shared_ptr<UserData_TutorialStage> m_tutorialBattleData;
  std::deque<int> m_rewards;  // cards that are still to be shown
  CBDefine::LOGIN_STEP m_startStep = CBDefine::LOGIN_STEP::InputNick;
  uint8_t m_recommendCountry = 0;
  SCENE_FIELDS(PageBase, m_rootLobby, m_rootInGame, m_background, m_inputNick, m_selectNation, m_signatureDoc,
               m_inGameCard, m_deckSetting, m_selectCard, m_inGameBattle, m_winSummonCard)
  SCENE_HANDLERS(Recv_Rpy_UserCreate, Recv_Rpy_Country_Pick, Recv_Rpy_Card_Pick, Recv_Rpy_GS_Login,
                 OnClickButtonBackOnSelCard)
};
