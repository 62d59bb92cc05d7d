#include <gtest/gtest.h>

#include "framework/pages/PageBase.h"
#include "platform/core/SceneObject.h"

// Templates name these classes, and clones make others of them.
TEST(FrameworkClasses, EachCanBeMadeByItsNameAndCopied) {
  int count = 0;
  for (const ClassInfo* info : ClassInfo::All()) {
    if (!info->create || !info->DerivesFrom(BehaviourEx::StaticClass())) continue;
    ++count;
    const auto object = SceneObject::CreateDetached(std::string(info->name));
    object->Add(*info);
    EXPECT_EQ(&object->CloneDetached()->Components().at(0)->Class(), info);
  }
  EXPECT_GT(count, 10);
}
