#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <optional>

#include "util/ObjectStream.h"

namespace {
enum class eSide : int16_t { Left = 1, Right = 2 };

struct Reward {
  int32_t pid = 0;
  eSide side = eSide::Left;
  FIELDS(pid, side)
};

struct Note {
  std::string text;
  FIELDS(text)
};

struct Tree {
  std::vector<Tree> branches;
  FIELDS(branches)
};

struct Keyed {
  virtual ~Keyed() = default;
  int32_t PID = 0;
  bool isHidden = false;
  FIELDS(PID, isHidden)
};

struct Stage : Keyed {
  std::string name;
  uint8_t stars = 0;
  float width = 0;
  Reward first;
  std::optional<Reward> second;
  std::vector<int32_t> links;
  std::vector<std::string> texts;
  std::vector<Reward> rewards;
  std::vector<std::vector<int16_t>> rows;
  std::vector<std::variant<Reward, Note, int32_t, std::string>> steps;
  std::map<eSide, Reward> bySide;
  std::map<std::string, std::map<int32_t, int32_t>> byName;
  FIELDS_WITH_BASE(Keyed, name, stars, width, first, second, links, texts, rewards, rows, steps, bySide, byName)
};

Stage SomeStage() {
  Stage stage;
  stage.PID = 7;
  stage.isHidden = true;
  stage.name = std::string(300, 'a') + "é";
  stage.stars = 255;
  stage.width = 0.1F;
  stage.first = {3, eSide::Right};
  stage.links = {1, -2, 3};
  stage.texts = {"b", "", "b"};
  stage.rewards = {{1, eSide::Left}, {2, eSide::Right}};
  stage.rows = {{1, 2}, {}, {-3}};
  stage.steps = {Note{"n"}, 5, Reward{4, eSide::Right}, "plain"};
  stage.bySide = {{eSide::Left, {1, eSide::Left}}, {eSide::Right, {2, eSide::Right}}};
  stage.byName = {{"x", {{1, 2}, {3, 4}}}, {"y", {}}};
  return stage;
}
}  // namespace
ENUM_NAMES(eSide, Left, Right)

TEST(ObjectStream, RecordsOfEveryKindSurviveTheRoundTrip) {
  std::vector<std::unique_ptr<Stage>> stages;
  stages.push_back(std::make_unique<Stage>(SomeStage()));
  stages.push_back(nullptr);
  stages.push_back(std::make_unique<Stage>());
  stages.back()->second = Reward{9, eSide::Left};
  const auto read = ObjectStream::Read<decltype(stages)>(ObjectStream::Write(stages));
  EXPECT_EQ(Dump(read), Dump(stages));

  const std::map<int32_t, Stage> byId{{5, SomeStage()}, {6, Stage()}};
  EXPECT_EQ(Dump(ObjectStream::Read<std::map<int32_t, Stage>>(ObjectStream::Write(byId))), Dump(byId));
}

// The streams below are laid out by hand: 5_b is a byte, 5 a number of four, and a text has its length before it.
namespace {
constexpr uint8_t operator""_b(unsigned long long byte) {
  return static_cast<uint8_t>(byte);
}

template <class... T>
std::vector<uint8_t> Bytes(const T&... values) {
  std::vector<uint8_t> bytes;
  const auto put = [&](const auto& value) {
    using Value = std::remove_cvref_t<decltype(value)>;
    if constexpr (std::is_convertible_v<Value, std::string_view>) {
      const std::string_view text = value;
      bytes.push_back(static_cast<uint8_t>(text.size()));
      bytes.insert(bytes.end(), text.begin(), text.end());
    } else if constexpr (std::is_arithmetic_v<Value>) {
      const auto* first = reinterpret_cast<const uint8_t*>(&value);
      bytes.insert(bytes.end(), first, first + sizeof value);
    } else {
      bytes.insert(bytes.end(), value.begin(), value.end());
    }
  };
  (put(values), ...);
  return bytes;
}

const std::vector<uint8_t> c_header = Bytes(0_b, 1, -1, 1, 0, 12_b, 2, "Game");

struct Step {
  bool isEffect = false;
  FIELDS(isEffect)
};
struct Line : Step {
  int32_t PID = 0;
  std::string text;
  std::vector<int32_t> cards;
  std::map<int32_t, std::string> names;
  FIELDS_WITH_BASE(Step, PID, text, cards, names)
};
struct Label {
  std::variant<std::string, int32_t, bool, std::monostate> argument;
  int32_t PID = 0;
  FIELDS(argument, PID)
};
}  // namespace

