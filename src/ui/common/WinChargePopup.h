#pragma once

#include "app/open/ItemWindows.h"
#include "data/StrengthItems.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "ui/common/WinPopupWithCashLawDesc.h"

class UIChargeByItem;

// What there is of one kind of strength, and what more of it costs.
struct StaminaKind : StrengthOffer {
  int itemPID;                         // by which the server knows it
  const char *question, *most, *name;  // ids of texts

  static const StaminaKind& Of(Item::eTypeSub_Stamina type);
  int Have() const;
  // False, and the player is told, when he would have too much. Whoever has nothing left may take any amount.
  bool HasRoomFor(int64_t more) const;
};

// More strength for money.
class UIChargeByGP : public BehaviourEx {
 public:
  void Open(Item::eTypeSub_Stamina type);
  void Refresh();
  void OnClickCharge();

 private:
  Ref<UITextConverter> m_desc, m_maxText;
  Ref<Text> m_befoneGP, m_afterGP, m_befoneStamina, m_afterStamina;
  std::vector<Ref<SceneObject>> m_icons;
  const StaminaKind* m_kind = nullptr;
  SCENE_FIELDS(BehaviourEx, m_desc, m_maxText, m_befoneGP, m_afterGP, m_befoneStamina, m_afterStamina, m_icons)
  SCENE_HANDLERS(OnClickCharge)
};

// Gives back wind, nerve or resolve: with what the player has in his bag, or for GP.
class WinChargePopup : public WinPopupWithCashLawDesc {
 public:
  static void Open(Item::eTypeSub_Stamina type);

  void Refresh();
  void Recv_Rpy_Stamina_Buy() { Refresh(); }
  void Recv_Rpy_Item_Use() { Refresh(); }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UITextConverter> m_title;
  Ref<UIChargeByItem> m_chargeByItem;
  Ref<UIChargeByGP> m_chargeByGP;
  SCENE_FIELDS(WinPopupWithCashLawDesc, m_title, m_chargeByItem, m_chargeByGP)
  SCENE_HANDLERS(Recv_Rpy_Stamina_Buy, Recv_Rpy_Item_Use)
};

// How much of the player's GP he has paid for, and how much he has earned.
class WinGPInfoPopup : public WinPopupBase {
 protected:
  void onRefresh() override;

 private:
  Ref<Text> m_paidGP, m_earnedGP, m_totalGP;
  SCENE_FIELDS(WinPopupBase, m_paidGP, m_earnedGP, m_totalGP)
};
