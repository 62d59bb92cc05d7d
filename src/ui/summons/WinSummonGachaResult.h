#pragma once

#include <vector>

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/cards/UserData_MyCard.h"
#include "ui/summons/Forward.h"

class SoundLinker;

struct WinSummonGachaResultOpenParam : IWinOpenParam {
  WinSummonGachaResultOpenParam(std::vector<UserData_RecvGachaCard> cards, Action onceMore)
      : recvCardList(std::move(cards)), onClickOnceMore(std::move(onceMore)) {}

  std::vector<UserData_RecvGachaCard> recvCardList;
  Action onClickOnceMore;
};

// The lantern burns, and its light promises who is coming. Then they are here.
class WinSummonGachaResult : public WinPageBase {
 public:
  // From the view of the cards.
  void StartEffect(Card::eRarityType rarity);
  void On10CardOpenDone();
  void OnCardOpenDone();

  void ShowTouchPrompt(bool show);

  void OnClickOnceMore();
  void OnClickClose() override;
  bool OnBackKey() override;
  void OnDisable() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void OnEffectLoaded(SceneObject& made);
  void HideAll();
  void ShowCards(const std::vector<UserData_RecvGachaCard>& cards);
  void OnCardAppear();
  std::string CardName() const;

  Ref<UILinkerObject> m_gachaAniLinker;
  Ref<UIGachaResult1> m_mainResult1;
  Ref<UIGachaResult10> m_mainResult10;
  Ref<SceneObject> m_touchCard;
  Ref<SceneObject> m_rootCardOpenDone, m_btnOnceMore;
  Ref<UITextConverter> m_TxtBtnOk;
  Ref<SceneObject> m_tutoGuidObject;
  Ref<SoundLinker> m_cardApearSoundLinker;

  Ref<SummonGachaResultEffect> m_reulstEffect;
  Ref<UIGachaResultBase> m_activeResult;
  Action m_onClickOnceMore;
  SCENE_FIELDS(WinPageBase, m_gachaAniLinker, m_mainResult1, m_mainResult10, m_touchCard, m_rootCardOpenDone,
               m_btnOnceMore, m_TxtBtnOk, m_tutoGuidObject, m_cardApearSoundLinker)
  SCENE_HANDLERS(OnClickOnceMore)
};
