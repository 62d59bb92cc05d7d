#include "framework/pages/UILoadingSlider.h"

#include <algorithm>

#include "framework/settings/AppData.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UILoadingSlider)

void UILoadingSlider::Awake() {
  UISlider::Awake();
  if (m_formLoadingText.empty()) m_formLoadingText = c_defFormLoadingText;
  SetEmpty();
}

std::string UILoadingSlider::MakeLoadingRateText(float rate) const {
  const std::string text = TryFormat(m_formLoadingText, rate).value_or("");
  return m_prefixLoadingText.empty() ? text : Format("{0} {1}", AppData::GetLanguageText(m_prefixLoadingText), text);
}

void UILoadingSlider::SetLoadingValue(float rate, const std::string& postfixForDebug) {
  rate = std::clamp(rate, 0.0f, 1.0f);
  const std::string text = MakeLoadingRateText(rate);
  SetData(rate, postfixForDebug.empty() ? text : Format("{0} {1}", text, postfixForDebug));
}

void UILoadingSlider::SetLoadingValue(int cntLoaded, int cntTotalLoad, const std::string& postfixForDebug) {
  if (cntTotalLoad < 1) return SetEmpty();
  SetLoadingValue(static_cast<float>(cntLoaded) / static_cast<float>(cntTotalLoad), postfixForDebug);
}
