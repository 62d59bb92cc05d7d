#pragma once

#include <string>

#include "data/ItemTables.h"
#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// An amount of money, with its sign.
class UICurrency : public Component {
 public:
  void SetCurrencyIcon(int itemPID);
  void SetCurrencyIcon(Item::eTypeSub_Currency currency);
  void SetValue(int value);
  void SetPrice(int price, int have);       // in another colour when the player can't pay it
  static std::string PriceText(int price);  // a word when it is 0

 private:
  std::string m_iconSpriteNameForm;
  Ref<ImageEx> m_icon;
  Ref<Text> m_valueText;
  Color m_colorEnough{1, 1, 1, 1}, m_colorNotEnough{1, 0, 0, 1};
  SCENE_FIELDS(Component, m_iconSpriteNameForm, m_icon, m_valueText, m_colorEnough, m_colorNotEnough)
};

// Base of a price on a button, in another colour when the player can't pay it.
class UICostButtonBase : public BehaviourEx {
 public:
  void SetIcon(int itemId);
  void SetCost(int cost);
  void checkCostEnough(int have, bool refreshCostText);
  // From the window around it, which listens to the account.
  void OnChangedMoneyPP(int pp);
  void OnChangedMoneyGP(int gp);

  void Awake() override;

 protected:
  virtual std::string GetCostText() const;
  virtual bool IsTypePP() const = 0;
  virtual bool IsTypeGP() const = 0;
  virtual int GetCurrHaveCount() const = 0;

  Color costColor() const { return m_costEnough ? m_colorEnough : m_colorNotEnough; }
  // The text says itself which part of it has that colour.
  void ColorOnlyInText() { m_useColorAsLabelColor = false; }

 private:
  Ref<ImageEx> m_imgIcon;
  std::string m_iconSpriteNameForm = "Item_{0:D4}";
  Ref<Text> m_txtCost;
  Color m_colorEnough{1, 1, 1, 1}, m_colorNotEnough{1, 0, 0, 1};
  bool m_useColorAsLabelColor = true;
  int m_costValue = 0;
  bool m_costEnough = false;
  SCENE_FIELDS(BehaviourEx, m_imgIcon, m_iconSpriteNameForm, m_txtCost, m_colorEnough, m_colorNotEnough,
               m_useColorAsLabelColor)
};

// One that is paid in money.
class UICostButton : public UICostButtonBase {
 public:
  void SetCostType(Item::eTypeSub_Currency type);

 protected:
  bool IsTypePP() const override { return m_costType == Item::eTypeSub_Currency::PP; }
  bool IsTypeGP() const override { return m_costType == Item::eTypeSub_Currency::GP; }
  int GetCurrHaveCount() const override;

 private:
  Item::eTypeSub_Currency m_costType = Item::eTypeSub_Currency::GP;
  SCENE_FIELDS(UICostButtonBase, m_costType)
};
