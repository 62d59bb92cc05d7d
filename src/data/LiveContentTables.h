/*
 * Describes the rows of events, panel missions, quests, lobby greetings and tournaments, together
 * with their tables. Rows refer to each other by integer keys and not by pointers, so following
 * one means another lookup that may find nothing. Events are kept in lists by type and searched in
 * two steps, first for the list and then within it. The greetings' table is the one with state of
 * its own: it remembers the nation from the log-in reply and chooses messages by it.
 */
#pragma once

#include "data/CBDefine.h"
#include "data/MasterTable_Reward.h"
#include "data/QuestDefine.h"
#include "net/records/Quest.h"

// Declared only, as the reply is just taken by reference here; the source file includes the full
// record.
struct Rpy_Login;

// Events, missions, quests, greetings and tournaments. The server says which of them there are now.

struct MasterData_Event {
  // Not the key of the table, which is the event type of the list around it. That is why this row
  // has no base with a key.
  int PID = 0;
  // The fields alternate between enum and number, but MasterTable_Event::GetData takes both enums
  // first and then both numbers. All of them are integers that convert silently, so the compiler
  // doesn't notice swapped arguments.
  uint8_t subTypeEnum1 = 0;
  int eventSubType1 = 0;
  uint8_t subTypeEnum2 = 0;
  int eventSubType2 = 0;
  uint8_t uiType = 0;
  std::string conditionTitleText, conditionText, conditionUnitText;
  CBDefine::ELINK eLINK = CBDefine::ELINK::NONE;
  std::string bannerTab, bannerMain;
  FIELDS(PID, subTypeEnum1, eventSubType1, subTypeEnum2, eventSubType2, uiType, conditionTitleText, conditionText,
         conditionUnitText, eLINK, bannerTab, bannerMain)
};
// All events of one type, which is the key.
struct MasterData_EventList : MasterDataIntKey {
  // Find goes through the whole vector and doesn't look at this number.
  int count = 0;
  std::vector<MasterData_Event> m_lstEventData;
  FIELDS_WITH_BASE(MasterDataIntKey, count, m_lstEventData)

  const MasterData_Event* Find(const std::function<bool(const MasterData_Event&)>& predicate) const;
};
// The GetData declared here hides the one of the base that takes only a key. To get the whole list
// of a type, name the base in the call, as the source file does.
class MasterTable_Event : public MasterTableIntKey<MasterData_EventList> {
  MASTER_TABLE(MasterTable_Event, "Event_Table")
  static const MasterData_Event* GetData(uint8_t eventType, uint8_t byEventSubTypeEnum1, uint8_t byEventSubTypeEnum2,
                                         int eventSubType1, int eventSubType2);
};

// A panel has sheets, and a sheet has missions.
struct MasterData_PanelMission : MasterDataIntKey {
  enum class ConditionType : int { NormalUser, NewUser, ReturnUser };

  ConditionType conditionType = ConditionType::NormalUser;
  std::string titleString, bannerImg;
  std::vector<int> sheetPIDList;
  FIELDS_WITH_BASE(MasterDataIntKey, conditionType, titleString, bannerImg, sheetPIDList)
};
// The enumerators are listed by hand, so a new condition has to be added here as well as in the
// enum.
ENUM_NAMES(MasterData_PanelMission::ConditionType, NormalUser, NewUser, ReturnUser)
class MasterTable_PanelMission : public MasterTableIntKey<MasterData_PanelMission> {
  MASTER_TABLE(MasterTable_PanelMission, "Panel_Mission_Table")
};

struct MasterData_PanelMissionSheet : MasterDataIntKey {
  // Sheets are linked in both directions. When one is put in between, the nextSheetPID of the
  // sheet before it and the prevSheetPID of the sheet after it have to change too.
  int prevSheetPID = 0, nextSheetPID = 0;
  std::string titleImg, descString, charImg;
  int posX = 0, posY = 0;  // of the character
  std::vector<int> missionPIDList;
  MasterData_Reward::RewardData reward;  // for all of them
  FIELDS_WITH_BASE(MasterDataIntKey, prevSheetPID, nextSheetPID, titleImg, descString, charImg, posX, posY,
                   missionPIDList, reward)
};
class MasterTable_PanelMissionSheet : public MasterTableIntKey<MasterData_PanelMissionSheet> {
  MASTER_TABLE(MasterTable_PanelMissionSheet, "Panel_Mission_Sheet_Table")
};

