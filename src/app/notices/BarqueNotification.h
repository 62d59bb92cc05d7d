#pragma once

#include <optional>
#include <vector>

#include "app/notices/CloudbarqueNotificationIDManager.h"
#include "framework/base/BehaviourExSingleton.h"
#include "model/account/ModelContext.h"
#include "util/EnumNames.h"

// Tells the player on his device what has happened while he was away, as far as he wants to hear of it.
class BarqueNotification : public BehaviourExSingleton<BarqueNotification>, public NotificationContext {
 public:
  enum class NotificationTimeType { DAYTIME, NIGHT };  // from 8 to 20 o'clock where he is, and the rest
  enum class NotificationContentType {
    FORCE_MAX,
    BATTLE_POW_MAX,
    WAR_POW_MAX,
    JOINED_WAR_START,
    JOINED_WAR_END,
    JOINED_WAR_BASE_BATTLE_END,
    JOINED_TOURNAMENT_FIRST_MATCH_FINISH,
    JOINED_TOURNAMENT_MATCH_FINISH,
    JOINED_TOURNAMENT_NO_REG_DECK,
    JOINED_TOURNAMENT_END
  };

  // What the player wants. Switching off takes back what was planned.
  static bool GetActiveNotification(NotificationTimeType time);
  static void SetActiveNotification(NotificationTimeType time, bool isOn);
  static bool GetActiveNotification(NotificationContentType content);
  static void SetActiveNotification(NotificationContentType content, bool isOn);

  // When each kind of strength is full again: planned when he leaves, taken back when he returns.
  static void SendContentsStaminaMaxNotification();
  static void SetCancelNotification();

  void OnLevelUp(int level) override;
  void SendWarNotification(const WarSchedule& war) override;
  void SendWarBaseBattleNotification(int seconds) override;
  void SendTournamentMatchFinishNotification(const UserData_TournamentInfo& info) override;
  void SendTournamentDeckNoRegistNotification(const UserData_TournamentInfo& info) override;
  void SendTournamentEndNotification(const UserData_TournamentInfo& info) override;
  void CancelTournamentDeckNoRegistNotification(const UserData_TournamentInfo& info) override;
  void CancelTournamentNotification(const UserData_TournamentInfo& info) override;

  void Awake() override;
  void LateUpdate() override { m_ids.Save(); }  // once for all that a reply has changed
  void OnDestroy() override;

 private:
  using eContent = NotificationContentType;

  std::vector<int> PlannedIDs(eContent content);
  void Cancel(int id);
  void SendForTournament(eContent content, const UserData_TournamentInfo& info, std::optional<int64_t> seconds);
  void CancelForTournament(eContent content, const UserData_TournamentInfo& info);

  CloudbarqueNotificationIDManager m_ids;  // of tournaments
  SCENE_FIELDS(BehaviourExSingleton<BarqueNotification>)
};

ENUM_NAMES(BarqueNotification::NotificationTimeType, DAYTIME, NIGHT)
ENUM_NAMES(BarqueNotification::NotificationContentType, FORCE_MAX, BATTLE_POW_MAX, WAR_POW_MAX, JOINED_WAR_START,
           JOINED_WAR_END, JOINED_WAR_BASE_BATTLE_END, JOINED_TOURNAMENT_FIRST_MATCH_FINISH,
           JOINED_TOURNAMENT_MATCH_FINISH, JOINED_TOURNAMENT_NO_REG_DECK, JOINED_TOURNAMENT_END)
