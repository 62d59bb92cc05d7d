/*
 * Keeps the place, rotation, scale and rect of a scene object and derives its world matrix from
 * them. Setters store a value and then call Moved, which marks the matrices below as outdated, or
 * Resize, which works out the size from the parent's and passes a change on to the children.
 * ToWorld builds a matrix again when it is next asked for. Setters for anchors, pivot and size
 * first turn a plain transform into a rect.
 */
#include "platform/core/Transform.h"

#include "platform/core/SceneObject.h"

namespace {
// What a rotation looks like in the mirror that negative scales make.
Quaternion Mirror(Quaternion rotation, Vec3 scale) {
  // A part changes its sign when the scales of the two other axes differ in sign. With scale (-1,
  // 1, 1) x stays while y and z flip, so a turn of 30 degrees about z becomes -30.
  const auto turn = [](float part, float a, float b) { return (a < 0) != (b < 0) ? -part : part; };
  return {turn(rotation.x, scale.y, scale.z), turn(rotation.y, scale.x, scale.z), turn(rotation.z, scale.x, scale.y),
          rotation.w};
}
}  // namespace

const Transform* Transform::Parent() const {
  const SceneObject* parent = m_owner.Parent();
  return parent ? &parent->GetTransform() : nullptr;
}

// Where the anchors put the pivot, seen from the parent's origin.
Vec2 Transform::AnchorPoint() const {
  const Transform* parent = m_isRect ? Parent() : nullptr;
  if (!parent || !parent->m_isRect) return {};
  // With anchors from 0.2 to 0.6 and a pivot of 0.5 this is 0.4 of the parent's rect. Without a
  // rect on both sides the point is zero, and the anchored position is the local one.
  const Vec2 anchor = m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot;
  return parent->LocalRect().At(anchor);
}

Vec3 Transform::LocalPosition() const {
  return m_anchored + Vec3(AnchorPoint());
}
void Transform::SetLocalPosition(Vec3 position) {
  SetAnchoredPosition3D(position - Vec3(AnchorPoint()));
}

void Transform::SetPosition(Vec3 position) {
  const Transform* parent = Parent();
  SetLocalPosition(parent ? parent->PointFromWorld(position) : position);
}

void Transform::SetLocalRotation(Quaternion rotation) {
  if (rotation == m_rotation) return;
  m_rotation = rotation;
  Moved();
}

Quaternion Transform::RotationToWorld(Quaternion local) const {
  const Transform* parent = Parent();
  const Quaternion turned = m_rotation * Mirror(local, m_scale);
  return parent ? parent->RotationToWorld(turned) : turned;
}

// Undoes RotationToWorld: the parents' part comes off first, then this rotation, then the
// mirroring, which is its own inverse.
Quaternion Transform::RotationFromWorld(Quaternion world) const {
  const Transform* parent = Parent();
  return Mirror(m_rotation.Inverse() * (parent ? parent->RotationFromWorld(world) : world), m_scale);
}

// Starts at the parent, since an object's own scale mirrors what is below it, not its own
// rotation.
Quaternion Transform::Rotation() const {
  const Transform* parent = Parent();
  return parent ? parent->RotationToWorld(m_rotation) : m_rotation;
}

void Transform::SetRotation(Quaternion rotation) {
  const Transform* parent = Parent();
  SetLocalRotation(parent ? parent->RotationFromWorld(rotation) : rotation);
}

void Transform::StandAt(const Matrix& toWorld, Quaternion rotation, Vec2 size) {
  const Transform* parent = Parent();
  const Matrix local = parent ? parent->ToWorld().Inverse() * toWorld : toWorld;
  // The rotation must be set before the scale, which is measured along the turned axes. After a
  // quarter turn about z a local.x of (0, -2, 0) turns back to (-2, 0, 0), so the scale is -2 and
  // keeps its sign.
  SetRotation(rotation);
  const Quaternion back = m_rotation.Inverse();
  SetLocalScale({back.Rotate(local.x).x, back.Rotate(local.y).y, back.Rotate(local.z).z});
  // Without the test SetSize would make a rect of a plain transform.
  if (m_isRect) SetSize(size);
  SetLocalPosition(local.origin);
}

void Transform::SetLocalScale(Vec3 scale) {
  if (scale == m_scale) return;
  m_scale = scale;
  Moved();
}

// Asking the parent places it too, so a placed transform has only placed ones above it. Moved
// relies on this.
const Matrix& Transform::ToWorld() const {
  if (!m_isPlaced) {
    const Transform* parent = Parent();
    const Matrix local = Matrix::Place(LocalPosition(), m_rotation, m_scale);
    m_toWorld = parent ? parent->ToWorld() * local : local;
    m_isPlaced = true;
  }
  return m_toWorld;
}

