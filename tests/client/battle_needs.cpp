#include "battle/view/BattlePage.h"
#include "battle/view/page/UIBattleLog.h"
#include "client/WindowNeeds.h"

namespace {
void ChooseBattle() {
  BattleData::SetBattleStageData(std::make_shared<SeededBattle>(3));
}
void Hold(SceneObject& page) {
  page.FindInside("Battle")->Get<InGameBattleManager>()->SetPause(true);
}
void ShowLog(SceneObject& page) {
  Hold(page);
  page.FindInside("Logs")->Get<UIBattleLog>()->OnClickHeader();
}

const WindowNeeds c_battleNeeds{{"InGame", ChooseBattle, 10, Hold}, {"InGame", ChooseBattle, 10, ShowLog}};
}  // namespace
