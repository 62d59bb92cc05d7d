#include "net/links/QuestionLink.h"

REGISTER_SCENE_CLASS(QuestionLink)

void QuestionLink::Reconnect() {
  m_asked = 0;
  NetLink::Reconnect();
}

void QuestionLink::OnConnected() {
  ++m_asked;
  Ask();
}

// Without a connection no late answer can overtake what the player says.
void QuestionLink::WhileConnected() {
  if (!netbase->IsOverdue() || IsMessageOpen()) return;
  m_asked < NetBase::iMaxConnectTryCnt ? Connect() : netbase->Disconnect();
}
