/*
 * Builds the visible side of an effect from templates, plays it, and reports once its self-ending
 * pieces are through. BattleEffect finds the anchor and chooses the templates, and BattleEffectObj
 * creates them below itself and counts their IPlayOnce endings. An effect without such endings
 * never reports and stays until it is stopped or hidden.
 */
#include "battle/view/effects/BattleEffectObj.h"

#include "battle/view/effects/BattleEffectData.h"
#include "framework/tweens/PlayOnceChecker.h"

REGISTER_SCENE_CLASS(BattleEffectData)
REGISTER_SCENE_CLASS(BattleEffectObj)

BattleEffectObj* BattleEffectObj::Create(SceneObject& parent, const std::vector<std::string>& guids,
                                         Action fnPlayDone) {
  SceneObject& object = SceneObject::Create("Effect", &parent);
  // Hidden before the parts are added, so that nothing shows while they are being made.
  object.SetActive(false);
  auto& made = object.Add<BattleEffectObj>();
  if (!made.Init(guids)) {
    object.Destroy();
    return nullptr;
  }
  made.AddEventListener(std::move(fnPlayDone));
  return &made;
}

bool BattleEffectObj::Init(const std::vector<std::string>& guids) {
  for (const std::string& guid : guids) {
    const auto found = BattleEffectData::GetEffectTemplate<Template>(guid);
    // A missing template is skipped, and the others still make up the effect.
    if (!found) continue;
    SceneObject& part = found->Create(&Owner());
    const auto endings = part.FindAllInChildren<IPlayOnce>(eInactive::Include);
    if (!endings.empty()) m_playOnceList.emplace_back(&part);
    for (IPlayOnce* ending : endings) ending->AddListener({this, &BattleEffectObj::OnPlayDone});
    // Endings are counted, not parts: two parts with 2 and 1 endings make 3, and the third
    // OnPlayDone reports.
    m_playOnceCount += static_cast<int>(endings.size());
  }
  return Owner().ChildCount() > 0;
}

bool BattleEffectObj::AddEventListener(Action fnPlayDone) {
  if (IsPlayOnce()) m_onPlayDone = std::move(fnPlayDone);
  return IsPlayOnce();
}

void BattleEffectObj::SetActive(bool bActive) {
  // These parts have switched themselves off at their end, so activating the parent alone wouldn't
  // bring them back.
  BehaviourEx::SetActive(m_playOnceList, bActive);
  BehaviourEx::SetActive(bActive);
}

void BattleEffectObj::Play() {
  // Switching off first makes a running effect start over, since activating an active object
  // changes nothing.
  if (activeSelf()) SetActive(false);
  m_playDoneCount = 0;
  SetActive(true);
}

void BattleEffectObj::Stop() {
  m_playDoneCount = 0;
  SetActive(false);
}

void BattleEffectObj::OnPlayDone() {
  if (++m_playDoneCount != m_playOnceCount) return;
  // Hidden before the report, so that a listener may play it again without having it hidden
  // afterwards.
  SetActive(false);
  m_onPlayDone();
}

bool BattleEffect::Make(bool isLeftTeam, IBattleEffectPos& pos, const std::vector<std::string>& guids,
                        Action fnPlayDone) {
  using enum BattleEffectPlace::eSourceDirection;
  SceneObject* anchor = pos.GetEffectParent(m_pos);
  m_instEfx = anchor ? BattleEffectObj::Create(*anchor, guids, std::move(fnPlayDone)) : nullptr;
  if (!m_instEfx) return false;
  // An effect drawn for LeftTeam but used by the right team is turned by 180 degrees about the y
  // axis. Common ones are never turned.
  const bool isForOtherSide = m_srcDir != Common && (m_srcDir == LeftTeam) != isLeftTeam;
  if (isForOtherSide) m_instEfx->GetTransform().SetEuler({0, 180, 0});
  return true;
}

bool BattleEffect::LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, Action fnPlayDone) {
  return Make(isLeftTeam, pos, m_guids, std::move(fnPlayDone));
}

bool BattleEffect::LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, int idxGuid) {
  // An index outside the list loads nothing. No listener is set here, but AddEventListener can add
  // one later.
  return idxGuid >= 0 && idxGuid < std::ssize(m_guids) && Make(isLeftTeam, pos, {m_guids[idxGuid]}, {});
}

bool BattleEffect::AddEventListener(Action fnPlayDone) {
  return m_instEfx && m_instEfx->AddEventListener(std::move(fnPlayDone));
}

void BattleEffect::SetActive(bool bActive) {
  BehaviourEx::SetActive(m_instEfx, bActive);
}

void BattleEffect::Play() {
  if (m_instEfx) m_instEfx->Play();
}

void BattleEffect::Stop() {
  if (m_instEfx) m_instEfx->Stop();
}
