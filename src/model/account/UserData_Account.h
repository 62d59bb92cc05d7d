#pragma once

#include "data/CBDefine.h"
#include "framework/settings/SystemLanguage.h"
#include "model/account/AccountForwards.h"
#include "model/account/UserData_AutoRefill.h"
#include "model/account/UserData_BarqueExp.h"
#include "model/account/UserData_WarRank.h"
#include "model/battles/BattleRewards.h"
#include "model/cards/UserData_MyCardList.h"
#include "model/cards/UserData_MyItemList.h"
#include "model/content/UserData_Navigation.h"
#include "model/decks/UserData_MyDeckList.h"
#include "model/decks/UserData_MyDeckSkillList.h"
#include "net/records/Values.h"

class IUserData_ArenaResultReward;
class UserData_ArenaInfo;
class UserData_ArenaMatch;
class UserData_ArenaResult;
class UserData_CampaignChapter;
class UserData_Enhance;
class UserData_EnhanceSettings;
class UserData_Evolution;
class UserData_ExploreStageBase;
class UserData_LimitBreak;
class UserData_Mail;
enum EMAIL_STATE : int32_t;
class UserData_LimitDungeon;
class UserData_MyBattle;
class UserData_MyUnionInfo;
class UserData_Shop;
class UserData_TowerofGod;
class UserData_Union;
struct Rpy_Gacha;
struct Rpy_Navigation_Gacha;
struct Rpy_Shop_Buy;
struct Rpy_Shop_List;
struct Rpy_Stamina_Buy;
struct Rpy_Union_Info;
struct Rpy_Union_List;
struct Rpy_Union_Member_Join_List;
struct Rpy_Union_Member_ScoutList;
struct Rpy_Union_Member_Supervise;
struct Rpy_Union_Search;
struct Rpy_Union_Supervise;
struct Rpy_Union_User_Search;
struct Ntf_Update_DeckSkill_List;
struct Rpy_AS_Login;
struct Rpy_All_Quest_Complete;
struct Rpy_Arena_Continuous_Start;
struct Rpy_Arena_Start;
struct Rpy_Attendance_List;
struct Rpy_Attendance_Special_Buy;
struct Rpy_Change_NickName;
struct Rpy_DeckSkill_List;
struct Rpy_Event_Reward;
struct Rpy_Game_Start;
struct Rpy_Game_Success;
struct Rpy_LimitDungeon_Info;
struct Rpy_Mail_List;
struct Rpy_Mail_Read;
struct Rpy_Mail_Recv;
struct Rpy_Mail_Recv_All;
struct Rpy_Navigation_Complete;
struct Rpy_PanelMission_Complete;
struct Rpy_PanelMission_Complete_All;
struct Rpy_Quest_Complete;
struct Rpy_Stage_List;
struct Rpy_Tournament_Create;
struct Rpy_Tournament_Join;
struct Rpy_TowerofGod_Info;
struct Rpy_TowerofGod_Start;
struct Rpy_War_Battle_Declare;
struct Rpy_War_Battle_Join;
struct Rpy_War_Battle_Join_UserList;
struct Rpy_War_Finish_Result;
struct Rpy_War_Battle_Replay;
struct Rpy_War_Join;
struct Rpy_War_List;
struct Rpy_War_Rank;
struct Rpy_War_Reward;
struct Rpy_War_Status;
struct TWar_Battle_Result;
struct UserData_TowerofGod_Info;

