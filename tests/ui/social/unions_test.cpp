/*
 * Checks the union pages from each rank's point of view: which tabs and buttons are offered, what
 * is sent, and how the pages follow when the union changes while they are open. Sail sets the
 * scene by making the player leader, deputy or member, both in the account data and in the reply
 * that waits for the next request. Further replies are queued just before the step that asks for
 * them, since they stand for what the server or another manager has done meanwhile. Messages are
 * read with Message() and answered with the buttons Message/First and Message/Second.
 */
#include "model/account/UserData_Account.h"
#include "net/records/Union.h"
#include "platform/ui/InputField.h"
#include "ui/social/SociablePlayer.h"
#include "ui/unions/UIMemberManagement.h"
#include "ui/unions/UIUnionEdit.h"
#include "ui/unions/WinMenuUnion.h"
#include "ui/unions/WinUnionManagement.h"

namespace {
// The entry with the number c_self is the player, and its byMemberType decides what he may do.
// Each other number belongs to one rank.
constexpr int64_t c_self = 12, c_leader = 20, c_deputy = 21, c_member = 22;
// In seconds, as lTime_AfterLastLogin counts them: 24 * 60 * 60.
constexpr int64_t c_day = 86400;

class Unions : public testing::Test {
 protected:
  // What the player is in his union; without others he is alone.
  void Sail(EUNION_MEMBET_TYPE as, bool isAlone = false, int64_t leaderAway = 0) {
    Rpy_Union_Info info{
        .byRet = EUNION_RESULT_SUCCESS,
        .tMyUnionInfo = {.lUnionNo = 7, .strUnionName = "Gulls", .byCountry = 2, .iEmblem = 4, .byCurMemberCnt = 4},
        .lst_union_member = {{.lUserNo = c_self, .strUserName = "Wren", .byMemberType = static_cast<uint8_t>(as)}}};
    if (!isAlone) {
      // A leader gets no second leader beside him, so every union made here has at most one.
      if (as != EUNION_MASTER)
        info.lst_union_member.push_back({.lUserNo = c_leader,
                                         .strUserName = "Ann",
                                         .byMemberType = EUNION_MASTER,
                                         .lTime_AfterLastLogin = leaderAway});
      // The member is added before the deputy on purpose for the checks of order: the list arrives
      // as Wren, Cat, Ben and must be shown as Wren, Ben, Cat.
      info.lst_union_member.push_back({.lUserNo = c_member, .strUserName = "Cat", .byMemberType = EUNION_MEMBER});
      info.lst_union_member.push_back({.lUserNo = c_deputy, .strUserName = "Ben", .byMemberType = EUNION_SUB_MASTER});
    }
    // The reply is used twice. Queued, it answers the next request for the union; received
    // directly, it makes the account know the union before any window opens.
    player.server.replies.Put(info);
    UserData_Account::Recv_Rpy_Union_Info(info);
  }
  // Keeps the order of the names it is given and puts one space between them, so the result can be
  // compared with a single string.
  std::string Shown(std::initializer_list<const char*> names) {
    std::string shown;
    for (const char* name : names)
      if (player.Sees(name)) shown += std::string(shown.empty() ? "" : " ") + name;
    return shown;
  }
  // Like Shown, but a button that is seen and can't be pressed is left out too.
  std::string Usable(std::initializer_list<const char*> names) {
    std::string usable;
    for (const char* name : names)
      if (player.Sees(name) && player.CanPress(name)) usable += std::string(usable.empty() ? "" : " ") + name;
    return usable;
  }

  SociablePlayer player{R"(
    <objectData guid='Union' path='window/union' type='WinMenuUnion'/>
    <objectData guid='UnionManagement' path='window/union-management' type='WinUnionManagement'/>
    <objectData guid='UnionMember' path='window/union-member' type='WinMemberManagementPopup'/>
    <objectData guid='UnionEmblem' path='window/union-emblem' type='WinUnionEmblemChnagePopup'/>)"};
};
}  // namespace

