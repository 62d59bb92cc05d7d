#pragma once

#include "platform/draw/DrawPart.h"

// Fades everything below it and lets touches through or not. Particles and things in the world don't care.
class CanvasGroup : public DrawPart {
 public:
  // Multiplied with that of the groups above, through every canvas between.
  float Alpha() const { return m_alpha; }
  void SetAlpha(float alpha) { m_alpha = alpha; }
  // When it doesn't, touches go to what lies behind.
  bool BlocksRaycasts() const { return m_blocksRaycasts; }

  void Frame(DrawContext& context, DrawnScene& scene) override;
  void OnFieldsChanged() override {}  // looked at in every frame

 private:
  float m_alpha = 1;
  bool m_blocksRaycasts = true;
  SCENE_FIELDS(DrawPart, m_alpha, m_blocksRaycasts)
};
