#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/core/SceneObject.h"

// A set of root objects that comes and goes together: one page of the game.
class Scene : public RefTarget {
 public:
  explicit Scene(std::string name) : m_name(std::move(name)) {}

  const std::string& Name() const { return m_name; }
  const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return m_roots; }
  // Puts a detached tree into the scene; it wakes before the call returns.
  SceneObject& Take(std::unique_ptr<SceneObject> root);
  void DestroyRoots();

 private:
  friend class SceneObject;
  SceneObject& Hang(std::unique_ptr<SceneObject> root);

  std::string m_name;
  std::vector<std::unique_ptr<SceneObject>> m_roots;
};

// Destroyed objects on their way out: marked first, told and unhooked at one point of the frame, freed when it is over.
class SceneClearing {
 public:
  ~SceneClearing();
  void Doom(SceneObject& object) { m_objects.push_back(object); }
  void Doom(Component& component) { m_components.push_back(component); }
  void Clear();
  void Bury(std::unique_ptr<RefTarget> dead) { m_dead.push_back(std::move(dead)); }
  void FreeMemory();

 private:
  std::vector<Ref<SceneObject>> m_objects;
  std::vector<Ref<Component>> m_components;
  std::vector<std::unique_ptr<RefTarget>> m_dead;
};