// The player: who he is and what he owns. Everything that his replies bring arrives here and is handed on to the part
// of the model that keeps it; windows ask here, and hear of changes as long as they listen.
//
// All that is static answers as if he had next to nothing while nobody is signed in.
class UserData_Account : public SingletonT<UserData_Account> {
 public:
  using MoneyChangeNotifyEvent = Event<int32_t>;
  using CountChangeNotifyEvent = UserData_AutoRefillBase::CountChangeNotifyEvent;
  using RefillTimeNotifyEvent = UserData_AutoRefillBase::RefillTimeNotifyEvent;
  using WarRankRow = const MasterData_WarRank*;
  using ItemRef = std::shared_ptr<UserData_Item>;
  using ItemList = UserData_MyItemList::ItemList;
  using CardRef = std::shared_ptr<UserData_MyCard>;
  using CardList = UserData_MyCardList::CardList;
  using CardGroupRef = std::shared_ptr<UserData_MyCardGroup>;
  using CardGroupList = UserData_MyCardList::GroupList;
  using DeckRef = UserData_MyDeckList::DeckRef;
  using DeckEditRef = UserData_MyDeckList::DeckEditRef;
  using ChapterRef = std::shared_ptr<UserData_CampaignChapter>;
  using StageRef = std::shared_ptr<UserData_ExploreStageBase>;
  using DungeonRef = std::shared_ptr<UserData_LimitDungeon>;
  using FloorRef = std::shared_ptr<UserData_TowerofGod_Info>;
  using ArenaInfoRef = std::shared_ptr<UserData_ArenaInfo>;
  using NavigationRow = const MasterData_Navigation*;

  UserData_Account();
  ~UserData_Account();

  // At the sign-in; then, once the tables are there, what needs them.
  static void Create(const std::string& loginID);
  static void CreateIncludeTableData();
  static void DoLogOut();
  // What this device keeps of him.
  static void SaveLocalDataToDisk();

  // ---- Who he is.
  static std::string userID() { return instance() ? instance()->m_userID : std::string(); }
  static std::string userSerial() { return instance() ? instance()->m_userSerial : std::string(); }
  static int64_t userNo() { return instance() ? instance()->m_userNo : 0; }
  static std::string Nick() { return instance() ? instance()->m_userNick : std::string(); }
  static uint8_t userCountryByte() { return instance() ? instance()->m_country : 1; }
  static CBDefine::COUNTRY userCountry() { return static_cast<CBDefine::COUNTRY>(userCountryByte()); }
  static int64_t LastLoginTime() { return instance() ? instance()->m_lastLoginTime : 1; }
  static std::string GetUserNoMD5_String();  // for web pages, which check it
  static std::string GetNationBgmSoundID();
  static std::string GetMyCountryShipResourceName();
  static SystemLanguage GetLanguageType();

  static bool IsExsitAccountTakeOverInfo();
  static bool IsNeedAppReview() { return !instance() || instance()->m_isNeedAppReview; }
  static void SetIsNeedAppReview(bool isNeeded);
  // Whether his war grade has changed since he was here last: true once.
  static bool IsChangedWarRank();
  static uint8_t BeforeWarRank() { return instance() ? instance()->m_beforeWarRank : 0; }
  static uint8_t CurWarRank() { return instance() ? instance()->m_curWarRank : 0; }

  static void onSend_Req_UserCreate(const std::string& nickname);
  static void Recv_Rpy_AS_Login(const Rpy_AS_Login& reply);
  static void Recv_Rpy_Country_Pick(uint8_t country);
  static void Recv_Rpy_Change_NickName(const Rpy_Change_NickName& reply);
  static void Recv_Rpy_GS_Login(const Rpy_Login& reply);

  // ---- The day. After every reply; then when a window has shown a result: whether the player must come in again.
  static void Recv_Rpy_Attendance_List(const Rpy_Attendance_List& reply);
  static bool IsSpecialLogin() { return instance() && instance()->m_specialLogin; }
  static void SetDayOver(int replyID);
  static bool OpenDayOverMsgBox();

  // What the battle that is being answered has brought its deck skill. The server tells it first, perhaps bit by bit;
  // the connection may be lost before the battle itself is told.
  static int RecvDeckSkillExp() { return instance() ? instance()->m_recvDeckSkillExpDelta_Temp : 0; }
  static void SetRecvDeckSkillExp(int deckSkillPID, int deltaExp);
  static void ResetRecvDeckSkillExp() {
    if (instance()) instance()->m_recvDeckSkillExpDelta_Temp = 0;
  }

