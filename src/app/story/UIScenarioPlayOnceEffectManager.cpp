/*
 * Plays short effects by name at fixed places on the stage. The first request makes an effect from
 * its template and keeps it in a map; later ones move it and switch it off and on to play it
 * again. Its watcher calls Report at the end. Awake must have made the places first, since a
 * request without one is reported as done and shows nothing.
 */
#include "app/story/UIScenarioPlayOnceEffectManager.h"

#include "framework/assets/ResourceLoader.h"
#include "framework/settings/AppData.h"

REGISTER_SCENE_CLASS(UIScenarioPlayOnceEffectObject)
REGISTER_SCENE_CLASS(UIScenarioPlayOnceEffectManager)

namespace {
struct Kind {
  std::string_view name;
  std::string (AppData::*path)() const;
};
constexpr Kind c_kinds[] = {{"sword", &AppData::GetSwordScenarioPlayOnceEffectPath},
                            {"lightning", &AppData::GetLightningScenarioPlayOnceEffectPath},
                            {"smoke", &AppData::GetSmokeScenarioPlayOnceEffectPath}};

std::string PathOf(const std::string& name) {
  // An unknown name, or no AppData yet, gives an empty path, for which no effect is made.
  for (const Kind& kind : c_kinds)
    if (kind.name == name && AppData::instance()) return (AppData::instance()->*kind.path)();
  return {};
}
}  // namespace

// Finds or adds the watcher on the first call and returns the same one afterwards.
PlayOnceCheckerBase& UIScenarioPlayOnceEffectObject::GetPlayOnce() {
  if (m_playOnce) return *m_playOnce;
  switch (m_useSystem) {
    case USE_SYSTEM::PARTICLE_SYSTEM:
      m_playOnce = Owner().GetOrAdd<PlayOnceChecker_Particle>();
      break;
    case USE_SYSTEM::ANIMATOR:
      m_playOnce = Owner().GetOrAdd<PlayOnceChecker_Animator>();
      break;
    case USE_SYSTEM::TIME:
      auto& watcher = Owner().GetOrAdd<PlayOnceChecker_Time>();
      watcher.SetTime(m_time);
      m_playOnce = watcher;
      break;
  }
  return *m_playOnce;
}

void UIScenarioPlayOnceEffectManager::Awake() {
  for (size_t i = 0; i < c_positions; ++i) {
    SceneObject& anchor = SceneObject::Create(std::to_string(i + 1), &Owner());
    PositionAt(i).Place(anchor.GetTransform());
    m_rectTransforms.emplace_back(anchor);
  }
}

// What a skipped story has left behind.
void UIScenarioPlayOnceEffectManager::OnEnable() {
  for (const auto& [name, effect] : m_effects) BehaviourEx::SetActive(effect, false);
}

void UIScenarioPlayOnceEffectManager::SetParticleEffect(const std::string& name, EFFECT effect) {
  // EF gives place 0 and the value after it place 1. A value below EF wraps round to a huge
  // number, which the size check turns away.
  const size_t place = static_cast<size_t>(effect) - static_cast<size_t>(EFFECT::EF);
  Ref<PlayOnceCheckerBase>& made = m_effects[name];
  if (!made) made = InstantiateEffectObject(PathOf(name));
  // Reported as finished, or the story would wait for an effect that can't come. A failed one
  // stays null in the map and is tried again next time.
  if (!made || place >= m_rectTransforms.size()) return Report();
  made->SetActive(false);
  made->Owner().SetParent(m_rectTransforms[place].Get());
  made->GetTransform().SetLocalPosition({});
  made->SetActive(true);
}

PlayOnceCheckerBase* UIScenarioPlayOnceEffectManager::InstantiateEffectObject(const std::string& path) {
  const auto loaded = path.empty() ? nullptr : ResourceLoader::Load<Template>(path);
  if (!loaded || !loaded->Root().Get<UIScenarioPlayOnceEffectObject>()) return nullptr;
  SceneObject& object = loaded->Create(&Owner());
  // Hidden until SetParticleEffect has put it in its place.
  object.SetActive(false);
  PlayOnceCheckerBase& watcher = object.Get<UIScenarioPlayOnceEffectObject>()->GetPlayOnce();
  watcher.AddListener({this, [this] { Report(); }});
  return &watcher;
}
