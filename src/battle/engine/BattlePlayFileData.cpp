#include "battle/engine/BattlePlayFileData.h"

#include <stdexcept>

#include "battle/engine/BattlePlay.h"
#include "battle/engine/card/BattleCard.h"
#include "util/Files.h"
#include "util/Format.h"
#include "util/Log.h"
#include "util/ObjectStream.h"

BattlePlayFileData::BattlePlayFileData(Battle::eModeType mode, std::string_view uniqueName)
    : m_saveFileName(Format("{0}_{1}", mode, uniqueName)) {}

void BattlePlayFileData::InitData(const BattlePlay& play) {
  m_battleMode = play.battleMode();
  m_randomSeed = play.randomSeed();
  m_teamData.assign(Battle::TEAM_COUNT, {});
  for (int team = 0; team < Battle::TEAM_COUNT; ++team) {
    for (int i = 0; i < play.teamList().GetTeam(team)->Count(); ++i) {
      const BattleDeck& deck = *play.teamList().GetTeam(team)->GetDeck(i);
      DeckData& data = m_teamData[team].m_deckData.emplace_back();
      data.m_userNo = deck.userNo;
      data.m_deckName = deck.deckName;
      if (const BattleDeckSkill* skill = deck.deckSkill())
        data.m_deckSkill = DeckSkillData{skill->masterDeckSkill.GetPID(), skill->deckSkillLevel,
                                         skill->effectValueByLevel, skill->activeTurn};
      for (const BattleDeckCell& cell : deck) {
        auto& card = data.m_cardData.emplace_back();
        if (cell.cardData())
          card = CardData{cell.cardData()->PID(), cell.cardData()->expTotal(), cell.cardData()->limitBreakCount()};
      }
    }
  }
}

void BattlePlayFileData::SetResult(const BattlePlay& play) {
  m_roundCountMax = play.roundCountMax();
  m_roundCount = play.roundCount();
  m_totalTurnCount = play.totalTurnCount();
  m_winnerTeamIndex = play.winnerTeamIndex();
  m_clearStarCount = play.clearStarCount();
}

void BattlePlayFileData::SaveToFile(const std::filesystem::path& folder, bool bResultMissMatch) const {
  if (m_saveFileName.empty()) return;
  SaveTo(folder / Format("{0}{1}.{2}", m_saveFileName, bResultMissMatch ? "_ResultMissMatch" : "", Extension));
}

void BattlePlayFileData::SaveTo(const std::filesystem::path& file) const {
  if (!Files::Replace(file, ObjectStream::Write(*this)))
    throw std::runtime_error(Format("the battle can't be saved to {0}", file.string()));
}

std::optional<BattlePlayFileData> BattlePlayFileData::LoadFromFile(const std::filesystem::path& file) {
  const auto bytes = Files::Read(file);
  if (!bytes) throw std::runtime_error(Format("{0} can't be read", file.string()));
  try {
    return ObjectStream::Read<BattlePlayFileData>(*bytes);
  } catch (const std::runtime_error& error) {
    Log::Warning(Format("{0} is no saved battle: {1}", file.string(), error.what()));
    return {};
  }
}
