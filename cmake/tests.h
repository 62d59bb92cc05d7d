// The same for tests.
#include <gtest/gtest.h>

#include "standard.h"
#include "util/EnumNames.h"

// Where values differ, a test prints their names and not their bytes.
template <NamedEnum E>
class testing::internal::UniversalPrinter<E> {
 public:
  static void Print(E value, std::ostream* out) { *out << EnumText(value); }
};