  // ---- Money. GP has two parts, earned and paid for, which are shown and spent as one.
  static int32_t MoneyPP() { return instance() ? instance()->m_moneyPP : 1; }
  static int32_t MoneyGP() { return instance() ? instance()->m_moneyGP : 1; }
  static int32_t MoneyGP_Plus() { return instance() ? instance()->m_moneyGP_Plus : 1; }
  static int32_t MoneyGP_Total() { return instance() ? instance()->moneyGP_Total() : 1; }
  static int32_t MedalSilver() { return instance() ? instance()->m_medalSilver : 1; }
  static int32_t MedalGold() { return instance() ? instance()->m_medalGold : 1; }
  static void SetMoneyPP(int32_t value);
  static void SetMoneyGP(int32_t value);  // of the earned ones
  static void SetMedalSilver(int32_t value);
  static void SetMedalGold(int32_t value);
  static int32_t GetCurrencyHaveCount(Item::eTypeSub_Currency type);
  // Of money, strength or items.
  static int GetHaveItemCount(const MasterData_Item& item);

  // Told at once what there is. Either of two may be left out.
  static void AddEventListener_Money(MoneyChangeNotifyEvent::Listener pp, MoneyChangeNotifyEvent::Listener gp);
  static void RemoveEventListener_Money(const MoneyChangeNotifyEvent::Listener& pp,
                                        const MoneyChangeNotifyEvent::Listener& gp);
  static void AddEventListener_PP(MoneyChangeNotifyEvent::Listener fn) { AddEventListener_Money(std::move(fn), {}); }
  static void RemoveEventListener_PP(const MoneyChangeNotifyEvent::Listener& fn) { RemoveEventListener_Money(fn, {}); }
  static void AddEventListener_GP(MoneyChangeNotifyEvent::Listener fn) { AddEventListener_Money({}, std::move(fn)); }
  static void RemoveEventListener_GP(const MoneyChangeNotifyEvent::Listener& fn) { RemoveEventListener_Money({}, fn); }
  static void AddEventListener_Medal(MoneyChangeNotifyEvent::Listener silver, MoneyChangeNotifyEvent::Listener gold);
  static void RemoveEventListener_Medal(const MoneyChangeNotifyEvent::Listener& silver,
                                        const MoneyChangeNotifyEvent::Listener& gold);
  static void AddEventListener_ChangeNickName(Action fn);
  static void RemoveEventListener_ChangeNickName(const Action& fn);

  // ---- Strength for stages (force), for the arena (battle power) and for the war.
#define ACCOUNT_STRENGTH(Name, member)                                                            \
  static int Name##Count() { return instance() ? instance()->member.currCount() : 1; }            \
  static DateTime Get##Name##MaxDateTime() {                                                      \
    return instance() ? instance()->member.GetRefillMaxDateTime() : DateTime();                   \
  }                                                                                               \
  static void AddEventListener_##Name(CountChangeNotifyEvent::Listener fnCount,                   \
                                      RefillTimeNotifyEvent::Listener fnRefill) {                 \
    if (instance()) instance()->member.AddEventListener(std::move(fnCount), std::move(fnRefill)); \
  }                                                                                               \
  static void RemoveEventListener_##Name(const CountChangeNotifyEvent::Listener& fnCount,         \
                                         const RefillTimeNotifyEvent::Listener& fnRefill) {       \
    if (instance()) instance()->member.RemoveEventListener(fnCount, fnRefill);                    \
  }
  ACCOUNT_STRENGTH(Force, m_force)
  ACCOUNT_STRENGTH(BattlePower, m_battlePower)
  ACCOUNT_STRENGTH(WarPower, m_warPower)
