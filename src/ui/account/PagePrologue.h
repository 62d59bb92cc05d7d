#pragma once

#include "app/pages/PageMakeAccountOpenParam.h"
#include "framework/pages/PageBase.h"
#include "framework/tweens/Forward.h"
#include "platform/draw/Forward.h"

class Animator;
class SimpleTweenAlpha;
struct MasterData_Prologue;

// The tale that begins the game: words that rise over pictures like in a film. It hands on to the making of the
// account.
class PagePrologue : public PageBase {
 public:
  void OnClick_SkipButton();
  void OnFinishAnimation() { OnFinishPrologue(); }
  void OnFinishPrologue();

  void SetArgs(const PageOpenArgs& args) override;
  void OnDestroy() override;

 protected:
  void onLoadingDone() override;

 private:
  Routine Play();
  Routine PlayScreen(const MasterData_Prologue* data);
  Routine MoveBlind(bool isDown);
  Routine RiseWords();
  void ShowText(const MasterData_Prologue& data);
  void PlaceText(const MasterData_Prologue& data);
  void MoveText(float y);
  void ShowScene(const MasterData_Prologue& data);
  float HalfHeight() const;

  Ref<Text> m_text;  // hangs on its upper edge, from the middle of the screen
  Ref<SimpleTweenAlpha> m_twAlphaText;
  Ref<RawImage> m_background, m_charImage;
  Ref<SimpleTweenAlpha> m_twAlphaBlind;  // black between two pictures
  Ref<Animator> m_animator;              // the end
  float m_secondPerUnit = 20;            // units that the words rise in a second

  std::shared_ptr<PagePrologueOpenParam> m_args;
  bool m_isClickSkipBtn = false;  // for the picture that is shown
  bool m_isFinished = false;
  SimpleSoundBGM m_soundPrologueBgm;
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(PageBase, m_text, m_twAlphaText, m_background, m_charImage, m_twAlphaBlind, m_animator, m_secondPerUnit)
  SCENE_HANDLERS(OnClick_SkipButton, OnFinishAnimation, OnFinishPrologue)
};
