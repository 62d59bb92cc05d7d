/*
 * Describes items and answers what kind they are. typeSub is a bare number, and typeMain decides
 * which of the sub enums it belongs to; so the questions about a sub kind ask for the main kind
 * first and leave the rest to IsSub. The table goes the other way, from a kind to its items.
 * Currencies, stamina and experience are items as well, but GetItemList leaves them out.
 */
#pragma once

#include <variant>

#include "battle/engine/Card.h"
#include "framework/tables/MasterTableT.h"
#include "util/TextArg.h"

// What a player can own besides cards. The sub kinds belong each to one main kind.
struct Item {
  // Numbered from 0 by position, so a new kind in the middle would shift those after it.
  // ENUM_NAMES below follows the same order.
  enum class eTypeMain : int {
    OTHER_ITEM,
    CONUSMEABLE_ITEM,
    COMPOSITE_ITEM,
    SUMMON_ITEM,
    CURRENCY_ITEM,
    STAMINA_ITEM,
    EXP_ITEM,
    WAR_FIRST_JOIN,
    PASTLIFE_PIECE,
    COUNTRY_INVITATION
  };
  // IsSubTypeHealItem counts on the three Heal_ values being 1 to 3.
  enum class eTypeSub_Consume : uint8_t { None, Heal_Force, Heal_BattlePower, Heal_WarPower };
  // Starts at 1, as do the next three, so a typeSub left at 0 fits none of them.
  enum class eTypeSub_Summon : uint8_t { Ticket = 1, Exchange };
  enum class eTypeSub_Currency : uint8_t { PP = 1, GP, Medal_Silver, Medal_Gold };
  enum class eTypeSub_Stamina : uint8_t { Force = 1, BattlePower, WarPower };
  // Its base is int, not uint8_t as in the other sub kinds. GetExpItem narrows it, which loses
  // nothing as long as the values stay below 256.
  enum class eTypeSub_Exp : int { Barque = 1, Union, Battle, War };
  enum class eTypeEffect_Heal : uint8_t { None, Force, BattlePower, WarPower };
  enum class eCalcMethod : uint8_t { NONE, ADD, PERCENT };

  static constexpr int c_puddingTicketPID = 1083;
};
ENUM_NAMES(Item::eTypeMain, OTHER_ITEM, CONUSMEABLE_ITEM, COMPOSITE_ITEM, SUMMON_ITEM, CURRENCY_ITEM, STAMINA_ITEM,
           EXP_ITEM, WAR_FIRST_JOIN, PASTLIFE_PIECE, COUNTRY_INVITATION)
ENUM_NAMES(Item::eTypeSub_Currency, PP, GP, Medal_Silver, Medal_Gold)
ENUM_NAMES(Item::eCalcMethod, NONE, ADD, PERCENT)

struct MasterData_Item : MasterDataIntKey {
  std::string itemName, itemDesc;
  // What the description's placeholder stands for. Servers may send any value.
  std::variant<std::string, int, int64_t, float, double, bool, int8_t, uint8_t, int16_t, uint16_t, uint32_t, uint64_t,
               std::monostate>
      itemDescArg;
  Item::eTypeMain typeMain = Item::eTypeMain::OTHER_ITEM;
  // Has a meaning only together with typeMain: 1 is PP for a currency, Force for stamina and
  // Ticket for a summon item.
  uint8_t typeSub = 0;
  Card::eAttributeType attrType = Card::eAttributeType::NONE;
  Card::eRarityType rarityType = Card::eRarityType::C;
  std::string itemIconName;
  int eliminatorGrowthPID = 0;
  uint8_t effectType = 0;
  int effectAmount = 0;  // what one of them restores
  Item::eCalcMethod healCalcMethod = Item::eCalcMethod::NONE;
  FIELDS_WITH_BASE(MasterDataIntKey, itemName, itemDesc, itemDescArg, typeMain, typeSub, attrType, rarityType,
                   itemIconName, eliminatorGrowthPID, effectType, effectAmount, healCalcMethod)

  std::string itemNameText() const;
  TextArgs DescArgs() const;  // for itemDesc

