/*
 * Shows a player's profile on two pages and lets its owner change it. onSetOpenArgs keeps the
 * opening parameters in m_player, and the Show and Apply methods draw from there. Edits take a
 * round trip: a handler sends the new value, and the reply writes it into m_player. The battle
 * page is requested by a click and shown when its reply arrives.
 */
#include "ui/social/profile/WinProfile.h"

#include "app/open/ProfileWindow.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UIDropdownConverter.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ArenaInfo.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/decks/board/UIDeck.h"
#include "ui/decks/skills/DeckSkillWidgets.h"
#include "ui/social/profile/UIProfileFriendButton.h"
#include "ui/social/profile/WinNickNameChange.h"
#include "ui/widgets/ShowExp.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(WinProfile)

namespace {
// The text defaults to empty because the two deck lock updates need just the number; the
// introduction sends 0 and its text.
void SendUpdate(EUSER_PROFILE_UPDATE_TYPE type, int value, const std::string& text = {}) {
  NetManager_GS::Send_Req_User_Profile_Update(
      {.byUserProfileUpdateType = static_cast<uint8_t>(type), .iUpdateValue = value, .strUpdateString = text});
}
}  // namespace

void WinProfile::onCreated() {
  WinPopupBase::onCreated();
  m_uiDeck->CreateObjects();
  m_deckLockType->Init({this, &WinProfile::OnChangedDeckLock});
  // The order of the labels is the numbering of the deck lock types: the chosen index is sent as
  // the value, and the stored type is used as the selection.
  for (const char* id : {"PROFILE00020", "PROFILE00021", "PROFILE00022"}) m_deckLockType->AddLabel(true, id);
  m_deckLockType->ApplyLabels();
}

void WinProfile::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // The cast gives null for missing or foreign arguments, and the popup then closes; handlers that
  // can still be called test m_player for this. The object is shared with the opener, not copied,
  // so what the replies change in it is seen there too.
  m_player = std::dynamic_pointer_cast<WinProfileOpenParam>(args);
  if (!m_player) return Close(false);
  SetActive(m_myObjects, m_player->m_isMyProfile);
  SetActive(m_otherObjects, !m_player->m_isMyProfile);
  ShowPage(false);

  SetSprite(m_countryMark, Format("CountryMark_{0}", int{m_player->m_country}));
  // D2 pads to two digits: country 3 gives "Characters_Flag_03", but "CountryMark_3" above.
  SetSprite(m_countryFlag, Format("Characters_Flag_{0:D2}", int{m_player->m_country}));
  SetText(m_nickName, m_player->m_name);
  SetText(m_txtUserNo, std::to_string(m_player->m_userNo));
  UserData_BarqueExp ship;
  // The level isn't among the parameters but follows from the experience. The same object serves
  // the level text, the bar and the friend record below.
  ship.SetExp(m_player->m_exp);
  SetText(m_barqueLevel, MasterTable_TextBase::GetText("UI00238") + Format(".{0}", ship.level()));
  ShowExp(m_barqueExp, ship, MasterTable_BarqueLevel::maxLevel());
  ShowIntroduction();
  ApplyDeckInfo();
  ApplyWarRankInfo();
  ApplyUnionAndArenaInfo();
  // If this raises OnChangedDeckLock, the index equals the type in m_player and no update is sent.
  m_deckLockType->SetSelection(m_player->m_userProfileDeckLockType);
  // The button sends this record along with a friend request, so it is put together here from the
  // profile, with the battle level worked out from the arena points.
  m_friendButton->SetData({.lUserNo = m_player->m_userNo,
                           .strUserName = m_player->m_name,
                           .byCountry = m_player->m_country,
                           .iUserLevel = ship.level(),
                           .iBattleLevel = UserData_BattlePoint(m_player->m_arenaBattlePoint).level()});
}

void WinProfile::ShowIntroduction() {
  // The owner sees the title even without a text; for others an empty introduction hides it.
  SetActive(m_introductionTitle, m_player->m_isMyProfile || !m_player->m_introduceText.empty());
  SetText(m_introduction, m_player->m_introduceText);
  SetText(m_introductionText, m_player->m_introduceText);
}

