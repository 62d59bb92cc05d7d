#pragma once

#include <gmock/gmock.h>

#include "app/replies/ReplyRouting.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "ui/growth/GrowingPlayer.h"

// Somebody who meets others. The server says what the test tells it to.
class SociablePlayer : public GrowingPlayer {
 public:
  explicit SociablePlayer(const std::string& windows)
      : GrowingPlayer(windows + "<objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>",
                      {{.lUID = 1, .iPID = 108}}) {
    server.Asked();
  }

  void Press(const std::string& what) {
    GrowingPlayer::Press(what);
    Wait(0.5);
  }
  // What the cells of a list say first, without the others.
  std::string FirstWords(const std::string& list, size_t label = 0) {
    std::string all;
    for (const UIScrollCell* cell : Get<UIScrollContent>(list).GetVisibleScrollCellsAll())
      if (cell->activeSelf()) all += cell->Owner().FindAllInChildren<Text>(eInactive::Skip)[label]->GetText() + " ";
    return all;
  }
  // Cells have the same name.
  void PressIn(const std::string& list, int cell, const std::string& what) {
    Get<UIScrollContent>(list).GetVisibleScrollCell(cell)->Owner().SetName("Chosen");
    Press("Chosen/" + what);
  }
  std::string Message() const { return Sees("Message") ? Read("Message/Text") : ""; }
  template <class T>
  T& OpenWindow(const WinOpenArgs& args = {}) {
    WindowManager::OpenWindow<T>(args);
    Wait(1.5);
    return *WindowManager::GetOpenedWindow<T>();
  }
  template <class Request>
  Request LastRequest() const {
    const Request* request = server.requests.Find<Request>();
    return request ? *request : Request();
  }

 private:
  ReplyRouting m_replies;  // to the windows
};
