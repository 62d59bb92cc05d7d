/*
 * Shows what the game tells about its cards, skill abilities and skill effects, in three languages
 * on a wide and a tall screen, and checks the texts that appear. The constructor prepares two sets
 * of cards, one at the highest level and one taken from battles, and the test sends them through
 * Read, which opens a window or gives an open one new contents. A tab or side that was pressed is
 * meant to stay while the cards go by, so the windows are closed only after a whole group.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/open/CardWindows.h"
#include "client/HomeServers.h"
#include "client/WindowCheck.h"
#include "client/WindowNeeds.h"
#include "data/SkillEffectTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "platform/assets/Preferences.h"
#include "support/CardInBattle.h"
#include "support/TablesPlayer.h"
#include "ui/info/WinCardInfo.h"
#include "ui/info/WinCardInfoSimple.h"
#include "ui/skills/WinCardSkillEffectDesc.h"

namespace {
using Cards = std::vector<std::shared_ptr<UserData_Card>>;

// A player who reads all there is to read about the cards of the game. What their skills do is another test's.
class EveryCard : public testing::Test {
 protected:
  EveryCard() {
    player.Wait(3);  // until the title stands still
    servers.Start();
    LoadAllTables(player);
    CreateSeasonedPlayer();
    MasterTable_Card::IterateTable([&](const MasterData_Card& card) {
      grown.push_back(std::make_shared<UserData_StaticCard>(&card, MasterTable_CardLevel::maxLevel()));
    });
    const auto all = MasterTable_Card::GetAsDataList();
    // Each battle takes the next cards for two decks. The remainder starts again at the first card
    // when the list ends inside a battle: with decks of 5 and 23 cards, the third battle would
    // take 20 to 22 and then 0 to 6. An empty list makes no battle, so nothing is divided by zero.
    for (size_t next = 0; next < all.size();) {
      CardsInBattle::PIDs decks[2];
      for (auto& deck : decks)
        for (int& pid : deck) pid = all[next++ % all.size()]->PID;
      battles.push_back(std::make_unique<CardsInBattle>(decks[0], decks[1], 1));
      fighting.insert(fighting.end(), battles.back()->cards.begin(), battles.back()->cards.end());
    }
  }

  // Opens the window, or shows something else in it.
  template <class Window>
  void Read(const std::string& idOfName, const WinOpenArgs& args) {
    SCOPED_TRACE(std::string(Window::StaticClass().name) + " about " + MasterTable_TextBase::GetText(idOfName));
    // Has to be asked before OpenWindow, after which the answer would be yes in any case. A window
    // that is only given new contents gets a shorter wait, which counts with so many cards.
    const bool isOpen = WindowManager::IsOpenWindow<Window>();
    Window* window = WindowManager::OpenWindow<Window>(args);
    ASSERT_TRUE(window);
    player.Wait(isOpen ? 0.05 : 0.5);
    CheckWindow(window->Owner());
    // English is left out, as there is nothing to translate it from.
    if (MasterTable_TextBase::GetCurrLanguageType() != SystemLanguage::English) CheckIsTranslated(window->Owner());
    ForAll(window->Owner(), [](SceneObject& object) {
      const Text* text = object.Get<Text>();
      if (!text) return;
      // Texts that are scrolled out of view are checked one by one here, besides the check of the
      // whole window.
      if (IsScrolledAway(object)) CheckText(*text);
      const Selectable* button = object.FindInParents<Selectable>();
      const bool isIdle = button && !button->IsInteractable();
      // A text with a converter may be empty only on a button that can't be pressed.
      if (object.Get<UITextConverter>() && !isIdle) EXPECT_NE(text->GetText(), "") << object.Name();
    });
  }
  void Press(const char* name, const char* shows) {
    player.Press(name);
    player.Wait(0.3);
    ASSERT_TRUE(player.Sees(shows)) << name;
  }

  void ReadInfo(const Cards& cards) {
    for (const auto& card : cards)
      Read<WinCardInfo>(card->cardName(), std::make_shared<WinCardInfoOpenParam>(card, true, Action(), false));
  }
  void ReadBeside(const Cards& cards) {
    for (const auto& card : cards)
      Read<WinCardInfoSimple>(card->cardName(),
                              std::make_shared<WinCardInfoSimpleOpenParam>(card, Action(), true, false));
  }
  void ReadExplanations() {
    // Passes its arguments on to the constructor of the open parameter, so that one lambda serves
    // abilities, which need two, and effects, which need one.
    const auto read = [&](const std::string& idOfName, auto... what) {
      Read<WinCardSkillEffectDesc>(idOfName, std::make_shared<WinCardSkillEffectDescOpenParam>(what...));
    };
    MasterTable_CardSkillAbility::IterateTable(
        [&](const MasterData_CardSkillAbility& ability) { read(ability.abilityName, &ability, 0); });
    // Several functions can share an effect, and the set lets each be read once. It is sorted by
    // address, so the order can differ from run to run.
    std::set<const MasterData_CardSkillEffect*> effects;
    MasterTable_CardSkillFunc::IterateTable(
        [&](const MasterData_CardSkillFunc& function) { effects.insert(function.masterSkillEffect); });
    for (const MasterData_CardSkillEffect* effect : effects) read(effect->textNormalName, effect);
  }

  // Members are destroyed in reverse order: the cards and battles go before the player, and the
  // player before the servers and preferences.
  Preferences preferences;
  HomeServers servers;
  GamePlayer player{{}, "<CloudbarqueMain use='start'/>"};
  std::vector<std::unique_ptr<CardsInBattle>> battles;
  Cards grown, fighting;  // each has all the cards there are
};
}  // namespace

TEST_F(EveryCard, CanBeReadAbout) {
  for (const SystemLanguage language : {SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::Korean})
    for (const Vec2 screen : {Vec2{1280, 720}, {720, 1280}}) {
      SCOPED_TRACE(testing::Message() << EnumText(language) << " " << screen.x);
      MasterTable_TextBase::ReloadTable(language);
      player.SetScreen(screen);
      const struct {
        const char *tab, *shows;
        const Cards& cards;
      } tabs[] = {
          {"ParameterTab", "Parameters", grown}, {"ProfileTab", "Profile", grown}, {"StatusTab", "Status", fighting}};
      for (const auto& [tab, shows, cards] : tabs) {
        // The tab can be pressed only when the window is open, so the first card opens it. Then
        // all cards, the first included, pass through the chosen tab.
        ReadInfo({cards[0]});
        Press(tab, shows);
        ReadInfo(cards);
      }
      ReadExplanations();
      WindowManager::CloseAllWindows();

      ReadBeside(grown);
      Press("CardBeside/Side", "Skills");
      ReadBeside(grown);
      // Back to the first card, so that the press below meets the same skills in each round.
      ReadBeside({grown[0]});
      Press("CardBeside/Skill_1", "Skill_1/Detail");
      ReadBeside(grown);
      ReadBeside({grown[0]});
      // This press and the next take back the two above, so that the next round finds the window
      // as this one did.
      Press("CardBeside/Skill_1", "Skill_1/Simple");
      Press("CardBeside/Side", "CardBeside/Card");
      WindowManager::CloseAllWindows();
    }
}
