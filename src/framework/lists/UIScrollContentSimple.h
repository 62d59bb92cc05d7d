#pragma once

#include "framework/lists/UIScrollContentBase.h"

// A text or a panel that is longer than its place and doesn't change while it is read.
class UIScrollContentSimple : public UIScrollContentBase {
 public:
  // From 0 at the beginning to 1 at the end. Before it is ready, neither does anything.
  void SetScrollRate(float scrollRate);
  void SetFirstVisibleCell(const SceneObject& cell);

 protected:
  void onAwake() override;
  void doInit() override { OnValueChanged(); }
  void OnClickPrevButton() override { MoveBy(-m_moveRateByButton); }
  void OnClickNextButton() override { MoveBy(m_moveRateByButton); }
  void OnValueChanged() override;

 private:
  float ScrollLength() const;
  void MoveBy(float rate);

  float m_moveRateByButton = 0.1f;  // of the way from the beginning to the end
  SCENE_FIELDS(UIScrollContentBase, m_moveRateByButton)
};
