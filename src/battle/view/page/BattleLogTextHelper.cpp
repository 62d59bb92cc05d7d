#include "battle/view/page/BattleLogTextHelper.h"

#include <algorithm>
#include <iterator>

#include "data/CardDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/settings/AppData.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Font.h"
#include "util/RichText.h"

const BattleLogTextHelper BattleLogTextHelper::c_instance;

std::string BattleLogTextHelper::MakeText(std::string_view id, std::span<const FormatArg> arguments) const {
  return MasterTable_TextBase::GetText(std::string(id), TextArgs(arguments.begin(), arguments.end()));
}

void BattleLogTextHelper::SplitText(std::string text, std::vector<std::string>& lines) const {
  constexpr int c_width = 444, c_size = 20;
  // Nearly all of them fit.
  if (text.find('\n') == text.npos && AppData::DefaultFont()->Width(RichText(text).Plain(), c_size) <= c_width)
    return lines.push_back(std::move(text));
  std::ranges::move(CommonUtil::SplitText(text, c_width, c_size, true), std::back_inserter(lines));
}

std::string BattleLogTextHelper::ConvAttrToText(Card::eAttributeType attr) const {
  return CardDefine::ConvAttrToText(attr);
}
