/*
 * Pins down how records become bytes and come back. Hex writes a record into a new buffer and
 * spells out its bytes, Read goes the other way, and the tests compare the results with layouts
 * written by hand or with records from RecordFiller. The later tests read messages that are cut
 * short or claim too much, and check that a field without its bytes stays at its default.
 */
#include "net/records/Marshaler.h"

#include <gtest/gtest.h>

#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "net/records/LoadBalance.h"
#include "net/records/Login.h"
#include "net/records/Ranking.h"
#include "net/records/Shop.h"
#include "net/records/Tournament.h"
#include "net/records/WarBattle.h"
#include "support/FillRecord.h"

namespace {
using Bytes = std::vector<uint8_t>;

// Each byte gives two digits and a blank, the last one too, so expected texts end in a blank. The
// array also needs room for the closing zero.
template <class T>
std::string Hex(const T& record) {
  MessageBuffer message;
  MyMarshaler::Write(message, record);
  std::string hex;
  for (const uint8_t byte : message.Bytes()) {
    char digits[4];
    std::snprintf(digits, sizeof digits, "%02x ", static_cast<unsigned>(byte));
    hex += digits;
  }
  return hex;
}

template <class T>
T Read(Bytes bytes) {
  MessageBuffer message(std::move(bytes));
  return MyMarshaler::Read<T>(message);
}

// Numbers go low byte first: 5042 is 0x13B2 and travels as b2 13 00 00. No padding stands between
// a one-byte field and the int after it.
TEST(Marshaler, WritesFieldAfterFieldWithNothingBetween) {
  _CommonHeader header;
  header.iLoginVersion = 20;
  header.byPhone = 11;
  header.iChannelNo_CS = -1;
  header.lLastLoginTime = 0x0102030405060708;
  header.iRmiNo = 5042;
  header.iAlarm = 1 << (EALARM_FRIEND_NEW - 1);
  EXPECT_EQ(Hex(header),
            "14 00 00 00 0b ff ff ff ff 08 07 06 05 04 03 02 01 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 "
            "b2 13 00 00 00 00 00 00 00 08 00 00 ");

  // A list is its count and then its entries. Text is its length in bytes and then two bytes for a
  // character like this one, so the é becomes 02 e9 00.
  const TServerList server{.byServerType = 2,
                           .iMSIndex = 1,
                           .ulIPAddress = 0x0100007F,
                           .wCurrentUser = -2,
                           .wTCPPort = 65535,
                           .strFQDN = "é"};
  EXPECT_EQ(Hex(Rpy_LS_GameServer_List{.byRet = 1, .list_tGSList = {server}}),
            "01 01 02 01 00 00 00 7f 00 00 01 fe ff 00 00 ff ff 00 00 02 e9 00 00 ");

  EXPECT_EQ(Hex(Ntf_CS_Save_Chat{.byChatType = ECHAT_WAR, .lstChat = {"a", ""}}), "02 02 02 61 00 00 ");
  EXPECT_EQ(Hex(Ntf_CS_Save_Chat{}), "00 00 ");
  // 12.5F is 0x41480000, so it ends in 48 41.
  EXPECT_EQ(Hex(TRANK_CARD_USE_RATE{.iRank = 1, .iCardPID = 2, .fUseRate = 12.5F}),
            "01 00 00 00 02 00 00 00 00 00 48 41 ");
  EXPECT_EQ(Hex(TTournament_Reward{.iTournamentStep = 8, .reward = {EREWARD_CARD, 3, 1}}),
            "08 00 00 00 01 03 00 00 00 01 00 00 00 ");
  EXPECT_EQ(Hex(TDeckSlot{.lUID = uint64_t{1} << 63, .iPID = 9}), "00 00 00 00 00 00 00 80 09 00 00 00 ");
  EXPECT_EQ(Hex(Req_Login{.strUserID = std::string("7"), .byMemberType = DEF_USER_TYPE_GUEST}),
            "02 37 00 00 00 02 00 ");
  EXPECT_EQ(Hex(Req_DeckList{}), "");
}

TEST(Marshaler, WhatNeverTravelsStaysAtHome) {
  TWar_UserInfo user = RecordFiller().Make<TWar_UserInfo>();
  user.byDeckRegCount = 3;
  MessageBuffer message;
  MyMarshaler::Write(message, user);
  EXPECT_EQ(message.Bytes().size(), 35U);
  const auto back = MyMarshaler::Read<TWar_UserInfo>(message);
  // Equality passes over byDeckRegCount as well: user still has 3 here, while back has 0.
  EXPECT_TRUE(back == user);
  EXPECT_EQ(back.byDeckRegCount, 0);

  Rpy_War_Guardian_Battle battle = RecordFiller().Make<Rpy_War_Guardian_Battle>();
  battle.lst_war_deckslot.resize(9);
  // Writing appends, so the second size has to start from an empty buffer.
  message = {};
  MyMarshaler::Write(message, battle);
  EXPECT_EQ(message.Bytes().size(), 18U);
  EXPECT_TRUE(MyMarshaler::Read<Rpy_War_Guardian_Battle>(message).lst_war_deckslot.empty());
}

// Wherever a message is cut off, all that came whole is there, the rest is as in a new record, and nothing is made up.
TEST(Marshaler, ReadsAMessageThatWasCutShort) {
  const auto whole = RecordFiller().Make<Rpy_Shop_List>();
  MessageBuffer message;
  MyMarshaler::Write(message, whole);
  // The same record with a single shop: its length tells from which cut on the first shop must
  // have come whole.
  auto shorter = whole;
  shorter.lst_shop.resize(1);
  MessageBuffer upToFirst;
  MyMarshaler::Write(upToFirst, shorter);
  for (size_t size = 0; size < message.Bytes().size(); ++size) {
    MessageBuffer cut(Bytes(message.Bytes().begin(), message.Bytes().begin() + size));
    Rpy_Shop_List read;
    try {
      read = MyMarshaler::Read<Rpy_Shop_List>(cut);
    } catch (const MessageError&) {
      continue;  // a number's rest was taken for the length of a text; such a message is dropped
    }
    EXPECT_TRUE(cut.IsTruncated()) << size;
    EXPECT_EQ(read.byRet, size > 0 ? whole.byRet : 0);
    ASSERT_LE(read.lst_shop.size(), 2U) << size;
    if (size >= upToFirst.Bytes().size()) EXPECT_TRUE(read.lst_shop.at(0) == whole.lst_shop[0]) << size;
  }
  message.Write(int64_t{-1});
  EXPECT_TRUE(MyMarshaler::Read<Rpy_Shop_List>(message) == whole) << "what follows a record is ignored";

  // An int that lacks a byte is 0, and the next field goes on from there.
  const auto score = Read<TWar_ScoreInfo>({4, 7, 7, 7});
  // 4 is the country. Three 7s are too few for the score, which takes none of them, so the first
  // becomes byRank.
  EXPECT_EQ(std::tuple(score.byCountry, score.iScore, score.byRank), std::tuple(4, 0, 7));
}

// A count comes in groups of seven bits, lowest first, with the top bit set while more follow.
// Four times 127 and then 7 make 2147483647, so a list sized by the count alone would ask for
// gigabytes.
TEST(Marshaler, AListIsNoLongerThanItsMessage) {
  // The count says two thousand million.
  const Bytes huge = {0xFF, 0xFF, 0xFF, 0xFF, 0x07};
  const auto with = [&](Bytes more) {
    Bytes bytes = huge;
    bytes.insert(bytes.end(), more.begin(), more.end());
    return bytes;
  };
  EXPECT_TRUE(Read<std::vector<TReward>>(huge).empty());
  // The lone 3 is too short for an int and makes no third entry.
  EXPECT_EQ(Read<std::vector<int32_t>>(with({1, 0, 0, 0, 2, 0, 0, 0, 3})), (std::vector<int32_t>{1, 2}));
  // A whole entry takes 13 bytes. The two left over go into one-byte fields of two more entries,
  // and iRewardPID stays 0 for want of four bytes.
  const auto slots = Read<std::vector<TShop_Reward>>(with(Bytes(13 + 2, 1)));
  ASSERT_EQ(slots.size(), 3U) << "one whole, then one for each byte that is left";
  EXPECT_EQ(slots[0].iRewardLevel, 0x01010101);
  EXPECT_EQ(slots[2].iRewardPID, 0);

  // 0x40 in the last byte of a number makes it negative. A list takes such a count as empty,
  // whereas a text throws.
  EXPECT_TRUE(Read<std::vector<uint8_t>>({0x40, 1, 2}).empty()) << "a negative count";
  EXPECT_THROW(Read<Ntf_CS_Chat>(Bytes(12, 0x40)), MessageError) << "a negative length of text";
}
}  // namespace
