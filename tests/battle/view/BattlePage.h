#pragma once

#include "battle/view/card/BattleCardObj.h"
#include "battle/view/page/InGameBattleManager.h"
#include "battle/view/page/PageInGame.h"
#include "battle/view/stage/InGameStage.h"
#include "data/CardTables.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ExploreStage.h"
#include "model/battles/UserData_TestBattle.h"
#include "platform/core/Time.h"
#include "support/TablesPlayer.h"

inline UserData_EnemyDeck DeckOfTheGame(const char* name, int seed, int level) {
  UserData_EnemyDeck deck;
  deck.SetDeckName(name);
  const auto all = MasterTable_Card::GetAsDataList();
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    deck.SetCard(i, all[static_cast<size_t>(seed * 31 + i * 17) % all.size()]->PID, level);
  deck.SetDeckSkill(1 + seed % 9, 5, 2);
  return deck;
}

// A battle for practice between two decks of the game's cards. It always goes the same way.
class SeededBattle : public UserData_TestBattle {
 public:
  explicit SeededBattle(int seed) : m_seed(seed) {
    const auto make = [](const char* name, int of) {
      return std::make_shared<UserData_TestBattleDeck>(DeckOfTheGame(name, of, 30), ESELF_BATTLE);
    };
    SetBattleDeckInfo(0, make("Lantern Watch", seed), 1, make("Stormriders", seed + 7));
  }
  int battleRandomSeed() const override { return m_seed; }

 private:
  const int m_seed;
};

// A stage of the campaign, where several decks wait one behind the other.
class SeededStage : public UserData_ExploreStageBase {
 public:
  explicit SeededStage(int seed, int stagePID = 10204, int cardLevel = 30)
      : UserData_ExploreStageBase(Kind(Battle::eModeType::NORMAL_DUNGEON), MasterTable_Stage::GetData(stagePID)),
        m_seed(seed),
        m_cardLevel(cardLevel) {}
  int battleRandomSeed() const override { return m_seed; }
  std::shared_ptr<UserData_ExploreStageBase> GetNextStage() const override { return nullptr; }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override {
    return std::make_shared<BattlePlayData>(DeckOfTheGame("Lantern Watch", m_seed, m_cardLevel), *this);
  }

 private:
  const int m_seed, m_cardLevel;
};

// One who watches battles, without the menus that lead there.
class BattleWatcher : public TablesPlayer {
 public:
  explicit BattleWatcher(const Files& files = {}) : TablesPlayer(WithPages(files), c_startWithTexts) {}

  void Open(BattleData::StageRef battle) {
    const Ref<PageBase> before = PageBase::Current();
    BattleData::SetBattleStageData(std::move(battle));
    AppMain::ChangePage<PageInGame>(false);
    while (PageBase::Current() == before.Get() || !IsWatching() || !Battle().inGameStage() ||
           !LoadingManager::IsLoadingQueueEmpty())
      Step();
  }
  // The first turn is about to begin, and nothing moves any more.
  void OpenAndHold(BattleData::StageRef battle) {
    Open(std::move(battle));
    WaitForControls();
    Press("Pause");
    Time::SetScale(1);
  }
  void WaitForControls() {
    while (!Sees("Pause") || !CanPress("Pause")) Step();
  }
  static bool IsWatching() { return PageBase::IsCurrentPage<PageInGame>(); }
  InGameBattleManager& Battle() const {
    return *PageBase::Current()->Owner().FindInside("Battle")->Get<InGameBattleManager>();
  }
  BattleCardObj& Card(int idxTeam, int idxCell) const {
    const BattleTurnDeck& deck = *Battle().battlePlayData()->Item(0)->GetStartDeck()->GetTeamDeck(idxTeam);
    return *Battle().inGameStage()->ConvToBattleCardObj(deck.GetCard(idxCell));
  }

 private:
  static Files WithPages(Files files) {
    files.try_emplace("config/pages.xml", R"(<AppDataPage>
      <objectData guid="Lobby" path="page/start" type="PageBase"/>
      <objectData guid="InGame" path="page/in-game" type="PageInGame"/>
      <loadingScreen guid="Loading" path="overlay/loading"/>
      <netIndicatorScreen guid="Wait" path="overlay/wait"/>
      <logOutMsgScreen guid="LogOut" path="overlay/logout"/>
    </AppDataPage>)");
    return files;
  }
};
