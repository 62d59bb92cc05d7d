#pragma once

#include <string>

#include "framework/controls/UIToggleWithBase.h"
#include "framework/texts/Forward.h"
#include "util/TextArg.h"

// A toggle with a caption in the player's language.
class UIToggleWithText : public UIToggleWithBase {
 public:
  void SetText(const std::string& text);            // shown as it stands
  void SetTextConvCode(const std::string& idText);  // a text's id
  void SetTextArg(TextArgs args);
  void SetPrefix(const std::string& str);
  void SetPostfix(const std::string& str);

 private:
  Ref<UITextConverter> m_txtToggleName;
  SCENE_FIELDS(UIToggleWithBase, m_txtToggleName)
};

// A toggle that says "On" or "Off".
class UIToggleText : public UIToggleWithText {
 protected:
  void onToggleValue(bool bOn) override { SetTextConvCode(bOn ? m_nameOn : m_nameOff); }

 private:
  std::string m_nameOn = "On", m_nameOff = "Off";
  SCENE_FIELDS(UIToggleWithText, m_nameOn, m_nameOff)
};
