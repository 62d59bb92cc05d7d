#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"

// What a card has, and beside it what it would have or has become.

// The new value, which may be something that the card has never had.
class UIComposeResultValue : public BehaviourEx {
 public:
  void SetData(const std::string& idText, bool bGetNew);

 private:
  Ref<UITextConverter> m_value;
  Ref<SceneObject> m_newMark;
  SCENE_FIELDS(BehaviourEx, m_value, m_newMark)
};

class UIComposeResultBase : public BehaviourEx {
 public:
  virtual void ShowNext(bool bChanged, const std::string& nextVal, bool bGetNew);

 private:
  Ref<UIComposeResultValue> m_next;
  SCENE_FIELDS(BehaviourEx, m_next)
};

// Says so when nothing changes.
class UIComposeResultChange : public UIComposeResultBase {
 public:
  void ShowNext(bool bChanged, const std::string& nextVal, bool bGetNew) override;

 private:
  Ref<SceneObject> m_noChange;
  SCENE_FIELDS(UIComposeResultBase, m_noChange)
};

class UIComposeResultLevel : public UIComposeResultBase {
 public:
  void applyData(bool bChanged, const std::string& nextVal, bool bMaxLevel);

 private:
  Ref<SceneObject> m_maxLevel;
  SCENE_FIELDS(UIComposeResultBase, m_maxLevel)
};

// A value with what becomes of it.
class UIComposeResultSlotBase : public BehaviourEx {
 public:
  void SetEmpty();
  void SetCurrText(const std::string& idText);
  void SetNextText(bool bChanged, const std::string& nextVal);
  virtual void SetNextEmpty();

 protected:
  virtual void onSetEmpty() = 0;

 private:
  Ref<UITextConverter> m_curr;
  Ref<UIComposeResultChange> m_next;
  SCENE_FIELDS(BehaviourEx, m_curr, m_next)
};

// Several of them below a title.
class UIComposeResultListBase : public BehaviourEx {
 public:
  void SetTitle(const std::string& idTitle);
  void SetTitle(bool bChanged, const std::string& idChangedTitle, const std::string& idDefTitle) {
    SetTitle(bChanged ? idChangedTitle : idDefTitle);
  }

 private:
  Ref<UITextConverter> m_title;
  SCENE_FIELDS(BehaviourEx, m_title)
};
