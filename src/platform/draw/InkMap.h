#pragma once

#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// Where a picture has anything to show, and where it hides all behind it. A frame costs as much as it fills, and much
// of what is drawn is empty.
class InkMap {
 public:
  struct Patch {
    Rect uv;  // of the texture, (0, 0) at its upper left
    bool isSolid;
  };

  InkMap() = default;  // all of it may be anything
  explicit InkMap(const Picture& picture);
  static const InkMap& Solid();

  // They don't overlap, and nothing lies outside. None: not worth a cut.
  const std::vector<Patch>& Patches() const { return m_patches; }
  bool IsSolid() const;

 private:
  std::vector<Patch> m_patches;
};