TEST_F(Unions, ThePagesShowWhatSomebodyMayDo) {
  // The tabs must be named in the order in which Shown is asked below. The leader, here without a
  // crew, has no LeaveTab, and a plain member starts on the search page because the pages for
  // managing are closed to him.
  const struct {
    EUNION_MEMBET_TYPE as;
    bool isAlone;
    const char *tabs, *first;
  } c_cases[] = {{EUNION_MASTER, true, "EditTab MembersTab ScoutTab ApplicantsTab SearchTab", "Edit"},
                 {EUNION_SUB_MASTER, false, "EditTab MembersTab ScoutTab ApplicantsTab SearchTab LeaveTab", "Edit"},
                 {EUNION_MEMBER, false, "SearchTab LeaveTab", "Search"}};
  for (const auto& [as, isAlone, tabs, first] : c_cases) {
    Sail(as, isAlone);
    player.OpenWindow<WinUnionManagement>();
    EXPECT_EQ(Shown({"EditTab", "MembersTab", "ScoutTab", "ApplicantsTab", "SearchTab", "LeaveTab"}), tabs);
    EXPECT_TRUE(player.Sees(first));
    WindowManager::CloseWindow<WinUnionManagement>();
    player.Wait(0.5);
  }
}

TEST_F(Unions, AnotherUnionIsAskedByNameAndTellsNothingOfItsMembers) {
  Sail(EUNION_MASTER, true);
  // Name and notice contain markup, so the checks below can tell whether the tags come through
  // unchanged or are dropped on the way.
  const auto other = std::make_shared<UserData_UnionInfoBase>(TUnion{.lUnionNo = 9,
                                                                     .strUnionName = "<b>UI00013</b>",
                                                                     .byCountry = 2,
                                                                     .byCurMemberCnt = 3,
                                                                     .strNotice = "<b>Tea</b> at four"});
  player.server.replies.Put(Rpy_Union_Rank{.byRet = EUNION_RESULT_SUCCESS, .lUnionNo = 9, .iRank = 1234});
  player.OpenWindow<WinMenuUnion>(std::make_shared<WinUnionInfoOpenParam>(other));
  EXPECT_EQ(player.Read("About/Rank"), "Ranking: No. 1,234");
  EXPECT_EQ(player.Get<Text>("Notice/Text").GetText(), "<b>Tea</b> at four") << "as it was typed";
  EXPECT_TRUE(player.Sees("Unseen") && !player.Sees("Manage"));
  player.Press("Join");
  EXPECT_EQ(player.Message(), "Ask <b>UI00013</b> to take you in? When they do, your own union ends.")
      << "as its leader has written it";
  // This reply names the union, and the request stays open. The next test leaves the number out of
  // its reply, and there the player belongs to the union at once.
  player.server.replies.Put(Rpy_Union_Join{.byRet = EUNION_RESULT_SUCCESS, .lUnionNo = 9});
  player.Press("Message/First");
  EXPECT_EQ(player.LastRequest<Req_Union_Join>().lUnionNo, 9);
  EXPECT_EQ(player.Message(), "Your request is on its way.");
  player.Press("Message/First");
  player.Press("Join");
  EXPECT_EQ(player.Message(), "You have asked <b>UI00013</b> already. Ask <b>UI00013</b> instead?");
  // Declines, so no second request replaces the first.
  player.Press("Message/Second");

  // Now two others sail with him. A leader who is alone may ask to join elsewhere, as above; one
  // with a crew isn't offered it.
  Sail(EUNION_MASTER);
  player.OpenWindow<WinMenuUnion>(std::make_shared<WinUnionInfoOpenParam>(other));
  EXPECT_FALSE(player.Sees("Join")) << "he has a crew of his own";
  player.OpenWindow<WinMenuUnion>();
  EXPECT_FALSE(player.Sees("Unseen"));
  EXPECT_EQ(player.FirstWords("Crew", 1), "Wren Ben Cat ");
  player.Press("GuardianClosed");
  EXPECT_EQ(player.Message(), "The guardian still sleeps. It wakes when the first war begins.");
}

