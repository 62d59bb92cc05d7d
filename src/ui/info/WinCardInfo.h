/*
 * Declares the full card window. The base class holds the card and decides when ApplyCardData
 * runs; this class adds the tabs, the popups and the rule for when the face may be seen.
 */
#pragma once

#include "platform/draw/Forward.h"
#include "ui/info/WinCardInfoBase.h"

class Texture;
class UIBigCardPopup;
class UICardInfo_TabButtonList;
class UICardWithExp;
class UIDownloadCardImagePopup;
class UIObjectInstanceMaker;
class UserData_MyCardGroup;
struct Rpy_CardBook_Read;

// All about one card. Whoever has never had it sees its back.
class WinCardInfo : public WinCardInfoBase {
 public:
  void ShowBigCard();
  void OnClickLock();
  void Recv_Rpy_CardBook_Read(const Rpy_CardBook_Read& reply);
  bool OnBackKey() override;

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;
  void ApplyCardData() override;
  void OnCardLockStateChanged(const std::shared_ptr<UserData_MyCard>& card) override;

 private:
  UserData_MyCardGroup* ownGroup() const;
  // True once the player's group for this card has an album card; a reward is judged by the
  // account's group alone.
  bool isKnownCard() const;
  void showCardImage(bool bShow);
  void onAddCard(UserData_MyCardGroup& group);
  // A null texture is allowed and means that there is no larger picture.
  void openBigCard(std::shared_ptr<Texture> texture);

  Ref<Text> m_txtCardNumber;
  Ref<SceneObject> m_cardBack;
  Ref<UIObjectInstanceMaker> m_cardMaker;
  Ref<UITextConverter> m_txtIllustrator;
  Ref<UICardInfo_TabButtonList> m_tabButtonList;
  Ref<UIBigCardPopup> m_popCard;
  Ref<UIDownloadCardImagePopup> m_popDownloadCardImage;

  // Made in onCreated and therefore not among the scene fields.
  Ref<UICardWithExp> m_uiCard;
  // Given by the opener, and called when the reply for the shown group arrives.
  Action m_onRefreshNewFlag;
  // The first is worked out anew for each card; the other two come with the opening parameters.
  bool m_isShowCardImage = false, m_isCheckNewSkillEffect = false, m_isRewardCard = false;
  SCENE_FIELDS(WinCardInfoBase, m_txtCardNumber, m_cardBack, m_cardMaker, m_txtIllustrator, m_tabButtonList, m_popCard,
               m_popDownloadCardImage)
  SCENE_HANDLERS(ShowBigCard, OnClickLock, Recv_Rpy_CardBook_Read)
};
