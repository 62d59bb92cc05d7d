#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/core/SceneObject.h"

// Where templates get their pictures, sounds and other templates from.
class AssetSource {
 public:
  virtual ~AssetSource() = default;
  virtual std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) = 0;
  // Whether there is a file for it, although it may be damaged.
  virtual bool HasAsset([[maybe_unused]] std::string_view kind, [[maybe_unused]] std::string_view path) {
    return false;
  }
};

// An authored tree of scene objects, read from XML once and copied as often as needed. ARCHITECTURE.md explains how one
// is written.
class Template {
 public:
  static constexpr std::string_view c_assetKind = "template";

  // Null when something is wrong; the error then names file, line and what was expected.
  static std::shared_ptr<Template> Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                        std::string& error);

  explicit Template(std::unique_ptr<SceneObject> root) : m_root(std::move(root)) {}
  SceneObject& Root() const { return *m_root; }
  // Under the parent, or at the root of the active scene.
  SceneObject& Create(SceneObject* parent = nullptr) const { return m_root->Clone(parent); }

 private:
  std::unique_ptr<SceneObject> m_root;
};
