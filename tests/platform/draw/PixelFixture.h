/*
 * Opens a hidden window of 64 by 48 pixels for drawing tests and keeps a copy of what was drawn.
 * Show clears to black, draws a list and calls Keep; At reads that copy, so it is of use only
 * afterwards. At counts rows from below: y 0 is row 47 of the picture.
 */
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>

#include "platform/draw/DrawList.h"
#include "platform/draw/Mesh.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"

// A small window that nobody sees, and what lands in it.
struct PixelWindow {
  static constexpr int c_width = 64, c_height = 48;
  static constexpr Pixel c_black{0, 0, 0, 255}, c_white{255, 255, 255, 255}, c_red{255, 0, 0, 255},
      c_green{0, 255, 0, 255}, c_blue{0, 0, 255, 255};
  static constexpr Rect c_all{{0, 0}, {c_width, c_height}};

  void Keep() {
    // Read before Present, since the contents of a back buffer can't be relied on once it has been
    // presented.
    picture = renderer->Read();
    renderer->Present();
  }
  // From the lower left, like everything in the game.
  Pixel At(int x, int y) const { return picture.At(x, picture.Height() - 1 - y); }

  std::unique_ptr<Renderer> renderer = Renderer::Open("test", c_width, c_height, eWindow::Hidden);
  Picture picture;
};

class PixelFixture : public testing::Test, protected PixelWindow {
 protected:
  // A fatal failure here keeps the test body from running without a renderer.
  void SetUp() override { ASSERT_TRUE(renderer); }

  static Mesh Box(const Rect& place, Color color = {}, std::shared_ptr<const Texture> texture = nullptr) {
    Mesh mesh;
    mesh.SetTexture(std::move(texture));
    mesh.AddRect(place, {{0, 0}, {1, 1}}, color);
    return mesh;
  }

  void Show(DrawList& shown) {
    renderer->Clear({0, 0, 0, 1});
    renderer->Draw(shown);
    Keep();
  }

  DrawList list;
};

// Alpha is not compared.
inline bool Near(Pixel a, Pixel b, int tolerance = 2) {
  return std::abs(a.r - b.r) <= tolerance && std::abs(a.g - b.g) <= tolerance && std::abs(a.b - b.b) <= tolerance;
}
inline void PrintTo(Pixel p, std::ostream* out) {
  *out << '(' << int{p.r} << ' ' << int{p.g} << ' ' << int{p.b} << ' ' << int{p.a} << ')';
}
