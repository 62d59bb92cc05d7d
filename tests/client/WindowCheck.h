#pragma once

#include "framework/lists/UIScrollCell.h"
#include "platform/draw/Masks.h"
#include "platform/draw/Screen.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/PointerEventData.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Selectable.h"
#include "support/ReadableTexts.h"
#include "ui/widgets/UICardSimple.h"

// In a list, or a list in a list, the player can push it into sight, unless the list shows its whole cell already.
inline bool IsScrolledAway(const SceneObject& object) {
  for (const SceneObject* at = &object; at;) {
    const ScrollView* list = at->FindInParents<ScrollView>();
    if (!list) return false;
    if (list->Content() && object.IsInside(*list->Content())) {
      const Rect view = ScreenArea(*list->Viewport());
      const UIScrollCell* cell = at->FindInParents<UIScrollCell>();
      const bool isCellSeen =
          cell && cell->Owner().IsInside(*list->Content()) && IsWithin(ScreenArea(cell->Owner()), view);
      if (!isCellSeen && !IsWithin(ScreenArea(object), view)) return true;
    }
    at = list->Owner().Parent();
  }
  return false;
}

inline bool IsMasked(const SceneObject& object) {
  for (const SceneObject* at = object.Parent(); at; at = at->Parent())
    if (at->Get<RectMask>() && !IsWithin(ScreenArea(object), ScreenArea(*at))) return true;
  return false;
}

// It can be pushed only where the list goes on.
inline void CheckCell(const SceneObject& cell) {
  const ScrollView* list = cell.FindInParents<ScrollView>();
  if (!list || !list->Viewport()) return;
  const Rect area = ScreenArea(cell), view = ScreenArea(*list->Viewport());
  for (const int axis : {0, 1})
    if (!list->Scrolls(axis))
      EXPECT_LE(area.Size()[axis], view.Size()[axis] + 1) << cell.Name() << " is cut off by its list";
}

// What a finger aims at: the control itself, or the first part of it that takes touches.
inline const SceneObject& TargetOf(const SceneObject& control) {
  for (const Graphic* part : control.FindAllInChildren<Graphic>(eInactive::Skip))
    if (Raycaster::TakesTouches(*part)) return part->Owner();
  return control;
}

inline void CheckControl(const SceneObject& control) {
  const Rect area = ScreenArea(TargetOf(control));
  for (const Vec2 part : {Vec2{0.5f, 0.5f}, {0.2f, 0.2f}, {0.2f, 0.8f}, {0.8f, 0.2f}, {0.8f, 0.8f}}) {
    const SceneObject* hit = Raycaster::HitAt(area.At(part)).object.Get();
    EXPECT_TRUE(hit && hit->IsInside(control)) << "covered by " << (hit ? hit->Name() : "nothing that takes touches");
  }
}

// Where its letters stand.
inline Rect WrittenArea(const Text& text) {
  const Rect area = ScreenArea(text.Owner());
  const Vec2 room = text.GetTransform().Size(), written = text.Layout().Size(), before = RoomBefore(text.Alignment());
  const Vec2 part{std::min(written.x / room.x, 1.0f), std::min(written.y / room.y, 1.0f)};
  const Vec2 from{(1 - part.x) * before.x, (1 - part.y) * (1 - before.y)};
  return {area.At(from), area.At(from + part)};
}

// What stands in a row must not reach into what is beside it.
inline void CheckOverlaps(SceneObject& row) {
  ForAll(row, [&](SceneObject& object) {
    const Text* text = object.Get<Text>();
    if (!text || text->GetText().empty()) return;
    ForAll(row, [&](SceneObject& other) {
      const Graphic* face = other.Get<Selectable>() ? TargetOf(other).Get<Graphic>() : other.Get<Text>();
      if (!face || face->GetColor().a <= 0) return;
      if (other.IsInside(object) || object.IsInside(*other.Parent())) return;
      const Rect common =
          WrittenArea(*text).Intersect(other.Get<Text>() ? WrittenArea(*other.Get<Text>()) : ScreenArea(other));
      EXPECT_TRUE(common.IsEmpty()) << text->GetText() << " lies on " << other.Name();
    });
  });
}

// What lies in something that is drawn smaller becomes smaller, too. Cards may be as small as they like: a tap shows
// them larger.
inline void CheckSizeOnScreen(const Text& text) {
  constexpr float c_smallest = 12, c_designed = 720;
  if (text.Owner().FindInParents<UICardSimple>()) return;
  const float drawn = ScreenArea(text.Owner()).Size().y / text.GetTransform().Size().y;
  const float shown = text.Size() * drawn * c_designed / std::min(Screen::Size().x, Screen::Size().y);
  EXPECT_GE(shown, c_smallest) << "drawn too small: " << text.GetText();
}

// All that is shown of a window can be read, and pressed where it asks for it.
inline void CheckWindow(SceneObject& shown) {
  ForAll(shown, [](SceneObject& object) {
    if (object.Get<UIScrollCell>()) CheckCell(object);
    const Text* text = object.Get<Text>();
    const bool isText = text && !text->GetText().empty();
    const Selectable* control = object.Get<Selectable>();
    const bool isControl = control && control->IsInteractable();
    if ((!isText && !isControl) || IsScrolledAway(object)) return;
    SCOPED_TRACE(object.Name());
    EXPECT_TRUE(IsWithin(ScreenArea(object), Screen::SafeArea())) << "leaves the screen";
    EXPECT_FALSE(IsMasked(object)) << "is cut off by what lies around it";
    if (isText) {
      CheckText(*text);
      CheckSizeOnScreen(*text);
    }
    if (isControl) CheckControl(object);
  });
}
