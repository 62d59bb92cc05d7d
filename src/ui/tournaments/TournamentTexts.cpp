#include "ui/tournaments/TournamentTexts.h"

#include "framework/texts/MasterTable_TextBase.h"

std::string TournamentTexts::HowFar(int step, const std::string& format) {
  switch (step) {
    case 1:
      return MasterTable_TextBase::GetText("UI00337");
    case 2:
      return MasterTable_TextBase::GetText("TOURNA00052");
    case 4:
      return MasterTable_TextBase::GetText("TOURNA00051");
    default:
      return MasterTable_TextBase::GetText(format, {step});
  }
}
