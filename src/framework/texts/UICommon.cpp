#include "framework/texts/UICommon.h"

#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Text.h"

namespace {
std::string InDays(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00226", {span.Days()});
}
std::string InHours(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00227", {span.Hours()});
}
std::string InMinutes(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00228", {span.Minutes()});
}
std::string InSeconds(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00229", {span.Seconds()});
}
}  // namespace

void UICommon::SetText(Text* label, const std::string& text) {
  if (label) label->SetText(text);
}

std::string UICommon::MakeDayTimeSimpleString(TimeSpan span) {
  const std::string time = TimeUtil::MakeTimeSpanString_HHMMSS(span.Hours(), span.Minutes(), span.Seconds());
  return span.Days() > 0 ? InDays(span) + " " + time : time;
}

std::string UICommon::MakeRemainDayTimeSimpleString(TimeSpan span) {
  const std::string time = MakeDayTimeSimpleString(span);
  const std::string text = MasterTable_TextBase::GetText("UI00461", {time});
  return text.empty() ? time : text;
}

std::string UICommon::MakeDayTimeString(TimeSpan span, bool bSimpleIfEnglish) {
  if (bSimpleIfEnglish && MasterTable_TextBase::GetCurrLanguageType() == SystemLanguage::English)
    return MakeDayTimeSimpleString(span);
  return span.Days() > 0 ? MakeGachaItemTimeString(span) + " " + InMinutes(span) : MakeGachaItemTimeString(span);
}

std::string UICommon::MakeGachaItemTimeString(TimeSpan span) {
  if (span.Days() > 0) return InDays(span) + " " + InHours(span);
  if (span.Hours() > 0) return InHours(span) + " " + InMinutes(span);
  return InMinutes(span) + " " + InSeconds(span);
}

std::string UICommon::MakeWholeTimeString(TimeSpan span) {
  std::string text;
  if (span.Days()) text += InDays(span) + " ";
  if (span.Hours() || !text.empty()) text += InHours(span) + " ";
  if (span.Minutes() || !text.empty()) text += InMinutes(span) + " ";
  return text + InSeconds(span);
}
