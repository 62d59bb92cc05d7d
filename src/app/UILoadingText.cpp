#include "app/UILoadingText.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UILoadingText)
REGISTER_SCENE_CLASS(UILoadingRotate)

void UILoadingText::SetEmpty() {
  SetText(m_text, "");
}

void UILoadingText::SetLoadingValue(float rate, const std::string&) {
  SetText(m_text, Format("{0:0%}", std::clamp(rate, 0.0f, 1.0f)));
}

void UILoadingRotate::OnEnable() {
  time = 0;
  GetTransform().SetLocalEuler({});
}

void UILoadingRotate::Update() {
  constexpr float c_spoke = 30;  // degrees
  if (time >= interval) {
    time = 0;
    GetTransform().SetLocalEuler(GetTransform().LocalEuler() - Vec3{0, 0, c_spoke});
  }
  time += Time::Delta();
}
