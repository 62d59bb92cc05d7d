#pragma once

#include "model/account/AccountContext.h"
#include "model/content/UserData_Chest.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_MyMailList.h"
#include "net/records/Login.h"
#include "support/GameTalk.h"

// Stands where the game's pages and its main controller will: leads a guest from the login page to the lobby, gives all
// replies to his account, and presses what the pages would show him, as soon as nothing is in the way.
class Pages : public SignInContext, public AccountReplies, public HeardReplies {
 public:
  struct Guest {
    std::string secret;  // which his device keeps
    std::string name = "Ann";
    uint8_t country = 2;
    uint8_t pack = 2;
  };
  explicit Pages(Guest guest) : m_guest(std::move(guest)) {}
  ~Pages() override;

  // As the game does when it has been started, and whenever signing in begins anew.
  static void OpenLogin();
  // Once a frame.
  void Press();
  bool IsInLobby() const { return m_view == eView::None && m_isInLobby; }

  const Guest& CurrentGuest() const { return m_guest; }
  void ChangeGuest(const Guest& guest);

  // SignInContext
  Member GetLastLogin() const override { return {m_guest.secret, GetMemberType(), {}}; }
  uint8_t GetMemberType() const override;

  // Signing in, and making an account.
  void Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check&) override;
  void Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) override;
  void Recv_Rpy_Member_Check() override;
  void Recv_Rpy_NeedCreateNick() override { Patch(eView::Name); }
  void Recv_Rpy_NeedSelectNation(const std::string&, uint8_t) override { Patch(eView::Nation); }
  void Recv_Rpy_NeedInGameBattle(const std::string&, uint8_t) override { Patch(eView::Battle); }
  void Recv_Rpy_NeedSelectCard(const std::string&, uint8_t) override { Patch(eView::Cards); }
  void Recv_Rpy_UserCreate(uint8_t country) override;
  void Recv_Rpy_Country_Pick(Rpy_Country_Pick& reply) override;
  void Recv_Rpy_Card_Pick(Rpy_Card_Pick& reply) override;
  void Recv_Rpy_Navigation_Complete(Rpy_Navigation_Complete& reply) override;
  void Recv_Rpy_GS_Login(Rpy_Login& reply, bool isBack) override;
  void OnStartUserDataList() override { m_isInLobby = false; }
  void Recv_Rpy_Card_List(Rpy_Card_List& reply, bool isLast) override;
  void Recv_Rpy_Friend_List(Rpy_Friend_List& reply) override;
  void Recv_Rpy_Stage_List(Rpy_Stage_List& reply) override;
  void Recv_Ntf_Update_DeckSkill_List(Ntf_Update_DeckSkill_List& notice) override;

#define TO_MODEL(part, name)                         \
  void Recv_Rpy_##name(Rpy_##name& reply) override { \
    part::Recv_Rpy_##name(reply);                    \
    HeardReplies::Recv_Rpy_##name(reply);            \
  }
  TO_MODEL(UserData_Account, CardBook_List)
  TO_MODEL(UserData_Account, CardStack_List)
  TO_MODEL(UserData_Account, Item_List)
  TO_MODEL(UserData_Account, DeckSkill_List)
  TO_MODEL(UserData_Account, DeckList)
  TO_MODEL(UserData_Account, Card_Enhance)
  TO_MODEL(UserData_Account, Card_Evolution)
  TO_MODEL(UserData_Account, Card_LimitBreak)
  TO_MODEL(UserData_Account, DeckSet)
  TO_MODEL(UserData_Account, Deck_Buy)
  TO_MODEL(UserData_Account, Gacha)
  TO_MODEL(UserData_Account, Navigation_Gacha)
  TO_MODEL(UserData_Account, Shop_List)
  TO_MODEL(UserData_Account, Shop_Buy)
  TO_MODEL(UserData_Account, Stamina_Buy)
  TO_MODEL(UserData_Account, Item_Use)
  TO_MODEL(UserData_Account, Mail_Recv)
  TO_MODEL(UserData_MyMailList, Mail_List)
  TO_MODEL(UserData_MyMailList, Mail_Read)
  TO_MODEL(UserData_Chest, Gacha_List)
  TO_MODEL(UserData_Account, Game_Start)
  TO_MODEL(UserData_Account, Game_Success)
  TO_MODEL(UserData_Friend, Friend_Find)
  TO_MODEL(UserData_Friend, Friend_Supervise)
  TO_MODEL(UserData_Account, Union_Info)
#undef TO_MODEL

 private:
  // What there is to press.
  enum class eView : uint8_t { None, Name, Nation, Battle, Cards, Start };

  void Patch(eView next);  // loads the tables, and goes on there

  Guest m_guest;
  AccountContext m_account;
  eView m_view = eView::None;
  bool m_isInLobby = false;
};
