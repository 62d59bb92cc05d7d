#pragma once

#include <string>

#include "framework/ui/UILanguageConverter.h"
#include "framework/util/TextArg.h"
#include "platform/core/Geometry.h"

class Text;

// A label that shows a text of the game in the player's language.
class UITextConverter : public UILanguageConverter {
 public:
  void SetConvCode(const std::string& code, TextArgs args = {});  // a text's id
  void SetText(const std::string& text);                          // shown as it stands
  void SetArgs(TextArgs args);
  void SetPrefix(const std::string& str);
  void SetPostfix(const std::string& str);
  void SetAttachedText(const std::string& str);
  void SetEmpty();
  void SetColor(Color color);

  void OnLanguageChanged(SystemLanguage language) override;

 protected:
  bool isCallEventOnEnable() const override { return true; }

 private:
  SCENE_FIELDS(UILanguageConverter)
};