TEST_F(Unions, WhoeverWasInvitedIsAMemberAtOnce) {
  Sail(EUNION_MASTER, true);
  player.OpenWindow<WinMenuUnion>(std::make_shared<WinUnionInfoOpenParam>(
      std::make_shared<UserData_UnionInfoBase>(TUnion{.lUnionNo = 9, .strUnionName = "Terns"})));
  player.Press("Join");
  player.server.replies.Put(Rpy_Union_Join{.byRet = EUNION_RESULT_SUCCESS});
  // Two replies wait in a row: the first answers the wish to join, this one the question about the
  // new union that follows it.
  player.server.replies.Put(Rpy_Union_Info{
      .byRet = EUNION_RESULT_SUCCESS,
      .tMyUnionInfo = {.lUnionNo = 9, .strUnionName = "Terns"},
      .lst_union_member = {{.lUserNo = c_self, .strUserName = "Wren"}, {.lUserNo = c_leader, .strUserName = "Ann"}}});
  player.Press("Message/First");
  EXPECT_EQ(player.Message(), "You sail with Terns from now on.");
  player.Press("Message/First");
  EXPECT_TRUE(player.Sees("Manage") && !player.Sees("Join")) << "it is his own";
  EXPECT_EQ(player.FirstWords("Crew", 1), "Wren Ann ");
}

TEST_F(Unions, WhoeverManagesThemSeesMembersComeAndGo) {
  Sail(EUNION_MASTER);
  player.OpenWindow<WinUnionManagement>();
  player.Type("Edit/Name", "Herons");
  player.server.replies.Put(
      Rpy_Union_Info{.byRet = EUNION_RESULT_SUCCESS,
                     .tMyUnionInfo = {.lUnionNo = 7, .strUnionName = "Gulls", .byCurMemberCnt = 1},
                     .lst_union_member = {{.lUserNo = c_self, .strUserName = "Wren", .byMemberType = EUNION_MASTER}}});
  // Long enough for the open page to ask for the union again by itself and receive the shorter
  // list. The typed name must survive that refresh, since it hasn't been confirmed yet.
  player.Wait(21);
  EXPECT_TRUE(player.Read("Edit/Count").starts_with("1/")) << player.Read("Edit/Count");
  EXPECT_EQ(player.Get<InputField>("Edit/Name").GetText(), "Herons") << "he goes on typing";
  player.Press("MembersTab");
  EXPECT_EQ(player.FirstWords("Members", 1), "Wren ");
  // The others come back, and the next refresh has to show them without a press on the tab.
  Sail(EUNION_MASTER);
  player.Wait(20);
  EXPECT_EQ(player.FirstWords("Members", 1), "Wren Ben Cat ");
  // The menu above this page leads to his union.
  NetManager_GS::Send_Req_Union_Info();
  player.Wait(2);
  EXPECT_TRUE(player.Sees("Manage"));
  // Its last question may be answered when he has gone on.
  player.OpenWindow<WinMenuUnion>(std::make_shared<WinUnionInfoOpenParam>(
      std::make_shared<UserData_UnionInfoBase>(TUnion{.lUnionNo = 9, .strUnionName = "Terns"})));
  NetManager_GS::Quietly(NetManager_GS::Send_Req_Union_Info);
  player.Wait(2);
  // The answer about his own union, number 7, must not replace what a page opened for number 9
  // shows.
  EXPECT_EQ(player.Read("Info/Name"), "Terns");
}

