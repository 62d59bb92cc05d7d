#pragma once

#include <array>
#include <vector>

#include "data/CardTables.h"
#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "net/records/Shop.h"
#include "platform/draw/Forward.h"

// Who may come, by rarity from the best down. All figures are percentages.
struct GachaRates {
  struct TCard_Probability {
    const MasterData_Card* card = nullptr;
    float prob = 0;
  };
  struct Group {
    Card::eRarityType rarity;
    std::vector<TCard_Probability> cards{};
    double total = 0;
  };

  explicit GachaRates(const std::vector<TGacha_Probability>& probabilities);

  std::array<Group, 6> groups;
};

class UIGachaRateTableItem : public BehaviourEx {
 public:
  void SetData(const GachaRates::Group& group);

 private:
  Ref<ImageEx> m_imgRarity;
  Ref<Text> m_value;
  SCENE_FIELDS(BehaviourEx, m_imgRarity, m_value)
};

// How likely each rarity is. LE is there only where it can come.
class UIGachaRateTable : public BehaviourEx {
 public:
  void SetData(const GachaRates& rates);

 private:
  std::vector<Ref<UIGachaRateTableItem>> m_lstTableItem;
  Ref<Text> m_totalValue;
  SCENE_FIELDS(BehaviourEx, m_lstTableItem, m_totalValue)
};
