/*
 * Checks who counts as the one instance of three kinds of singleton: scene components, objects
 * with an explicit Create and Release, and ones made on first use. It also covers stopping a
 * routine through the component that runs it.
 */
#include <gtest/gtest.h>

#include "framework/base/BehaviourExSingleton.h"
#include "platform/core/Application.h"
#include "util/Singleton.h"

namespace {
class Service : public BehaviourExSingleton<Service> {
 public:
  // Long enough to be still running when the test stops it.
  Routine Wait() { co_await NextFrame(1000); }
  SCENE_FIELDS(BehaviourExSingleton<Service>)
};
REGISTER_SCENE_CLASS(Service)

class Account : public SingletonT<Account> {
 public:
  explicit Account(int no = 0) : no(no) {}
  void OnRelease() override { ++releases; }
  int no;
  static inline int releases = 0;
};

class Address : public Singleton<Address> {
 public:
  void Init() override { ++inits; }
  int inits = 0;
};
}  // namespace

TEST(Bases, TheNewestServiceCountsUntilItGoes) {
  Application app;
  EXPECT_EQ(Service::instance(), nullptr);
  Service& older = SceneObject::Create("older").Add<Service>();
  Service& newer = SceneObject::Create("newer").Add<Service>();
  EXPECT_EQ(Service::instance(), &newer);
  // An older service that goes must not clear the pointer to the newer one.
  older.Owner().DestroyNow();
  EXPECT_EQ(Service::instance(), &newer);
  EXPECT_TRUE(Service::IsVisible());
  newer.SetActive(false);
  EXPECT_FALSE(Service::IsVisible());
  newer.Owner().DestroyNow();
  EXPECT_EQ(Service::instance(), nullptr);
}

TEST(Bases, OnlyARunningRoutineIsStopped) {
  Application app;
  Service& service = SceneObject::Create("service").Add<Service>();
  int stops = 0;
  const Action onStop = [&] { ++stops; };
  RoutineHandle routine;
  service.ForceStopRoutine(routine, onStop);
  EXPECT_EQ(stops, 0);
  routine = service.StartRoutine(service.Wait());
  service.ForceStopRoutine(routine, onStop);
  EXPECT_EQ(stops, 1);
  EXPECT_FALSE(routine.IsRunning());
}

TEST(Bases, PlainSingletonsLastFromCreateToRelease) {
  // With no instance there is nothing to release, and OnRelease is not called.
  Account::Release();
  EXPECT_EQ(Account::releases, 0);
  Account::Create();
  Account* const first = Account::instance();
  Account::Create();
  EXPECT_EQ(Account::instance(), first);
  Account::Release();
  EXPECT_EQ(Account::releases, 1);
  EXPECT_EQ(Account::instance(), nullptr);
  {
    // Constructing one directly makes it the instance too, and the end of the scope clears it.
    const Account own(7);
    EXPECT_EQ(Account::instance()->no, 7);
  }
  EXPECT_EQ(Account::instance(), nullptr);
  // Init runs once, for the first call; the second finds the object ready, so the count stays 1.
  EXPECT_EQ(Address::instance().inits, 1);
  EXPECT_EQ(Address::instance().inits, 1);
}