TEST_F(Unions, OfTwoWhoManageThemNobodyWipesOutWhatTheOtherHasWritten) {
  Sail(EUNION_MASTER);
  player.OpenWindow<WinUnionManagement>();
  player.Type("Edit/Name", "Herons");
  // Stands for the other manager's changes: a new name, a notice and byOpen set to 1. The player
  // has touched only the name, so "Herons" wins over "Terns", while notice and recruiting must be
  // sent with the new values, not the ones the page had when it opened.
  player.server.replies.Put(Rpy_Union_Info{
      .byRet = EUNION_RESULT_SUCCESS,
      .tMyUnionInfo = {.lUnionNo = 7, .strUnionName = "Terns", .iEmblem = 4, .strNotice = "Tea at four", .byOpen = 1},
      .lst_union_member = {{.lUserNo = c_self, .strUserName = "Wren", .byMemberType = EUNION_MASTER}}});
  NetManager_GS::Quietly(NetManager_GS::Send_Req_Union_Info);  // as it does now and then
  player.Press("Edit/Confirm");
  player.Wait(2);
  EXPECT_TRUE(player.Sees("Edit"));
  const auto sent = player.LastRequest<Req_Union_Supervise>();
  EXPECT_EQ(sent.strUnionName, "Herons") << "his own wish";
  EXPECT_EQ(sent.strNotice, "Tea at four");
  EXPECT_EQ(sent.byMemberRecruit, 1);
}

TEST_F(Unions, WhoeverNoLongerManagesThemReadsWhy) {
  // The union's number tells the cases apart. With 7 he is still in the same union but has lost
  // his rank; with 9 he has moved to another.
  const struct {
    EUNION_MEMBET_TYPE before;
    int64_t unionNo;
    const char* message;
  } c_cases[] = {{EUNION_SUB_MASTER, 7, "You are no longer a deputy of Terns, so you can't change anything here."},
                 {EUNION_MASTER, 9, "You sail with Terns from now on."}};
  for (const auto& [before, unionNo, message] : c_cases) {
    // The leader sails alone, in keeping with the rule that one with a crew can't join elsewhere.
    Sail(before, before == EUNION_MASTER);
    // Lies beneath the management page, so there is a page to return to when that one closes.
    player.OpenWindow<WinMenuUnion>();
    player.OpenWindow<WinUnionManagement>();
    player.Type("Edit/Notice", "Coffee at five");
    player.server.replies.Put(
        Rpy_Union_Info{.byRet = EUNION_RESULT_SUCCESS,
                       .tMyUnionInfo = {.lUnionNo = unionNo, .strUnionName = "Terns"},
                       .lst_union_member = {{.lUserNo = c_self, .strUserName = "Wren"}, {.lUserNo = c_leader}}});
    player.Wait(21);
    EXPECT_EQ(player.Message(), message);
    EXPECT_EQ(player.Get<InputField>("Edit/Notice").GetText(), "Coffee at five") << "he can still read it";
    // Closing the message also closes the management page. The wait then gives a repeated message
    // time to appear, which it must not.
    player.Press("Message/First");
    player.Wait(1.5);
    EXPECT_EQ(player.Message(), "") << "once is enough";
    EXPECT_EQ(player.Read("Info/Name"), "Terns");
    EXPECT_FALSE(player.Sees("Edit"));
  }
}

TEST_F(Unions, WhoeverInvitesSomebodyReadsThatHeHasALetter) {
  Sail(EUNION_MASTER);
  player.OpenWindow<WinUnionManagement>();
  player.server.replies.Put(Rpy_Union_Member_ScoutList{.byRet = EUNION_RESULT_SUCCESS,
                                                       .lst_scout_member = {{.lUserNo = 9, .strUserName = "Dan"}}});
  player.Press("ScoutTab");
  player.PressIn("Scout/List/Content", 0, "Invite");
  // Invite only brings up a question; the request goes out when that is confirmed, so its reply is
  // queued between the two presses.
  player.server.replies.Put(Rpy_Union_Member_Scout{.byRet = EUNION_RESULT_SUCCESS});
  player.Press("Message/First");
  EXPECT_EQ(player.Read("ScoutGuide"), "Dan has a letter from you now.");
}

