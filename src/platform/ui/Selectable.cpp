#include "platform/ui/Selectable.h"

#include "platform/core/Time.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"

REGISTER_SCENE_CLASS(Selectable)

namespace {
constexpr float c_fadeSeconds = 0.1f;
}

void Selectable::SetInteractable(bool interactable) {
  m_interactable = interactable;
  Refresh();
}

eSelectionState Selectable::State() const {
  const auto isOver = [this](const Ref<PointerEventData>& finger) {
    return finger && finger->isDown && finger->IsHovering(Owner());
  };
  if (!m_interactable) return eSelectionState::Disabled;
  if (isOver(m_press)) return eSelectionState::Pressed;
  return isOver(m_touch) ? eSelectionState::Highlighted : eSelectionState::Normal;
}

Color Selectable::StateColor(eSelectionState state) const {
  const Color colors[] = {m_normalColor, m_highlightedColor, m_pressedColor, m_disabledColor};
  return colors[static_cast<size_t>(state)];
}

void Selectable::SetStateSprite(eSelectionState state, std::shared_ptr<Sprite> sprite) {
  std::shared_ptr<Sprite>* const sprites[] = {&m_highlightedSprite, &m_pressedSprite, &m_disabledSprite};
  if (state == eSelectionState::Normal) return;
  *sprites[static_cast<size_t>(state) - 1] = std::move(sprite);
  if (state == m_shown) Selectable::DoStateTransition(state, true);
}

void Selectable::OnPointerEnter(PointerEventData& event) {
  m_touch = event;
  Refresh();
}

void Selectable::OnPointerExit(PointerEventData&) {
  Refresh();
}

void Selectable::OnPointerDown(PointerEventData& event) {
  if (event.button == ePointerButton::Left) m_press = event;
  Refresh();
}

void Selectable::OnPointerUp(PointerEventData& event) {
  if (m_press == &event) m_press = nullptr;
  Refresh();
}

void Selectable::Awake() {
  if (!m_target) m_target = Get<Graphic>();
}

void Selectable::OnEnable() {
  m_shown = State();
  DoStateTransition(m_shown, true);
}

void Selectable::OnDisable() {
  m_press = m_touch = nullptr;
}

void Selectable::Refresh() {
  const eSelectionState state = State();
  if (state == m_shown || !IsActiveAndEnabled()) return;
  m_shown = state;
  DoStateTransition(state, false);
}

void Selectable::DoStateTransition(eSelectionState state, bool isInstant) {
  m_fade.Stop();
  if (!m_target) return;
  if (m_transition == eTransition::Tint) {
    if (isInstant)
      m_target->SetStateTint(StateColor(state));
    else
      m_fade = StartRoutine(Fade(m_target->StateTint(), StateColor(state)));
  } else if (auto* image = dynamic_cast<Image*>(m_target.Get()); image && m_transition == eTransition::SpriteSwap) {
    const std::shared_ptr<Sprite> sprites[] = {nullptr, m_highlightedSprite, m_pressedSprite, m_disabledSprite};
    image->SetStateSprite(sprites[static_cast<size_t>(state)]);
  }
}

Routine Selectable::Fade(Color from, Color to) {
  for (float time = 0; m_target && time < c_fadeSeconds; time += Time::UnscaledDelta()) {
    m_target->SetStateTint(Lerp(from, to, time / c_fadeSeconds));
    co_await NextFrame();
  }
  if (m_target) m_target->SetStateTint(to);
}
