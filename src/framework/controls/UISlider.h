#pragma once

#include <cstdint>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// A bar that shows how far something is, with a text about it: experience, loading, time left.
class UISlider : public BehaviourEx {
 public:
  virtual void SetValue(float rate);
  void SetText(const std::string& val);
  void SetData(float rate, const std::string& text);
  void SetData(float rate, int32_t val) { SetData(rate, std::to_string(val)); }
  void SetDataMax(const std::string& maxText) { SetData(1, maxText); }
  void SetDataEmpty() { SetData(0, ""); }
  void SetSupportRichText(bool bSupport);

  void Awake() override;

 private:
  Ref<Slider> m_slider;
  Ref<Text> m_txtDesc;
  float m_value = -1;  // below 0: nobody has set it yet
  SCENE_FIELDS(BehaviourEx, m_slider, m_txtDesc, m_value)
};
