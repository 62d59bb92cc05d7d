/*
 * Declares the choice of a starter pack in three layers: a toggle for each pack, the list that
 * makes them, and the panel that holds them. Choices travel upwards through delegates, and the
 * panel passes the pack on only when the player confirms.
 */
#pragma once

#include "framework/controls/ToggleEx.h"
#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "ui/widgets/UICardWithMaker.h"

class UISelectPackInfo;
struct MasterData_CardPackStart;

// A starter pack, shown by its first card.
class UIToggleCard : public UICardWithMaker<UICardSimple, UserData_MyCardGroup> {
 public:
  using OnPack = Delegate<void(const MasterData_CardPackStart* pack)>;

  // Both delegates must be set: they are called without a check, and onSelCard may run before this
  // returns.
  void Init(const MasterData_CardPackStart& pack, OnPack onSelCard, OnPack onClickCard, bool isSelected);
  void OnClick();  // of the card, once its pack is chosen

  void OnDestroy() override;

 private:
  void OnValueChanged(bool bOn);

  Ref<ToggleEx> m_toggle;
  Ref<SceneObject> m_notSelMask, m_touchIcon;
  // Not owned: the record must outlive its use here.
  const MasterData_CardPackStart* m_packData = nullptr;
  OnPack m_onSelCard, m_onClickCard;
  SCENE_FIELDS(UICardHolder, m_toggle, m_notSelMask, m_touchIcon)
  SCENE_HANDLERS(OnClick)
};

class UIToggleCardList : public UIFixedComponentList<UIToggleCard> {
 public:
  // Init makes the objects itself, once the table has told it how many there are.
  UIToggleCardList() { m_isAutoGen = false; }
  void Init(const UIToggleCard::OnPack& onSelCard, const UIToggleCard::OnPack& onClickCard);

 private:
  SCENE_FIELDS(UIFixedListBase)
};

// Lets a new player choose the cards with which he begins.
class UISelectCard : public BehaviourEx {
 public:
  void Init(UIToggleCard::OnPack onSelCard);
  // Hands on whatever was reported last, which is null as long as no toggle has reported.
  void OnClickSelect() { m_onSelCard(m_currSelPack); }
  void ClosePackInfo();

  void OnDestroy() override;

 private:
  void OnSelectionChanged(const MasterData_CardPackStart* pack);
  void OnClickCard(const MasterData_CardPackStart* pack);

  Ref<UIToggleCardList> m_cardList;
  Ref<UITextConverter> m_cardName, m_cardDesc;
  Ref<UISelectPackInfo> m_packInfo;
  UIToggleCard::OnPack m_onSelCard;
  // Set by OnSelectionChanged alone and cleared in OnDestroy.
  const MasterData_CardPackStart* m_currSelPack = nullptr;
  SCENE_FIELDS(BehaviourEx, m_cardList, m_cardName, m_cardDesc, m_packInfo)
  SCENE_HANDLERS(OnClickSelect)
};
