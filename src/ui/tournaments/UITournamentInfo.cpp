#include "ui/tournaments/UITournamentInfo.h"

#include <optional>

#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/lists/UITextLines.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/Text.h"
#include "ui/decks/info/UIDeckLimitRule.h"
#include "ui/tournaments/TournamentTexts.h"

REGISTER_SCENE_CLASS(UITournamentInfo)

namespace {
std::string PlainText(const char* id) {
  return MasterTable_TextBase::GetText(id);
}
}  // namespace

void UITournamentInfo::OnEnable() {
  UILanguageConverter::OnEnable();
  UserData_Tournament::AddListenerUpdateTimeEvent({this, &UITournamentInfo::SetRemainTime});
}
void UITournamentInfo::OnDisable() {
  UserData_Tournament::RemoveListenerUpdateTimeEvent({this, &UITournamentInfo::SetRemainTime});
  UILanguageConverter::OnDisable();
}
void UITournamentInfo::OnDestroy() {
  m_tournamentInfo = nullptr;
  UILanguageConverter::OnDestroy();
}
void UITournamentInfo::OnLanguageChanged(SystemLanguage) {
  if (m_tournamentInfo) SetLocalizeTournamentInfo();
}

bool UITournamentInfo::OnBackKey() {
  if (!m_passwordPopup->activeSelf()) return true;
  m_passwordPopup->ClosePopup();
  return false;
}

void UITournamentInfo::Open(ETOURNAMENT_TYPE type) {
  // The list may come again while he types.
  if (m_tournamentInfo != UserData_Tournament::CurTournamentInfo()) m_passwordPopup->ClosePopup();
  m_eTournamentType = type;
  Refresh();
}

void UITournamentInfo::Refresh() {
  ShowButtonsOfOwn();
  m_tournamentInfo = UserData_Tournament::CurTournamentInfo();
  if (m_tournamentInfo && TimeUtil::DateTimeToUnixTimestamp() >= m_tournamentInfo->TargetTime)
    Send_Req_Tournament_Simple_Info();
  ShowTournament();
  ShowLimits();
  SetConvCode(m_txtCurrState, m_tournamentInfo ? m_tournamentInfo->GetTournamentStateString() : std::string());
  SetText(m_txtCurrRemainTime, UserData_Tournament::GetRemainTimeString());
  ShowEntryButton();
}

// The player can have one of his own, and take it back until it begins.
void UITournamentInfo::ShowButtonsOfOwn() {
  const bool isUserTab = m_eTournamentType == ETOURNAMENT_TYPE_USER;
  const bool hasOwn = UserData_Tournament::IsHaveCreateTournament();
  m_btnTournamentCreate->SetActive(isUserTab);
  m_btnTournamentCreate->SetInteractable(!hasOwn);
  m_btnTournamentCancel->SetActive(isUserTab && hasOwn);
  m_btnTournamentCancel->SetInteractable(UserData_Tournament::CanTournamentCancel());
}

void UITournamentInfo::ShowTournament() {
  SetActive(m_lockIcon, m_tournamentInfo && m_tournamentInfo->Type == ETOURNAMENT_TYPE_USER_SECRET);
  if (m_tournamentInfo) {
    m_txtEntryCount->Set(m_tournamentInfo->CurrJoinUserCount);
    SetLocalizeTournamentInfo();
    return;
  }
  for (const Ref<Text>& text : {m_txtTitle, m_txtDeckCost, m_txtEntryBattleLv}) SetText(text, "");
  m_txtEntryCount->SetEmpty();
  ShowDescription({});
  SetActive(m_objEntryLimitIcon, false);
}

void UITournamentInfo::ShowDescription(std::string text) {
  constexpr int c_width = 320, c_fontSize = 20;
  UITextLines::Show(m_descScrollContents, std::move(text), c_width, c_fontSize, UIScrollContent::c_sameLine);
}

void UITournamentInfo::SetLocalizeTournamentInfo() {
  SetText(m_txtTitle, m_tournamentInfo->GetTitleTextWithMainAndSub());
  SetText(m_txtDeckCost, m_tournamentInfo->GetLimitDeckCostString());
  SetText(m_txtGender, m_tournamentInfo->GetLimitGenderString());
  ShowDescription(m_tournamentInfo->DescText());

  const int min = m_tournamentInfo->BattleLevelMin, max = m_tournamentInfo->BattleLevelMax;
  const bool isLimited = !m_tournamentInfo->IsForAllLevels();
  SetActive(m_objEntryLimitIcon, isLimited);
  SetText(m_txtEntryBattleLv, !isLimited ? PlainText("UI00318")
                              : max == TournamentDefine::LEVEL_MAX
                                  ? Format("{0}{1}~", PlainText("UI00209"), min)
                                  : Format("{0}{1}~{2}", PlainText("UI00209"), min, max));
}

