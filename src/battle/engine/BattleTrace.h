#pragma once

#include "battle/engine/card/BattleCard.h"
#include "util/Format.h"
#include "util/IDebug.h"

// Tells whoever debugs a battle what happens in it. Without a reader nothing is put into words.
class BattleTrace {
 public:
  // For as long as this stands, on this thread.
  explicit BattleTrace(IDebug* log) : m_before(s_log) { s_log = log; }
  ~BattleTrace() { s_log = m_before; }
  BattleTrace(const BattleTrace&) = delete;
  BattleTrace& operator=(const BattleTrace&) = delete;

  template <class... A>
  static void Line(FormatText<std::type_identity_t<A>...> format, const A&... arguments) {
    if (s_log) [[unlikely]]
      Write({}, format, arguments...);
  }
  template <class... A>
  static void Line(const BattleCard& card, FormatText<std::type_identity_t<A>...> format, const A&... arguments) {
    if (s_log) [[unlikely]]
      Write("... " + card.GetLogCardInfo() + ": ", format, arguments...);
  }

 private:
  // Apart from the question, which is asked at every step.
  template <class... A>
  [[gnu::noinline, gnu::cold]] static void Write(const std::string& card, FormatText<std::type_identity_t<A>...> format,
                                                 const A&... arguments) {
    s_log->Log(card + Format<A...>(format, arguments...));
  }

  static inline thread_local IDebug* s_log = nullptr;
  IDebug* m_before;
};
