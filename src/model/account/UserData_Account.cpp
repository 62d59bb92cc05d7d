#include "model/account/UserData_Account.h"

#include "data/MapTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/pages/LoadingManager.h"
#include "framework/sound/SoundManager.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/ModelContext.h"
#include "model/account/PlayerPrefManager.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaMatch.h"
#include "model/battles/UserData_MyBattle.h"
#include "model/battles/UserData_TestBattle.h"
#include "model/battles/UserData_TowerofGod.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Chest.h"
#include "model/content/UserData_Event.h"
#include "model/content/UserData_Notice.h"
#include "model/content/UserData_PanelMission.h"
#include "model/content/UserData_Quest.h"
#include "model/content/UserData_Shop.h"
#include "model/filters/UserData_CardFilter.h"
#include "model/growth/UserData_EnhanceSettings.h"
#include "model/social/UserData_Chat.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_MyMailList.h"
#include "model/social/UserData_Ranking.h"
#include "model/social/UserData_Union.h"
#include "model/tournaments/UserData_Tournament.h"
#include "model/war/UserData_War.h"
#include "net/records/AccountServer.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "net/records/Mail.h"
#include "net/records/Union.h"
#include "util/LetterCase.h"
#include "util/MD5Util.h"

namespace {
// Parts of the model that stand by themselves. They come and go with the player, so that the next one finds them empty.
template <class... Models>
struct ModelList {
  static void Create() { (Models::Create(), ...); }
  static void Release() { (Models::Release(), ...); }
};
using PlayersModels =
    ModelList<UserData_BrandNewCardPlayController, UserData_Chat, UserData_Friend, UserData_Ranking,
              UserData_MyMailList, UserData_Attendance, UserData_Notice, UserData_PanelMission, UserData_MyQuest,
              UserData_MyEvent, UserData_Chest, UserData_Tournament, UserData_War, BattleData>;
}  // namespace

UserData_Account::UserData_Account()
    : m_union(std::make_unique<UserData_Union>()), m_shop(std::make_unique<UserData_Shop>()) {}
UserData_Account::~UserData_Account() = default;

void UserData_Account::Create(const std::string& loginID) {
  MakeNew();
  instance()->m_userID = loginID;  // what follows is kept by it
  instance()->m_enhanceSettings = std::make_unique<UserData_EnhanceSettings>();
  instance()->m_arenaMatch = std::make_shared<UserData_ArenaMatch>();
  SoundManager::InitSoundVolumeAfterLogin();
  DeviceContext::Current().InitSettings();
}

void UserData_Account::MakeNew() {
  if (instance()) SaveLocalDataToDisk();
  Release();
  SingletonT::Create();
  PlayersModels::Create();
}

void UserData_Account::OnRelease() {
  UserData_SkillEffectCheckedList::Release();
  UserData_CardFilter::OnLogOut();
  UserData_TestBattle::Destroy();
  PlayersModels::Release();
}

void UserData_Account::CreateIncludeTableData() {
  if (instance()) LoadingManager::Push({instance(), &UserData_Account::LoadingCreateIncludeTableData});
}

void UserData_Account::LoadingCreateIncludeTableData() {
  m_myItemList = std::make_unique<UserData_MyItemList>();
  m_myCardList = std::make_unique<UserData_MyCardList>();
  m_myDeckSkillList = std::make_unique<UserData_MyDeckSkillList>();
  m_myDeckList = std::make_unique<UserData_MyDeckList>(*m_myCardList);
  m_myBattle = std::make_shared<UserData_MyBattle>();
  m_navigation = std::make_unique<UserData_Navigation>();
  m_tower = std::make_shared<UserData_TowerofGod>();
}

// An account without a name takes his place.
void UserData_Account::DoLogOut() {
  if (instance()) MakeNew();
}

void UserData_Account::SaveLocalDataToDisk() {
  PlayerPrefManager::SaveToDisk();
  UserData_SkillEffectCheckedList::Save();
}

#define ACCOUNT_FORWARD(Result, Name, parameters, member, call, missing)   \
  auto UserData_Account::Name parameters->Result {                         \
    if (instance() && instance()->member) return instance()->member->call; \
    return Result(missing);                                                \
  }
ACCOUNT_FORWARDS(ACCOUNT_FORWARD)
#undef ACCOUNT_FORWARD

std::string UserData_Account::GetUserNoMD5_String() {
  const std::string salt = ModelSettings::Current().GetUserNoSalt();
  if (!instance() || salt.empty()) return {};
  return ToLower(MD5Util::ConvertToMD5Value(Format("{0},{1}", userNo(), salt)));
}

std::string UserData_Account::GetNationBgmSoundID() {
  const MasterData_Nation* nation = MasterTable_Nation::GetData(userCountryByte());
  return nation ? nation->BGM_Filename : std::string();
}

