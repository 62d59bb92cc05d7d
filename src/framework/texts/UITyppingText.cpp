#include "framework/texts/UITyppingText.h"

#include <utility>

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UITyppingText)

namespace {
// Texts come from tables, where a line ends with a backslash and an n.
void BreakLines(std::string& text) {
  for (size_t at = 0; (at = text.find("\\n", at)) != text.npos; ++at) text.replace(at, 2, "\n");
}

// A blank or a new line is no news: it comes with the next letter.
std::vector<size_t> StepsThrough(const RichText& text) {
  std::vector<size_t> steps;
  size_t units = 0;
  for (const RichText::Run& run : text.Runs())
    for (std::string_view rest = run.text; !rest.empty();) {
      const char32_t letter = Text16::TakeCodePoint(rest);
      units += letter > 0xFFFF ? 2 : 1;
      if (!Text16::IsSpace(letter) || rest.empty()) steps.push_back(units);
    }
  return steps;
}
}  // namespace

void UITyppingText::Awake() {
  m_talkWordTyppingCycle = m_charsPerSecond >= 2 ? 1.0f / static_cast<float>(m_charsPerSecond) : 1;
}

void UITyppingText::OnDisable() {
  StopTyppingRoutine();
  m_applyLabel = nullptr;
  m_onTyppingDone = nullptr;
  m_typpingDone = true;
}

void UITyppingText::SetTyppingText(Text* label, std::string text, Action fnDone) {
  if (!label) return;
  StopTyppingRoutine();
  BreakLines(text);
  m_applyLabel = label;
  m_onTyppingDone = std::move(fnDone);
  m_typpingDone = false;
  m_questTalkText = std::move(text);
  m_typpedText = RichText(m_questTalkText);
  m_steps = StepsThrough(m_typpedText);
  if (m_questTalkText.empty()) label->SetText({});
  StartRoutine(Typping());
}

Routine UITyppingText::Typping() {
  for (size_t step = 0; step < m_steps.size(); ++step) {
    if (step > 0) co_await Seconds(m_talkWordTyppingCycle);
    SetText(m_applyLabel, m_typpedText.Cut(0, m_steps[step]));
  }
  Finish();
}

void UITyppingText::SetTyppingDone() {
  if (m_typpingDone) return;
  StopTyppingRoutine();
  SetText(m_applyLabel, m_questTalkText);
  Finish();
}

void UITyppingText::Finish() {
  m_typpingDone = true;
  m_applyLabel = nullptr;
  std::exchange(m_onTyppingDone, nullptr)();
}
