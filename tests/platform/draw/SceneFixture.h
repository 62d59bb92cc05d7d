#pragma once

#include <gtest/gtest.h>

#include <string>

#include "platform/core/Application.h"
#include "platform/core/RectText.h"
#include "platform/core/Template.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Graphic.h"
#include "platform/draw/Screen.h"

// A plain rectangle of its colour.
class Plate : public Graphic {
 protected:
  void Build(Mesh& mesh, float) override { mesh.AddRect(GetTransform().LocalRect(), {}); }
  SCENE_FIELDS(Graphic)
};

// A screen with the camera and the canvas of a user interface; a unit is a pixel.
class SceneFixture : public testing::Test, public AssetSource {
 protected:
  explicit SceneFixture(Vec2 screen = {1280, 720}) {
    Screen::Resize(screen);
    camera.SetOrthographic(true);
    camera.SetNearAndFar(-1000, 1000);
    camera.SetDepth(10);
    camera.SetSeenLayers({Layers::Mask("UI")});
    camera.SetClear(eCameraClear::DepthOnly);
    canvas.SetCamera(&camera, 1000);
  }

  // A template, placed on the canvas or under another object.
  SceneObject& Place(const std::string& xml, SceneObject* parent = nullptr) {
    std::string error;
    const auto made = Template::Read("test", xml, *this, error);
    EXPECT_EQ(error, "");
    return made->Create(parent ? parent : &canvas.Owner());
  }
  std::shared_ptr<void> LoadAsset(std::string_view, std::string_view) override { return nullptr; }

  Application app;
  Camera& camera = SceneObject::Create("UICamera").Add<Camera>();
  Canvas& canvas = SceneObject::Create("MainCanvas").Add<Canvas>();
};
