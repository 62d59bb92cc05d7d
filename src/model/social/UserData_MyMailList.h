#pragma once

#include <memory>
#include <string>
#include <vector>

#include "net/records/Mail.h"
#include "util/Singleton.h"

class UserData_Mail {
 public:
  enum class ETYPE_MAIL : uint8_t { REWARD, NOTICE, UNION_SCOUT, MORE_BUTTON = 99 };
  static constexpr int64_t MORE_BUTTON_UID = -1;

  UserData_Mail() = default;  // the button that asks for more
  UserData_Mail(const TMail& mail, bool isReceived);

  int64_t UID = MORE_BUTTON_UID;
  int MoveContents = -1;
  ETYPE_MAIL MailType = ETYPE_MAIL::MORE_BUTTON;
  std::string Sender, Title, Text;
  int64_t RegDate = 0;
  bool Read = false;
  bool Received = false;
  std::vector<TSimpleReward> RewardList;
  std::string UnionName;  // that invites
};

// Two boxes, of which the server sends a page at a time: mail with something to take, and mail that was taken.
class UserData_MyMailList : public SingletonT<UserData_MyMailList> {
 public:
  using MailList = std::vector<std::shared_ptr<UserData_Mail>>;

  static int MailCount(EMAIL_STATE type);
  static int ReceivedMailCount() { return MailCount(EMAIL_STATE_RECEIVED); }
  // All pages so far; the last is a button if there are more.
  static MailList GetMailList(EMAIL_STATE type, bool& bAddMoreButton);
  static void Clean();

  static void Recv_Rpy_Mail_List(const Rpy_Mail_List& reply);
  static void Recv_Rpy_Mail_Recv(const Rpy_Mail_Recv& reply);
  static void Recv_Rpy_Mail_Recv_All(const Rpy_Mail_Recv_All& reply);
  static void Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply);

 private:
  struct Box {
    int page = 0;  // so many have come in a row
    int maxPage = 0;
    int mailCount = 0;
    MailList mails;  // of all of them, as the server has them
  };

  static Box* GetBox(int type);
  void Take(const std::vector<int64_t>& uids);

  Box m_boxes[2];  // by EMAIL_STATE
};
