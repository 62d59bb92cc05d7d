#pragma once

#include <array>

#include "ui/common/MenuPages.h"
#include "ui/social/rankings/PopularRankings.h"
#include "ui/social/rankings/UIRankingContent.h"

// Who leads in the arena, in the war and among the unions, and which cards and decks are played most.
class WinMenuRanking : public WinMenuPageCloudbarqueBase {
 public:
  // The first three are those of ERANK_TYPE.
  enum class RankType : int { ARENA, WAR_GRADE, UNION, POPULAR_CARD, POPULAR_DECK };

  void SetArena(bool isOn) { SetToggle(RankType::ARENA, isOn); }
  void SetLevel(bool isOn) { SetToggle(RankType::WAR_GRADE, isOn); }
  void SetUnion(bool isOn) { SetToggle(RankType::UNION, isOn); }
  void SetPopularCard(bool isOn) { SetToggle(RankType::POPULAR_CARD, isOn); }
  void SetPopularDeck(bool isOn) { SetToggle(RankType::POPULAR_DECK, isOn); }

  void Recv_Rpy_Rank(const Rpy_Rank& reply);
  void Recv_Rpy_Popular_Card_Rank();
  void Recv_Rpy_Popular_Deck_Rank();

  int helpPID() const override { return 8; }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void SetToggle(RankType type, bool isOn);
  void ShowContent(RankType type);

  Ref<UITextConverter> m_notify;
  Ref<UIRankingContent> m_rankingContent;
  Ref<UIPopularCardRankingContent> m_popularCardRankingContent;
  Ref<UIPopularDeckRankingContent> m_popularDeckRankingContent;
  std::array<bool, 5> m_toggels{};  // which tab is on
  SCENE_FIELDS(WinMenuPageCloudbarqueBase, m_notify, m_rankingContent, m_popularCardRankingContent,
               m_popularDeckRankingContent)
  SCENE_HANDLERS(SetArena, SetLevel, SetUnion, SetPopularCard, SetPopularDeck, Recv_Rpy_Rank,
                 Recv_Rpy_Popular_Card_Rank, Recv_Rpy_Popular_Deck_Rank)
};
