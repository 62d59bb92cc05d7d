#pragma once

#include "framework/texts/Forward.h"
#include "ui/account/UIToggleNation.h"

// Shows the four nations, each with its harbour, its people and its music, and asks the player for which he will sail.
class UISelectNation : public BehaviourEx {
 public:
  void Init(UIToggleNation::OnSelect onConfirmNation);
  void SetDefulatNation(int nation);
  void OnConfirmNation() { m_onConfirmNation(m_curSelData); }

  void OnDestroy() override;

 private:
  void OnSelectNation(const MasterData_Nation* data);

  Ref<UIToggleNationList> m_nationList;
  Ref<ImageEx> m_nationName, m_nationMark;
  Ref<RawImage> m_nationBG, m_nationChar;
  Ref<UITextConverter> m_countryExplain;
  std::vector<Color> m_nationSelectColorArray;

  const MasterData_Nation* m_curSelData = nullptr;
  UIToggleNation::OnSelect m_onConfirmNation;
  SCENE_FIELDS(BehaviourEx, m_nationList, m_nationName, m_nationMark, m_nationBG, m_nationChar, m_countryExplain,
               m_nationSelectColorArray)
  SCENE_HANDLERS(OnConfirmNation)
};