TEST(ObjectStream, WritesTheFormatToTheByte) {
  EXPECT_EQ(ObjectStream::Write(std::vector<Reward>{{5, eSide::Right}, {6, eSide::Left}}),
            Bytes(0_b, 2, -1, 1, 0, 12_b, 1, "Cloudbarque",                             // header and library
                  7_b, 2, 0_b, 1, 2, 4_b, "Reward", 1,                                  // an array of two
                  5_b, 3, "Reward", 2, "pid", "side", 0_b, 4_b, 8_b, "eSide", 1, 1, 5,  // the first, with its class
                  5_b, 4, "eSide", 1, "value__", 0_b, 7_b, 1, int16_t{2},               //
                  1_b, 5, 3, 6, 1_b, 6, 4, int16_t{1}, 11_b));
}

// Objects come after those that refer to them, lists have room to spare, a base's property lies in a hidden member,
// dictionaries bring a comparer, and what the game builds for itself is stored, too.
TEST(ObjectStream, ReadsWhatServersWrite) {
  const auto bytes = Bytes(
      c_header, 7_b, 1, 0_b, 1, 5, 4_b, "Game.Line", 2, 9_b, 3, 13_b, 2_b, 9_b, 3, 10_b,  // Line[5]: #3, two nulls, ...
      5_b, 3, "Game.Story+Line", 7, "text", "PID", "cards", "names", "Step+<isEffect>k__BackingField", "m_cache",
      "m_read",                                                            //
      1_b, 0_b, 3_b, 3_b, 0_b, 5_b, 0_b,                                   // their types
      8_b, "System.Collections.Generic.List`1[[System.Int32, mscorlib]]",  //
      "System.Collections.Generic.Dictionary`2[[System.Int32, mscorlib],[System.String, mscorlib]]", 1_b, 13_b, 2,  //
      6_b, 10, "hi", 77, 9_b, 11, 9_b, 12, 1_b, 9_b, 13, int64_t{5},                                                //
      4_b, 11, "System.Collections.Generic.List`1[[System.Int32, mscorlib]]", 3, "_items", "_size", "_version", 7_b,
      0_b, 0_b, 8_b, 8_b, 8_b, 9_b, 14, 2, 9,                        //
      15_b, 14, 4, 8_b, 100, 200, 0, 0,                              // room for four
      16_b, 13, 2, 10_b, 9_b, 10,                                    // the cache
      4_b, 12, "System.Collections.Generic.Dictionary`2[[...]]", 4,  //
      "Version", "Comparer", "HashSize", "KeyValuePairs", 0_b, 2_b, 0_b, 3_b, 8_b, 8_b,
      "System.Collections.Generic.KeyValuePair`2[[...]][]", 1, 9_b, 20, 3, 9_b, 21,                                //
      5_b, 20, "Game.NumberComparer", 0, 2,                                                                        //
      7_b, 21, 0_b, 1, 2, 3_b, "System.Collections.Generic.KeyValuePair`2[[...]]",                                 //
      4_b, -22, "System.Collections.Generic.KeyValuePair`2[[...]]", 2, "key", "value", 0_b, 1_b, 8_b, 8, 9_b, 10,  //
      1_b, -23, -22, 9, 6_b, 24, "ho", 11_b);
  const auto lines = ObjectStream::Read<std::vector<std::unique_ptr<Line>>>(bytes);
  const std::string line = R"({isEffect=True, PID=77, text="hi", cards=[100, 200], names=[8: "hi", 9: "ho"]})";
  EXPECT_EQ(Dump(lines), "[" + line + ", none, none, " + line + ", none]");
}

