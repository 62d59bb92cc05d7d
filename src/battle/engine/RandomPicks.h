#pragma once

#include "battle/engine/BoardList.h"
#include "util/RandomUtil.h"

// So many of a list, nobody twice, in the order in which they are drawn. When all are picked anyway nothing is drawn,
// and they keep their order.
template <class T>
BoardList<T> PickRandomly(BoardList<T> from, int count) {
  if (count >= from.Count()) return from;
  BoardList<T> picked;
  for (int i = 0; i < count; ++i) {
    const int at = RandomUtil::GetIndex(from.Count());
    picked.push_back(from[at]);
    from.erase(at);
  }
  return picked;
}
