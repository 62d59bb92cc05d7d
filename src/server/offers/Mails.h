#pragma once

#include "data/MasterTable_Reward.h"
#include "net/records/Mail.h"
#include "server/Database.h"

class Member;

// Letters to players. Whatever somebody wins without being there comes by mail.
class Mails {
 public:
  // Its number and date are the server's; sender, title and text may be text ids.
  static void Send(Database& database, int64_t playerNo, int64_t now, const TMail& mail);
  // From the harbour office. Title and text are text ids.
  static void SendGifts(const Member& member, const std::string& title, const std::string& text,
                        const std::vector<MasterData_Reward::RewardData>& gifts);
  // To somebody who has just come aboard, with a few things to begin with.
  static void SendWelcome(const Member& member);
};
