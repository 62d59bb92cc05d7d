#include "platform/draw/Text.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <utility>

#include "platform/core/SceneObject.h"
#include "platform/draw/DrawList.h"
#include "platform/draw/Mesh.h"

REGISTER_SCENE_CLASS(Text)

namespace {
constexpr float c_slant = 0.2f;

struct Pen {
  Mesh& mesh;
  const Font& font;
  float pixelsPerUnit;
  Vec2 origin;  // the rectangle's lower left

  void Draw(const TextLayout::Character& character, int outline, Color color) {
    if (!character.drawn) return;
    const int pixels = std::max(static_cast<int>(std::lround(static_cast<float>(character.size) * pixelsPerUnit)), 1);
    const auto glyph = font.Draw(character.drawn, pixels, character.weight, outline);
    if (!glyph->texture) return;
    const Vec2 from = origin + character.at + glyph->offset * (1 / pixelsPerUnit);
    const Vec2 to = from + glyph->size * (1 / pixelsPerUnit);
    mesh.SetTexture(glyph->texture);
    if (!character.isItalic) return mesh.AddRect({from, to}, {{0, 0}, {1, 1}}, color);
    const float baseLine = origin.y + character.at.y;
    const float low = (from.y - baseLine) * c_slant, high = (to.y - baseLine) * c_slant;
    mesh.Add({{{{from.x + low, from.y}, {0, 1}, color},
               {{from.x + high, to.y}, {0, 0}, color},
               {{to.x + high, to.y}, {1, 0}, color},
               {{to.x + low, from.y}, {1, 1}, color}}});
  }
};
}  // namespace

void Text::SetOutline(float width, Color color) {
  m_outline = width;
  m_outlineColor = color;
  OnFieldsChanged();
}

void Text::SetSeenCharacters(size_t count) {
  if (std::exchange(m_seenCharacters, count) != count) MarkChanged();
}

void Text::OnFieldsChanged() {
  MarkChanged();
  Owner().PreferredSizeChanged();
}

TextFormat Text::Format() const {
  return {.font = m_font ? m_font.get() : Font::Default().get(),
          .size = m_size,
          .weight = m_bold ? eWeight::Bold : eWeight::Regular,
          .isRich = m_richText,
          .wraps = m_wrap,
          .overflow = m_overflow,
          .alignment = m_alignment,
          .lineSpacing = m_lineSpacing};
}

TextLayout Text::Layout() const {
  return TextLayout(m_text, Format(), GetTransform().Size());
}

float Text::PreferredSize(int axis) const {
  TextFormat format = Format();
  format.overflow = eTextOverflow::Spill;
  if (axis == 1 && m_wrap) return TextLayout(m_text, format, GetTransform().Size()).Size().y;
  return TextLayout(m_text, format).Size()[axis];
}

void Text::Show(DrawList& list, const Projection& worldToPixels, const Rect& clip, Color tint) {
  if (m_hasOwnColors && tint.WithAlpha(1) != m_builtColor) MarkChanged();
  m_builtColor = tint.WithAlpha(1);
  DrawItem item = ItemFor(worldToPixels, clip, tint);
  if (m_hasOwnColors) item.tint = Color().WithAlpha(tint.a);
  list.Add(item);
}

void Text::Build(Mesh& mesh, float pixelsPerUnit) {
  const TextLayout layout = Layout();
  const TextFormat format = Format();
  m_hasOwnColors = m_outline > 0 || layout.HasColors();
  mesh.isOnWholePixels = true;
  Pen pen{mesh, *format.font, pixelsPerUnit, GetTransform().LocalRect().min};
  const std::span seen(layout.Characters().data(), std::min(m_seenCharacters, layout.Characters().size()));
  if (m_outline > 0) {
    const int outline = std::clamp(static_cast<int>(std::lround(m_outline * pixelsPerUnit)), 1, 255);
    for (const auto& character : seen) pen.Draw(character, outline, m_outlineColor);
  }
  for (const auto& character : seen)
    pen.Draw(character, 0, character.color.value_or(m_hasOwnColors ? m_builtColor : Color()));
}
