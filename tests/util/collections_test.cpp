/*
 * Exercises a stack and a queue of pointers, a comparison helper, a comma-joining builder and a
 * map that keeps insertion order, mostly at their edges. The pointer containers are expected to
 * answer nullptr or -1 where nothing fits. Each test builds its own local objects, so no state
 * passes between tests. The three window types form an inheritance chain, which makes exact and
 * derived type lookups give different answers.
 */
#include <gmock/gmock.h>

#include "util/CompareUtil.h"
#include "util/FlexibleCollection.h"
#include "util/OrderedMap.h"
#include "util/StringBuilderEx.h"

using testing::ElementsAre;

namespace {
// The virtual destructor makes the type polymorphic, without which typeid on a Window reference
// could not tell a Popup from a Window.
struct Window {
  virtual ~Window() = default;
};
struct Popup : Window {};
struct MessageBox : Popup {};

struct Hand {
  int cost;
  int cell;
};
// With nullptr as the next comparison the chain ends here, so equal cells compare as 0.
int ByCell(const Hand& a, const Hand& b) {
  return CompareUtil::Ascending(a.cell, b.cell, nullptr, a, b);
}
}  // namespace

TEST(FlexibleStack, FindsAndMovesItemsAnywhere) {
  Window page;
  Popup popup;
  MessageBox box;
  FlexibleStack<Window*> stack;
  EXPECT_EQ(stack.Pop(), nullptr);
  EXPECT_EQ(stack.GetBottom(), nullptr);

  for (Window* window : {&page, static_cast<Window*>(&popup), static_cast<Window*>(&box)}) stack.Push(window);
  // The exact type is found at 1, while the lookup below also accepts derived types and so finds
  // the MessageBox at 2.
  EXPECT_EQ(stack.FindLastIndex(typeid(Popup)), 1);
  EXPECT_EQ(stack.FindLastIndexAs<Popup>(), 2);
  EXPECT_EQ(stack.FindLastIndex(typeid(Hand)), -1);
  EXPECT_EQ(stack[-1], nullptr);
  EXPECT_EQ(stack[3], nullptr);

  // An item already present moves to the top, but the stranger is not added: three items remain.
  stack.SetTop(&page);
  Window stranger;
  stack.SetTop(&stranger);
  EXPECT_THAT(stack.ToArray(), ElementsAre(&popup, &box, &page));
  EXPECT_TRUE(stack.Remove(&box));
  EXPECT_FALSE(stack.Remove(&box));
  EXPECT_EQ(stack.Pop(), &page);
  EXPECT_EQ(stack.Peek(), &popup);
}

TEST(FlexibleQueue, FirstComeFirstServed) {
  int a = 1, b = 2, c = 3;
  FlexibleQueue<int*> queue;
  for (int* item : {&a, &b, &c}) queue.Enqueue(item);
  EXPECT_THAT(queue.FindAll([](int* item) { return *item != 2; }), ElementsAre(&a, &c));
  queue.Remove(&b);
  EXPECT_EQ(queue.Dequeue(), &a);
  EXPECT_EQ(queue.Dequeue(), &c);
  EXPECT_EQ(queue.Dequeue(), nullptr);
}

TEST(CompareUtil, EqualPairsGoToTheNextComparison) {
  const Hand cheap{1, 5}, dear{3, 4}, dearToo{3, 2};
  EXPECT_EQ(CompareUtil::Ascending(cheap.cost, dear.cost, ByCell, cheap, dear), -1);
  EXPECT_EQ(CompareUtil::Descending(cheap.cost, dear.cost, ByCell, cheap, dear), 1);
  // Both costs are 3, so ByCell decides: 4 against 2 gives 1, and Descending does not reverse that
  // result.
  EXPECT_EQ(CompareUtil::Descending(dear.cost, dearToo.cost, ByCell, dear, dearToo), 1);
  EXPECT_EQ(CompareUtil::Descending(dear.cost, dearToo.cost, nullptr, dear, dearToo), 0);
}

TEST(StringBuilderEx, CommasStandOnlyBetweenTexts) {
  StringBuilderEx builder;
  for (const char* text : {"", "a", "", "b", ""}) builder.Append(text);
  EXPECT_EQ(builder.ToString(), "a,b");
}

TEST(OrderedMap, KeepsTheOrderInWhichThingsCame) {
  OrderedMap<int, std::string> bag;
  for (const auto& [key, name] : {std::pair(7, "rope"), {3, "lamp"}, {5, "map"}}) bag[key] = name;
  const std::string* map = bag.Get(5);
  EXPECT_TRUE(bag.erase(3));
  EXPECT_FALSE(bag.erase(3));
  // A key that was erased comes back at the end, not in its old place.
  bag[3] = "lamp again";
  EXPECT_EQ(bag.Get(5), map) << "entries stay where they are";

  const OrderedMap<int, std::string> copy = bag;
  bag.clear();
  std::string all;
  for (const auto& [key, name] : copy) all += name + ",";
  EXPECT_EQ(all, "rope,map,lamp again,");
  EXPECT_EQ(*copy.Get(5), "map");
  EXPECT_EQ(copy.Get(8), nullptr);
  EXPECT_EQ(bag.find(7), bag.end());
}
