// Guards catch what hooks, listeners and routines throw, and the game goes on. In a test that is a failure all the
// same.
#include <gtest/gtest.h>

#include "support/ExpectedExceptions.h"

namespace {
class ExceptionsFail final : public testing::Environment {
  void SetUp() override {
    m_sink = Log::AddSink([](eLogType type, std::string_view text) {
      if (type == eLogType::Exception && !ExpectedExceptions::Take(text))
        ADD_FAILURE() << "caught an exception: " << text;
    });
  }
  void TearDown() override { Log::RemoveSink(m_sink); }
  int m_sink = 0;
};

[[maybe_unused]] const auto* s_environment = testing::AddGlobalTestEnvironment(new ExceptionsFail);
}  // namespace
