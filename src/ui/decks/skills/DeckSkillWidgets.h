#pragma once

#include <memory>

#include "framework/controls/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/UICombinedTextConverter.h"
#include "platform/draw/Forward.h"

class UITextConverter;
class UserData_DeckSkill;

using DeckSkillRef = std::shared_ptr<UserData_DeckSkill>;

// The sign of a deck skill.
class UIDeckSkillIcon : public Component {
 public:
  void SetSprite(const std::string& sprName);
  void SetEmpty() { SetSprite("0"); }
  void SetDeckSkill(const UserData_DeckSkill* deckSkill);  // null: the empty one

 private:
  Ref<ImageEx> m_deckSkillIcon;
  SCENE_FIELDS(Component, m_deckSkillIcon)
};

// A deck skill in one line: its level, its name and the turn in which it fires.
class UIDeckSkillLocalizeName : public UICombinedTextConverter {
 public:
  void SetSkillData(DeckSkillRef deckSkill, uint8_t activeTurn, bool bHideInfo);
  static std::string MakeText(const UserData_DeckSkill& deckSkill, uint8_t activeTurn);

 protected:
  bool isNeedRefreshText() const override { return !m_isHideInfo; }
  std::string GetCombinedText() const override;

 private:
  DeckSkillRef m_deckSkill;
  uint8_t m_activeTurn = 0;
  bool m_isHideInfo = false;
  SCENE_FIELDS(UICombinedTextConverter)
};

// The deck skill of one deck, with its sign.
class UIDeckSkillInfo : public Component {
 public:
  void SetDeckSkill(const DeckSkillRef& deckSkill, uint8_t activeTurn);  // null: none

 protected:
  virtual void OnSetData(const DeckSkillRef&) {}
  virtual void OnSetEmpty() {}

 private:
  Ref<UIDeckSkillIcon> m_deckSkillIcon;
  Ref<UITextConverter> m_txtDeckSkillName;
  Ref<Text> m_txtDeckSkillActiveTurn;
  SCENE_FIELDS(Component, m_deckSkillIcon, m_txtDeckSkillName, m_txtDeckSkillActiveTurn)
};

// And how far it is from its next level.
class UIDeckSkillEdit : public UIDeckSkillInfo {
 protected:
  void OnSetData(const DeckSkillRef& deckSkill) override;
  void OnSetEmpty() override;

 private:
  Ref<Text> m_txtDeckSkillLevel, m_txtDeckSkillNext;
  Ref<UISlider> m_sliderDeckSkillLevel;
  SCENE_FIELDS(UIDeckSkillInfo, m_txtDeckSkillLevel, m_sliderDeckSkillLevel, m_txtDeckSkillNext)
};
