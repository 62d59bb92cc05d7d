#pragma once

#include <string>
#include <vector>

#include "framework/texts/UILanguageConverter.h"
#include "platform/ui/Dropdown.h"
#include "util/TextArg.h"

// A dropdown whose options are shown in the player's language.
class UIDropdownConverter : public UILanguageConverter {
 public:
  struct LabelData {
    bool bCode = false;  // whether the text is a text's id
    std::string text;
    TextArgs args;
  };
  using Callback = Delegate<void(int)>;

  void Init(const Callback& callback);
  void ClearLabels();
  void AddLabel(bool bCode, const std::string& text, TextArgs args = {});  // unseen until they are applied
  void ApplyLabels();
  void SetSelection(int i);  // beyond the last one it is the last
  void SetEnableDropdown(bool bEnable);
  void AddOnValueChanged(const Callback& callback);

  void Awake() override;
  void OnLanguageChanged(SystemLanguage language) override;

 protected:
  bool isCallEventOnEnable() const override { return true; }

 private:
  Dropdown* FindDropdown();
  void ApplyConvertedText();

  Ref<Dropdown> m_dropdownTarget;
  std::vector<LabelData> m_labelList;
  int m_maxIndex = 0;
  SCENE_FIELDS(UILanguageConverter, m_dropdownTarget)
};
