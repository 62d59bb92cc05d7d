#pragma once

#include "framework/controls/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "model/decks/UserData_MyDeck.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// What one of the player's decks is called, what it costs, and its deck skill. He can change the name and the skill
// right here.
class UIDeckInfo : public Component {
 public:
  using DeckRef = std::shared_ptr<UserData_MyDeckBase>;

  void SetDeckData(const DeckRef& deckData, DeckDefine::DECK_EDIT_TYPE deckEditType);  // null: none
  void Recv_Rpy_DeckNameSet(bool bSucc, const std::vector<TDeck>* decks);
  void Recv_Rpy_DeckSkillSet();

  void OnDeckNameEditConfirm(std::string deckName);
  void OnClickDeckSkill(Ref<UILinkerByGUID> linker);

 private:
  void SetDeckSkillData(const UserData_DeckSkill* deckSkill, uint8_t activeTurn);

  Ref<UITextConverter> m_txtUserType, m_txtDeckSkillName;
  Ref<InputField> m_editDeckName;
  Ref<Text> m_txtCostSum, m_txtDeckSkillLevel, m_txtDeckSkillNext, m_txtDeckSkillTurn;
  Ref<ImageEx> m_imgDeckSkillIcon;
  Ref<UISlider> m_sliderDeckSkillLevel;
  DeckDefine::DECK_EDIT_TYPE m_deckEditType = DeckDefine::DECK_EDIT_TYPE::NORMAL;
  DeckRef m_deckData;
  SCENE_FIELDS(Component, m_txtUserType, m_editDeckName, m_txtCostSum, m_imgDeckSkillIcon, m_txtDeckSkillName,
               m_txtDeckSkillLevel, m_sliderDeckSkillLevel, m_txtDeckSkillNext, m_txtDeckSkillTurn)
  SCENE_HANDLERS(OnDeckNameEditConfirm, OnClickDeckSkill)
};
