/*
 * Turns a server record into what an offer shows: pay item, price, event and text ids. SetData
 * picks one event for mark, counts, end and texts, while the price may come from another. It
 * overwrites each field but the id, so the same object can be filled again from a later record.
 */
#include "model/content/UserData_ChestData.h"

#include <algorithm>

#include "framework/base/TimeUtil.h"
#include "util/Format.h"

namespace {
constexpr int c_gpPID = 2;
constexpr int c_ticketPIDs[] = {1080, 1081, 1082, 1083, 1085, 1086, 1087, 1106, 1108, 1109};
constexpr int c_cardsOfAFullDraw = 10;  // those beyond it are a gift

// Of several with one mark the first counts. One that limits draws is over when they are used up.
const TGachaEvent* FindEvent(const TGachaInfo& info, EGACHA_EVENT_MARK mark) {
  const auto event = std::ranges::find(info.lst_gacha_event, static_cast<uint8_t>(mark), &TGachaEvent::byEventType);
  // The pointer leads into the list of info and is good only while that record lives.
  return event == info.lst_gacha_event.end() ? nullptr : &*event;
}
const TGachaEvent* FindOpenEvent(const TGachaInfo& info, EGACHA_EVENT_MARK mark) {
  const TGachaEvent* event = FindEvent(info, mark);
  // With 2 of 3 draws used the event is open, with 3 of 3 it is not.
  return event && event->byCurBuyCount < event->byMaxBuyCount ? event : nullptr;
}
}  // namespace

void UserData_ChestData::SetData(const TGachaInfo& info) {
  m_packPID = info.iCardPackPID;
  m_gachaType = info.iGachaType;
  m_summonType = info.bySummonType;
  m_payType = info.iPayType;
  m_payValue = info.iPayValue;
  m_gachaCount = info.byGachaCount;
  m_showFixedRatio = info.byShowFixedRatio != 0;

  // A sale lowers the price also where a rare card is certain.
  const TGachaEvent* cheaper = FindOpenEvent(info, ESALE_EVENT);
  const TGachaEvent* event = FindOpenEvent(info, EURFIXED_EVENT);
  if (!event && !cheaper) cheaper = FindOpenEvent(info, EFREE_EVENT);
  // The mark goes to a certain rare card first, then sale, free draw and rate-up. With a price of
  // 300, a sale at 200 and a certain card, the mark is EURFIXED_EVENT and the price 200.
  if (!event) event = cheaper ? cheaper : FindEvent(info, ERATEUP_EVENT);

  static const TGachaEvent s_none;
  const TGachaEvent& chosen = event ? *event : s_none;
  m_gachaEventMark = static_cast<EGACHA_EVENT_MARK>(chosen.byEventType);
  m_salesPayValue = cheaper ? cheaper->iSalesPayValue : chosen.iSalesPayValue;
  m_realPayValue = cheaper ? cheaper->iSalesPayValue : m_payValue;
  m_curBuyCount = chosen.byCurBuyCount;
  m_maxBuyCount = chosen.byMaxBuyCount;
  // 600 seconds left at moment 1000 become 1600, which stays right as time goes by.
  m_eventTargetTime = chosen.lEventRemainTime > 0 ? TimeUtil::DateTimeToUnixTimestamp() + chosen.lEventRemainTime : 0;
  m_eventName = chosen.strEventTitle;
  m_eventDesc = chosen.strEventText;
}

std::string UserData_ChestData::chestTitle() const {
  return Format("GACHA_{0:D4}{1:D3}", m_packPID, m_summonType);
}

std::string UserData_ChestData::chestDesc() const {
  return Format("GACHA_PACK_{0:D6}", m_packPID);
}

std::string UserData_ChestData::chestViewTitle() const {
  return Format("GACHA_TITLE_{0:D4}{1:D3}", m_packPID, m_summonType);
}

std::string UserData_ChestData::btnText() const {
  // Asked first, since a full draw is paid with c_gpPID too and would get the next text.
  if (IsFullDraw()) return "GACHA00013";
  if (m_payType == c_gpPID) return "GACHA00011";
  return std::ranges::count(c_ticketPIDs, m_payType) ? "GACHA00009" : "";
}

int UserData_ChestData::displayGachaCount() const {
  // Paid with c_gpPID, 11 cards show 1, the gift; 10 are no full draw here and show 10.
  return IsFullDraw() ? m_gachaCount - c_cardsOfAFullDraw : m_gachaCount;
}

bool UserData_ChestData::IsFullDraw() const {
  return m_payType == c_gpPID && m_gachaCount > c_cardsOfAFullDraw;
}
