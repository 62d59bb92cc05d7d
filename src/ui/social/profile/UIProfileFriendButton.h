#pragma once

#include <map>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "net/records/Friend.h"
#include "platform/ui/Forward.h"

// Asks somebody for his friendship, or says why there is no need to.
class UIProfileFriendButton : public BehaviourEx {
 public:
  void SetData(TFriend player);
  void Forget() { m_dicFriendType.clear(); }
  void OnClickFriend();
  void Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply);

  void OnDestroy() override { Forget(); }

 private:
  void Show();

  Ref<Selectable> m_button;
  Ref<UITextConverter> m_label;
  std::map<int64_t, EFRIEND_TYPE> m_dicFriendType;  // by player
  TFriend m_player;
  SCENE_FIELDS(BehaviourEx, m_button, m_label)
  SCENE_HANDLERS(OnClickFriend)
};