TEST_F(Unions, WhoeverTakesSomebodyInTooLateHearsWhy) {
  Sail(EUNION_MASTER);
  player.OpenWindow<WinUnionManagement>();
  // Both rounds get the same reply, a rejection. It contradicts the first button, which would take
  // Dan in, and needs a message; it agrees with the second, which turns him away, and needs none.
  for (const auto& [button, message] :
       {std::pair("Message/First", "Dan no longer wants to join."), {"Message/Second", ""}}) {
    player.server.replies.Put(Rpy_Union_Member_Join_List{.byRet = EUNION_RESULT_SUCCESS,
                                                         .lst_join_member = {{.lUserNo = 9, .strUserName = "Dan"}}});
    player.Press("ApplicantsTab");
    player.PressIn("Applicants", 0, "Answer");
    player.server.replies.Put(Rpy_Union_Member_Supervise{
        .byRet = EUNION_RESULT_SUCCESS, .byManageType = EUNION_USER_JOIN_REJECT, .lTargetUserNo = 9});
    player.Press(button);
    EXPECT_EQ(player.Message(), message);
    // In the second round no message is open, and there would be nothing to press.
    if (player.Sees("Message")) player.Press("Message/First");
    EXPECT_TRUE(player.Sees("NoApplicants"));
    // Leaves the applicants, so that the next round opens their tab afresh and gets the new list.
    player.Press("EditTab");
  }
}

TEST_F(Unions, RanksDecideWhatCanBeDoneAboutAMember) {
  const std::initializer_list<const char*> buttons = {"MakeLeader", "MakeDeputy", "Dismiss", "Banish"};
  // The names under usable follow the order of buttons. Of MakeDeputy and Dismiss a leader can use
  // only the one that fits the other's rank. A deputy can dismiss himself but can't appoint
  // anybody, and nobody banishes himself.
  const struct {
    EUNION_MEMBET_TYPE as;
    int64_t target;
    const char* usable;
  } c_cases[] = {{EUNION_MASTER, c_member, "MakeLeader MakeDeputy Banish"},
                 {EUNION_MASTER, c_deputy, "MakeLeader Dismiss Banish"},
                 {EUNION_MASTER, c_self, ""},
                 {EUNION_SUB_MASTER, c_self, "Dismiss"},
                 {EUNION_SUB_MASTER, c_member, "Banish"}};
  for (const auto& [as, target, usable] : c_cases) {
    SCOPED_TRACE(std::to_string(as) + " about " + std::to_string(target));
    Sail(as);
    player.OpenWindow<WinMemberManagementPopup>(std::make_shared<WinMemberManagementPopupOpenParam>(target));
    EXPECT_EQ(Usable(buttons), usable);
    if (target == c_member) EXPECT_EQ(player.Read("UnionMember/Title"), "Cat") << "whose lead it will be";
    player.Press("UnionMember/Close");
  }
  // The limit lies at exactly ten days: 9 * 86400 = 777600 seconds are too few, 10 * 86400 =
  // 864000 are enough.
  for (const auto& [days, message] :
       {std::pair(9, "The leader can be replaced only after ten days away."), std::pair(10, "Send Ann away?")}) {
    Sail(EUNION_SUB_MASTER, false, days * c_day);
    player.OpenWindow<WinMemberManagementPopup>(std::make_shared<WinMemberManagementPopupOpenParam>(c_leader));
    player.Press("Banish");
    EXPECT_EQ(player.Message(), message);
    player.server.Asked();
    player.Press("Message/First");
    // The same button only closes the refusal after nine days, but confirms the question after
    // ten.
    EXPECT_EQ(player.server.Asked(), days == 9 ? "" : "Union_Member_Supervise");
  }
}