#undef ACCOUNT_STRENGTH
#define ACCOUNT_POWER(Name, member)                                                           \
  static void Add##Name(int count) {                                                          \
    if (instance()) instance()->member.Add(count);                                            \
  }                                                                                           \
  static bool Del##Name##e(int count) { return instance() && instance()->member.Del(count); } \
  static void Set##Name##RefillTime(int64_t seconds) {                                        \
    if (instance()) instance()->member.SetRefillTime(seconds);                                \
  }
  ACCOUNT_POWER(BattlePower, m_battlePower)
  ACCOUNT_POWER(WarPower, m_warPower)
#undef ACCOUNT_POWER
  static int GetStaminaHaveCount(Item::eTypeSub_Stamina type);
  static void Recv_Rpy_Item_Use(const Rpy_Item_Use& reply);
  static void Recv_Rpy_Stamina_Buy(const Rpy_Stamina_Buy& reply);

  // ---- What he owns.
#define ACCOUNT_FORWARD(Result, Name, parameters, member, call, missing) static Result Name parameters;
  ACCOUNT_FORWARDS(ACCOUNT_FORWARD)
#undef ACCOUNT_FORWARD
#define ACCOUNT_LISTENER(Name, EventType, member, event)                                \
  static void AddEventListener_##Name(EventType::Listener fn) {                         \
    if (instance() && instance()->member) instance()->member->event.Add(std::move(fn)); \
  }                                                                                     \
  static void RemoveEventListener_##Name(const EventType::Listener& fn) {               \
    if (instance() && instance()->member) instance()->member->event.Remove(fn);         \
  }
  ACCOUNT_LISTENERS(ACCOUNT_LISTENER)
