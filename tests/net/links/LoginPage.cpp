#include "framework/pages/PageBase.h"

namespace {
// The links know the login page by its name only.
class PageLogin : public PageBase {
  SCENE_FIELDS(PageBase)
};
REGISTER_SCENE_CLASS(PageLogin)
}  // namespace
