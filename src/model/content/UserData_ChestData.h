#pragma once

#include <string>

#include "net/records/Shop.h"

// An offer: so many cards of a pack, for so much.
class UserData_ChestData {
 public:
  explicit UserData_ChestData(const TGachaInfo& info) : m_gachaPID(info.iGachaPID) { SetData(info); }
  void SetData(const TGachaInfo& info);

  bool IsEventGacha() const { return m_gachaEventMark != EGACHA_EVENT_NONE; }
  int gachaCount() const { return m_gachaCount; }  // cards
  // Text ids. That of the button takes the count that it shows.
  std::string chestTitle() const;
  std::string chestDesc() const;
  std::string chestViewTitle() const;
  std::string btnText() const;
  int displayGachaCount() const;

  const int m_gachaPID;
  int m_packPID = 0;
  int m_gachaType = 0;       // EGACHA_TYPE
  uint8_t m_summonType = 0;  // EGACHA_SUMMON_TYPE
  int m_payType = 0;         // the item that is paid with
  int m_payValue = 0;        // as a rule
  int m_realPayValue = 0;    // now
  bool m_showFixedRatio = false;

  // The event that counts now, if there is one.
  EGACHA_EVENT_MARK m_gachaEventMark = EGACHA_EVENT_NONE;
  int m_salesPayValue = 0;
  int m_curBuyCount = 0, m_maxBuyCount = 0;
  int64_t m_eventTargetTime = 0;  // when it ends, in Unix seconds; 0 for never
  std::string m_eventName, m_eventDesc;

 private:
  bool IsFullDraw() const;

  int m_gachaCount = 0;
};
