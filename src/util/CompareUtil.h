#pragma once

#include <type_traits>

// Orders two things by a number each and leaves equal pairs to the next comparison, if there is one. Negative: the
// first comes first.
class CompareUtil {
 public:
  template <class T>
  using FuncCompareTo = int (*)(const T& objA, const T& objB);

  template <class T>
  static int Ascending(int valA, int valB, std::type_identity_t<FuncCompareTo<T>> fnCompIfSame, const T& objA,
                       const T& objB) {
    if (valA != valB) return valA < valB ? -1 : 1;
    return fnCompIfSame ? fnCompIfSame(objA, objB) : 0;
  }

  template <class T>
  static int Descending(int valA, int valB, std::type_identity_t<FuncCompareTo<T>> fnCompIfSame, const T& objA,
                        const T& objB) {
    return Ascending<T>(valB, valA, fnCompIfSame, objA, objB);
  }
};
