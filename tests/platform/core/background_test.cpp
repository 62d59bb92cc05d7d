/*
 * Checks how Background divides a job: the work runs on another thread, its ending on the main
 * thread within Step, in the order of adding.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "platform/core/Application.h"
#include "support/ExpectedExceptions.h"

TEST(BackgroundWork, EndsOnTheMainThreadInOrderAlsoAfterAFailure) {
  const ExpectedExceptions expected;
  Application app;
  app.Background().SetPatient(true);
  const auto main = std::this_thread::get_id();
  std::string order;
  app.Background().Add([&] { EXPECT_NE(std::this_thread::get_id(), main); },
                       [&] {
                         EXPECT_EQ(std::this_thread::get_id(), main);
                         order += 'a';
                         // Added from within an ending, so its own ending waits for the next Step:
                         // abc first, then abcd.
                         app.Background().Add([] {}, [&] { order += 'd'; });
                       });
  // The work throws, yet its ending still adds the b.
  app.Background().Add([] { throw std::runtime_error("no"); }, [&] { order += 'b'; });
  app.Background().Add([] {}, [&] { order += 'c'; });
  EXPECT_EQ(order, "");
  app.Step(0.01);
  EXPECT_EQ(order, "abc");
  app.Step(0.01);
  EXPECT_EQ(order, "abcd");
  EXPECT_EQ(expected.Texts().size(), 1u);
}

TEST(BackgroundWork, WhatHasNotBegunIsDroppedAtTheEnd) {
  std::atomic<int> begun = 0;
  {
    Application app;
    for (int i = 0; i < 50; ++i) {
      const auto work = [&] {
        ++begun;
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
      };
      // No Step follows, so an ending that ran would be wrong.
      app.Background().Add(work, [] { ADD_FAILURE() << "there was no further frame"; });
    }
    while (begun == 0) std::this_thread::yield();
  }
  EXPECT_LT(begun, 50);
}
