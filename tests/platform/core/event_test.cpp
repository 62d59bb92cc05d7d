/*
 * Checks whom an Event calls and in which order, also when its listeners change, vanish or throw
 * while it is raised, and what a Delegate answers without its owner.
 */
#include "util/Event.h"

#include <gtest/gtest.h>

#include "support/ExpectedExceptions.h"

namespace {
class Listener : public RefTarget {
 public:
  Listener(std::string name, std::string& heard) : m_name(std::move(name)), m_heard(heard) {}
  void Hear(int value) { m_heard += m_name + std::to_string(value); }
  void Shout(int value) { m_heard += m_name + "!" + std::to_string(value); }

 private:
  std::string m_name;
  // Shared between listeners, so that the order among them shows in one text.
  std::string& m_heard;
};
}  // namespace

TEST(Event, ListenersAreKnownByObjectAndMethod) {
  std::string heard;
  Listener a("a", heard), b("b", heard);
  Event<int> event;
  event.Add(&a, &Listener::Hear);
  event.Add(&b, &Listener::Hear);
  event.Add(&a, &Listener::Shout);
  event.Raise(1);
  EXPECT_EQ(heard, "a1b1a!1");
  heard.clear();
  event.Remove(&a, &Listener::Hear);
  event.Remove(&b, &Listener::Shout);  // was never added
  event.Raise(2);
  EXPECT_EQ(heard, "b2a!2");
}

TEST(Event, ListenersMayAddRemoveAndClearWhileItIsRaised) {
  std::string heard;
  Event<> event;
  event.Add([&] {
    heard += "1";
    event.RemoveAll();
    event.Add([&] { heard += "3"; });
  });
  event.Add([&] { heard += "2"; });
  // The raise under way still reaches the second listener, though it was removed, but not the new
  // one: 12. The next raise finds only the new one: 123.
  event.Raise();
  EXPECT_EQ(heard, "12");
  event.Raise();
  EXPECT_EQ(heard, "123");
}

TEST(Event, ADestroyedListenerDropsOutEvenInMidRaise) {
  std::string heard;
  auto gone = std::make_unique<Listener>("x", heard);
  Event<int> event;
  // Deletes the owner of both later listeners before their turn; the lambda tied to it must drop
  // out like the method.
  event.Add([&](int) { gone.reset(); });
  event.Add(gone.get(), &Listener::Hear);
  event.Add(gone.get(), [&](int) { heard += "owned"; });
  event.Raise(1);
  EXPECT_EQ(heard, "");
}

TEST(Event, AListenerThatThrowsDoesNotStopTheOthers) {
  ExpectedExceptions expected;
  std::string heard;
  Event<> event;
  event.Add([] { throw std::runtime_error("broken"); });
  event.Add([&] { heard += "b"; });
  event.Raise();
  EXPECT_EQ(heard, "b");
  EXPECT_EQ(expected.Texts().size(), 1u);
}

TEST(Delegate, AnswersNeutrallyWhenItsObjectIsGone) {
  auto owner = std::make_unique<RefTarget>();
  Delegate<int(int)> twice(owner.get(), [](int n) { return 2 * n; });
  const Delegate<int(int)> copy = twice;
  EXPECT_EQ(twice(4), 8);
  EXPECT_EQ(twice, copy);
  // Without its owner the delegate tests false and returns a zero int instead of 8.
  owner.reset();
  EXPECT_FALSE(twice);
  EXPECT_EQ(twice(4), 0);
}
