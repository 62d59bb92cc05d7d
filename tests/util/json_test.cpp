/*
 * Checks that records described by their listed members can be written as JSON and read back
 * equal, and that bad input is refused. Reading is typed: the target record decides what each
 * value may be, which numbers fit and which variant alternative matches. Unknown members are
 * skipped by default, while ReadValue can be told to refuse them.
 */
#include "util/Json.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

namespace {
enum class eSide : uint8_t { Left, Right };

struct Seat {
  int16_t number = 7;
  std::optional<eSide> side;
  FIELDS(number, side)
};

struct Stop {
  std::string port;
  FIELDS(port)
};

struct Route {
  std::vector<std::variant<Seat, Stop, int32_t, std::string>> parts;
  FIELDS(parts)
};

struct Ship {
  std::string name;
  bool isOpen = false;
  float speed = 0;
  uint64_t weight = 0;
  std::vector<Seat> seats;
  std::map<uint8_t, std::string> rooms;
  FIELDS(name, isOpen, speed, weight, seats, rooms)
};
}  // namespace
ENUM_NAMES(eSide, Left, Right)

TEST(Json, RecordsSurviveTheRoundTrip) {
  // The largest 64-bit number has to survive exactly, which a detour through double would not
  // allow. Enumerators are written as numbers, an empty optional as null, and map keys as text
  // because JSON has no other keys.
  const Ship ship{"Möwe \"2\"", true, 0.5f, UINT64_MAX, {{-3, eSide::Right}, {4, {}}}, {{2, "galley"}, {200, ""}}};
  const std::string text = Json::Write(ship);
  EXPECT_EQ(text, R"({"name":"Möwe \"2\"","isOpen":true,"speed":0.5,"weight":18446744073709551615,)"
                  R"("seats":[{"number":-3,"side":1},{"number":4,"side":null}],"rooms":{"2":"galley","200":""}})");
  EXPECT_EQ(Json::Read<Ship>(text), ship);
  // A leading UTF-8 byte order mark is skipped.
  EXPECT_EQ(Json::Read<Ship>("\xEF\xBB\xBF" + text), ship);
}

TEST(Json, OneOfSeveralTypesIsKnownByItsLooks) {
  // An object is matched to its type by its member names, port for one and number for the other. A
  // boolean or an object with only an unknown member fits no alternative and throws.
  const Route route{{Stop{"Kiel"}, 5, "by night", Seat{1, eSide::Left}}};
  EXPECT_EQ(Json::Read<Route>(Json::Write(route)), route);
  EXPECT_ANY_THROW(Json::Read<Route>(R"({"parts": [true]})"));
  EXPECT_ANY_THROW(Json::Read<Route>(R"({"parts": [{"harbour": "Kiel"}]})"));
}

TEST(Json, PeopleWriteNamesAndAreToldWhereTheyErr) {
  EXPECT_EQ(Json::Read<Seat>(R"({"number": 2, "side": "Right"})"), (Seat{2, eSide::Right}));
  const struct {
    const char *text, *error;
  } cases[] = {
      {R"({"seats": [{}, {"side": "Top"}]})", R"(at .seats[1].side "Top" is no eSide)"},
      {R"({"rooms": {"300": ""}})", "300 is too large"},
      {R"({"seats": [{"sid": "Left"}]})", "at .seats[0] there is a sid, which no Seat has"},
      {R"({"speed": "fast"})", "at .speed there is string where a number should be"},
  };
  // The try block is the whole loop body, so every row starts with a fresh ship. Only the end of
  // the message is compared, which holds the path to the faulty value.
  for (const auto& [text, error] : cases) try {
      Ship ship;
      Json::ReadValue(text, ValueOf<Ship>(), &ship, eUnknownMembers::Refuse);
      ADD_FAILURE() << text;
    } catch (const std::exception& thrown) {
      EXPECT_THAT(thrown.what(), testing::EndsWith(error));
    }
}

TEST(Json, MissingAndUnknownMembersAreFineWrongOnesArent) {
  // Names are matched with their case, so Number is unknown here and the seat keeps its default 7.
  EXPECT_EQ(Json::Read<Seat>(R"({"Number": 1, "color": {"r": [1]}})"), Seat());
  // Numbers must fit the member: 40000 exceeds int16_t, and the largest 64-bit value must not wrap
  // to -1. A second document after the first and invalid UTF-8 in an unknown member are refused
  // too.
  for (const char* broken :
       {"", "{", "[]", "null", R"({"number": 40000})", R"({"number": 1.5})", R"({"number": "1"})",
        R"({"number": 18446744073709551615})", R"({"side": 256})", R"({"side": true})", "{} {}", "{\"a\": \"\xFF\"}"})
    EXPECT_ANY_THROW(Json::Read<Seat>(broken)) << broken;
  for (const char* broken : {R"({"rooms": {"x": ""}})", R"({"rooms": {"256": ""}})", R"({"rooms": []})",
                             R"({"weight": -1})", R"({"isOpen": 1})", R"({"seats": {}})", R"({"name": 5})"})
    EXPECT_ANY_THROW(Json::Read<Ship>(broken)) << broken;
}
