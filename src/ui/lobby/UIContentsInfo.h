#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "ui/lobby/Forward.h"

class ImageEx;
class RawImageEx;

// The title of the window in front, with the way back and its help.
class UIContentsInfo : public BehaviourEx {
 public:
  void OnOpenLobbyTop(const UILinkerLobbyTop* linker, const WinBase* owner);
  // A picture, or the text when there is none.
  void SetTitle(const std::string& sprName, const std::string& idTitle);
  void SetTitle(std::shared_ptr<Texture> texTitle, const std::string& idTitle);

  void OnClickBackButton();
  void OnClickHelp();

 private:
  void ShowText(bool bShow, const std::string& idTitle);

  Ref<ImageEx> m_imgTitle;
  Ref<UITextConverter> m_txtTitle;
  Ref<RawImageEx> m_rawTitle;
  Ref<SceneObject> m_btnHelp;
  SCENE_FIELDS(BehaviourEx, m_imgTitle, m_txtTitle, m_rawTitle, m_btnHelp)
  SCENE_HANDLERS(OnClickBackButton, OnClickHelp)
};

// For those who have just begun: a week of gifts.
class UILobby7DayAttendanceButton : public BehaviourEx {
 public:
  void ShowButton(bool bShow);
  void OnClickOpen();

  void OnEnable() override;

 private:
  Ref<SceneObject> m_button;
  SCENE_FIELDS(BehaviourEx, m_button)
  SCENE_HANDLERS(OnClickOpen)
};
