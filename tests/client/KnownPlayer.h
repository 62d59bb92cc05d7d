#pragma once

#include <functional>

#include "app/signin/AuthProviders.h"
#include "client/HomeServers.h"
#include "framework/pages/PageBase.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/Common.h"
#include "platform/assets/Preferences.h"
#include "server/Member.h"
#include "server/ServerTime.h"
#include "server/Storage.h"
#include "server/account/Accounts.h"
#include "support/TablesPlayer.h"

// Somebody whom the servers that come with the game know already. He has been through all lessons and stands in the
// lobby, with what the test has given him. Today's gifts are his, unless the test counts his days itself.
//
//   KnownPlayer ann([](Member& member) { member.GiveCard(101); });
//   ann.Game().Press("Menu");
class KnownPlayer {
 public:
  explicit KnownPlayer(const std::function<void(Member&)>& give) {
    Start();
    PlayerPrefManager::SaveTermsCheck();
    AuthGuest::SetGuestID(c_name);
    PlayerPrefManager::SaveLastLoginData(c_name, DEF_USER_TYPE_GUEST);
    LoadAllTables(*m_game);
    Remember(give);
    EnterLobby();
  }
  GamePlayer& Game() { return *m_game; }

  // As soon as he can: pages need a moment.
  void Press(std::string_view name) {
    for (int i = 0; i < c_patience && !(m_game->Sees(name) && m_game->CanPress(name)); ++i) m_game->Wait(0.1);
    m_game->Press(name);
    m_game->Wait(1);
  }

  // Another time. Meanwhile the test may change what the servers know of him, and hear when his game has started.
  void ComeBack(const std::function<void(Member&)>& meanwhile = {}, const std::function<void()>& onStart = {}) {
    m_game.reset();
    if (meanwhile) Change(meanwhile);
    Start();
    if (onStart) onStart();
    EnterLobby();
  }

 private:
  static constexpr int c_patience = 300;  // tenths of a second
  static constexpr const char* c_name = "known";

  void Start() {
    m_game.reset();
    m_game = std::make_unique<GamePlayer>(GamePlayer::Files(), "<CloudbarqueMain use='start'/>");
  }
  void EnterLobby() {
    m_servers.Start();
    const auto isInLobby = [] { return PageBase::Current() && PageBase::Current()->Class().name == "PageLobby"; };
    for (int i = 0; i < c_patience && !isInLobby(); ++i) {
      m_game->Wait(0.1);
      for (const char* button : {"Title/TouchToStart", "Login/TouchToStart"})
        if (m_game->Sees(button) && m_game->CanPress(button)) m_game->Press(button);
    }
    ASSERT_TRUE(isInLobby()) << "he is still on " << PageBase::Current()->Class().name;
    m_game->Wait(2);
  }
  void Remember(const std::function<void(Member&)>& give) {
    Storage::Open(m_servers.Memory())
        .Do("INSERT INTO player(key, code, name, country, step, navigation) VALUES(?, 'KNOWN', 'Ann', 1, 1, 12)",
            Accounts::KeyOf(Serial()));
    Change([&](Member& member) {
      for (const int lesson : {5, 7}) member.Report(eDeed::Learnt, lesson);  // they gave him something
      give(member);
      if (!member.HasDone(eDeed::Attended)) member.Report(eDeed::Attended);
    });
  }
  // What the servers know of him, while they rest.
  void Change(const std::function<void(Member&)>& change) const {
    Database db = Storage::Open(m_servers.Memory());
    Chance chance;
    Outbox outbox;
    Member member(Visitor{db, chance, ServerTime().Now(), outbox, c_noHost, Accounts::Find(db, Serial())});
    change(member);
  }
  static std::string Serial() { return Accounts::SerialOf(DEF_USER_TYPE_GUEST, c_name); }

  Preferences m_preferences;
  HomeServers m_servers;
  std::unique_ptr<GamePlayer> m_game;
};
