// The same for tests.
#include <gtest/gtest.h>

#include "standard.h"
