#pragma once

#include "data/DeckDefine.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/decks/UserData_MyDeckEdit.h"
#include "model/decks/UserData_MyDeckSkillList.h"

class UIDropdownConverter;

struct WinDeckSkillOpenParam : IWinOpenParam {
  explicit WinDeckSkillOpenParam(DeckDefine::DECK_EDIT_TYPE type = DeckDefine::DECK_EDIT_TYPE::NORMAL,
                                 std::shared_ptr<UserData_MyDeckEdit> deck = {})
      : deckEditType(type), deckEditData(std::move(deck)) {}

  DeckDefine::DECK_EDIT_TYPE deckEditType;
  std::shared_ptr<UserData_MyDeckEdit> deckEditData;  // none: the deck that the player last looked at
};

// The player chooses the skill of a deck, and the turn in which it fires. Those that he hasn't learned say how he can.
class WinDeckSkill : public WinPopupBase {
 public:
  using InfoRef = std::shared_ptr<const DeckSkillHaveInfo>;

  void OnClickConfirm();
  void Recv_Rpy_DeckSkillSet(bool bSucc);

  void Awake() override;
  void OnDisable() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void RefreshCell(UIScrollCell& cell, int idxData);
  void OnDeckSkillSelected(const InfoRef& info, bool bOn);
  void OnActiveTurnChanged(int idx);
  void ApplyActiveTurnLabels();
  void FindDeck(const WinDeckSkillOpenParam* opened);

  Ref<Text> m_battleLevel;
  Ref<UIScrollContent> m_scrollContent;
  Ref<UIDropdownConverter> m_activeTurn;
  std::vector<InfoRef> m_allDeckSkillInfos;
  std::shared_ptr<UserData_MyDeckEdit> m_currDeck;
  bool m_isOfEditWindow = false;  // which keeps the choice together with the deck
  InfoRef m_selDeckSkillData;
  int m_configTurnMin = 0;  // the first turn that can be chosen, 0 for none
  int m_selectedActiveTurnNo = 0;
  DeckDefine::DECK_EDIT_TYPE m_deckEditType = DeckDefine::DECK_EDIT_TYPE::NORMAL;
  SCENE_FIELDS(WinPopupBase, m_battleLevel, m_scrollContent, m_activeTurn)
  SCENE_HANDLERS(OnClickConfirm, Recv_Rpy_DeckSkillSet)
};
