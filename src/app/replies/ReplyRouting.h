#pragma once

#include <memory>

#include "net/links/LinkContext.h"
#include "net/messages/GameReplies.h"

class UserData_MyCard;

// Takes what the servers answer: hands it to the player's model first, and then to the windows that show it, so that
// none of them has to listen to the network. ReplyTable.cpp says for each reply whom it reaches; what takes more than a
// line stands in the files beside it.
class ReplyRouting final : public GameReplies, public AccountReplies {
 public:
  bool IsSettingUserDataList() const { return m_isSettingUserDataList; }
  void Send_Req_Card_LockToggle(const std::shared_ptr<UserData_MyCard>& card);
  void Forget();  // the player is logged out

  // Every reply has a routine, even if nobody wants to hear of it.
#define GAME_REPLY(name, request, before, errors, reply) GAME_REPLY_##reply(name)
#define GAME_REPLY_Plain(name) void Recv_Rpy_##name(Rpy_##name& reply) override;
#define GAME_REPLY_Steps(name) GAME_REPLY_Plain(name)
#define GAME_REPLY_Own(name)
  GAME_MESSAGES(GAME_REPLY)
#undef GAME_REPLY
#undef GAME_REPLY_Plain
#undef GAME_REPLY_Steps
#undef GAME_REPLY_Own

  // Signing in, and making an account.
  void Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check& reply) override;
  void Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) override;
  void Recv_Rpy_Member_Check() override;
  void Recv_Rpy_NeedCreateNick() override;
  void Recv_Rpy_NeedSelectNation(const std::string& userName, uint8_t recommendCountry) override;
  void Recv_Rpy_NeedSelectCard(const std::string& userName, uint8_t myCountry) override;
  void Recv_Rpy_NeedInGameBattle(const std::string& userName, uint8_t myCountry) override;
  void Recv_Rpy_UserCreate(uint8_t recommendCountry) override;
  void Recv_Rpy_GS_Login(Rpy_Login& reply, bool bReconnect) override;

  // An account on its way to another sign-in.
  void Recv_Rpy_AS_Find_TakeOver_Account(const Rpy_AS_Find_TakeOver_Account& reply) override;
  void Recv_Rpy_AS_Account_Change(const Rpy_AS_Account_Change& reply) override;
  void Recv_Rpy_AS_InGame_Change_Account(const Rpy_AS_InGame_Change_Account& reply) override;
  void Recv_Rpy_AS_New_Account_Use(const Rpy_AS_New_Account_Use& reply) override;

  // All that he owns.
  void OnStartUserDataList() override { m_isSettingUserDataList = true; }
  void Recv_Rpy_Card_List(Rpy_Card_List& reply, bool bRecvLastPage) override;
  void Recv_Ntf_Update_DeckSkill_List(Ntf_Update_DeckSkill_List& notice) override;

  void Recv_Rpy_DeckSetFail(uint8_t byDeckSetType) override;
  void Recv_Rpy_Friend_Supervise_Failed(Rpy_Friend_Supervise& reply) override;
  void Recv_Rpy_Arena_InfoFail() override;
  void Recv_Rpy_War_InfoFail() override;
  void Recv_Error_NotEnoughWarPower() override;
  void Recv_Rpy_PanelMissionList(Rpy_PanelMissionList* reply) override;
  void Recv_Rpy_C2S_Sync(Rpy_C2S_Sync& reply) override;

 private:
  bool m_isSettingUserDataList = false;
  std::shared_ptr<UserData_MyCard> m_cardLockChangeTargetCard;  // until the server has locked it or let it go
};
