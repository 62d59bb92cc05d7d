/*
 * Checks what a record gains by listing its members once: a readable dump, comparison, a checksum
 * text and access to members by name. SomeDeck supplies a record with nested, optional, owned and
 * keyed members, which the dump and comparison tests share as their starting value. The last test
 * goes the other way and fills an empty Deck through the type descriptions alone, using untyped
 * addresses that must match the described types.
 */
#include "util/Fields.h"

#include <gtest/gtest.h>

#include <map>

namespace {
// Bit flags in a single byte. All is the union 1 + 2 + 4 and has a name of its own, so 7 is dumped
// as All and not as three names.
enum class eRow : uint8_t { None = 0, Front = 1, Middle = 2, Back = 4, All = 7 };

struct Card {
  int32_t pid = 0;
  eRow rows = eRow::None;
  FIELDS(pid, rows)
};

struct Deck {
  uint8_t index = 0;
  std::string name;
  // The dump shows only ***, but comparison still looks at the real text.
  Secret<std::string> password;
  std::vector<Card> cards;
  std::map<int32_t, float> rates;
  std::optional<Card> leader;
  std::unique_ptr<Deck> reserve;
  // Named in the first list of FIELDS_EXCEPT, so it is left out of the dump, of comparison and of
  // lookup by name.
  int32_t drawnRows = 0;
  FIELDS_EXCEPT((drawnRows), index, name, password, cards, rates, leader, reserve)
};

struct Nothing {
  FIELDS()
};

struct Keyed {
  virtual ~Keyed() = default;
  int32_t PID = 0;
  FIELDS(PID)
};

class Level : public Keyed {
 public:
  void SetNext(int16_t next) { m_expNext = next; }
  bool isLast = false;

 private:
  int16_t m_expNext = 0;

 public:
  // Standing inside the class, the list can reach the private m_expNext.
  FIELDS_WITH_BASE(Keyed, m_expNext, isLast)
};

class TopLevel : public Level {
 public:
  std::vector<std::string> titles;
  FIELDS_WITH_BASE(Level, titles)
};

Deck SomeDeck() {
  Deck deck;
  deck.index = 200;
  deck.name = "night\n\"owl\"";
  deck.password = std::string("open sesame");
  // 6 is Middle and Back together and has no enumerator of its own, so the dump joins the two
  // names with a comma.
  deck.cards = {{7, eRow::Front}, {-8, static_cast<eRow>(6)}};
  deck.rates = {{1, 0.5F}, {2, 12.25F}};
  deck.leader = Card{9, eRow::All};
  deck.reserve = std::make_unique<Deck>();
  return deck;
}
}  // namespace
FLAG_NAMES(eRow, None, Front, Middle, Back, All)

TEST(Fields, DumpsEveryKindAndMasksSecrets) {
  EXPECT_EQ(Dump(SomeDeck()),
            R"({index=200, name="night\x0a\"owl\"", password=***, )"
            R"(cards=[{pid=7, rows=Front}, {pid=-8, rows=Middle, Back}], rates=[1: 0.5, 2: 12.25], )"
            R"(leader={pid=9, rows=All}, reserve={index=0, name="", password=***, cards=[], rates=[], leader=none, )"
            R"(reserve=none}})");
  EXPECT_EQ(Dump(Nothing()), "{}");
}

TEST(Fields, ComparesWhatIsListedDownToTheLastElement) {
  // Each change touches one place, at a different depth or in a different kind of member, so a
  // comparison that skips that kind fails on its own entry.
  void (*const changes[])(Deck&) = {
      [](Deck& deck) { deck.index = 1; },
      [](Deck& deck) { deck.name += ' '; },
      [](Deck& deck) { deck.password = std::string("open"); },
      [](Deck& deck) { deck.cards[1].rows = eRow::Back; },
      [](Deck& deck) { deck.cards.pop_back(); },
      [](Deck& deck) { deck.rates[2] = 12; },
      [](Deck& deck) { deck.rates = {{1, 0.5F}, {3, 12.25F}}; },
      [](Deck& deck) { deck.leader.reset(); },
      [](Deck& deck) { deck.reserve->leader.emplace(); },
  };
  for (const auto change : changes) {
    Deck deck = SomeDeck();
    EXPECT_TRUE(deck == SomeDeck());
    change(deck);
    EXPECT_FALSE(deck == SomeDeck()) << Dump(deck);
  }
  Deck deck = SomeDeck();
  deck.drawnRows = 3;
  EXPECT_TRUE(deck == SomeDeck()) << "an unsent member counts for nothing";
}

