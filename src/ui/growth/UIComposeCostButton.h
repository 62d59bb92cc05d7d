#pragma once

#include "ui/widgets/UICurrency.h"

// What it costs to let a card grow, in PP.
class UIComposeCostButton : public UICostButton {
 public:
  void Awake() override;

 protected:
  std::string GetCostText() const override;

 private:
  SCENE_FIELDS(UICostButton)
};