struct MasterData_PanelMissionList : MasterDataIntKey {
  // The way back to the sheet, which lists this mission in its missionPIDList. The two sides are
  // separate data, so they have to be kept in agreement.
  int sheetPID = 0;
  int completeCount = 0;
  CBDefine::ELINK link = CBDefine::ELINK::NONE;
  std::string titleString, descString, descImg;
  // For this mission alone; the sheet has a reward of its own on top.
  MasterData_Reward::RewardData reward;
  FIELDS_WITH_BASE(MasterDataIntKey, sheetPID, completeCount, link, titleString, descString, descImg, reward)
};
class MasterTable_PanelMissionList : public MasterTableIntKey<MasterData_PanelMissionList> {
  MASTER_TABLE(MasterTable_PanelMissionList, "Panel_Mission_List_Table")
};

ENUM_NAMES(EQUEST_TYPE, EQUEST_DAILY, EQUEST_WEEKLY, EQUEST_CHALLENGE, EQUEST_DAILY_ACCURE, EQUEST_WEEKLY_ACCURE,
           EQUEST_SPECIAL)
struct MasterData_Quest : MasterDataIntKey {
  std::string titleStrPID, descStrPID;
  EQUEST_TYPE eQuestType = EQUEST_DAILY;
  CBDefine::ELINK eLink = CBDefine::ELINK::NONE;
  int preOrder = 0, nextOrder = 0;  // the quests before and after it
  QuestDefine::ECONDITION eCondition = QuestDefine::ECONDITION::NONE;
  int maxCount = 0;  // how often it must be done
  // A quest can give several rewards, where a panel mission has exactly one.
  std::vector<MasterData_Reward::RewardData> rewards;
  FIELDS_WITH_BASE(MasterDataIntKey, titleStrPID, descStrPID, eQuestType, eLink, preOrder, nextOrder, eCondition,
                   maxCount, rewards)
};
class MasterTable_Quest : public MasterTableIntKey<MasterData_Quest> {
  MASTER_TABLE(MasterTable_Quest, "Quest_Table")
  static EQUEST_TYPE GetQuestTypeByPID(int pid);
};

struct MasterData_HomeMsg : MasterDataIntKey {
  // Not unique: messages that share it are alternatives, and GetHomeMsgData picks one of them. A
  // nation names the groups it uses in lstHomeMsgGroupID.
  int groupPID = 0;
  std::string figurePID;
  std::string startCondition, endCondition;
  std::string charName, msgString;
  std::string voicePID;
  FIELDS_WITH_BASE(MasterDataIntKey, groupPID, figurePID, startCondition, endCondition, charName, msgString, voicePID)
};
// What the people of the player's nation say in the lobby.
class MasterTable_HomeMsg : public MasterTableIntKey<MasterData_HomeMsg> {
  MASTER_TABLE(MasterTable_HomeMsg, "Home_Msg_Table")

  static void Recv_Rpy_GS_Login(const Rpy_Login& rpy);
  // The indices that GetHomeMsgData accepts run from 0 to one less than this: 0, 1 and 2 for three
  // groups. A group without messages still counts, so a valid index can give null.
  static int MyDataCount() { return static_cast<int>(MyGroups().size()); }  // of groups; 0 before the log-in
  // Any message of that group.
  static const MasterData_HomeMsg* GetHomeMsgData(int idx);

 private:
  // Gives an empty list, never a null, when there is no table, no log-in or no such nation.
  static const std::vector<int>& MyGroups();

  CBDefine::COUNTRY m_country = CBDefine::COUNTRY::NONE;
  // MyGroups asks this first, so the initial NONE of m_country isn't looked up as if it were the
  // player's nation.
  bool m_isLoggedIn = false;
};

struct MasterData_TournamentCreate : MasterDataIntKey {
  int maximumEntry = 0, minimumEntry = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, maximumEntry, minimumEntry)
};
class MasterTable_TournamentCreate : public MasterTableIntKey<MasterData_TournamentCreate> {
  MASTER_TABLE(MasterTable_TournamentCreate, "Tournament_Create_Table")
};

// For tournaments of up to so many players.
struct MasterData_TournamentReward : MasterDataIntKey {
  int userUpper = 0;
  // A reward's key and its quantity belong together. There are three such pairs: two for official
  // tournaments and one for those that users create.
  int official_RewardPID = 0, official_RewardQty = 0;
  int official_Small_RewardPID = 0, official_Small_RewardQty = 0;
  int usercreate_Reward_PID = 0, usercreate_Reward_Qty = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, userUpper, official_RewardPID, official_RewardQty, official_Small_RewardPID,
                   official_Small_RewardQty, usercreate_Reward_PID, usercreate_Reward_Qty)
};
class MasterTable_TournamentReward : public MasterTableIntKey<MasterData_TournamentReward> {
  MASTER_TABLE(MasterTable_TournamentReward, "Tournament_Reward_Table")
};
