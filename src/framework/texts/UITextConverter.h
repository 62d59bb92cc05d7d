#pragma once

#include <string>
#include <vector>

#include "framework/texts/UICombinedTextConverter.h"
#include "util/TextArg.h"

// A label that shows a text of the game in the player's language:
//
//   <Text UITextConverter.convCode="UI00012" UITextConverter.prefix="+"/>
class UITextConverter : public UICombinedTextConverter {
 public:
  void SetConvCode(const std::string& code, TextArgs args = {});  // a text's id
  void SetText(const std::string& text) override;                 // shown as it stands
  void SetArgs(TextArgs args);
  void SetPrefix(const std::string& str);
  void SetPostfix(const std::string& str);
  void SetAttachedText(const std::string& str);  // behind the text, until there is another
  bool isPrefixConvCode() const { return m_isPrefixConvCode; }
  void SetIsPrefixConvCode(bool isConvCode) { m_isPrefixConvCode = isConvCode; }

  void Awake() override;
  void OnDestroy() override;

 protected:
  bool isCallEventOnEnable() const override { return true; }
  bool isNeedRefreshText() const override { return !m_convCode.empty(); }
  std::string GetCombinedText() const override;

 private:
  std::string m_convCode;
  std::vector<std::string> m_convCodeArgs;  // until others are set
  std::string m_separator;                  // between the parts
  std::string m_prefix, m_postfix;
  bool m_isPrefixConvCode = false, m_isPostfixConvCode = false;

  bool m_isSetEmptyText = false;
  bool m_isNeedToConv = true;
  TextArgs m_args;
  std::string m_attachedText;
  SCENE_FIELDS(UICombinedTextConverter, m_convCode, m_convCodeArgs, m_separator, m_prefix, m_isPrefixConvCode,
               m_postfix, m_isPostfixConvCode)
};
