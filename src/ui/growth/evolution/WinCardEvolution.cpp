/*
 * Runs the evolution page around one set of evolution data. Setting a base card fills the result
 * preview, and a change of the current recipe comes back through a listener, which passes it to
 * the base card cell. Confirming checks the cards, the recipe, the copies and the items in turn
 * before the account is asked to evolve.
 */
#include "ui/growth/evolution/WinCardEvolution.h"

#include "app/open/ItemWindows.h"
#include "framework/base/Parts.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "ui/growth/evolution/UIEvolutionBaseCardCell.h"
#include "ui/growth/evolution/UIEvolutionResultPreview.h"

REGISTER_SCENE_CLASS(WinCardEvolution)

void WinCardEvolution::onCreated() {
  WinCardComposeOf::onCreated();
  // A choice made in the preview reaches the page through the data, so the preview needn't know
  // the page.
  composeData().AddListener({this, &WinCardEvolution::OnChangeCurrRecipe});
}
void WinCardEvolution::onRefresh() {
  WinCardComposeOf::onRefresh();
  if (evolutionCell()) evolutionCell()->OnReqComposeCountChanged(composeData());
  m_resultPreview->RefreshCells();
}
UIEvolutionBaseCardCell* WinCardEvolution::evolutionCell() const {
  // Null when the base card cell is missing or of another type, which is why callers test it.
  return dynamic_cast<UIEvolutionBaseCardCell*>(baseCardCell());
}

void WinCardEvolution::onTrySetInvalidCardAsBaseCard() {
  Tell("NETMSG_00036");
}
void WinCardEvolution::onSetBaseCard() {
  WinCardComposeOf::onSetBaseCard();
  ShowData(m_resultPreview, composeData());
}

// Evolving uses up the card on the table, too, so it takes the same questions as a material.
void WinCardEvolution::DropToBaseCard(const MyCardRef&, const MyCardRef& cardDropped) {
  // A drop without a card, or of one that the data already includes, changes nothing.
  if (!cardDropped || composeData().IsIncludedCard(*cardDropped)) return;
  const Action set(this, [=, this] { SetBaseCard(cardDropped); });
  static constexpr Questions c_ifEvolving{"EVOL00107", "EVOL00108", "EVOL00109"};
  // The action holds its own copy of the card, as it may run only after the player's answer. True
  // sets the card at once; on false it is left to the check, which was given the action too.
  if (CheckComposeValidCardAndOpenMessageBox(cardDropped, {}, set, c_ifEvolving)) set();
}

void WinCardEvolution::OnChangeCurrRecipe(const Recipe* recipe) {
  if (evolutionCell()) evolutionCell()->ApplyRecipe(composeData(), recipe);
  OnAllMaterialCardsChanged();
  SetRecommendButtonEnable(true);
}

bool WinCardEvolution::AdditionalCheckEnableAsMaterialCard(const MyCardRef& card) {
  // Only copies of the base card will do, and only for a recipe that takes any.
  if (composeData().IsNeedMtrlCards() && composeData().IsSameToBaseCard(card.get())) return true;
  AppMain::OpenToastMsg("LIMITBREAK00102");
  return false;
}

// Several new cards are all alike, so nothing that was learnt can pass on to them.
bool WinCardEvolution::CheckValidComposeCardStateAndOpenMessageBox(const MyCardRef& card, const Action& fnYes,
                                                                   const Questions& questions) {
  // For a single card the base class decides and may ask. From two on nothing is asked: an
  // enhanced or limit-broken card is refused and fnYes stays unused. A card that is both gets the
  // message for the enhanced one.
  if (composeData().reqComposeCount() < 2)
    return WinCardComposeOf::CheckValidComposeCardStateAndOpenMessageBox(card, fnYes, questions);
  if (!card->isEnhancedCard() && !card->isLimitBreakCard()) return true;
  Tell(card->isEnhancedCard() ? "EVOL00105" : "EVOL00106");
  return false;
}
void WinCardEvolution::OnClickReqComposeCountInc() {
  // Only the step from 1 to 2 needs this test, since cards accepted while one was wanted may carry
  // experience or limit breaks that several can't use.
  if (composeData().reqComposeCount() == 1) {
    if (composeData().IsExistMaterialCardOverExp0()) return Tell("EVOL00103");
    if (composeData().IsExistMaterialCardLimitBreak()) return Tell("EVOL00104");
  }
  WinCardComposeOf::OnClickReqComposeCountInc();
}

void WinCardEvolution::onMaterialCardListChanged() {
  // The item cells depend on the recipe and the count, not on the chosen cards, so they are left
  // alone.
  if (evolutionCell()) evolutionCell()->RefreshMtrlCards(composeData());
  RefreshCost();
  m_resultPreview->RefreshCells();
}
void WinCardEvolution::OnReqComposeCountChanged() {
  // Needed items grow with the count: 3 for one card become 6 for two.
  if (evolutionCell()) evolutionCell()->OnReqComposeCountChanged(composeData());
  WinCardComposeOf::OnReqComposeCountChanged();
}

bool WinCardEvolution::checkComfirmValidCards() {
  if (!WinCardComposeOf::checkComfirmValidCards()) return false;
  const Recipe* recipe = composeData().currRecipe();
  if (!recipe) return false;
  // The first shortage ends the check, so missing copies are told before missing items and the
  // player gets one message at a time.
  if (composeData().remainMtrlCardNeedCount() > 0) {
    Tell("EVOL00100");
    return false;
  }
  std::vector<int> lacking;
  if (recipe->IsEnoughMtrlItems(lacking, composeData().reqComposeCount())) return true;
  // The popup gets the list that the test above filled; a plain message stands in when it can't be
  // opened.
  if (!NamedWindows::Open("WinMtrlItemNotEnoughPopup", std::make_shared<WinMtrlItemNotEnoughPopupOpenParam>(lacking)))
    Tell("NETMSG_00034");
  return false;
}
std::string WinCardEvolution::NameOfGrown() {
  const auto result = composeData().currRecipeResultCard();
  return result ? result->cardName() : WinCardComposeOf::NameOfGrown();
}
void WinCardEvolution::AskToBegin(Action fnYes) {
  Ask("EVOL00110", std::move(fnYes), {baseCard()->cardName(), NameOfGrown()});
}
void WinCardEvolution::doConfirmCompose() {
  UserData_Account::DoCardEvolution(composeData());
}

void WinCardEvolution::OnResultSucc(UserData_EvolutionResult& result) {
  if (!baseCard()) return;
  // The old name goes into the result before the refresh, which is given null and may let the base
  // card go.
  result.SetBaseCardName(baseCard().get());
  refreshAfterComposeSucc(nullptr);
}
