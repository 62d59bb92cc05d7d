#include "ui/social/rankings/PopularRankings.h"

#include "app/CloudbarqueMain.h"
#include "data/DeckSkillTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Text.h"
#include "ui/decks/board/UIDeckSimple.h"
#include "ui/widgets/UICardSimple.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIPopularCardRankingCardLocalizeName)
REGISTER_SCENE_CLASS(UIPopularCardRankingCell)
REGISTER_SCENE_CLASS(UIPopularDeckRankingCell)
REGISTER_SCENE_CLASS(UIPopularCardRankingContent)
REGISTER_SCENE_CLASS(UIPopularDeckRankingContent)

namespace {
std::string Percent(float rate) {
  return Format("{0:N2}%", rate);
}
}  // namespace

void UIPopularCardRankingCardLocalizeName::SetData(std::shared_ptr<UserData_PopularCard> data) {
  m_rankingData = std::move(data);
  ApplyConvertedText();
}
void UIPopularCardRankingCardLocalizeName::OnDisable() {
  m_rankingData = nullptr;
  UICombinedTextConverter::OnDisable();
}
std::string UIPopularCardRankingCardLocalizeName::GetCombinedText() const {
  if (!m_rankingData) return {};
  return Format("[{0}] {1}", m_rankingData->GetCardRarityText(), m_rankingData->GetCardNameText());
}

void UIPopularCardRankingCell::OnCreated() {
  UIScrollCell::OnCreated();
  m_cardUI = m_cardMaker->Make<UICardSimple>();
}
void UIPopularCardRankingCell::SetData(const std::shared_ptr<UserData_PopularCard>& data) {
  m_rankingData = data;
  const MasterData_Card* card = data->masterCardData();
  ShowPlace(data->popularCardRankingData().iRank, m_trophy, m_ranking);
  ShowData(m_cardUI, card ? std::make_shared<UserData_StaticCard>(card, 1) : nullptr, false, false);
  SetSprite(m_cardType, static_cast<int>(data->GetCardType()) - 1);
  ShowData(m_cardName, data);
  SetConvCode(m_cardPackName, data->GetCardPackName());
  SetConvCode(m_cardSummonText, data->GetCardSummonText());
  SetText(m_pickRate, Percent(data->popularCardRankingData().fUseRate));
}
void UIPopularCardRankingCell::OnClickOpenCardInfo() {
  if (const MasterData_Card* card = m_rankingData ? m_rankingData->masterCardData() : nullptr)
    CloudbarqueMain::OpenWinCardInfo(std::make_shared<UserData_StaticCard>(card, MasterTable_CardLevel::maxLevel()),
                                     false, {}, false);
}

void UIPopularDeckRankingCell::SetData(const std::shared_ptr<UserData_PopularDeck>& data) {
  const TRANK_DECK_USE_RATE& ranking = data->popularDeckRankingData();
  const MasterData_DeckSkill* skill = data->deckSkillData();
  ShowPlace(ranking.iRank, m_trophy, {});
  SetConvCode(m_ranking, "RANK00006", {ranking.iRank});
  SetSprite(m_deckSkillIcon, skill ? skill->iconSpriteName() : "0");
  SetConvCode(m_deckSkillName, skill ? skill->skillName : "UI00040");
  m_uIDeckSimple->SetDeckData(data->deckData());
  SetText(m_winRate, Percent(ranking.fWinRate));
  SetText(m_pickRate, Percent(ranking.fUseRate));
}

void UIPopularCardRankingContent::Awake() {
  SetEventFunction(m_contentsScroll, ShowEntries<UIPopularCardRankingCell>(this, m_popularCardList));
}
void UIPopularCardRankingContent::SetData() {
  m_popularCardList = UserData_Ranking::GetPopularCardRankingList();
  SetDataCount(m_contentsScroll, static_cast<int>(m_popularCardList.size()), 0);
}

void UIPopularDeckRankingContent::Awake() {
  SetEventFunction(m_contentsScroll, ShowEntries<UIPopularDeckRankingCell>(this, m_popularDeckList));
}
void UIPopularDeckRankingContent::SetData() {
  m_popularDeckList = UserData_Ranking::GetPopularDeckRankingList();
  SetDataCount(m_contentsScroll, static_cast<int>(m_popularDeckList.size()), 0);
}