void WinProfile::ShowPage(bool isBattlePage) {
  m_isBattlePage = isBattlePage;
  SetActive(m_mainObjects, !isBattlePage);
  SetActive(m_battleObjects, isBattlePage);
}

// What is for friends only is for all of them, whatever their nation.
bool WinProfile::IsDeckHidden() const {
  // The order of the tests matters. The friend flag comes before the lock type and overrides it:
  // under EDECK_COUNTRY_OPEN a compatriot who is no friend still finds the deck hidden once the
  // flag is set.
  if (m_player->m_isMyProfile) return false;
  if (m_player->m_deckLockFriendOpen) return !m_player->m_isMyFriend;
  return m_player->m_userProfileDeckLockType == EDECK_NOT_OEPN ||
         (m_player->m_userProfileDeckLockType == EDECK_COUNTRY_OPEN &&
          m_player->m_country != UserData_Account::userCountryByte());
}

void WinProfile::ApplyDeckInfo() {
  // The deck is looked into here just when it isn't hidden, and must then exist. A hidden deck
  // looks the same as one without a skill, so the skill isn't given away.
  const bool isHidden = IsDeckHidden(), hasSkill = !isHidden && !m_player->m_lockDeck->IsEmpty();
  SetActive(m_noDeckSkill, !hasSkill);
  BehaviourEx::SetActive(m_deckSkillIcon, hasSkill);
  SetActive(m_deckSkillName, hasSkill);
  if (hasSkill) ShowDeckSkill(m_player->m_lockDeck->deckSkill().get(), m_deckSkillIcon.Get(), m_deckSkillName.Get());
  m_uiDeck->SetDeckData(m_player->m_lockDeck.get(), isHidden);
  SetActive(m_friendOpenOn, m_player->m_deckLockFriendOpen);
  SetActive(m_friendOpenOff, !m_player->m_deckLockFriendOpen);
}

void WinProfile::ApplyWarRankInfo() {
  const MasterData_WarRank* rank = m_player->m_warRank;
  // Without a rank the whole war section is left as it is.
  if (!rank) return;
  // The next requirement is used as the length of the step, not as a total. With 1200 points, a
  // rank from 1000 and a step of 500, the offset is 200, the bar stands at 0.4 and reads
  // "200/500".
  const int point = m_player->m_warPoint, offset = point - rank->reqRankPoint, next = rank->nextReqRankPoint;
  SetSprite(m_warRankIcon, rank->iconName);
  SetConvCode(m_warRankName, rank->nameString);
  SetText(m_warPoint, CommonUtil::MakeNumberWithComma(point));
  // Ranks with a PID below this limit show a progress bar; from the limit on, the button takes its
  // place.
  const bool isEarned = rank->PID < MasterTable_WarRank::GetWarGradeRanking();
  SetActive(m_warRankExp, isEarned);
  SetActive(m_warRankButton, !isEarned);
  if (isEarned)
    m_warRankExp->SetData(next > 0 ? static_cast<float>(offset) / static_cast<float>(next) : 0,
                          Format("{0}/{1}", offset, next));
}

void WinProfile::ApplyUnionAndArenaInfo() {
  if (m_player->m_unionEmblem) m_unionEmblem->SetSprite(m_player->m_unionEmblem->Resource_Name);
  SetText(m_unionName, m_player->m_unionName);
  const UserData_BattlePoint arena(m_player->m_arenaBattlePoint);
  SetText(m_arenaLevel, CommonUtil::MakeNumberWithComma(arena.level()));
  SetText(m_arenaPoint, CommonUtil::MakeNumberWithComma(m_player->m_arenaBattlePoint));
  SetText(m_arenaWinCount, CommonUtil::MakeNumberWithComma(m_player->m_arenWinCount));
  ShowExp(m_arenaExp, arena, MasterTable_BattleLevel::maxLevel());
  // Floor 0 stands for no result and gives dashes; otherwise the floor is followed by the
  // difficulty in brackets.
  SetText(m_tower,
          m_player->m_towerOfGodBestFloor == 0
              ? "---"
              : MasterTable_TextBase::GetText("GODTOWER00005", {int{m_player->m_towerOfGodBestFloor}}) + "(" +
                    MasterTable_TextBase::GetText("GODTOWER00010", {int{m_player->m_towerOfGodBestDefficult}}) + ")");
}

