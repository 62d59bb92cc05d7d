#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SimpleSound.h"
#include "framework/texts/Forward.h"
#include "framework/tweens/Forward.h"
#include "platform/draw/Forward.h"

class RawImageEx;
class SimpleTweenPos;
struct MasterData_HomeMsg;

// Somebody of the player's nation, who stands in the lobby and has something to say. Another one takes her place when
// she is asked to.
class UILobbyNpc : public BehaviourEx {
 public:
  void RefreshNpcImage();  // without a word
  void PlayNpcVoice();
  void SetNextNpcImage();
  void OnClick_RotationButton() { SetNextNpcImage(); }

  void Awake() override;
  void Update() override;
  void OnDisable() override;

 private:
  void SetNpcImage(const MasterData_HomeMsg* message);
  void LeaveFront();
  void SetPlayMsg(const MasterData_HomeMsg* message);
  void PlayVoiceAdjVolumeBGM(const std::string& voiceID);
  void BeQuiet();

  // Two places, so that one can come while the other one goes.
  std::vector<Ref<RawImageEx>> m_imgBody, m_imgFace;
  std::vector<Ref<SimpleTweenPos>> m_twPos;
  std::vector<Ref<SimpleTweenBase>> m_twAlpha;
  Ref<SceneObject> m_scriptRoot;  // what she says
  Ref<UITextConverter> m_charName, m_msg;
  Ref<SceneObject> m_rotationButton;

  int m_idx = -1;       // of the groups of messages
  size_t m_imgIdx = 0;  // the place in front
  const MasterData_HomeMsg* m_curMsg = nullptr;
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(BehaviourEx, m_imgBody, m_imgFace, m_twPos, m_twAlpha, m_scriptRoot, m_charName, m_msg, m_rotationButton)
  SCENE_HANDLERS(OnClick_RotationButton)
};