// A member that may be anything costs nothing but itself when it is something that no record holds.
TEST(ObjectStream, PassesOverWhatMayBeAnything) {
  const struct {
    std::vector<uint8_t> argument;
    std::string read;
  } cases[] = {{Bytes(6_b, 3, "a"), "\"a\""},
               {Bytes(8_b, 1_b, 1_b), "True"},
               {Bytes(8_b, 8_b, 5), "5"},
               {Bytes(10_b), "\"\""},
               {Bytes(8_b, 13_b, int64_t{5}), "none"},                        // a date
               {Bytes(8_b, 5_b, "2.50"), "none"},                             // a decimal
               {Bytes(16_b, 3, 2, 8_b, 3_b, 0xC3_b, 0xA9_b, 10_b), "none"}};  // objects: a character and nothing
  for (const auto& [argument, read] : cases) {
    const auto label = ObjectStream::Read<Label>(
        Bytes(c_header, 5_b, 1, "Label", 2, "argument", "PID", 2_b, 0_b, 8_b, 2, argument, 7, 11_b));
    EXPECT_EQ(Dump(label), "{argument=" + read + ", PID=7}");
    EXPECT_EQ(ObjectStream::Read<Label>(ObjectStream::Write(label)).PID, 7);
  }
}

TEST(ObjectStream, RefusesWhatDoesNotBelongThere) {
  const auto note = [](auto... values) { return Bytes(c_header, values..., 11_b); };
  const auto refusal = [](const std::vector<uint8_t>& bytes, auto expected) -> std::string {
    try {
      ObjectStream::Read<decltype(expected)>(bytes);
      return "read";
    } catch (const std::runtime_error& error) {
      return error.what();
    }
  };
  const struct {
    std::vector<uint8_t> bytes;
    std::string reason;
  } cases[] = {
      {note(5_b, 1, "Note", 1, "text", 1_b, 2, 6_b, 3, "a"), "read"},
      {note(5_b, 1, "Note", 1, "text", 1_b, 2, 10_b), "read"},
      {note(5_b, 1, "Nota", 1, "text", 1_b, 2, 6_b, 3, "a"), "there is a Nota, which doesn't belong here"},
      {note(5_b, 1, "Note", 1, "Text", 1_b, 2, 6_b, 3, "a"), "a Note should have one text"},
      {note(5_b, 1, "Note", 2, "text", "B+text", 1_b, 1_b, 2, 10_b, 10_b), "a Note should have one text"},
      {note(5_b, 1, "Note", 1, "text", 0_b, 8_b, 2, 5), "a number of another kind where a text should be"},
      {note(5_b, 1, "Note", 1, "text", 2_b, 2, 5_b, 3, "Evil", 0, 2), "there is a Evil, which doesn't belong here"},
      {note(5_b, 1, "Note", 1, "text", 2_b, 2, 9_b, 1), "a Note where a text should be"},
      {note(5_b, 1, "Note", 1, "text", 1_b, 2, 9_b, 9), "no object 9"},
      {note(5_b, 1, "Note", 1, "text", 1_b, 2, 6_b, 1, "a"), "two objects 1"},
      {note(5_b, 1, "Note", -1), "a count of -1"},
      {note(1_b, 1, 7), "a class that comes later"},
      {note(6_b, 1, "a"), "a text where a Note should be"},
      {note(15_b, 1, 0x7FFFFFFF, 8_b), "it ends too early"},
      {note(), "unexpected record 11"},
      {{}, "it ends too early"},
  };
  for (const auto& [bytes, reason] : cases) EXPECT_THAT(refusal(bytes, Note()), testing::HasSubstr(reason));

  // Five bytes that ask for two billion records, and objects that hold each other without end.
  EXPECT_THAT(refusal(note(16_b, 1, 0x7FFFFFFF, 14_b, 0x7FFFFFFF), std::vector<Stage>()),
              testing::HasSubstr("more than fits into memory"));
  EXPECT_THAT(refusal(note(5_b, 1, "Tree", 1, "branches", 2_b, 2, 16_b, 3, 1, 9_b, 1), Tree()),
              testing::HasSubstr("too many objects inside each other"));
}

TEST(ObjectStream, SurvivesDamageAnywhere) {
  const auto good = ObjectStream::Write(std::vector<Stage>{SomeStage()});
  const auto read = [](std::vector<uint8_t> bytes) {
    try {
      ObjectStream::Read<std::vector<Stage>>(bytes);
      return true;
    } catch (const std::runtime_error&) {
      return false;
    }
  };
  for (size_t size = 0; size < good.size(); ++size)
    EXPECT_FALSE(read({good.begin(), good.begin() + static_cast<ptrdiff_t>(size)})) << size;
  for (size_t i = 0; i < good.size(); ++i)
    for (const uint8_t flipped : {0x01, 0x80, 0xFF}) {
      auto damaged = good;
      damaged[i] ^= flipped;
      read(damaged);
    }
}
