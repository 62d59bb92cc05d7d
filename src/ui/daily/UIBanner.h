#pragma once

#include <string>

#include "framework/pictures/ImageEx.h"

// A large picture that is seen as soon as it has been decoded: no frame waits for it.
class UIBanner : public RawImageEx {
 public:
  void ShowSoon(const std::string& path);  // empty for none

 private:
  std::string m_wanted;
  SCENE_FIELDS(RawImageEx)
};
