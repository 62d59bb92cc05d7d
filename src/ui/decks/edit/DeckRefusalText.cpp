/*
 * Turns the flags that refuse a card into text for the player. The part about the row gives one
 * sentence at most; DeckRefusalText begins with it and appends a sentence for each further reason
 * it knows. Cost, gender and the other entries of c_limits count only for WAR and TOURNAMENT
 * decks.
 */
#include "ui/decks/edit/DeckRefusalText.h"

#include "framework/texts/MasterTable_TextBase.h"

using eFlag = DeckDefine::eCellInvalidCodeFlag;
using eType = DeckDefine::DECK_EDIT_TYPE;

namespace {
struct Reason {
  eFlag flag;
  std::string_view text;
};
constexpr Reason c_rows[] = {{eFlag::LimitPos_Front, DeckDefine::DeckRowNames[0]},
                             {eFlag::LimitPos_Middle, DeckDefine::DeckRowNames[1]},
                             {eFlag::LimitPos_Back, DeckDefine::DeckRowNames[2]}};
constexpr Reason c_limits[] = {{eFlag::LimitCost, "EDITDECK00020"},
                               {eFlag::LimitGender, "EDITDECK00021"},
                               {eFlag::LimitAttr, "EDITDECK00022"},
                               {eFlag::LimitRarity, "EDITDECK00023"},
                               {eFlag::LimitSeries, "EDITDECK00024"}};

bool Has(eFlag flags, eFlag one) {
  return static_cast<int>(flags) & static_cast<int>(one);
}
}  // namespace

std::string DeckRowRefusalText(eFlag flags) {
  // The first match wins: with LimitPos_Front and LimitPos_Back both set, only the front row is
  // named.
  for (const Reason& row : c_rows)
    if (Has(flags, row.flag)) return MasterTable_TextBase::GetText("EDITDECK00102", {row.text});
  return {};
}

std::string DeckRefusalText(eFlag flags, eType deckType, bool isLegendary) {
  std::string text = DeckRowRefusalText(flags);
  if (Has(flags, eFlag::ExitSameClassCard)) text += MasterTable_TextBase::GetText("EDITDECK00101");
  if (Has(flags, eFlag::LimitSheetCountOver))
    text += MasterTable_TextBase::GetText(isLegendary ? "EDITDECK00103" : "EDITDECK00104");
  if (deckType != eType::WAR && deckType != eType::TOURNAMENT) return text;
  // For a WAR deck with LimitCost and LimitAttr, EDITDECK00105 is appended twice, first with
  // EDITDECK00020 and then with EDITDECK00022 as its argument.
  for (const Reason& limit : c_limits)
    if (Has(flags, limit.flag))
      text += MasterTable_TextBase::GetText(deckType == eType::WAR ? "EDITDECK00105" : "EDITDECK00106", {limit.text});
  return text;
}
