#pragma once

#include "framework/lists/Forward.h"
#include "model/social/UserData_Ranking.h"
#include "ui/social/rankings/UIRankingCell.h"

class UICardSimple;
class UIDeckSimple;
class UIDeckSkillIcon;
class UIObjectInstanceMaker;

// Which cards and decks are played most.

// "[SR] Ember Knight"
class UIPopularCardRankingCardLocalizeName : public UICombinedTextConverter {
 public:
  void SetData(std::shared_ptr<UserData_PopularCard> data);

  void OnDisable() override;

 protected:
  bool isNeedRefreshText() const override { return m_rankingData != nullptr; }
  std::string GetCombinedText() const override;

 private:
  std::shared_ptr<UserData_PopularCard> m_rankingData;
  SCENE_FIELDS(UICombinedTextConverter)
};

class UIPopularCardRankingCell : public UIScrollCell {
 public:
  void SetData(const std::shared_ptr<UserData_PopularCard>& data);
  void OnClickOpenCardInfo();

  void OnCreated() override;

 private:
  Ref<ImageEx> m_trophy, m_cardType;
  Ref<Text> m_ranking, m_pickRate;
  Ref<UIObjectInstanceMaker> m_cardMaker;
  Ref<UIPopularCardRankingCardLocalizeName> m_cardName;
  Ref<UITextConverter> m_cardPackName, m_cardSummonText;
  Ref<UICardSimple> m_cardUI;
  std::shared_ptr<UserData_PopularCard> m_rankingData;
  SCENE_FIELDS(UIScrollCell, m_trophy, m_cardType, m_ranking, m_pickRate, m_cardMaker, m_cardName, m_cardPackName,
               m_cardSummonText)
  SCENE_HANDLERS(OnClickOpenCardInfo)
};

class UIPopularDeckRankingCell : public UIScrollCell {
 public:
  void SetData(const std::shared_ptr<UserData_PopularDeck>& data);

 private:
  Ref<ImageEx> m_trophy;
  Ref<UITextConverter> m_ranking, m_deckSkillName;
  Ref<ImageEx> m_deckSkillIcon;
  Ref<UIDeckSimple> m_uIDeckSimple;
  Ref<Text> m_winRate, m_pickRate;
  SCENE_FIELDS(UIScrollCell, m_trophy, m_ranking, m_deckSkillName, m_deckSkillIcon, m_uIDeckSimple, m_winRate,
               m_pickRate)
};

class UIPopularCardRankingContent : public BehaviourEx {
 public:
  void SetData();

  void Awake() override;

 private:
  Ref<UIScrollContent> m_contentsScroll;
  UserData_Ranking::PopularCardList m_popularCardList;
  SCENE_FIELDS(BehaviourEx, m_contentsScroll)
};

class UIPopularDeckRankingContent : public BehaviourEx {
 public:
  void SetData();

  void Awake() override;

 private:
  Ref<UIScrollContent> m_contentsScroll;
  UserData_Ranking::PopularDeckList m_popularDeckList;
  SCENE_FIELDS(BehaviourEx, m_contentsScroll)
};
