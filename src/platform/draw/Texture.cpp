#include "platform/draw/Texture.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {
constexpr int c_smallestLevel = 32;
}

std::shared_ptr<Texture> Texture::Decode(std::string name, std::vector<uint8_t> bytes, eFilter filter) {
  std::optional<Picture> picture = Picture::Decode(name, bytes);
  if (!picture) return nullptr;
  auto texture = std::make_shared<Texture>(std::move(*picture), filter);
  texture->m_name = std::move(name);
  texture->m_file = std::move(bytes);
  return texture;
}

std::shared_ptr<Texture> Texture::Open(std::string name, std::vector<uint8_t> bytes) {
  const auto measures = Picture::Measure(name, bytes);
  if (!measures) return nullptr;
  const std::shared_ptr<Texture> texture(new Texture);
  texture->m_width = measures->width;
  texture->m_height = measures->height;
  texture->m_name = std::move(name);
  texture->m_file = std::move(bytes);
  return texture;
}

Texture::Texture(Picture picture, eFilter filter)
    : m_width(picture.Width()), m_height(picture.Height()), m_filter(filter), m_picture(std::move(picture)) {}

Texture::Texture(std::shared_ptr<Sheet> sheet)
    : m_width(sheet->Width()), m_height(sheet->Height()), m_filter(eFilter::Smooth) {
  m_levels.push_back({{}, std::move(sheet), {}});
}

Picture Texture::GetPicture() const {
  return m_picture.IsEmpty() ? Picture::Decode(m_name, m_file).value_or(Picture(m_width, m_height)) : m_picture;
}

Texture::View Texture::Level::View() const {
  return sheet ? Texture::View{sheet.get(), {{0, 0}, {1, 1}}, &ink}
               : Texture::View{&place.GetSheet(), place.Uv(), &ink};
}

Texture::View Texture::At(float pixelsOfItForEachOnScreen) const {
  if (m_levels.empty()) MakeLevels();
  // A little early: slightly soft looks better than flickering.
  const float level = std::floor(std::log2(std::max(pixelsOfItForEachOnScreen, 1.0f)) + 0.25f);
  const size_t chosen = std::min(static_cast<size_t>(level), m_levels.size() - 1);
  // Only this one: others may be about to be drawn.
  if (auto& sheet = m_levels[chosen].sheet; sheet && sheet->IsLost()) {
    Picture picture = GetPicture();
    for (size_t i = 0; i < chosen; ++i) picture = picture.Half();
    sheet = std::make_shared<Sheet>(std::move(picture), m_filter);
  }
  return m_levels[chosen].View();
}

void Texture::MakeLevels() const {
  Picture picture = m_file.empty() || m_picture.IsEmpty() ? GetPicture() : std::exchange(m_picture, Picture());
  while (true) {
    const bool isSmallest =
        m_filter == eFilter::Point || std::min(picture.Width(), picture.Height()) < 2 * c_smallestLevel;
    Picture half = isSmallest ? Picture() : picture.Half();
    InkMap ink(picture);
    if (m_filter == eFilter::Smooth && Atlas::Takes(picture))
      m_levels.push_back({Atlas::Add(picture), nullptr, std::move(ink)});
    else
      m_levels.push_back({{}, std::make_shared<Sheet>(std::move(picture), m_filter), std::move(ink)});
    if (isSmallest) return;
    picture = std::move(half);
  }
}
