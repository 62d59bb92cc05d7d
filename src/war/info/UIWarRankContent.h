#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/war/WarRecords.h"
#include "platform/draw/Forward.h"

// The place of a player, a union or a nation. A tap on a player shows who he is.
class UIWarRankCell : public UIScrollCell {
 public:
  void SetData(const TWar_Rank& place);
  void OnClickUserInfo();

 private:
  Ref<ImageEx> m_trophy, m_emblem;
  Ref<Text> m_rank, m_name, m_unionName;
  Ref<UITextConverter> m_point;
  Ref<Image> m_imageUnionName;  // behind a player's union
  int64_t m_lUserNo = 0;
  bool m_isUser = false;
  SCENE_FIELDS(UIScrollCell, m_trophy, m_rank, m_emblem, m_name, m_point, m_unionName, m_imageUnionName)
  SCENE_HANDLERS(OnClickUserInfo)
};

// Who leads in one respect: in the whole war, or among the player's own.
class UIWarRankContent : public BehaviourEx {
 public:
  void Init(EWAR_RANK_TYPE type);
  void OnToggleAll(bool on);
  void OnToggleTeam(bool on);
  void SetData(EWAR_RANK_TYPE type);
  void Release() { m_lstWarRank.clear(); }

  void Awake() override;

 private:
  void RefreshList();
  void Ask();

  Ref<UIScrollContent> m_scrollContent;
  Ref<ToggleEx> m_toggle_all, m_toggle_team;
  Ref<UIWarRankCell> m_myRanking;
  std::vector<TWar_Rank> m_lstWarRank;
  EWAR_RANK_TYPE m_rankType = EWAR_RANK_COUNTRY;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_toggle_all, m_toggle_team, m_myRanking)
  SCENE_HANDLERS(OnToggleAll, OnToggleTeam)
};