TEST(Fields, InheritedOnesComeFirstAndKnowWhoDeclaredThem) {
  TopLevel level;
  level.PID = 2;
  level.isLast = true;
  level.SetNext(150);
  level.titles = {"a", "b"};
  std::string names;
  // The name of the declaring base is empty for the record's own members, which is why titles
  // appears with a bare dot before it.
  for (const RecordField& field : ValueOf<TopLevel>().record->fields)
    ((names += field.inheritedFrom) += '.') += std::string(field.name) + ' ';
  EXPECT_EQ(names, "Keyed.PID Level.m_expNext Level.isLast .titles ");
  EXPECT_EQ(ValueOf<TopLevel>().record->name, "TopLevel");
  EXPECT_EQ(Dump(level), R"({PID=2, m_expNext=150, isLast=True, titles=["a", "b"]})");

  std::string checksum;
  // Values follow one another without separators: 2, 150, True, a and b give 2150Trueab. 5 splits
  // into Front and Back, but 9 contains the unknown bit 8 and is written as a number.
  AppendChecksum(checksum, level, "; ", level.PID, eRow::All, static_cast<eRow>(5), static_cast<eRow>(9));
  EXPECT_EQ(checksum, "2150Trueab; 2AllFront, Back9");
}

// What readers of files do: find a field by its name and fill it without knowing the record.
TEST(Fields, AreFilledByName) {
  Deck deck;
  const auto fill = [&](std::string_view name, auto&& with) {
    const RecordField* field = ValueOf<Deck>().record->Find(name);
    ASSERT_TRUE(field) << name;
    with(*field->value, field->In(&deck));
  };
  // The member is one byte wide, so 456 is cut to its low eight bits, 200.
  fill("index", [](const ValueInfo& value, void* at) { SetInteger(value, at, 456); });
  fill("cards", [](const ValueInfo& value, void* at) {
    // Resizing returns the address of the first element in bytes; adding one element size reaches
    // the second. The address has to be taken after the resize, as growing a vector may move its
    // elements.
    std::byte* second = value.list->resize(at, 2) + value.element->size;
    const RecordField& rows = *value.element->record->Find("rows");
    SetInteger(*rows.value, rows.In(second), rows.value->enumeration->fromText("Front, Back").value());
  });
  fill("rates", [](const ValueInfo& value, void* at) {
    // The key is passed by address without its type, so it must be exactly the int32_t that the
    // map uses. The result points to the new value, or is null for a duplicate.
    const int32_t key = 4;
    *static_cast<float*>(value.map->insert(at, &key)) = 1.5F;
    EXPECT_EQ(value.map->insert(at, &key), nullptr) << "the key is there already";
  });
  fill("leader", [](const ValueInfo& value, void* at) {
    const RecordField& pid = *value.element->record->Find("pid");
    SetInteger(*pid.value, pid.In(value.optional->emplace(at)), 77);
  });
  fill("reserve", [](const ValueInfo& value, void* at) { value.optional->emplace(at); });

  EXPECT_EQ(deck.index, 456 - 256);
  ASSERT_EQ(deck.cards.size(), 2U);
  EXPECT_EQ(deck.cards[1].rows, static_cast<eRow>(5));
  EXPECT_EQ(deck.rates[4], 1.5F);
  EXPECT_EQ(deck.leader->pid, 77);
  EXPECT_TRUE(deck.reserve);
  EXPECT_EQ(ValueOf<Deck>().record->Find("drawnRows"), nullptr);
  // One unknown name spoils the whole list, even next to a known one.
  EXPECT_EQ(ValueOf<eRow>().enumeration->fromText("Front, Side"), std::nullopt);
}
