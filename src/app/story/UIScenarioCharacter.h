#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/animation/Animator.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

class SimpleTweenAlpha;
class SimpleTweenPos;

// How somebody looks on the stage.
struct ScenarioCharacter {
  std::string charName;  // whoever speaks under this name; pictures have none
  std::shared_ptr<Texture> imageChar;
  Vec2 charPos, charSize{1, 1};
  std::shared_ptr<Texture> imageFace;  // lies over the figure
  Vec2 facePos, faceSize{1, 1};
  bool isCharacter = false;  // steps back while others speak; pictures don't
};

// One place on the stage of a story, and whoever stands there.
class UIScenarioCharacter : public BehaviourEx {
 public:
  void SetCharacterInfo(std::shared_ptr<const ScenarioCharacter> character);
  const std::shared_ptr<const ScenarioCharacter>& GetCharacterInfo() const { return m_character; }
  bool HaveData() const { return static_cast<bool>(m_character); }
  bool IsCharacter() const { return m_character && m_character->isCharacter; }
  bool IsNamed(const std::string& name) const { return m_character && !name.empty() && m_character->charName == name; }
  void SetState(bool isBright);
  bool IsBright() const { return m_isActive; }
  void SetActiveCharacterSprite(bool isShown);
  void ReleaseData();

  // Comes from there, or goes there.
  void SlideIn(Vec2 from) { Slide(from, true); }
  void SlideOut(Vec2 to) { Slide(to, false); }
  void FadeIn();
  void FadeOut();
  void SetShakeAnim() { PlayAnimation("Shake"); }
  void SetShakeDownAnim() { PlayAnimation("ShakeDown"); }
  void SetSlideOutAnim() { PlayAnimation("SlideOut"); }
  void PlayDone_Animation() { m_animPlayDone = true; }
  bool IsPlayDone() const;
  bool IsBusy() const;
  // Whoever leaves goes when the stage has come to rest.
  bool IsLeaving() const { return m_isLeaving; }
  void SetLeaving(bool isLeaving) { m_isLeaving = isLeaving; }

  void OnEnable() override { ReleaseData(); }

 private:
  void Slide(Vec2 side, bool isComing);
  void ResetTweenPos();
  void PlayAnimation(std::string_view trigger);

  Ref<RawImage> m_imageChar, m_imageFace;
  Ref<SimpleTweenAlpha> m_twAlpha;  // forward: fades out
  Ref<SimpleTweenPos> m_twPos;      // forward: comes in
  Ref<Animator> m_anim;

  std::shared_ptr<const ScenarioCharacter> m_character;
  bool m_isActive = false;
  bool m_animPlayDone = true;
  bool m_isLeaving = false;
  SCENE_FIELDS(BehaviourEx, m_imageChar, m_imageFace, m_twAlpha, m_twPos, m_anim)
  SCENE_HANDLERS(PlayDone_Animation)
};
