#pragma once

#include <algorithm>
#include <fstream>
#include <string>
#include <vector>

#include "platform/draw/Picture.h"

// Many small pictures on one, to be looked at side by side.
class PictureSheet {
 public:
  void Add(Picture picture, int widest = 640) {
    while (picture.Width() > widest) picture = picture.Half();
    if (m_rows.empty() || m_rows.back().back().Height() != picture.Height() ||
        Width(m_rows.back()) + picture.Width() > c_roomForRow)
      m_rows.emplace_back();
    m_rows.back().push_back(std::move(picture));
  }

  void Write(const std::string& file) const {
    int width = 0, height = 0;
    for (const Row& row : m_rows) {
      width = std::max(width, Width(row));
      height += row.back().Height() + c_gap;
    }
    Picture sheet(width, height, {.a = 255});
    int y = 0;
    for (const Row& row : m_rows) {
      int x = 0;
      for (const Picture& picture : row) {
        for (int line = 0; line < picture.Height(); ++line)
          std::copy_n(picture.Row(line), picture.Width(), sheet.Row(y + line) + x);
        x += picture.Width() + c_gap;
      }
      y += row.back().Height() + c_gap;
    }
    const std::vector<uint8_t> png = sheet.EncodePng();
    std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(png.data()), std::ssize(png));
  }

 private:
  static constexpr int c_gap = 8, c_roomForRow = 4 * (640 + c_gap);
  using Row = std::vector<Picture>;

  static int Width(const Row& row) {
    int width = 0;
    for (const Picture& picture : row) width += picture.Width() + c_gap;
    return width;
  }

  std::vector<Row> m_rows;
};
