#pragma once

#include "platform/core/Geometry.h"

class SceneObject;

// Where a scene object stands: position, rotation and scale in its parent, and, for what belongs to the user interface,
// a rectangle hung between two anchors of the parent's rectangle. The local origin is the rectangle's pivot.
class Transform {
 public:
  explicit Transform(SceneObject& owner) : m_owner(owner) {}
  Transform(const Transform&) = delete;
  Transform& operator=(const Transform&) = delete;

  Vec3 LocalPosition() const;
  void SetLocalPosition(Vec3 position);
  Vec3 Position() const { return ToWorld().origin; }
  void SetPosition(Vec3 position);

  void SetLocalRotation(Quaternion rotation);
  Vec3 LocalEuler() const { return m_rotation.Euler(); }
  void SetLocalEuler(Vec3 degrees) { SetLocalRotation(Quaternion::FromEuler(degrees)); }
  Quaternion Rotation() const;
  void SetRotation(Quaternion rotation);
  Vec3 Euler() const { return Rotation().Euler(); }
  void SetEuler(Vec3 degrees) { SetRotation(Quaternion::FromEuler(degrees)); }

  // Brings the object, whose parent is another one now, back to where it was in the world.
  void StandAt(const Matrix& toWorld, Quaternion rotation, Vec2 size);

  Vec3 LocalScale() const { return m_scale; }
  void SetLocalScale(Vec3 scale);

  const Matrix& ToWorld() const;
  Vec3 PointToWorld(Vec3 local) const { return ToWorld().Point(local); }
  Vec3 PointFromWorld(Vec3 world) const { return ToWorld().Inverse().Point(world); }

  // A plain object has no rectangle: it stands at its parent's origin plus its position. Setting any of these gives it
  // one.
  bool IsRect() const { return m_isRect; }
  void MakeRect();
  Vec2 AnchorMin() const { return m_anchorMin; }
  Vec2 AnchorMax() const { return m_anchorMax; }
  void SetAnchors(Vec2 min, Vec2 max);
  Vec2 Pivot() const { return m_pivot; }
  void SetPivot(Vec2 pivot);
  Vec2 AnchoredPosition() const { return m_anchored.XY(); }
  void SetAnchoredPosition(Vec2 position) { SetAnchoredPosition3D({position, m_anchored.z}); }
  Vec3 AnchoredPosition3D() const { return m_anchored; }
  void SetAnchoredPosition3D(Vec3 position);
  // The rectangle's size less that of its anchors.
  Vec2 SizeDelta() const { return m_sizeDelta; }
  void SetSizeDelta(Vec2 delta);
  // The lower left corner from the lower left anchor, and the upper right from the upper right.
  Vec2 OffsetMin() const { return AnchoredPosition() - m_sizeDelta * m_pivot; }
  void SetOffsetMin(Vec2 offset);
  Vec2 OffsetMax() const { return AnchoredPosition() + m_sizeDelta * (Vec2{1, 1} - m_pivot); }
  void SetOffsetMax(Vec2 offset);

  Vec2 Size() const { return m_size; }
  void SetSize(Vec2 size);  // keeps the anchors
  void SetSize(int axis, float size);
  Rect LocalRect() const;  // around the pivot
  // Lower left, upper left, upper right, lower right.
  std::array<Vec3, 4> LocalCorners() const;
  std::array<Vec3, 4> WorldCorners() const;

  void CopyFrom(const Transform& other);
  // The parent is another one, or its rectangle has changed.
  void ParentChanged();

 private:
  void Moved();
  void Resize();
  Vec2 AnchorPoint() const;
  // Of what lies below.
  Quaternion RotationToWorld(Quaternion local) const;
  Quaternion RotationFromWorld(Quaternion world) const;
  const Transform* Parent() const;

  SceneObject& m_owner;
  Vec3 m_anchored;
  Quaternion m_rotation;
  Vec3 m_scale{1, 1, 1};
  Vec2 m_anchorMin{0.5f, 0.5f}, m_anchorMax{0.5f, 0.5f}, m_pivot{0.5f, 0.5f}, m_sizeDelta, m_size;
  bool m_isRect = false;
  mutable bool m_isPlaced = false;  // m_toWorld holds; when false, so it is for all below
  mutable Matrix m_toWorld;
};