void Transform::Moved() {
  // If this one is outdated, everything below it is as well, so the walk can stop here.
  if (!m_isPlaced) return;
  m_isPlaced = false;
  for (size_t i = 0; i < m_owner.ChildCount(); ++i) m_owner.Child(i).GetTransform().Moved();
}

void Transform::MakeRect() {
  if (m_isRect) return;
  // Must be set before Resize, which does nothing for a plain transform.
  m_isRect = true;
  Moved();
  Resize();
}

void Transform::SetAnchors(Vec2 min, Vec2 max) {
  MakeRect();
  if (min == m_anchorMin && max == m_anchorMax) return;
  m_anchorMin = min;
  m_anchorMax = max;
  // Needed besides Resize, since the anchor point can move while the size stays the same.
  Moved();
  Resize();
}

void Transform::SetPivot(Vec2 pivot) {
  MakeRect();
  if (pivot == m_pivot) return;
  m_pivot = pivot;
  Moved();
  for (size_t i = 0; i < m_owner.ChildCount(); ++i) m_owner.Child(i).GetTransform().ParentChanged();
}

void Transform::SetAnchoredPosition3D(Vec3 position) {
  if (position == m_anchored) return;
  m_anchored = position;
  Moved();
}

void Transform::SetSizeDelta(Vec2 delta) {
  MakeRect();
  if (delta == m_sizeDelta) return;
  m_sizeDelta = delta;
  Resize();
}

// Moves the min edge and leaves the max edge where it is. With width 100, pivot 0.5 and position
// 0, going from -50 to -70 grows it by 20: the position becomes -10, the width 120, and the max
// edge stays at 50.
void Transform::SetOffsetMin(Vec2 offset) {
  const Vec2 grown = OffsetMin() - offset;
  SetAnchoredPosition(AnchoredPosition() - grown * (Vec2{1, 1} - m_pivot));
  SetSizeDelta(m_sizeDelta + grown);
}

void Transform::SetOffsetMax(Vec2 offset) {
  const Vec2 grown = offset - OffsetMax();
  SetAnchoredPosition(AnchoredPosition() + grown * m_pivot);
  SetSizeDelta(m_sizeDelta + grown);
}

void Transform::SetSize(Vec2 size) {
  MakeRect();
  // The part that comes from the anchors stays. In a frame of 200, fully stretched with a delta of
  // -20, the size is 180; asking for 150 makes the delta -50.
  SetSizeDelta(m_sizeDelta + size - m_size);
}

void Transform::SetSize(int axis, float size) {
  Vec2 wanted = m_size;
  wanted[axis] = size;
  SetSize(wanted);
}

// The origin lies at the pivot: width 100 with pivot 0.25 reaches from -25 to 75.
Rect Transform::LocalRect() const {
  return {m_size * m_pivot * -1, m_size * (Vec2{1, 1} - m_pivot)};
}

std::array<Vec3, 4> Transform::LocalCorners() const {
  const Rect rect = LocalRect();
  return {Vec3(rect.min), Vec3(rect.min.x, rect.max.y), Vec3(rect.max), Vec3(rect.max.x, rect.min.y)};
}

std::array<Vec3, 4> Transform::WorldCorners() const {
  auto corners = LocalCorners();
  for (Vec3& corner : corners) corner = PointToWorld(corner);
  return corners;
}

void Transform::Resize() {
  const Transform* parent = Parent();
  const Vec2 frame = parent && parent->m_isRect ? parent->m_size : Vec2();
  const Vec2 size = frame * (m_anchorMax - m_anchorMin) + m_sizeDelta;
  if (!m_isRect || size == m_size) return;
  // Stored before the children are told, since they read it as their frame. An unchanged size has
  // already returned above, which ends the walk down.
  m_size = size;
  Moved();
  for (size_t i = 0; i < m_owner.ChildCount(); ++i) m_owner.Child(i).GetTransform().ParentChanged();
  m_owner.RectChanged();
}

void Transform::ParentChanged() {
  // Needed even if the size stays, because the anchor point may have moved with the parent's rect.
  Moved();
  Resize();
}

// Takes the size as it is and tells neither the children nor the components.
void Transform::CopyFrom(const Transform& other) {
  m_anchored = other.m_anchored;
  m_rotation = other.m_rotation;
  m_scale = other.m_scale;
  m_anchorMin = other.m_anchorMin;
  m_anchorMax = other.m_anchorMax;
  m_pivot = other.m_pivot;
  m_sizeDelta = other.m_sizeDelta;
  m_size = other.m_size;
  m_isRect = other.m_isRect;
  Moved();
}
