#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"

class ImageEx;
class SimpleTweenNumber;
struct MasterData_WarRank;

// Who the player is: name, ship's level, grade in the war.
class UIUserAccountInfo : public BehaviourEx {
 public:
  void SetWarRank(const MasterData_WarRank* rank);
  void ChangeNickName();
  void SetBarqueExp();
  void RefreshMoneyPP(int value);
  void RefreshMoneyGP(int value);
  void RefreshMoney(Ref<Text> label, int value);
  void OnClickProfile();

  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<ImageEx> m_imgWarRank;
  Ref<UITextConverter> m_txtWarRank;
  Ref<Text> m_txtNickName, m_txtBarqueLevel;
  Ref<SimpleTweenNumber> m_moneyPP, m_moneyGP;
  SCENE_FIELDS(BehaviourEx, m_imgWarRank, m_txtWarRank, m_txtNickName, m_txtBarqueLevel, m_moneyPP, m_moneyGP)
  SCENE_HANDLERS(RefreshMoney, OnClickProfile)
};

// The ship as his nation builds it.
class UIForceImage : public BehaviourEx {
 public:
  void Awake() override;

 private:
  Ref<ImageEx> m_image;
  SCENE_FIELDS(BehaviourEx, m_image)
};
