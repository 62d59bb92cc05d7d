/*
 * Looks up texts that begin with c_textIDs; returns others unchanged.
 */
#include "data/TournamentPlanTable.h"

#include "framework/texts/MasterTable_TextBase.h"

std::string MasterData_TournamentPlan::InWords(const std::string& text) {
  return text.starts_with(c_textIDs) ? MasterTable_TextBase::GetText(text) : text;
}
