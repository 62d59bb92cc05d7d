#pragma once

#include "battle/engine/BoardList.h"
#include "util/RandomUtil.h"

// Leaves so many in a list, nobody twice, in the order in which they are drawn. When all are picked anyway nothing is
// drawn, and they keep their order.
template <class T>
void PickRandomly(BoardList<T>& list, int count) {
  if (count >= list.Count()) return;
  for (int i = 0; i < count; ++i) {
    T** const first = list.begin() + i;
    T** const drawn = first + RandomUtil::GetIndex(list.Count() - i);
    std::rotate(first, drawn, drawn + 1);
  }
  list.resize(static_cast<size_t>(std::max(count, 0)));
}
