#include "battle/view/page/BattleLogTextHelper.h"

#include "data/CardDefine.h"
#include "framework/settings/AppData.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/TextLayout.h"
#include "util/RichText.h"
#include "util/Text16.h"

const BattleLogTextHelper BattleLogTextHelper::c_instance;

std::string BattleLogTextHelper::MakeText(std::string_view id, std::span<const FormatArg> arguments) const {
  return MasterTable_TextBase::GetText(std::string(id), TextArgs(arguments.begin(), arguments.end()));
}

// Words stay whole, and so do the colours of what is cut.
void BattleLogTextHelper::SplitText(std::string text, std::vector<std::string>& lines) const {
  constexpr Vec2 c_box{444, 0};
  const TextFormat format{
      .font = AppData::DefaultFont().get(), .size = 20, .wraps = true, .overflow = eTextOverflow::Spill};
  const RichText words(text);
  if (format.font->Width(words.Plain(), format.size) <= c_box.x) return lines.push_back(std::move(text));
  const TextLayout layout(text, format, c_box);
  size_t begin = 0, end = 0;  // in 16-bit units
  std::optional<float> height;
  for (const TextLayout::Character& character : layout.Characters()) {
    if (!Text16::IsSpace(character.code) && character.at.y != height.value_or(character.at.y)) {
      lines.push_back(words.Cut(begin, end - begin));
      begin = end;
    }
    if (!Text16::IsSpace(character.code)) height = character.at.y;
    end += character.code > 0xFFFF ? 2 : 1;
  }
  lines.push_back(words.Cut(begin, end - begin));
}

std::string BattleLogTextHelper::ConvAttrToText(Card::eAttributeType attr) const {
  return CardDefine::ConvAttrToText(attr);
}
