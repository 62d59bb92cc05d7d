/*
 * Runs an effect made of delayed groups of parts with their sounds, and tells the caller when it
 * is over. LoadEffect builds the parts and counts the endings to expect. Play stores the caller's
 * action and starts directly or through OnEnable. Endings arrive in OnPlayDone, and a timer over
 * m_playTime reports instead when no part ends by itself. Hiding the object drops the action and
 * stops the parts.
 */
#include "battle/view/effects/BattleEffects.h"

#include <algorithm>

#include "battle/view/effects/BattleEffectData.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "framework/sound/SoundLinker.h"

REGISTER_SCENE_CLASS(BattleEffectBase)
REGISTER_SCENE_CLASS(BattleCardEffect)
REGISTER_SCENE_CLASS(BattleCellEffect)
REGISTER_SCENE_CLASS(BattleDeckSkillMagicSquare)
REGISTER_SCENE_CLASS(BattleDeckSkillEffect)

void BattleEffectBase::Awake() {
  for (auto* linker : Owner().FindAllInChildren<BattleSoundLinker>(eInactive::Include))
    m_battleSoundLinkers.emplace_back(linker);
}

void BattleEffectBase::LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, BattleDeckSkillMagicSquare* magicSquare) {
  const Action onPartDone(this, &BattleEffectBase::OnPlayDone);
  // Adds 1 only when the magic square ends by itself, as AddEventListener answers false otherwise.
  m_playOnceEffectCount = magicSquare && magicSquare->AddEventListener(onPartDone);
  for (PlayInfo& info : m_playInfo)
    for (BattleEffect& part : info.effects)
      if (part.LoadEffect(isLeftTeam, pos, onPartDone)) m_playOnceEffectCount += part.IsPlayOnce();
  m_playOnceCount = m_playOnceEffectCount;
  auto* sound = Owner().Get<SoundLinker>();
  // A looping sound has no end to wait for, and without self-ending parts the timer reports. With
  // 2 such parts and a counted sound, the two counts are 2 and 3.
  if (sound && !sound->isLoop() && m_playOnceEffectCount > 0) {
    ++m_playOnceCount;
    sound->m_onPlayDone.Add(onPartDone);
  }
  SetActive(false);
  // Set after hiding, so that OnDisable ignores the deactivation just above.
  m_isLoaded = true;
}

float BattleEffectBase::Play(Action fnDone) {
  m_onPlayDone = std::move(fnDone);
  // Activating a visible object wouldn't call OnEnable, so a replay has to begin directly.
  activeInHierarchy() ? Begin() : SetActive(true);
  return m_playTime;
}

void BattleEffectBase::OnEnable() {
  if (m_isLoaded) Begin();
}

void BattleEffectBase::Begin() {
  // Delayed starts and the timer of the former run would otherwise reach into this one.
  StopAllRoutines();
  m_playDoneCount = 0;
  if (m_playOnceEffectCount == 0) StartRoutine(ReportAfterPlayTime());
  for (const auto& linker : m_battleSoundLinkers)
    if (linker) linker->PlaySound();
  // Delays run side by side, each from the beginning and not from the end of the group before.
  for (size_t i = 0; i < m_playInfo.size(); ++i) StartRoutine(BeginLater(i));
}

Routine BattleEffectBase::BeginLater(size_t idxPlayInfo) {
  const float delay = m_playInfo[idxPlayInfo].startDelay;
  if (delay > 0) {
    co_await Seconds(delay);
  }
  for (BattleEffect& part : m_playInfo[idxPlayInfo].effects) part.Play();
}

Routine BattleEffectBase::ReportAfterPlayTime() {
  co_await Seconds(m_playTime);
  // Emptied before the call, so that an action set by a new Play inside it isn't lost.
  std::exchange(m_onPlayDone, {})();
}

// The sound may go on when there is nothing more to see.
void BattleEffectBase::OnPlayDone() {
  ++m_playDoneCount;
  // With counts of 2 and 3, the second ending runs the caller's action and the third hides the
  // object. Without a counted sound both are equal, and one ending does both.
  if (m_playDoneCount != m_playOnceEffectCount && m_playDoneCount != m_playOnceCount) return;
  // Taken out first, because hiding leads to OnDisable, which clears the member.
  const Action done = std::exchange(m_onPlayDone, {});
  if (m_playDoneCount == m_playOnceCount) SetActive(false);
  done();
}

// Hiding stops the parts through OnDisable and drops the action, so the caller isn't told of the
// end.
void BattleEffectBase::Stop() {
  for (const auto& linker : m_battleSoundLinkers)
    if (linker) linker->Stop();
  SetActive(false);
}

// When whatever it belongs to is hidden, it doesn't come back with it.
void BattleEffectBase::OnDisable() {
  if (!m_isLoaded) return;
  m_onPlayDone = {};
  m_playDoneCount = 0;
  for (PlayInfo& info : m_playInfo)
    for (BattleEffect& part : info.effects) part.Stop();
  SetActive(false);
}

bool BattleDeckSkillMagicSquare::LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, Card::eAttributeType attribute) {
  // The attribute's number serves as the index into the templates, so their order must follow the
  // enum.
  return m_effect.LoadEffect(isLeftTeam, pos, static_cast<int>(attribute));
}

float BattleDeckSkillMagicSquare::Play() {
  m_effect.Play();
  return m_playTime;
}

void BattleDeckSkillEffect::LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, Card::eAttributeType attribute) {
  if (const auto found = BattleEffectData::GetEffectTemplate<BattleDeckSkillMagicSquare>(m_guidMagicSquare)) {
    m_magicSquare = found->Owner().Clone(&Owner()).Get<BattleDeckSkillMagicSquare>();
    // Must come before the base call, which can add its listener only to a square that has its
    // effect.
    m_magicSquare->LoadEffect(isLeftTeam, pos, attribute);
  }
  BattleEffectBase::LoadEffect(isLeftTeam, pos, m_magicSquare.Get());
  m_fxSound.InitSoundData();
}

float BattleDeckSkillEffect::Play(Action fnDone) {
  float seconds = BattleEffectBase::Play(std::move(fnDone));
  // The longer one counts: 1.2 for the effect and 2.0 for the square answer 2.0.
  if (m_magicSquare) seconds = std::max(seconds, m_magicSquare->Play());
  m_fxSound.Play();
  return seconds;
}

void BattleDeckSkillEffect::Stop() {
  // The square isn't among the groups of the base, so it has to be stopped separately.
  if (m_magicSquare) m_magicSquare->Stop();
  BattleEffectBase::Stop();
}
