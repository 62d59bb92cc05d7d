#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/InkMap.h"
#include "platform/draw/Picture.h"
#include "platform/draw/Sheet.h"

// A picture that can be drawn. It may be made on any thread; drawing it is the main thread's.
class Texture {
 public:
  static constexpr std::string_view c_assetKind = "picture";

  // From a PNG or JPEG file's bytes. Null when they are damaged, with one line in the log.
  static std::shared_ptr<Texture> Decode(std::string name, std::vector<uint8_t> bytes,
                                         eFilter filter = eFilter::Smooth);
  // The same for whoever waits for it: its pixels are made when it is first drawn, and never when it isn't.
  static std::shared_ptr<Texture> Open(std::string name, std::vector<uint8_t> bytes);
  explicit Texture(Picture picture, eFilter filter = eFilter::Smooth);
  explicit Texture(std::shared_ptr<Sheet> sheet);

  const std::string& Name() const { return m_name; }  // its file; empty when it was made otherwise
  int Width() const { return m_width; }
  int Height() const { return m_height; }
  Vec2 Size() const { return {static_cast<float>(m_width), static_cast<float>(m_height)}; }
  // The pixels again, to look at or to save.
  Picture GetPicture() const;

  // Where the graphics card finds it. Shown smaller than it is, a picture has smaller ones to be drawn from.
  struct View {
    Sheet* sheet;
    Rect uv;  // of the sheet, (0, 0) at its upper left
    const InkMap* ink;
  };
  View At(float pixelsOfItForEachOnScreen) const;

 private:
  struct Level {
    Atlas::Place place;
    std::shared_ptr<Sheet> sheet;
    InkMap ink;
    View View() const;
  };
  Texture() = default;
  void MakeLevels() const;

  int m_width = 0, m_height = 0;
  eFilter m_filter = eFilter::Smooth;
  std::string m_name;
  std::vector<uint8_t> m_file;
  mutable Picture m_picture;  // without a file it is kept
  mutable std::vector<Level> m_levels;
};