#undef ACCOUNT_LISTENER

  // Null while nobody is signed in.
  static UserData_BarqueExp* barqueExpData() { return instance() ? instance()->m_barqueExpData.get() : nullptr; }
  static UserData_UnionExp* unionExpData() { return instance() ? instance()->m_unionExpData.get() : nullptr; }
  static UserData_Union* Union() { return instance() ? instance()->m_union.get() : nullptr; }
  static void Recv_Rpy_Union_Info(const Rpy_Union_Info& reply);
  static UserData_WarRank* warRankData() { return instance() ? instance()->m_warRankData.get() : nullptr; }
  static UserData_MyItemList* GetMyItemList() { return instance() ? instance()->m_myItemList.get() : nullptr; }
  static UserData_MyCardList* GetMyCardList() { return instance() ? instance()->m_myCardList.get() : nullptr; }

  static bool IsHaveCard(uint64_t uid) { return GetCardByUID(uid) != nullptr; }
  static std::shared_ptr<UserData_EnhanceResult> Recv_Rpy_Card_Enhance(const Rpy_Card_Enhance& reply);
  static std::shared_ptr<UserData_LimitBreakResult> Recv_Rpy_Card_LimitBreak(const Rpy_Card_LimitBreak& reply);
  static std::shared_ptr<UserData_EvolutionResult> Recv_Rpy_Card_Evolution(const Rpy_Card_Evolution& reply);

  // What the pages for growth have chosen, asked of the server.
  static void DoCardEnhance(const UserData_Enhance& data);
  static void DoCardLimitBreak(const UserData_LimitBreak& data);
  static void DoCardEvolution(const UserData_Evolution& data);
  static UserData_EnhanceSettings* EnhanceSettings() {
    return instance() ? instance()->m_enhanceSettings.get() : nullptr;
  }

  // ---- Decks.
  static UserData_MyDeckList* GetDeckList() { return instance() ? instance()->m_myDeckList.get() : nullptr; }
  static UserData_MyDeckList* GetMyDeckList() { return GetDeckList(); }
  static UserData_MyDeckData::CardList GetCurrBattleDeckCardList();
  // How many more decks he may have.
  static int Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply);
  static int Recv_Rpy_War_Info(const Rpy_War_Info& reply);
  static void Recv_Rpy_War_Battle_Declare(const Rpy_War_Battle_Declare& reply);
  static void Recv_Rpy_War_Battle_Join(const Rpy_War_Battle_Join& reply);
  static void Recv_Rpy_War_List(const Rpy_War_List& reply);
  static void Recv_Rpy_War_Join(const Rpy_War_Join& reply);
  static void Recv_Rpy_War_Status(const Rpy_War_Status& reply);
  static void Recv_Rpy_War_Rank(const Rpy_War_Rank& reply);
  static void Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList& reply);
  static void Recv_Rpy_War_Finish_Result(const Rpy_War_Finish_Result& reply);
  // How far the whole war has taken him.
  static UserData_WarRank::Change Recv_Rpy_War_Reward(const Rpy_War_Reward& reply);
  static void Recv_Rpy_Tournament_Create(const Rpy_Tournament_Create& reply);
  static void Recv_Rpy_Tournament_Join(const Rpy_Tournament_Join& reply);
  static void Recv_Rpy_Tournament_Ready(const Rpy_Tournament_Ready& reply);

  // ---- Battles, and what they bring. Those of the war have been fought by others.
  static UserData_MyBattle* GetMyBattle() { return instance() ? instance()->m_myBattle.get() : nullptr; }
  static UserData_ArenaMatch* GetArenaMatch() { return instance() ? instance()->m_arenaMatch.get() : nullptr; }
  static void Recv_Rpy_Game_Start(const Rpy_Game_Start& reply);
  static void Recv_Rpy_Game_Success(const Rpy_Game_Success& reply);
  static void Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply);
  static void Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply);
  static void Recv_Rpy_Arena_Start(const Rpy_Arena_Start& reply);
  static void Recv_Rpy_Arena_Continuous_Start(const Rpy_Arena_Continuous_Start& reply);
  static void Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay& reply);

  // ---- What the game offers: shops, quests, events. The rewards.
  static UserData_Shop* Shop() { return instance() ? instance()->m_shop.get() : nullptr; }
  static void SetNavigationShopData();
  static void Recv_Rpy_Shop_List(const Rpy_Shop_List& reply);
  static int Recv_Rpy_Shop_Buy(const Rpy_Shop_Buy& reply);  // how many he has bought at once
  static void Recv_Rpy_Quest_Complete(const Rpy_Quest_Complete& reply);
  static void Recv_Rpy_All_Quest_Complete(const Rpy_All_Quest_Complete& reply);
  static void Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply);
  static void Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply);
  static void Recv_Rpy_Mail_List(const Rpy_Mail_List& reply);
  static void Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply);
  static std::vector<std::shared_ptr<UserData_Mail>> GetMailList(EMAIL_STATE type, bool& bAddMoreButton);
  static void Recv_Rpy_Mail_Recv(const Rpy_Mail_Recv& reply);
  static void Recv_Rpy_Mail_Recv_All(const Rpy_Mail_Recv_All& reply);
  static void Recv_Rpy_Event_Reward(const Rpy_Event_Reward& reply);
  static void Recv_Rpy_AttendanceReward(const std::vector<TReward>& rewards);
  static void Recv_Rpy_Attendance_Special_Buy(const Rpy_Attendance_Special_Buy& reply);

  // ---- Summons and the tutorial. What was drawn, and which of it he had never had.
  static std::vector<UserData_RecvGachaCard> Recv_Rpy_Gacha(const Rpy_Gacha& reply);
  // The tutorial shows a card that comes only later.
  static std::vector<UserData_RecvGachaCard> Recv_Rpy_Navigation_Gacha(const Rpy_Navigation_Gacha& reply);
  static void Recv_Rpy_Navigation_Gacha_Apply(const TReward& card);
  static void Recv_Rpy_Navigation_Shop_Buy(const TReward& bought);

 protected:
  void OnRelease() override;

 private:
  static void MakeNew();
  void LoadingCreateIncludeTableData();
  void setNickName(const std::string& nickname);
  void onRecvGSLogin(const Rpy_Login& reply);

  // Replies bring new totals. Whoever listens hears of those that changed, of GP as one sum.
  static void changeMoney(int32_t& balance, int32_t value, const MoneyChangeNotifyEvent& event, int32_t otherPart = 0);
  void setMoneyPP(int32_t value) { changeMoney(m_moneyPP, value, m_onMoneyPPEvent); }
  void setMoneyGP(int32_t normal, int32_t paid);
  int32_t moneyGP_Total() const { return m_moneyGP + m_moneyGP_Plus; }
  void SpendOrGainGP(const TReward& reward);

  UserData_AutoRefillBase* Strength(int typeSub);                                // Item::eTypeSub_Stamina
  void SetStrength(Item::eTypeSub_Stamina type, int count, int64_t remainTime);  // as many as the ship's level allows
  void RefillByItem(int itemPID, int count, int64_t remainTime);

  BattleBarqueExpRewardData onRecvBarqueExp(int expTotal);
  void onRecvBattlePlayReward(int shipExp, int addCardExp, int32_t pp, int32_t normalGP,
                              const std::vector<TReward>& rewards);
  template <class Reply>
  BattleBarqueExpRewardData onRecvArenaStart(const Reply& reply, int& addUnionExp);
  void onRecvWarBattleResults(const std::vector<TWar_Battle_Result>& battles, uint8_t warGrade);
  // A card that has come or grown; null for all else.
  CardRef onRecvReward(const TReward& reward);
  void onRecvRewardList(const std::vector<TReward>& rewards);
  void onRecvShownRewards(const std::vector<TReward>& rewards, const std::vector<TReward>& more = {});

  std::string m_userID, m_userSerial, m_userNick;
  int64_t m_userNo = 0, m_lastLoginTime = 0;
  uint8_t m_country = 0;
  DateTime m_accountTakeOverEndTime;
  bool m_isNeedAppReview = true;
  uint8_t m_beforeWarRank = 0, m_curWarRank = 0;
  bool m_isChangedWarRank = false;
  bool m_specialLogin = false, m_isInitDay = false;
  int m_recvDeckSkillExpDelta_Temp = 0;
  Event<> m_onChangeNickName;

  int32_t m_moneyPP = 0, m_moneyGP = 0, m_moneyGP_Plus = 0, m_medalSilver = 0, m_medalGold = 0;
  MoneyChangeNotifyEvent m_onMoneyPPEvent, m_onMoneyGPEvent, m_onMedalSilverEvent, m_onMedalGoldGPEvent;

  UserData_AutoRefillForce m_force;
  UserData_AutoRefillBattlePower m_battlePower;
  UserData_AutoRefillWarPower m_warPower;
  std::unique_ptr<UserData_BarqueExp> m_barqueExpData;
  std::unique_ptr<UserData_UnionExp> m_unionExpData;
  std::unique_ptr<UserData_WarRank> m_warRankData;
  const std::unique_ptr<UserData_Union> m_union;

  std::unique_ptr<UserData_MyItemList> m_myItemList;
  std::unique_ptr<UserData_MyCardList> m_myCardList;
  std::unique_ptr<UserData_MyDeckSkillList> m_myDeckSkillList;
  std::unique_ptr<UserData_MyDeckList> m_myDeckList;
  std::shared_ptr<UserData_MyBattle> m_myBattle;
  std::shared_ptr<UserData_TowerofGod> m_tower;
  std::shared_ptr<UserData_ArenaMatch> m_arenaMatch;
  std::unique_ptr<UserData_Navigation> m_navigation;
  const std::unique_ptr<UserData_Shop> m_shop;
  std::unique_ptr<UserData_EnhanceSettings> m_enhanceSettings;
};
