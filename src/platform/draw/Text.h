#pragma once

#include <memory>
#include <string>

#include "platform/draw/Graphic.h"
#include "platform/draw/TextLayout.h"

// A text in a rectangle. The tags of RichText change its look, unless they are switched off for what players write.
class Text : public Graphic {
 public:
  const std::string& GetText() const { return m_text; }
  void SetText(std::string text) { Set(m_text, std::move(text)); }
  int Size() const { return m_size; }
  void SetSize(int size) { Set(m_size, size); }
  void SetRichText(bool isRich) { Set(m_richText, isRich); }
  void SetAlignment(eAlignment alignment) { Set(m_alignment, alignment); }
  eAlignment Alignment() const { return m_alignment; }
  void SetOverflow(eTextOverflow overflow) { Set(m_overflow, overflow); }
  // In units around each glyph; 0 is none.
  void SetOutline(float width, Color color);
  // Only the first so many characters, tags aside, are seen. All of them have their room from the beginning, so that
  // nothing moves while a text appears letter by letter.
  void SetSeenCharacters(size_t count);
  size_t SeenCharacters() const { return m_seenCharacters; }
  static constexpr size_t c_all = static_cast<size_t>(-1);

  float PreferredSize(int axis) const override;
  // As it stands now: for carets and links.
  TextLayout Layout() const;

  void OnFieldsChanged() override;
  void Show(DrawList& list, const Projection& worldToPixels, const Rect& clip, Color tint) override;

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override;
  bool FollowsPixelSize() const override { return true; }

 private:
  template <class T>
  void Set(T& field, T value) {
    if (field == value) return;
    field = std::move(value);
    OnFieldsChanged();
  }
  TextFormat Format() const;

  std::string m_text;
  std::shared_ptr<Font> m_font;  // null: the default one
  int m_size = 20;
  bool m_bold = false;
  bool m_richText = true;
  bool m_wrap = false;
  eTextOverflow m_overflow = eTextOverflow::Shrink;
  eAlignment m_alignment = eAlignment::MiddleLeft;
  float m_lineSpacing = 1;
  float m_outline = 0;
  Color m_outlineColor{0, 0, 0, 1};

  size_t m_seenCharacters = c_all;
  bool m_hasOwnColors = false;  // tags or an outline: the label's colour is in the mesh, not its tint
  Color m_builtColor;
  SCENE_FIELDS(Graphic, m_text, m_font, m_size, m_bold, m_richText, m_wrap, m_overflow, m_alignment, m_lineSpacing,
               m_outline, m_outlineColor)
};
