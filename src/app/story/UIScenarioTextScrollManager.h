#pragma once

#include <string>

#include "app/story/UIScenarioEfxManagerBase.h"
#include "framework/sound/SimpleSound.h"
#include "platform/draw/Forward.h"

// A long text that rises through the whole screen, and a voice that reads it.
class UIScenarioTextScrollManager : public UIScenarioEfxManagerBase {
 public:
  void SetText(const std::string& textPID, const std::string& voicePID);
  bool isRunning() const { return m_isRunning; }
  void FinishTextScroll();  // the story goes on

  void OnEnable() override { UIReset(false); }
  void OnDisable() override;

 private:
  void UIReset(bool isShown);
  Routine Co_Scroll(std::string text);

  Ref<Text> m_text;  // hangs from the middle of the screen by its upper edge
  Ref<RawImage> m_bg;
  float m_secondPerUnit = 20;  // units in a second of real time
  bool m_isRunning = false;
  std::string m_curVoicePID;
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(UIScenarioEfxManagerBase, m_text, m_bg, m_secondPerUnit)
};
