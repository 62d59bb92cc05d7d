/*
 * Checks which names players may take and when they may change them. The first test sends Ann
 * through a list of names, by way of the request a game would use, and then asks Names::Check
 * directly for cases that depend on who is asking. The second shows that a name can be held for a
 * reason, and for how long.
 */
#include "server/account/Names.h"

#include "server/ServerTalk.h"

TEST_F(ServerTest, NamesAreReadableDecentAndNobodyElses) {
  MakePlayer();
  const int64_t bob = MakePlayer("Bob");
  Caller caller(transport, desk);
  caller.SignIn();
  for (const auto& [name, result] : {std::pair("Ann", ECHAGNE_NICKNAME_SAME),
                                     {"Al", ECHANGE_NICKNAME_SIZE_ERROR},
                                     {"Christopher", ECHANGE_NICKNAME_SIZE_ERROR},
                                     {"⛵⛵🚢🚢🚢🚢🚢", ECHANGE_NICKNAME_SIZE_ERROR},  // twelve units
                                     {"xAdMiN", ECHANGE_NICKNAME_NOT_USE_STRING},
                                     {"bob", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {" Eve", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"Eve\xE3\x80\x80", ECHANGE_NICKNAME_INVALID_USERNICKNAME},  // a wide space
                                     {"E\nve", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"B\u200Bob", ECHANGE_NICKNAME_INVALID_USERNICKNAME},           // looks like Bob
                                     {"\u202EevE", ECHANGE_NICKNAME_INVALID_USERNICKNAME},           // backwards
                                     {"\u2060\u2060\u2060", ECHANGE_NICKNAME_INVALID_USERNICKNAME},  // nothing at all
                                     {"\u3164\uFFA0\u2800", ECHANGE_NICKNAME_INVALID_USERNICKNAME},  // neither
                                     {"B\u034Fob", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"Bob\u1160", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"\u115FBob", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"Bob\uFE0F", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"\uFE0F\uFE0F\uFE0F", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"Bo\u2028b", ECHANGE_NICKNAME_INVALID_USERNICKNAME},  // on two lines
                                     {"Bo\u180Eb", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"a^b", ECHANGE_NICKNAME_INVALID_USERNICKNAME},
                                     {"UNION00005", ECHANGE_NICKNAME_INVALID_USERNICKNAME},  // the id of a text
                                     {"Mary Ann", ECHANGE_NICKNAME_RESULT_SUCCESS},
                                     {"Eve \u2693\uFE0F", ECHANGE_NICKNAME_RESULT_SUCCESS},  // an anchor in colours
                                     {"夜の灯台守", ECHANGE_NICKNAME_RESULT_SUCCESS},
                                     {"ANN", ECHANGE_NICKNAME_RESULT_SUCCESS}})
    EXPECT_EQ(caller.Ask(Req_Change_NickName{name}).byRet, result) << name;
  // With his number given, his own name doesn't count as taken.
  EXPECT_EQ(Names::Check(db, "Bob", bob), Names::eFault::None) << "his own";
  // She is called ANN by now, so upper and lower case make no difference.
  EXPECT_EQ(Names::Check(db, "ann"), Names::eFault::Taken);
  EXPECT_EQ(Names::Check(db, "pim"), Names::eFault::Taken) << "a neighbour's";
}

TEST_F(ServerTest, NamesStayWhileTheyAreNeeded) {
  const int64_t no = MakePlayer();
  Caller caller(transport, desk);
  caller.SignIn();
  const auto rename = [&](const std::string& name) { return caller.Ask(Req_Change_NickName{name}).byRet; };
  // Two tournaments hold the name for the same reason. Releasing 7 leaves the hold of 8 in force,
  // and the reason itself is the answer to a rename. The change goes through once the last hold is
  // gone.
  Names::Hold(db, no, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, 7);
  Names::Hold(db, no, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, 8);
  Names::Release(db, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, 7);
  EXPECT_EQ(rename("Anna"), ECHAGNE_NICKNAME_JOINED_TOURNAMNET);
  Names::Release(db, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, 8);
  EXPECT_EQ(rename("Anna"), ECHANGE_NICKNAME_RESULT_SUCCESS);
}
