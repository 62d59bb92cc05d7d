#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "ui/social/rankings/UIRankingCell.h"

class UIDropdownConverter;

// The players or unions of a ranking, a hundred on a page, and the player's own place.
class UIRankingContent : public BehaviourEx {
 public:
  void InitRanking();  // asks for the arena's
  void SetData(ERANK_TYPE type);
  void ResetCountry();

  void Awake() override;
  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;

 private:
  void ShowMyRank();
  void RefreshFilter();
  void ChoosePage(int page);
  void RefreshRankingList();
  void OnChangedCountry(int idx);
  void OnChangedPage(int idx);
  void RefreshCell(UIScrollCell& cell, int idx);
  int PageStart() const { return (m_curRankingPage - 1) * m_maxScrollCellCount; }

  Ref<ToggleEx> m_toggleArena;
  Ref<UIDropdownConverter> m_countryFilter, m_pageFilter;
  Ref<UIScrollContent> m_contentsScroll;
  Ref<UIRankingCell> m_myRanking;
  Ref<SceneObject> m_outOfTheRanking;
  Ref<UITextConverter> m_outOfTheRankingText;
  int m_maxScrollCellCount = 100;  // of a page

  std::vector<TRank> m_lstRankingData;
  ERANK_TYPE m_rankType = ERANK_ARENA;
  bool m_resetDropDown = false;  // the game chooses, not the player
  int m_curRankingPage = 1, m_maxRankingPage = 1;
  SCENE_FIELDS(BehaviourEx, m_toggleArena, m_countryFilter, m_pageFilter, m_contentsScroll, m_myRanking,
               m_outOfTheRanking, m_outOfTheRankingText, m_maxScrollCellCount)
};
