#pragma once

#include <string>
#include <string_view>

#include "framework/base/Forward.h"
#include "framework/controls/UISlider.h"
#include "framework/pages/Forward.h"
#include "framework/pages/LoadingManager.h"

// The bar of a loading screen: "Loading 25%".
class UILoadingSlider : public UISlider, public ILoadingSlider {
 public:
  static constexpr std::string_view c_defFormLoadingText = "{0:###%}";

  void SetActive(bool bActive) override { BehaviourEx::SetActive(bActive); }
  void SetEmpty() override { SetDataEmpty(); }
  void SetLoadingValue(float rate, const std::string& postfixForDebug) override;
  void SetLoadingValue(int cntLoaded, int cntTotalLoad, const std::string& postfixForDebug);

  void Awake() override;

 protected:
  virtual std::string MakeLoadingRateText(float rate) const;

 private:
  std::string m_prefixLoadingText;  // a text's id
  std::string m_formLoadingText{c_defFormLoadingText};
  SCENE_FIELDS(UISlider, m_prefixLoadingText, m_formLoadingText)
};