  // What players have without it lying in their bags.
  bool IsNotNormalItem() const { return IsCurrencyItem() || IsStaminaItem() || IsExpItem(); }
  bool IsCurrencyItem() const { return typeMain == Item::eTypeMain::CURRENCY_ITEM; }
  bool IsStaminaItem() const { return typeMain == Item::eTypeMain::STAMINA_ITEM; }
  bool IsExpItem() const { return typeMain == Item::eTypeMain::EXP_ITEM; }
  // Both halves are needed: GP and BattlePower are both 2, and only the main kind tells them
  // apart.
  bool IsCurrencyItem(Item::eTypeSub_Currency type) const { return IsCurrencyItem() && IsSub(type); }
  bool IsStaminaItem(Item::eTypeSub_Stamina type) const { return IsStaminaItem() && IsSub(type); }
  bool IsExpItem(Item::eTypeSub_Exp type) const { return IsExpItem() && IsSub(type); }

  bool IsConsumeItem() const { return typeMain == Item::eTypeMain::CONUSMEABLE_ITEM; }
  // By itself this is also true of a currency with sub kind 1, so the callers here join it with
  // IsConsumeItem. A new Heal_ value means a new range.
  bool IsSubTypeHealItem() const { return typeSub >= 1 && typeSub <= 3; }  // whatever its main kind
  bool IsHealItem() const { return IsConsumeItem() && IsSubTypeHealItem(); }
  bool IsHealItem(Item::eTypeSub_Consume type) const { return IsHealItem() && IsSub(type); }
  // Wider than IsHealItem: a consumable with sub kind 4 would count here, but not there.
  bool IsUseConsumeItem() const { return IsConsumeItem() && typeSub != 0; }
  // Summon items belong here whatever their sub kind; of the consumables, those with 0 or more
  // than 3.
  bool IsConsumeItemExceptHeal() const { return IsSummonItem() || (IsConsumeItem() && !IsSubTypeHealItem()); }
  bool IsComposeMtrlItem() const { return typeMain == Item::eTypeMain::COMPOSITE_ITEM; }
  // All the rest, and so also currencies, stamina and experience, which IsNotNormalItem keeps out
  // of bags.
  bool IsEtcItem() const { return !IsConsumeItem() && !IsComposeMtrlItem() && !IsSummonItem(); }

 private:
  bool IsSummonItem() const { return typeMain == Item::eTypeMain::SUMMON_ITEM; }
  template <class E>
  bool IsSub(E type) const {
    // The enums have different bases and don't convert by themselves; as int, each of them
    // compares with typeSub.
    return typeSub == static_cast<int>(type);
  }
};
class MasterTable_Item : public MasterTableIntKey<MasterData_Item> {
  MASTER_TABLE(MasterTable_Item, "Item_Table")

  // What can lie in a bag.
  static std::vector<const MasterData_Item*> GetItemList();
  // Filters by main kind alone: asked for CURRENCY_ITEM, it gives the currencies that GetItemList
  // leaves out.
  static std::vector<const MasterData_Item*> GetItemListByMainType(Item::eTypeMain mainType);
  // The first of them; null when there is none.
  static const MasterData_Item* GetItemByType(Item::eTypeMain mainType, uint8_t subType);
  // This and the next two take the enum that belongs to their main kind, so a sub kind can't be
  // paired with the wrong one. Like GetItemByType, they may give null.
  static const MasterData_Item* GetStaminaItem(Item::eTypeSub_Stamina type) {
    return GetItemByType(Item::eTypeMain::STAMINA_ITEM, static_cast<uint8_t>(type));
  }
  static const MasterData_Item* GetExpItem(Item::eTypeSub_Exp type) {
    return GetItemByType(Item::eTypeMain::EXP_ITEM, static_cast<uint8_t>(type));
  }
  static const MasterData_Item* GetCurrencyItem(Item::eTypeSub_Currency type) {
    return GetItemByType(Item::eTypeMain::CURRENCY_ITEM, static_cast<uint8_t>(type));
  }
};
