#pragma once

#include "data/WarDefine.h"
#include "ui/decks/info/WinDeck.h"

class UIWarDeckRule;

// The player chooses the deck that he sends into the battle for a base, for as much war power as it says.
class WinWarDeck : public WinDeck {
 public:
  void OnClickDeckListPopup();
  void OnClickEditDeck(Ref<UILinkerByGUID> linker);
  void OnClickDeckList();
  void OnClickOpenWarRule();
  void OnClickJoinBattle();

 protected:
  DeckDefine::DECK_EDIT_TYPE DeckEditType() const override { return DeckDefine::DECK_EDIT_TYPE::WAR; }
  void setCurrDeckData(int idxData, const MyDeckRef& data) override;
  void setDeckInfo(const MyDeckRef& data) override;

  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UIWarDeckRule> m_uiDeckRule;
  Ref<Text> m_useWarPower;
  Ref<SceneObject> m_AtkStateImg, m_DefStateImg;
  MyDeckRef m_currSelectDeck;
  WarDefine::WAR_DECLARE_TYPE m_warDeclareType = WarDefine::WAR_DECLARE_TYPE::NONE;
  SCENE_FIELDS(WinDeck, m_uiDeckRule, m_useWarPower, m_AtkStateImg, m_DefStateImg)
  SCENE_HANDLERS(OnClickDeckListPopup, OnClickEditDeck, OnClickDeckList, OnClickOpenWarRule, OnClickJoinBattle)
};
