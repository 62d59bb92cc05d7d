#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"

// Which state of the project this game was built from.
class SVNRevision {
 public:
  static int GetRevisionNumber();  // -1 when the build doesn't say
};

// For tools on development machines.
class CommandLine {
 public:
  // What the shell printed, without line breaks. The whole command reaches it as one argument.
  static std::string ExecuteCommand_Mac(const std::string& command);
};

// On objects that only help while a screen is being made: the player never sees them.
class EditorOnlyComponent : public BehaviourEx {
 public:
  void Awake() override { SetActive(false); }

 private:
  SCENE_FIELDS(BehaviourEx)
};
