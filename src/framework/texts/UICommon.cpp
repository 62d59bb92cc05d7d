#include "framework/texts/UICommon.h"

#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"

namespace {
std::string Days(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00226", {span.Days()});
}
std::string Hours(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00227", {span.Hours()});
}
std::string Minutes(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00228", {span.Minutes()});
}
std::string Seconds(TimeSpan span) {
  return MasterTable_TextBase::GetText("UI00229", {span.Seconds()});
}
}  // namespace

std::string UICommon::MakeDayTimeSimpleString(TimeSpan span) {
  const std::string time = TimeUtil::MakeTimeSpanString_HHMMSS(span.Hours(), span.Minutes(), span.Seconds());
  return span.Days() > 0 ? Days(span) + " " + time : time;
}

std::string UICommon::MakeRemainDayTimeSimpleString(TimeSpan span) {
  const std::string time = MakeDayTimeSimpleString(span);
  const std::string text = MasterTable_TextBase::GetText("UI00461", {time});
  return text.empty() ? time : text;
}

std::string UICommon::MakeDayTimeString(TimeSpan span, bool bSimpleIfEnglish) {
  if (bSimpleIfEnglish && MasterTable_TextBase::GetCurrLanguageType() == SystemLanguage::English)
    return MakeDayTimeSimpleString(span);
  return span.Days() > 0 ? MakeGachaItemTimeString(span) + " " + Minutes(span) : MakeGachaItemTimeString(span);
}

std::string UICommon::MakeGachaItemTimeString(TimeSpan span) {
  if (span.Days() > 0) return Days(span) + " " + Hours(span);
  if (span.Hours() > 0) return Hours(span) + " " + Minutes(span);
  return Minutes(span) + " " + Seconds(span);
}

std::string UICommon::MakeWholeTimeString(TimeSpan span) {
  std::string text;
  if (span.Days()) text += Days(span) + " ";
  if (span.Hours() || !text.empty()) text += Hours(span) + " ";
  if (span.Minutes() || !text.empty()) text += Minutes(span) + " ";
  return text + Seconds(span);
}
