#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/growth/ComposeResults.h"
#include "platform/draw/Forward.h"
#include "ui/growth/IWinCardCompose.h"

class UICardRarity;
class UICardWithExp;
class UICardWithExpMaker;
class UserData_Card;

// Base of the windows that tell, after the feast, what has become of a card.
class WinCardComposeResultBase : public WinPopupBase {
 protected:
  // The picture, for those who add to it.
  UICardWithExp* ShowCard(const std::shared_ptr<UserData_Card>& card);
  UITextConverter* txtDesc() const { return m_txtDesc.Get(); }
  // It may have begun with the reply, and has waited for the result.
  static void TellOfNewDay();

 private:
  Ref<UICardRarity> m_rarity;
  Ref<UITextConverter> m_txtCardName, m_txtDesc;
  Ref<UICardWithExpMaker> m_cardMaker;
  SCENE_FIELDS(WinPopupBase, m_rarity, m_txtCardName, m_txtDesc, m_cardMaker)
};

// Whoever derives from it names WinCardComposeResultBase in its fields.
template <class TResult>
class WinCardComposeResult : public WinCardComposeResultBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    WinCardComposeResultBase::onSetOpenArgs(args, bOnRestorePage);
    const auto param = std::dynamic_pointer_cast<WinCardComposeResultOpenParam<TResult>>(args);
    if (!param || !param->dataResult) return;
    applyResult(*param->dataResult);
    TellOfNewDay();
  }
  virtual void applyResult(const TResult& result) = 0;
};
