#pragma once

#include "framework/controls/UISlider.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "platform/draw/Forward.h"
#include "ui/account/lesson/UITotorialStepWithVTScriptTag.h"
#include "ui/widgets/UIBattleCardStatText.h"

class UserData_Card;

// A card as battles show it, large, with arrows that point at its strengths one after the other.
class UIShowInGameCard : public UITotorialStepWithVTScriptTag {
 public:
  void Init(const std::shared_ptr<UserData_Card>& card);
  void SetArrow(int index);  // c_noArrow, c_hidden, or which one

  void Awake() override;

 private:
  static constexpr int c_noArrow = -1, c_hidden = -2;

  Ref<UIObjectInstanceMaker> m_cardMaker;
  Ref<UISlider> m_sliderHP;
  Ref<UIBattleCardStatText> m_txtAT, m_txtAG;
  Ref<Text> m_txtSPGauge;
  std::vector<Ref<SceneObject>> objArrow;
  SCENE_FIELDS(UITotorialStepWithVTScriptTag, m_cardMaker, m_sliderHP, m_txtAT, m_txtAG, m_txtSPGauge, objArrow)
  SCENE_HANDLERS(SetArrow)
};
