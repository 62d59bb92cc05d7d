/*
 * Hands a rate to a slider and a text to its label, and remembers the rate.
 */
#include "framework/controls/UISlider.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"

REGISTER_SCENE_CLASS(UISlider)

void UISlider::Awake() {
  // Data set before waking must survive, so the bar is emptied only while the value is still
  // negative.
  if (m_value < 0) SetDataEmpty();
}

void UISlider::SetValue(float rate) {
  m_value = rate;
  if (m_slider) m_slider->SetValue(rate);
}

void UISlider::SetText(const std::string& val) {
  ::SetText(m_txtDesc, val);
}

void UISlider::SetData(float rate, const std::string& text) {
  SetValue(rate);
  SetText(text);
}

void UISlider::SetSupportRichText(bool bSupport) {
  if (m_txtDesc) m_txtDesc->SetRichText(bSupport);
}
