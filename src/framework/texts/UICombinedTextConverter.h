#pragma once

#include <string>

#include "framework/texts/UILanguageConverter.h"
#include "platform/core/Geometry.h"

class Text;

// Base of labels that put their text together from parts. The label is the one on the same object unless another is
// set; without any nothing happens.
class UICombinedTextConverter : public UILanguageConverter {
 public:
  virtual void SetText(const std::string& text);  // shown as it stands
  void SetEmpty() { SetText({}); }
  void SetColor(Color color);

  void Awake() override;
  void OnLanguageChanged(SystemLanguage language) override;

 protected:
  virtual bool isNeedRefreshText() const = 0;  // in another language
  virtual std::string GetCombinedText() const = 0;
  void ApplyConvertedText();

 private:
  Ref<Text> m_txtTarget;
  SCENE_FIELDS(UILanguageConverter, m_txtTarget)
};