TEST_F(Unions, WhoGivesUpHisOfficeLeavesItsPage) {
  Sail(EUNION_SUB_MASTER);
  player.OpenWindow<WinMenuUnion>();
  // Sends the request directly instead of pressing a button, so the pages must react to the reply
  // alone. The reply repeats the kind and the target of the request, and the wait lets it arrive.
  const auto dismiss = [&](int64_t whom) {
    const Rpy_Union_Member_Supervise reply{
        .byRet = EUNION_RESULT_SUCCESS, .byManageType = EUNION_SUB_LEADER_DISMISS, .lTargetUserNo = whom};
    player.server.replies.Put(reply);
    NetManager_GS::Send_Req_Union_Member_Supervise({.byManageType = EUNION_SUB_LEADER_DISMISS, .lTargetUserNo = whom});
    player.Wait(0.5);
  };
  player.OpenWindow<WinUnionManagement>();
  dismiss(c_deputy);
  EXPECT_TRUE(player.Sees("EditTab")) << "he has only lost company";
  player.server.Asked();
  dismiss(c_self);
  EXPECT_FALSE(player.Sees("EditTab"));
  // Only a part is compared, because the log also holds the dismissal itself.
  EXPECT_THAT(player.server.Asked(), testing::HasSubstr("Union_Info")) << "what he may do is known again";
}

TEST_F(Unions, WhatItsLeaderWritesIsCheckedAndSentWithTheEmblem) {
  Sail(EUNION_MASTER);
  player.OpenWindow<WinUnionManagement>();
  player.Type("Edit/Name", "");
  player.Press("Edit/Confirm");
  EXPECT_EQ(player.Message(), "A union needs a name.");
  player.Press("Message/First");
  player.Type("Edit/Name", "Herons");
  player.Press("ChooseEmblem");
  // Sail puts the union in country 2, and the choice depends on that.
  EXPECT_EQ(player.Get<UIScrollContent>("UnionEmblem").dataCount(), 3) << "one for everybody, two of his nation";
  player.PressIn("UnionEmblem", 0, "Choose");
  EXPECT_FALSE(player.Sees("UnionEmblem"));
  player.Press("Edit/Confirm");
  const auto sent = player.LastRequest<Req_Union_Supervise>();
  EXPECT_EQ(sent.strUnionName, "Herons");
  // The emblem was 4 before. The choice made in the other popup travels in the same request as the
  // new name.
  EXPECT_EQ(sent.iEmblem, 1);
}

TEST_F(Unions, OthersAreListedPageByPage) {
  Sail(EUNION_MEMBER);
  std::string pages;
  for (int page = 0; page < 5; ++page) {
    // iMaxPage is the last page, counted from 0, so there are three. After page 2 the button More
    // has to begin again at 0.
    player.server.replies.Put(Rpy_Union_List{.byRet = EUNION_RESULT_SUCCESS, .iCurPage = page % 3, .iMaxPage = 2});
    // The cast gives both branches the type void, which the conditional operator needs here.
    page == 0 ? void(player.OpenWindow<WinUnionManagement>()) : player.Press("More");
    pages += std::to_string(player.LastRequest<Req_Union_List>().iCurPage) + " ";
  }
  EXPECT_EQ(pages, "0 1 2 0 1 ");
  player.server.Asked();
  player.OpenWindow<WinMenuUnion>(
      std::make_shared<WinUnionInfoOpenParam>(std::make_shared<UserData_UnionInfoBase>(TUnion{.lUnionNo = 9})));
  player.Press("Back");
  EXPECT_TRUE(player.Sees("Search"));
  // Rank is asked for the union that was opened; a Union_List here would mean that going back had
  // loaded the list again.
  EXPECT_EQ(player.server.Asked(), "Union_Rank") << "the list is still there";
  player.Press("Back");
  player.Wait(1.5);
  EXPECT_EQ(player.Read("Info/Name"), "Gulls") << "from there it goes back to his own";
  EXPECT_FALSE(player.Sees("Search"));
  player.Press("Back");
  // Back leads from the search to his own union, and from there out of the last window.
  EXPECT_FALSE(WindowManager::GetTopWindow());
}
