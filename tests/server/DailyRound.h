#pragma once

#include "data/ItemTables.h"
#include "net/records/Event.h"
#include "net/records/Mail.h"
#include "net/records/Quest.h"
#include "net/records/Shop.h"
#include "server/Member.h"

// What waits for each player every day. `ask` sends a request of his and answers the reply.
struct DailyRound {
  // Quests, missions, events, and then his letters.
  template <class Ask>
  static void TakeGifts(Ask ask) {
    for (const auto type :
         {EQUEST_DAILY, EQUEST_WEEKLY, EQUEST_CHALLENGE, EQUEST_DAILY_ACCURE, EQUEST_WEEKLY_ACCURE, EQUEST_SPECIAL})
      while (ask(Req_All_Quest_Complete{static_cast<uint8_t>(type)}).byRet == EQUEST_RESULT_SUCCESS) {
      }
    for (const TPanelBanner& panel : ask(Req_PanelMissionList{}).lst_panel_mission)
      for (const TPanelSheet& sheet : panel.lst_panel_sheet) ask(Req_PanelMission_Complete_All{sheet.iSheetPID});
    for (const SEvent& event : ask(Req_Event_List{}).lstEvent)
      for (const SEvent_Reward& step : event.lstEventReward)
        if (step.byIsReward == static_cast<uint8_t>(EEVENT_REWARD::ALRAM))
          ask(Req_Event_Reward{event.lUID, step.iSeqNo});
    ask(Req_Mail_Recv_All{});
  }
  // The lantern that is free once a day, and those for which he has tickets.
  template <class Ask>
  static void LightLanterns(const Member& player, Ask ask) {
    ask(Req_Gacha{102, static_cast<uint8_t>(EGACHA_PAY_TYPE_GP)});
    for (const auto& [summon, ticket] : {std::pair(101, 1080), {112, 1081}, {111, 1082}, {301, 1083}, {401, 1106}})
      for (int left = player.Have(ticket); left > 0; --left)
        ask(Req_Gacha{summon, static_cast<uint8_t>(EGACHA_PAY_TYPE_TICKET)});
  }
};
