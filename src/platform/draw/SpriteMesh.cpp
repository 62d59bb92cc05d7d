#include "platform/draw/SpriteMesh.h"

#include <algorithm>
#include <numbers>

#include "platform/draw/Mesh.h"
#include "platform/draw/Sprite.h"

namespace {
constexpr size_t c_mostTiles = 64;  // along one axis; a dot on a wide screen is stretched a little

// Shares of the sprite from its lower left, as texture coordinates.
Vec2 Uv(const Sprite* sprite, Vec2 part) {
  if (!sprite) return {};
  const Rect& pixels = sprite->Pixels();
  const Vec2 size = sprite->GetTexture()->Size();
  const Vec2 at = pixels.At({part.x, 1 - part.y});
  return {at.x / size.x, at.y / size.y};
}

void Begin(Mesh& mesh, const Sprite* sprite) {
  mesh.SetTexture(sprite ? sprite->GetTexture() : nullptr);
}

void AddPart(Mesh& mesh, const Rect& place, const Sprite* sprite, const Rect& part) {
  const Vec2 low = Uv(sprite, part.min), high = Uv(sprite, part.max);
  mesh.AddRect(place, {{low.x, high.y}, {high.x, low.y}});
}

// A stretch of the rectangle along one axis and the share of the sprite that it shows.
struct Strip {
  float from, to, fromPart, toPart;
};

std::vector<Strip> Strips(float from, float to, float size, float lowBorder, float highBorder, eMiddle middle) {
  const float room = to - from, borders = lowBorder + highBorder;
  const float squeeze = borders > room ? room / borders : 1;
  const float low = from + lowBorder * squeeze, high = to - highBorder * squeeze;
  const float lowPart = lowBorder / size, highPart = 1 - highBorder / size;
  std::vector<Strip> strips;
  if (lowBorder > 0) strips.push_back({from, low, 0, lowPart});
  const float inner = middle == eMiddle::Repeated ? size - borders : high - low;
  const float tile = std::max(inner, (high - low) / c_mostTiles);
  for (float at = low; at < high - 1e-3f; at += tile) {
    const float end = std::min(at + tile, high);
    strips.push_back({at, end, lowPart, lowPart + (highPart - lowPart) * (end - at) / tile});
  }
  if (highBorder > 0) strips.push_back({high, to, highPart, 1});
  return strips;
}

// Where the hand of a dial meets the edge of the unit square; turns from the top, clockwise.
Vec2 OnEdge(float turn) {
  const float angle = turn * 2 * std::numbers::pi_v<float>;
  const Vec2 hand{std::sin(angle), std::cos(angle)};
  const float reach = 0.5f / std::max(std::abs(hand.x), std::abs(hand.y));
  return Vec2{0.5f, 0.5f} + hand * reach;
}
}  // namespace

void sprite_mesh::Stretch(Mesh& mesh, const Rect& place, const Sprite* sprite) {
  Begin(mesh, sprite);
  AddPart(mesh, place, sprite, {{0, 0}, {1, 1}});
}

void sprite_mesh::KeepBorder(Mesh& mesh, const Rect& place, const Sprite& sprite, eMiddle middle) {
  const Insets& border = sprite.Border();
  const float unit = 1 / sprite.PixelsPerUnit();
  const Vec2 size = sprite.Size();
  if (size.x <= 0 || size.y <= 0) return;
  const auto columns = Strips(place.min.x, place.max.x, size.x, border.left * unit, border.right * unit, middle);
  const auto rows = Strips(place.min.y, place.max.y, size.y, border.bottom * unit, border.top * unit, middle);
  Begin(mesh, &sprite);
  for (const Strip& row : rows)
    for (const Strip& column : columns)
      AddPart(mesh, {{column.from, row.from}, {column.to, row.to}}, &sprite,
              {{column.fromPart, row.fromPart}, {column.toPart, row.toPart}});
}

void sprite_mesh::Dial(Mesh& mesh, const Rect& place, const Sprite* sprite, float amount, float pixelsPerUnit) {
  constexpr float c_corners[] = {0.125f, 0.375f, 0.625f, 0.875f, 1};
  Begin(mesh, sprite);
  const auto corner = [&](Vec2 part) { return MeshVertex{place.At(part), Uv(sprite, part), {}}; };
  float turn = 0;
  for (const float next : c_corners) {
    const float end = std::min(next, amount);
    if (end <= turn) break;
    const MeshVertex last = corner(OnEdge(end));
    mesh.Add({corner({0.5f, 0.5f}), corner(OnEdge(turn)), last, last});
    turn = end;
  }
  if (turn == 0 || turn == 1) return;
  const MeshVertex axle = corner({0.5f, 0.5f}), tip = corner(OnEdge(turn));
  const Vec3 hand = tip.at - axle.at;
  const Vec3 ahead = Vec3(hand.y, -hand.x) * (1 / std::max(hand.Length() * pixelsPerUnit, 1e-6f));
  const auto faded = [&](MeshVertex end) {
    end.at = end.at + ahead;
    end.color.a = 0;
    return end;
  };
  mesh.Add({axle, tip, faded(tip), faded(axle)});
}
