#pragma once

#include <string_view>

// What tests of windows that ask the server have in common. Test is the fixture, which has a player and this as a
// friend.
template <class Test>
class AsksServer {
 protected:
  // Until the server has answered.
  void Rest() {
    player().Wait(0.7);
    for (int i = 0; i < 50 && player().Sees("Overlay/Wait"); ++i) player().Wait(0.1);
  }
  void Press(std::string_view what) {
    player().Press(what);
    Rest();
  }
  template <class Req>
  const Req* Sent() const {
    return player().server.requests.template Find<Req>();
  }

 private:
  auto& player() { return static_cast<Test*>(this)->player; }
  auto& player() const { return static_cast<const Test*>(this)->player; }
};
