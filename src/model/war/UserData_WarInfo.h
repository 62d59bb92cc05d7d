#pragma once

#include <memory>

#include "data/WarDefine.h"
#include "data/WarRankTables.h"
#include "model/decks/IDeckLimitRule.h"
#include "net/records/WarMap.h"
#include "platform/core/Geometry.h"

class Text;
class UITextConverter;

// A war that the server offers: who may join it, with which decks, and how far it is.
class UserData_WarInfo final : public IDeckLimitRule {
 public:
  using WAR_TYPE = WarDefine::WAR_TYPE;
  using WAR_STATE = WarDefine::WAR_STATE;

  explicit UserData_WarInfo(const TWarBase& listed) { SetWarInfoData(listed); }
  void SetWarInfoData(const TWarBase& listed);

  int64_t UID() const { return m_listed.lWarUID; }
  const std::string& WarTitle() const { return m_listed.strWarTitle; }  // a text id, as the next one
  const std::string& WarExplain() const { return m_listed.strWarText; }
  const std::string& WarEndTime() const { return m_listed.strWarEndTime; }
  int WarTableID() const;
  WAR_TYPE WarType() const { return static_cast<WAR_TYPE>(m_listed.byWarType); }
  bool IsNationWar() const { return WarType() == WAR_TYPE::WAR_TYPE_NATION_MATCH; }
  std::string GetCountryName(CBDefine::COUNTRY country) const;  // a text id: of the nation, or of the team
  WAR_STATE WarState() const { return m_warState; }
  bool IsOver() const { return m_warState > WAR_STATE::WAR_PLAYING; }  // nobody fights any more
  int64_t WarRemainTime() const { return m_listed.lRemainTime; }       // of the state, in seconds
  int64_t WarTargetEndTime() const { return m_warTargetEndTime; }      // when the state ends, in Unix seconds

  bool IsUserJoin() const { return m_listed.byUserJoin == 1; }
  void SetUserJoin(bool isJoined) { m_listed.byUserJoin = isJoined; }
  bool RecvReward() const { return m_listed.byRecvReward == 1; }
  uint8_t ConsumeWarPowerDeclare() const { return m_listed.byConsume_WarPower_Declare; }
  uint8_t ConsumeWarPowerBattle() const { return m_listed.byConsume_WarPower_Battle; }

  // How many fight for each nation; the first has index 0.
  int MaxJoinUserCount() const { return m_listed.iMaxJoinUserCount; }
  int GetJoinUserCount(int index) const;
  int GetNationJoinUser(CBDefine::COUNTRY country) const { return GetJoinUserCount(static_cast<int>(country) - 1); }
  int GetJoinableUserCount(int index) const;
  int GetJoinableWarRemainUserCount() const;  // places left in the player's nation
  void AddJoinCount(CBDefine::COUNTRY country, int count);

  bool IsJoinable() const;
  std::string GetWarJoinable_TextCode() const;
  Color GetWarJoinable_Color() const;
  std::string GetWarGradeCondition() const;
  void SetWarState_Text(UITextConverter& label) const;
  void SetWarPeriodTextUI(Text* begin, Text* end) const;  // whoever is missing is skipped

  int LimitDeckCost() const { return m_listed.iImPossible_DeckCost; }
  std::string GetLimitDeckCostString() const override;
  std::vector<uint8_t> GetLimitCardCost() const override { return m_listed.lst_impossible_card_cost; }
  std::vector<uint8_t> GetLimitGender() const override { return m_listed.lst_impossible_gender; }
  std::vector<uint8_t> GetLimitAttribute() const override { return m_listed.lst_impossible_attribute; }
  std::vector<uint8_t> GetLimitRarity() const override { return m_listed.lst_impossible_rairty; }
  std::vector<int> GetLimitCardPack() const override { return m_listed.lst_impossible_card_pack; }

 private:
  bool IsGradeAdmitted() const;
  bool HasCounted(int index) const;

  TWarBase m_listed;
  WAR_STATE m_warState = {};
  int64_t m_warTargetEndTime = 0;
  const MasterData_WarRank *m_conditionWarGrade_Min = nullptr, *m_conditionWarGrade_Max = nullptr;
};
