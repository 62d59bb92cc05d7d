#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "util/TextArg.h"

class Text;
class UITextConverter;

// A line of a chat, a log or a long text.
class UIScrollCellText : public UIScrollCell {
 public:
  void SetData(const std::string& text);

 private:
  Ref<Text> m_uiText;
  SCENE_FIELDS(UIScrollCell, m_uiText)
};

// The same with one of the game's own texts.
class UIScrollCellTextConverter : public UIScrollCell {
 public:
  void SetData(const std::string& idText, TextArgs args = {});

 private:
  Ref<UITextConverter> m_uiText;
  SCENE_FIELDS(UIScrollCell, m_uiText)
};