std::string UserData_Account::GetMyCountryShipResourceName() {
  const MasterData_Nation* nation = MasterTable_Nation::GetData(userCountryByte());
  return nation ? nation->Ship : std::string();
}

SystemLanguage UserData_Account::GetLanguageType() {
  return userID().empty() ? PlayerPrefManager::LoadLastSavedLanguageType() : PlayerPrefManager::LoadLanguageType();
}

bool UserData_Account::IsExsitAccountTakeOverInfo() {
  return instance() && TimeEventManager::serverTime() < instance()->m_accountTakeOverEndTime;
}

void UserData_Account::SetIsNeedAppReview(bool isNeeded) {
  if (instance()) instance()->m_isNeedAppReview = isNeeded;
}

bool UserData_Account::IsChangedWarRank() {
  return instance() && std::exchange(instance()->m_isChangedWarRank, false);
}

void UserData_Account::onSend_Req_UserCreate(const std::string& nickname) {
  if (instance()) instance()->m_userNick = nickname;
}

void UserData_Account::Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) {
  if (instance()) instance()->m_userSerial = reply.strUserID.Get();
}

void UserData_Account::Recv_Rpy_Country_Pick(uint8_t country) {
  if (instance()) instance()->m_country = country;
}

void UserData_Account::Recv_Rpy_Change_NickName(const Rpy_Change_NickName& reply) {
  if (instance()) instance()->setNickName(reply.strNewName);
}

void UserData_Account::setNickName(const std::string& nickname) {
  m_userNick = nickname;
  m_onChangeNickName.Raise();
}

void UserData_Account::AddEventListener_ChangeNickName(Action fn) {
  if (instance()) instance()->m_onChangeNickName.Add(std::move(fn));
}

void UserData_Account::RemoveEventListener_ChangeNickName(const Action& fn) {
  if (instance()) instance()->m_onChangeNickName.Remove(fn);
}

// After a lost connection the same reply comes to somebody who is in the middle of the game: those who listen to his
// ship go on hearing of it.
void UserData_Account::Recv_Rpy_GS_Login(const Rpy_Login& reply) {
  if (instance()) instance()->onRecvGSLogin(reply);
}

void UserData_Account::onRecvGSLogin(const Rpy_Login& reply) {
  setNickName(reply.strNickname);
  m_userNo = reply.lUserNo;
  m_lastLoginTime = reply.lLastLoginTime;
  m_country = reply.byCountry;

  if (!m_barqueExpData) m_barqueExpData = std::make_unique<UserData_BarqueExp>();
  if (!m_unionExpData) m_unionExpData = std::make_unique<UserData_UnionExp>();
  m_barqueExpData->SetExp(static_cast<int32_t>(reply.lUserExp));
  m_unionExpData->SetExp(reply.iUnionExp);
  m_isNeedAppReview = reply.byReviewPopupShow == 0;

  setMoneyGP(reply.iNormalGP, reply.iCashGP);
  setMoneyPP(reply.iPP);
  SetMedalSilver(reply.iSilverMedal);
  SetMedalGold(reply.iGoldMedal);

  SetStrength(Item::eTypeSub_Stamina::Force, reply.iForce, reply.lForceRemainTime);
  SetStrength(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.lBattlePowerRemainTime);
  SetStrength(Item::eTypeSub_Stamina::WarPower, reply.iWarPower, reply.lWarPowerRemainTime);
  m_force.SetEventRefillTime(reply.iForce_RefillTime);
  m_battlePower.SetEventRefillTime(reply.iBattle_RefillTime);
  m_warPower.SetEventRefillTime(reply.iWarPower_RefillTime);

  MasterTable_TextBase::ReloadTable(PlayerPrefManager::LoadLanguageType());
  if (m_navigation) m_navigation->RemoveNaviPIDsUpTo(reply.byLastNavigationPID);
  if (const auto end = DateTime::Parse(reply.strAccountTakeoverEndTime)) m_accountTakeOverEndTime = *end;

  m_warRankData = std::make_unique<UserData_WarRank>(reply.iWarPoint, reply.byWarGrade);
  m_isChangedWarRank = false;
  if (reply.byWarGrade >= MasterTable_WarRank::GetWarGradeRanking()) {
    m_beforeWarRank = reply.byBefore_WarGrade;
    m_curWarRank = reply.byCur_WarGrade;
    m_isChangedWarRank = m_beforeWarRank != m_curWarRank;
  }
  if (m_arenaMatch) m_arenaMatch->SetMyArenaInfo(reply.tMyArenaInfo);
  if (m_myCardList) m_myCardList->Recv_Rpy_Login(reply);
  UserData_Friend::SetMyFriendID(reply.strUUID);
  m_union->MyUnionInfo()->Recv_Rpy_Login(reply);
  UserData_SkillEffectCheckedList::Load(m_userNo);
}
