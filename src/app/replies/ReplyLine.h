#pragma once

#include <initializer_list>
#include <type_traits>

#include "app/replies/Tell.h"

// Each part takes the reply; the answer of the last one counts.
template <class... Models>
struct InOrder {
  static int Take(const auto&) { return 0; }
};
template <class Model>
struct InOrder<Model> {
  static auto Take(const auto& hand) {
    if constexpr (std::is_void_v<decltype(hand.template operator()<Model>())>)
      return hand.template operator()<Model>(), 0;
    else
      return hand.template operator()<Model>();
  }
};
template <class First, class... Others>
  requires(sizeof...(Others) > 0)
struct InOrder<First, Others...> {
  static auto Take(const auto& hand) {
    hand.template operator()<First>();
    return InOrder<Others...>::Take(hand);
  }
};

// REPLY(its name, (the parts of the model that take it, in order), what the windows hear, in order)
//
//   tell         the topmost open window of that class
//   tellActive   the same, if it isn't covered by one that fills the screen
//   tellLoaded   also one that is closed
//   result       what the model has made of the reply
//
//   OPEN         opens a window with what its OpenParam is made of
//
// `||` tries the next one only when the one before wasn't there.
#define NAMES(...) __VA_ARGS__
#define REPLY(name, models, ...)                                                           \
  void ReplyRouting::Recv_Rpy_##name([[maybe_unused]] Rpy_##name& reply) {                 \
    [[maybe_unused]] const TellWindow tell("Recv_Rpy_" #name);                             \
    [[maybe_unused]] const Teller<NamedWindows::FindActive> tellActive("Recv_Rpy_" #name); \
    [[maybe_unused]] const Teller<NamedWindows::FindLoaded> tellLoaded("Recv_Rpy_" #name); \
    [[maybe_unused]] const auto result = InOrder<NAMES models>::Take([&]<class Model>() {  \
      if constexpr (requires { Model::Recv_Rpy_##name(reply); })                           \
        return Model::Recv_Rpy_##name(reply);                                              \
      else                                                                                 \
        return Model::Recv_Rpy_##name();                                                   \
    });                                                                                    \
    (void)std::initializer_list<bool>{__VA_ARGS__};                                        \
  }
#define OPEN(Window, ...) OpenWith<Window##OpenParam>(#Window, __VA_ARGS__)
