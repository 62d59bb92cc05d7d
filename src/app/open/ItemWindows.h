#pragma once

#include <string>
#include <vector>

#include "data/ItemTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_Reward.h"
#include "framework/base/OpenParam.h"
#include "net/records/Shop.h"
#include "util/Delegate.h"

// What the windows are opened with that show items, rewards and prices.

struct WinItemInfoOpenParam : IWinOpenParam {
  explicit WinItemInfoOpenParam(const MasterData_Item* item) : dataItem(item) {}

  const MasterData_Item* dataItem;
};

struct WinItemRewardPopupOpenParam : IWinOpenParam {
  enum class OPEN_TYPE : int { ARENA, MAIL, WAR, QUEST, EVENT };
  using RewardList = std::vector<MasterData_Reward::RewardData>;

  WinItemRewardPopupOpenParam(OPEN_TYPE openType, RewardList rewards, Action buttonEvent = {})
      : openType(openType), rewardList(std::move(rewards)), buttonEvent(std::move(buttonEvent)) {}
  // Only what there is more of now.
  WinItemRewardPopupOpenParam(OPEN_TYPE openType, const std::vector<TReward>& rewards, Action buttonEvent = {});

  OPEN_TYPE openType;
  RewardList rewardList;
  Action buttonEvent;
};

struct WinAttendanceRewardPopupOpenParam : IWinOpenParam {
  using RewardList = std::vector<MasterData_Reward::RewardData>;

  WinAttendanceRewardPopupOpenParam(std::string title, std::string topContent, std::string bottomContent,
                                    std::string voiceID, Action onClose, RewardList rewards)
      : title(std::move(title)),
        topContent(std::move(topContent)),
        bottomContent(std::move(bottomContent)),
        attendance_reward_voiceID(std::move(voiceID)),
        onCloseEvent(std::move(onClose)),
        rewards(std::move(rewards)) {}
  WinAttendanceRewardPopupOpenParam(std::string title, const std::vector<TReward>& rewards, Action onClose = {});

  std::string title;                      // a picture or the id of a text
  std::string topContent, bottomContent;  // as they stand
  std::string attendance_reward_voiceID;
  Action onCloseEvent;
  RewardList rewards;
};

struct WinChargePopupOpenParam : IWinOpenParam {
  explicit WinChargePopupOpenParam(Item::eTypeSub_Stamina type) : m_staminaType(type) {}

  Item::eTypeSub_Stamina m_staminaType;
};

// The market, at one of its shops.
struct WinShopOpenParam : IWinOpenParam {
  explicit WinShopOpenParam(ESHOP_TYPE type) : shopType(type) {}

  ESHOP_TYPE shopType;
};

struct WinGachaRateTablePopupOpenParam : IWinOpenParam {
  explicit WinGachaRateTablePopupOpenParam(const Rpy_Gacha_Info& reply)
      : m_gachaPID(reply.iGachaPID),
        m_lstProbability(reply.lst_gacha_probability),
        m_lstFixedProbability(reply.lst_gacha_fixed_probability) {}

  int m_gachaPID;
  std::vector<TGacha_Probability> m_lstProbability, m_lstFixedProbability;
};

// Materials of which the player has too few.
struct WinMtrlItemNotEnoughPopupOpenParam : IWinOpenParam {
  explicit WinMtrlItemNotEnoughPopupOpenParam(std::vector<int> itemPIDs) : lstMtrlItem(std::move(itemPIDs)) {}

  std::vector<int> lstMtrlItem;
};

// Where one of them can be won.
struct WinMtrlItemPosInfoPopupOpenParam : IWinOpenParam {
  explicit WinMtrlItemPosInfoPopupOpenParam(const MasterData_ItemRecipePos* places) : itemRecipePos(places) {}

  const MasterData_ItemRecipePos* itemRecipePos;
};
