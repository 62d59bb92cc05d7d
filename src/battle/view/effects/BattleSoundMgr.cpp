#include "battle/view/effects/BattleSoundMgr.h"

#include <algorithm>

#include "data/SoundTables.h"

REGISTER_SCENE_CLASS(BattleSoundMgr)
REGISTER_SCENE_CLASS(BattleSoundLinker)
REGISTER_SCENE_CLASS(BattleTimeBgmSoundLinker)

void BattleSoundMgr::Play(eSound type) {
  if (instance()) instance()->PlayNow(type);
}

void BattleSoundMgr::StockSound(eSound type) {
  if (!instance() || type == eSound::NONE) return;
  std::vector<eSound>& stock = instance()->m_lstStock;
  if (!std::ranges::count(stock, type)) stock.push_back(type);
}

void BattleSoundMgr::ClearStockSounds() {
  if (instance()) instance()->m_lstStock.clear();
}

void BattleSoundMgr::StopAll() {
  ClearStockSounds();
  if (!instance()) return;
  for (auto& [type, sound] : instance()->m_dicSimpleSoundFX) sound.Stop();
}

void BattleSoundMgr::LateUpdate() {
  for (const eSound type : std::exchange(m_lstStock, {})) PlayNow(type);
}

void BattleSoundMgr::PlayNow(eSound type) {
  auto found = m_dicSimpleSoundFX.find(type);
  if (found == m_dicSimpleSoundFX.end()) {
    found = m_dicSimpleSoundFX.try_emplace(type, MasterTable_BattleSound::GetSoundName(type)).first;
    found->second.InitSoundData();
  }
  found->second.Play();
}

void BattleSoundLinker::PlaySound() {
  if (m_startDelay <= 0) return BattleSoundMgr::StockSound(m_battleSound);
  m_later = CallAfter(m_startDelay, [sound = m_battleSound] { BattleSoundMgr::StockSound(sound); });
}

std::string BattleTimeBgmSoundLinker::GetBgmSoundID() const {
  return MasterTable_SpecialBgmSound::BattleTimeSoundName();
}
