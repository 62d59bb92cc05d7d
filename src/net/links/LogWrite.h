#pragma once

#include <string>

#include "framework/base/BehaviourExSingleton.h"

// Tells the player what the servers have refused or announced. Texts may be ids.
class LogWrite : public BehaviourExSingleton<LogWrite> {
 public:
  // What he asked for doesn't work.
  static void SendLogMessage(const std::string& strLog);
  // He can't be signed in. Once he has read it, he may begin anew.
  static void SendSignInMessage(const std::string& strLog);
  // The game ends, or with `reconnect` the login page begins anew, when he has read it. With `bClose` nothing else goes
  // on, so the box stays until then; without a box the game ends at once.
  static void SendLogNoticeMessage(const std::string& strLog, bool bMsgBox, bool bClose, bool reconnect);

  // The login page, and nothing left of who was signed in.
  static void BeginAnew();

 private:
  static void OpenNotice(const std::string& strLog, bool reconnect);
  static Routine KeepNotice(std::string strLog, bool reconnect);
  SCENE_FIELDS(BehaviourExSingleton<LogWrite>)
};
