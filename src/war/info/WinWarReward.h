/*
 * Declares the page that lists the rewards of a war beside the player's own rank, and the cell
 * that shows one of those rewards. Each toggle handler hands ShowRewards a kind of reward together
 * with the ranking that belongs to it, so the two can't drift apart. The server's ranking arrives
 * separately, through Recv_Rpy_War_Rank.
 */
#pragma once

#include "data/ItemTables.h"
#include "data/WarTables.h"
#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/WarBattle.h"
#include "platform/draw/Forward.h"

// What one rank brings, or all ranks between two.
class UIWarRewardCell : public UIScrollCell {
 public:
  void SetData(const MasterData_WarReward* reward);

  void Awake() override;

 private:
  // Holds a plain pointer to a table row beside its amount. The cell doesn't own the row, so the
  // tables have to outlive the list.
  struct Gain {
    const MasterData_Item* item;
    int count;
  };
  void SetRewardList(const MasterData_WarReward& reward);

  Ref<UIScrollContent> m_scrollContent;
  Ref<UITextConverter> m_textRank;
  std::vector<Gain> m_rewardItemList;
  SCENE_FIELDS(UIScrollCell, m_scrollContent, m_textRank)
};

// What the war on the map gives to nations, players and unions, and where the player stands just now.
class WinWarReward : public WinPageBase {
 public:
  void OnClickCountry(bool on) { ShowRewards(on, WarDefine::WAR_RESULT_REWARD_TYPE::COUNTRY, EWAR_RANK_COUNTRY); }
  void OnClickPersonal(bool on) { ShowRewards(on, WarDefine::WAR_RESULT_REWARD_TYPE::PERSONAL, EWAR_RANK_ALL_USER); }
  void OnClickUnion(bool on) { ShowRewards(on, WarDefine::WAR_RESULT_REWARD_TYPE::UNION, EWAR_RNAK_ALL_UNION); }

  void Recv_Rpy_War_Rank(const Rpy_War_Rank& reply);

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void ShowRewards(bool on, WarDefine::WAR_RESULT_REWARD_TYPE reward, EWAR_RANK_TYPE ranking);
  void ShowPlace(const TWar_Rank& mine, size_t count, bool isUnion);
  void ShowNation(const Rpy_War_Rank& reply);

  Ref<UITextConverter> m_rankName, m_rank, m_countryName, m_forWhom;
  Ref<Text> m_rankPer, m_name;
  Ref<UIScrollContent> m_scrollContent;
  std::vector<Ref<ToggleEx>> m_tglRankingType;  // the first is that of nations
  // Plain pointers again, owned by the tables. The list isn't among the scene fields below, so it
  // starts empty and is filled at run time.
  std::vector<const MasterData_WarReward*> m_rewardList;
  SCENE_FIELDS(WinPageBase, m_rankName, m_rank, m_rankPer, m_name, m_countryName, m_forWhom, m_scrollContent,
               m_tglRankingType)
  SCENE_HANDLERS(OnClickCountry, OnClickPersonal, OnClickUnion, Recv_Rpy_War_Rank)
};
