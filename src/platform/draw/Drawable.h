#pragma once

#include "platform/core/Geometry.h"
#include "platform/draw/DrawPart.h"
#include "platform/draw/Mesh.h"

// Something that cameras can see. Its quads are built when it has changed and used again as long as it only moves,
// fades or changes its tint.
class Drawable : public DrawPart {
 public:
  Color GetColor() const { return m_color; }
  void SetColor(Color color) { m_color = color; }
  void SetAlpha(float alpha) { m_color.a = alpha; }
  // What a control adds to the colour while it is pressed or disabled.
  void SetStateTint(Color tint) { m_stateTint = tint; }
  Color StateTint() const { return m_stateTint; }
  Color ShownColor() const { return m_color * m_stateTint; }

  // What Build has made is out of date.
  void MarkChanged() { m_isBuilt = false; }
  void OnFieldsChanged() override { MarkChanged(); }

  // For the painter, frame by frame. The tint already holds the alpha of all groups.
  virtual void Show(DrawList& list, const Projection& worldToPixels, const Rect& clip, Color tint);
  DrawItem ItemFor(const Projection& worldToPixels, const Rect& clip, Color tint);

 protected:
  // Adds the quads, untinted. Called again after MarkChanged, when the rectangle's size or pivot has changed and, for
  // those who follow it, once a unit has come to cover another number of pixels on the screen.
  virtual void Build(Mesh& mesh, float pixelsPerUnit) = 0;
  virtual bool FollowsPixelSize() const { return false; }
  // For Build: pictures that reach the edges of their rectangle get steps there when they are drawn aslant.
  void SmoothEdges(Mesh& mesh, const Rect& rect) const;

 private:
  Color m_color;           // tint
  bool m_isLight = false;  // added to what lies behind it: glows, sparks, flashes
  Color m_stateTint;
  Mesh m_mesh;
  Rect m_builtRect;
  float m_builtPixels = 0, m_seenPixels = 0;
  float m_softEdge = 0;  // the width of a pixel for what is drawn aslant, else 0
  bool m_isBuilt = false;
  SCENE_FIELDS(DrawPart, m_color, m_isLight)
};