void UITournamentInfo::ShowLimits() {
  const auto rules = UserData_Tournament::Rules();
  ShowDeckLimits(*rules, m_objCardCosts, m_objAttributes, m_imgRarities);
  SetText(m_txtGender, rules->GetLimitGenderString());
  SetInteractable(m_btnSeriesLimit, !rules->GetLimitCardPack().empty());
}

void UITournamentInfo::SetRemainTime(TimeEventData& timeEvent) {
  SetText(m_txtCurrRemainTime, m_tournamentInfo ? UserData_Tournament::GetRemainTimeString() : std::string());
  if (!m_tournamentInfo) {
    m_txtCurrState->SetEmpty();
  } else if (timeEvent.isDone()) {
    Send_Req_Tournament_Simple_Info();
  }
}
void UITournamentInfo::Send_Req_Tournament_Simple_Info() {
  NetManager_GS::Quietly(
      [this] { NetManager_GS::Send_Req_Tournament_Simple_Info({.lTournamentUID = m_tournamentInfo->UID}); });
}

// ---- The button that leads into the tournament.

struct UITournamentInfo::EntryLook {
  bool isEnabled;
  const char* text;  // an id
  Color color;
  size_t sprite = 0;
  const char* before = nullptr;  // an id, too
};

UITournamentInfo::EntryLook UITournamentInfo::FindEntryLook() const {
  if (!m_tournamentInfo) return {false, "TOURNA00011", SignalColors::c_gray};
  const UserData_TournamentInfo& tournament = *m_tournamentInfo;
  const bool isJoined = tournament.UserJoin;
  if (!isJoined && tournament.State >= ETOURNAMENT_STATE_READY)
    return {tournament.State == ETOURNAMENT_STATE_READY || tournament.State == ETOURNAMNET_STATE_RESULT_MAINTAIN,
            "UI00439", SignalColors::c_red};
  switch (tournament.State) {
    case ETOURNAMNET_STATE_BEFORE_START:
      return {false, "TOURNA00011", SignalColors::c_white};
    case ETOURNAMNET_STATE_JOIN:
      if (isJoined) return {false, "UI00263", SignalColors::c_yellow};
      if (tournament.CurrJoinUserCount >= tournament.MaxJoinUserCount)
        return {false, "TOURNA00065", SignalColors::c_gray};
      return {true, "UI00256", SignalColors::c_white};
    case ETOURNAMENT_STATE_READY:
      // Who is ready for good has nothing left to do there, but from his first battle on something to see.
      if (tournament.ReadyState == ETOURNAMNET_READY)
        return {!tournament.GetReadyFix || !tournament.IsFirstBattle(), "TOURNAMENT_IS_READY", SignalColors::c_yellow};
      if (tournament.ReadyState == ETOURNAMENT_DO_NOT_READY && tournament.IsFirstBattle())
        return {true, "UI00256", SignalColors::c_white, 0, "UI00312"};
      return {true, "UI00395", SignalColors::c_white};
    case ETOURNAMNET_STATE_MATCHING:
      return {false, "TOURNA00057", tournament.IsFirstBattle() ? SignalColors::c_red : SignalColors::c_white};
    case ETOURNAMNET_STATE_BATTLE:
      return {false, "TOURNA00056", SignalColors::c_red, 1};
    case ETOURNAMNET_STATE_RESULT_MAINTAIN:
      return {true, "UI00395", SignalColors::c_white};
    case ETOURNAMNET_STATE_DELETE:
      return {false, "TOURNA00011", SignalColors::c_gray};
    default:
      return {false, "", SignalColors::c_white};
  }
}

void UITournamentInfo::ShowEntryButton() {
  const EntryLook look = FindEntryLook();
  SetInteractable(m_btnEntry, look.isEnabled);
  if (look.sprite < m_buttonImages.size()) m_imageEntryButton->SetSprite(m_buttonImages[look.sprite]);
  if (*look.text == '\0') {  // it is over
    for (const Ref<UITextConverter>& text : {m_txtEntryButton, m_txtCurrState, m_txtCurrRemainTime})
      if (text) text->SetEmpty();
    return;
  }
  if (look.before)
    m_txtEntryButton->SetConvCode("{0} {1}", {look.before, look.text});
  else
    m_txtEntryButton->SetConvCode(look.text);
  m_txtEntryButton->SetColor(look.color);
}