void WinProfile::OnClickNickName() {
  WindowManager::OpenWindow<WinNickNameChange>();
}
void WinProfile::OnClickWarProfile() {
  NetManager_GS::Send_Req_War_Profile();
}
void WinProfile::OnClickBattleProfile() {
  if (m_player) NetManager_GS::Send_Req_User_Battle_Profile({.lUserNo = m_player->m_userNo});
}

void WinProfile::OnChangedDeckLock(int idx) {
  if (m_player && idx != m_player->m_userProfileDeckLockType) SendUpdate(EDECK_LOCK_OPEN, idx);
}
void WinProfile::OnClickFriendOpen() {
  // Sends the opposite of the known state. The flag itself and the two marks change when the reply
  // comes.
  if (m_player) SendUpdate(EDECK_LOCK_FRIEND_OPEN, m_player->m_deckLockFriendOpen ? 0 : 1);
}
void WinProfile::OnSubmitIntroduction(std::string text) {
  // An unchanged text ends here, so leaving the field without an edit costs no request.
  if (!m_player || text == m_player->m_introduceText) return;
  if (MasterTable_ForbiddenText::ContainsForbiddenText(text))
    return WinMsgBox::OpenMessage({.idMsg = "NETMSG_00018", .buttonData = {eMsgBoxButton::OK}});
  SendUpdate(ESELF_INTRODUCTION, 0, text);
}

void WinProfile::Recv_Rpy_Profile_Update(const Rpy_User_Profile_Update& reply) {
  if (!m_player) return;
  switch (reply.byUserProfileUpdateType) {
    case EDECK_LOCK_OPEN:
      // The deck needs no redrawing on one's own profile, where IsDeckHidden is false whatever the
      // lock.
      m_player->m_userProfileDeckLockType = static_cast<EUSER_PROFILE_DECK_LOCK_TYPE>(reply.iUpdateValue);
      return;
    case EDECK_LOCK_FRIEND_OPEN:
      m_player->m_deckLockFriendOpen = reply.iUpdateValue > 0;
      SetActive(m_friendOpenOn, m_player->m_deckLockFriendOpen);
      return SetActive(m_friendOpenOff, !m_player->m_deckLockFriendOpen);
    case ESELF_INTRODUCTION:
      m_player->m_introduceText = reply.strUpdateString;
      return;
  }
}
void WinProfile::Recv_Rpy_Change_NickName() {
  // Reads the name from the account, which must therefore hold the new one before this runs.
  SetText(m_nickName, UserData_Account::Nick());
}
void WinProfile::Recv_Rpy_Friend_List() {
  // Drops the remembered relations, so that the next SetData looks them up in the new lists.
  m_friendButton->Forget();
}
void WinProfile::Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply) {
  m_friendButton->Recv_Rpy_Friend_Supervise(reply);
}
void WinProfile::Recv_Rpy_User_Battle_Profile(const Rpy_User_Battle_Profile& reply) {
  if (!m_player) return;
  // The page turns here and not at the click, so the player stays on the first page until there is
  // something to show.
  ShowPage(true);
  ShowData(m_battle, *m_player, reply);
}

// From the second page it leads back to the first.
void WinProfile::OnClickClose() {
  m_isBattlePage ? ShowPage(false) : WinPopupBase::OnClickClose();
}
void WinProfile::OnDestroy() {
  // Drops the tournament records and the remembered relations before the base class does its own
  // part.
  m_battle->Release();
  m_friendButton->Forget();
  WinPopupBase::OnDestroy();
}
