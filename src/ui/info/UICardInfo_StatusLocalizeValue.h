#pragma once

#include <optional>

#include "battle/engine/card/BattleStatLogData.h"
#include "framework/texts/UICombinedTextConverter.h"

// By how much a status changes a card, in the player's language. Some change nothing that can be counted.
class UICardInfo_StatusLocalizeValue : public UICombinedTextConverter {
 public:
  void SetData(const BattleStatLogData& status);

 protected:
  bool isCallEventOnEnable() const override { return true; }  // it may be filled before it is seen
  bool isNeedRefreshText() const override { return m_battleStatLogData.has_value(); }
  std::string GetCombinedText() const override;

 private:
  std::optional<BattleStatLogData> m_battleStatLogData;
  SCENE_FIELDS(UICombinedTextConverter)
};
