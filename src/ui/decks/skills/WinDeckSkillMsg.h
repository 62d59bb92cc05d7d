#pragma once

#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/decks/UserData_MyDeckSkillList.h"

struct WinDeckSkillMsgOpenParam : IWinOpenParam {
  explicit WinDeckSkillMsgOpenParam(DeckSkillMsg msg) : deckSkillMsg(std::move(msg)) {}
  DeckSkillMsg deckSkillMsg;
};

// Tells of a deck skill that the player has learned, or that has grown; then of the next one.
class WinDeckSkillMsg : public WinPopupBase {
 public:
  // Does nothing when there is nothing to tell.
  static void CheckExistDeckSkillMsg();

  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  static WinOpenArgs NextMsg();
  void ShowMsg(const DeckSkillMsg& msg);
  std::string ValueText(const DeckSkillMsg& msg) const;

  Ref<UITextConverter> m_msgTitle, m_skillName, m_skillEffect, m_skillRange, m_skillTurn;
  Ref<ImageEx> m_imgIcon;
  Ref<Text> m_skillLevel, m_skillLevelUp;
  Ref<SceneObject> m_rootLevelUp;
  Color m_skillEffectValueColor{1, 1, 0};
  SCENE_FIELDS(WinPopupBase, m_msgTitle, m_skillName, m_skillEffect, m_skillRange, m_skillTurn, m_imgIcon, m_skillLevel,
               m_skillLevelUp, m_rootLevelUp, m_skillEffectValueColor)
};
