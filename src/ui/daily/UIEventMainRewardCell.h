#pragma once

#include "data/CBDefine.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/widgets/UIRewardCell.h"

struct UserData_Event;

// A step of an event. Its button takes what it brings, or leads on.
class UIEventMainRewardCell : public UIScrollCell {
 public:
  void SetData(int index, const UserData_Event& event);
  void OnClickButton();

  void Awake() override;

 private:
  Ref<UITextConverter> m_conditionText, m_conditionValue, m_recvBtnText;
  Ref<Button> m_button;
  Ref<Image> m_btnImage;
  std::shared_ptr<Sprite> m_rewardRecvSprite, m_shotCutSprite;  // the button's two looks
  Ref<UIScrollContent> m_scrollCotents;
  int64_t m_uid = -1;
  int m_seqNo = -1;
  std::vector<TSimpleReward> m_rewards;
  bool m_canRecv = false;
  CBDefine::ELINK m_link = CBDefine::ELINK::NONE;
  SCENE_FIELDS(UIScrollCell, m_conditionText, m_conditionValue, m_recvBtnText, m_button, m_scrollCotents, m_btnImage,
               m_rewardRecvSprite, m_shotCutSprite)
  SCENE_HANDLERS(OnClickButton)
};
