/*
 * Answers four context interfaces by passing each call on to static account, chat, card and
 * tournament data, so that code which knows just an interface needn't include those classes. It
 * keeps no state of its own: each answer is read at the moment of the call and may differ the next
 * time.
 */
#pragma once

#include "data/MasterDataContext.h"
#include "model/account/ModelContext.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "model/social/UserData_Chat.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/links/LinkContext.h"

// What the account answers to those below it, as long as the game runs.
class AccountContext final : public PlayerContext,
                             public ChatContext,
                             public MasterDataContext,
                             public TournamentContext {
 public:
  std::string GetUserSerial() const override { return UserData_Account::userSerial(); }
  std::string GetNick() const override { return UserData_Account::Nick(); }
  int64_t GetUserNo() const override { return UserData_Account::userNo(); }
  int64_t GetLastLoginTime() const override { return UserData_Account::LastLoginTime(); }
  void ClearRecvDeckSkillExp() override { UserData_Account::ResetRecvDeckSkillExp(); }
  void CheckDayOver(int replyID) override { UserData_Account::SetDayOver(replyID); }

  void TakeChat(const Ntf_CS_Chat& chat) override { UserData_Chat::Recv_Ntf_CS_Chat(chat); }
  void TakeSavedChat(const Ntf_CS_Save_Chat& chats) override { UserData_Chat::Recv_Ntf_CS_Save_Chat(chats); }

  SystemLanguage GetLanguageType() const override { return UserData_Account::GetLanguageType(); }
  // Saving goes through PlayerPrefManager, while the getter above reads from UserData_Account.
  void SaveLanguageType(SystemLanguage language) override { PlayerPrefManager::SaveLanguageType(language); }
  int GetBarqueLevel() const override { return UserData_Account::barqueLevel(); }
  bool IsNewSkillEffect(const MasterData_CardSkillEffect& effect) const override {
    // The callee takes a pointer; made from a reference, it is never null here.
    return UserData_SkillEffectCheckedList::IsNewSkillEffect(&effect);
  }
  std::shared_ptr<EnemyDeckSkill> CreateEnemyDeckSkill(int deckSkillPID, int level) const override {
    return EnemyDeckSkill::Create(deckSkillPID, level);
  }

  // A plain pointer that doesn't keep the tournament's data alive, so use it at once and don't
  // store it. It is null when CurTournamentInfo holds nothing, so test it first.
  const IDeckLimitRule* GetDeckLimitRule() const override { return UserData_Tournament::CurTournamentInfo().get(); }
};
