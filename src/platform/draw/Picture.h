#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

struct Pixel {
  uint8_t r = 0, g = 0, b = 0, a = 0;
  friend bool operator==(Pixel, Pixel) = default;
};

// A picture as it is drawn: each colour is already multiplied by its alpha, or scaled pictures would get dark edges.
// May be used on any thread.
class Picture {
 public:
  static constexpr int c_largestSide = 8192;

  Picture() = default;
  Picture(int width, int height, Pixel fill = {});
  // To be painted all over: its pixels are anything.
  static Picture Unpainted(int width, int height);

  // PNG or JPEG. None for anything else, with one line in the log.
  static std::optional<Picture> Decode(std::string_view name, std::span<const uint8_t> bytes);
  // How large it will be, as fast as its file's first bytes tell. None where none would be decoded, but for damaged
  // pixels: only decoding finds them.
  struct Measures {
    int width, height;
  };
  static std::optional<Measures> Measure(std::string_view name, std::span<const uint8_t> bytes);
  std::vector<uint8_t> EncodePng() const;

  int Width() const { return m_width; }
  int Height() const { return m_height; }
  bool IsEmpty() const { return m_pixels.empty(); }
  // From the upper left.
  Pixel& At(int x, int y) {
    return m_pixels[static_cast<size_t>(y) * static_cast<size_t>(m_width) + static_cast<size_t>(x)];
  }
  Pixel At(int x, int y) const { return const_cast<Picture*>(this)->At(x, y); }
  const Pixel* Row(int y) const { return &m_pixels[static_cast<size_t>(y) * static_cast<size_t>(m_width)]; }
  Pixel* Row(int y) { return &At(0, y); }

  // Half as wide and high. Drawn much smaller than it is, a picture flickers; its half doesn't.
  Picture Half() const;

 private:
  // Filling pixels that are painted right after takes longer than painting them.
  struct Raw : std::allocator<Pixel> {
    using std::allocator<Pixel>::allocator;
    template <class T>
    struct rebind {
      using other = Raw;
    };
    void construct(Pixel*) {}
    void construct(Pixel* at, Pixel fill) { *at = fill; }
  };

  int m_width = 0, m_height = 0;
  std::vector<Pixel, Raw> m_pixels;
};
