#pragma once

#include "net/links/NetLink.h"

// A link that only stands for one question: it connects, asks, and is gone with the answer. After three questions
// without one it asks the player whether to go on.
class QuestionLink : public NetLink {
 protected:
  void OnConnected() override;
  void WhileConnected() override;
  void WhileDown() override { AskWhetherToReconnect(); }
  void Reconnect() override;

  virtual void Ask() = 0;

 private:
  int m_asked = 0;
  SCENE_FIELDS(NetLink)
};
