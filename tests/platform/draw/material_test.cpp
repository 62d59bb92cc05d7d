/*
 * Checks how a material recolours a mesh and which settings it refuses. A mesh of two pieces is
 * laid into one common place, the material is applied to it, and the corners' colours are read
 * back, singly or as a mean opacity.
 */
#include "platform/draw/Material.h"

#include <gtest/gtest.h>

#include "platform/draw/Mesh.h"
#include "support/ColorSource.h"

namespace {
constexpr Rect c_place{{10, 20}, {110, 60}};

Mesh Painted(const Material& material) {
  Mesh mesh;
  // The pieces fill the lower left and the upper right quarter and meet in the middle of the
  // place. The second is half transparent, which shows whether a material keeps the opacity it
  // finds.
  mesh.AddRect({c_place.min, c_place.Center()}, {{0, 0}, {1, 1}});
  mesh.AddRect({c_place.Center(), c_place.max}, {{0, 0}, {1, 1}}, {1, 1, 1, 0.5f});
  material.Apply(mesh, c_place);
  return mesh;
}

float Opacity(const Mesh& mesh) {
  float sum = 0;
  // Weighs all quads alike, whatever their size, and is 0 for a mesh without any.
  for (const Mesh::Quad& quad : mesh.Quads())
    for (const MeshVertex& corner : quad) sum += corner.color.a / (4 * static_cast<float>(mesh.Quads().size()));
  return sum;
}
}  // namespace

TEST(MaterialTest, AGradientRunsAcrossAllPieces) {
  Material material;
  ColorSource colors;
  ASSERT_TRUE(Material::FromText("Gradient red #0000FF", material, colors));
  ASSERT_TRUE(material.SetColor("_Color2", {0, 1, 0}));
  const Mesh mesh = Painted(material);
  EXPECT_EQ(mesh.Quads()[0][0].color, (Color{1, 0, 0}));
  // This corner is the middle of the whole place, so it has half of each colour. Were the gradient
  // laid over each piece, it would be pure green here.
  EXPECT_EQ(mesh.Quads()[0][2].color, (Color{0.5f, 0.5f, 0}));
  EXPECT_EQ(mesh.Quads()[1][3].color, (Color{0, 1, 0, 0.5f}));
}

TEST(MaterialTest, APictureGoesUpInSmokeBitByBit) {
  Material material(eMaterial::Dissolve);
  float before = Opacity(Painted(material));
  EXPECT_NEAR(before, 0.75f, 1e-3f);  // the two halves as they are
  for (const float power : {0.2f, 0.4f, 0.6f, 0.8f}) {
    // The power rises from step to step, and each step has to take away more than 0.02 of the
    // mean; at 1 nothing may be left.
    ASSERT_TRUE(material.SetFloat("_Smoke_Power", power));
    const float now = Opacity(Painted(material));
    EXPECT_LT(now, before - 0.02f) << power;
    before = now;
  }
  material.SetFloat("_Smoke_Power", 1);
  EXPECT_EQ(Opacity(Painted(material)), 0);
}

TEST(MaterialTest, WhatAMaterialDoesNotKnowIsRefused) {
  Material gradient(eMaterial::Gradient), dissolve(eMaterial::Dissolve);
  EXPECT_FALSE(gradient.SetColor("_Colour", {}));
  EXPECT_FALSE(gradient.SetFloat("_Smoke_Power", 1));
  EXPECT_FALSE(dissolve.SetColor("_Color", {}));
  EXPECT_FALSE(dissolve.SetTexture("_Image_A", nullptr));
  ColorSource colors;
  // An unknown kind, a gradient with one colour, a dissolve with colours it doesn't take, and a
  // word that is no colour.
  for (const char* text : {"Shiny", "Gradient #FF0000", "Dissolve #FF0000 #FF0000", "Gradient red rust"})
    EXPECT_FALSE(Material::FromText(text, gradient, colors)) << text;
}
