#pragma once

#include "framework/base/BehaviourEx.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Forward.h"

class SimpleTweenNumber;

// How much strength the player has left, of how much, and when the next point comes back.
class UIUserAutoRefillBase : public BehaviourEx {
 public:
  virtual void OnClickBuy() = 0;
  void RefreshCountNumber(Ref<Text> label, int value);

  void OnEnable() override;
  void OnDisable() override;

 protected:
  using CountListener = UserData_Account::CountChangeNotifyEvent::Listener;
  using RefillListener = UserData_Account::RefillTimeNotifyEvent::Listener;

  virtual void AddEventListener(const CountListener& fnCount, const RefillListener& fnRefill) = 0;
  virtual void RemoveEventListener(const CountListener& fnCount, const RefillListener& fnRefill) = 0;
  static void OpenCharge(Item::eTypeSub_Stamina type);

 private:
  void RefreshCount(int count, int maxCount);
  void RefreshRefillTime(TimeEventData& data);

  Ref<SimpleTweenNumber> m_count;
  Ref<Text> m_refillTime;
  int m_maxCount = 0;
  SCENE_FIELDS(BehaviourEx, m_count, m_refillTime)
  SCENE_HANDLERS(OnClickBuy, RefreshCountNumber)
};

#define STRENGTH_INFO(Name)                                                                           \
  class UIUserAutoRefill##Name##Info : public UIUserAutoRefillBase {                                  \
   public:                                                                                            \
    void OnClickBuy() override {                                                                      \
      OpenCharge(Item::eTypeSub_Stamina::Name);                                                       \
    }                                                                                                 \
                                                                                                      \
   protected:                                                                                         \
    void AddEventListener(const CountListener& fnCount, const RefillListener& fnRefill) override {    \
      UserData_Account::AddEventListener_##Name(fnCount, fnRefill);                                   \
    }                                                                                                 \
    void RemoveEventListener(const CountListener& fnCount, const RefillListener& fnRefill) override { \
      UserData_Account::RemoveEventListener_##Name(fnCount, fnRefill);                                \
    }                                                                                                 \
                                                                                                      \
   private:                                                                                           \
    SCENE_FIELDS(UIUserAutoRefillBase)                                                                \
  };
STRENGTH_INFO(Force)
STRENGTH_INFO(BattlePower)
STRENGTH_INFO(WarPower)
#undef STRENGTH_INFO
