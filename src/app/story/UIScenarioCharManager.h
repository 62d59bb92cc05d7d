#pragma once

#include <map>

#include "app/story/UIScenarioCharacter.h"
#include "app/story/UIScenarioEfxManagerBase.h"

// Those who act in a story, up to three at once: they come, speak, step back while others speak, and leave. Commands
// are done when the stage has come to rest.
class UIScenarioCharManager : public UIScenarioEfxManagerBase {
 public:
  using Character = ScenarioCharacter;

  // By the id of a figure or of a picture.
  void SetCharacterImage(const std::string& figurePID, EFFECT effect);
  void ChangeCharacterPosition(const std::string& figurePID, EFFECT effect);  // at once, and without a report

  // By the name of whoever stands there.
  void PlaySlideOutEffect(const std::string& name, EFFECT effect);
  void SetCharacterShake(const std::string& name, int count);
  void SetCharacterShakeDown(const std::string& name);
  void SetSlideMaskingOut(const std::string& name);
  void HidePrintingCharacter(const std::string& name);
  void HideCurrentCharacter();
  void HideAllPrintingCharacter();
  void HideAllPrintingCharacter_Immediate();  // without a report

  // True when the speaker is on the stage. With the mark he stays in the dark, and nobody steps back.
  bool EnableCharacter(const std::string& name, bool isInDark);
  void SetEventScene(bool isOn);  // hides the figures of those who are there now

  void Awake() override;
  void OnEnable() override;
  void OnRectChanged() override { Fit(); }
  void OnDisable() override;

 private:
  using Place = Ref<UIScenarioCharacter>;

  void Fit();
  std::shared_ptr<const Character> FindCharacter(const std::string& figurePID);
  Place FindCharacterPosition(const std::string& name) const;
  Place GetPosition(size_t index) const { return index < m_positions.size() ? m_positions[index] : Place(); }
  size_t GetPositionIndex(EFFECT effect) const;
  void PlayAppearEffect(UIScenarioCharacter& place, EFFECT effect);
  Vec2 Side(int side) const;
  int PrintingCount() const;
  void BringForward(UIScenarioCharacter& place);

  void StartStep(Routine step);  // the one before it has nothing to report any more
  Routine Co_Shake(Place place, int count);
  Routine Co_OnFinishedStep();

  std::vector<Place> m_positions;  // centre, right, left
  std::map<std::string, std::shared_ptr<const Character>, std::less<>> m_dicCharacters;
  Place m_currentPosition;  // of whoever came, spoke or shook last
  RoutineHandle m_step;
  SCENE_FIELDS(UIScenarioEfxManagerBase, m_positions)
};
