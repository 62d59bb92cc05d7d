#include "server/Storage.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include "util/Files.h"
#include "util/Log.h"

namespace {
// Only ever add scripts: players have files that went through the old ones.
constexpr const char* c_versions[] = {R"(
-- Who is known. The key is a digest of what he signs in with; without a name the account is still to be made.
CREATE TABLE player(
  no INTEGER PRIMARY KEY AUTOINCREMENT, key TEXT NOT NULL UNIQUE, code TEXT NOT NULL UNIQUE,
  name TEXT NOT NULL DEFAULT '', country INTEGER NOT NULL DEFAULT 0, step INTEGER NOT NULL DEFAULT 2,
  navigation INTEGER NOT NULL DEFAULT 0, last_login INTEGER NOT NULL DEFAULT 0, is_reviewed INTEGER NOT NULL DEFAULT 0,
  deck INTEGER NOT NULL DEFAULT 0, locked_deck INTEGER NOT NULL DEFAULT -1, decks_bought INTEGER NOT NULL DEFAULT 0,
  shown_card INTEGER NOT NULL DEFAULT 0);  -- the last one in the lantern of the tutorial
CREATE INDEX player_name ON player(name COLLATE NOCASE);

-- All that is counted: money, strength, experience, the bag. The moment is that of the count, for what refills.
CREATE TABLE item(
  player INTEGER NOT NULL, pid INTEGER NOT NULL, count INTEGER NOT NULL, moment INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY(player, pid)) WITHOUT ROWID;

CREATE TABLE card(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, pid INTEGER NOT NULL, exp INTEGER NOT NULL DEFAULT 0,
  breaks INTEGER NOT NULL DEFAULT 0, is_locked INTEGER NOT NULL DEFAULT 0, set_exp INTEGER);
CREATE INDEX card_player ON card(player, pid);
CREATE TABLE card_book(
  player INTEGER NOT NULL, pid INTEGER NOT NULL, exp INTEGER NOT NULL DEFAULT 0, breaks INTEGER NOT NULL DEFAULT 0,
  is_new INTEGER NOT NULL DEFAULT 1, PRIMARY KEY(player, pid)) WITHOUT ROWID;
CREATE TABLE pack_collected(player INTEGER NOT NULL, pack INTEGER NOT NULL, PRIMARY KEY(player, pack)) WITHOUT ROWID;

CREATE TABLE deck(
  player INTEGER NOT NULL, idx INTEGER NOT NULL, name TEXT NOT NULL DEFAULT '', skill INTEGER NOT NULL DEFAULT 0,
  skill_turn INTEGER NOT NULL DEFAULT 0, PRIMARY KEY(player, idx)) WITHOUT ROWID;
CREATE TABLE deck_cell(
  player INTEGER NOT NULL, deck INTEGER NOT NULL, cell INTEGER NOT NULL, card INTEGER NOT NULL,
  PRIMARY KEY(player, deck, cell)) WITHOUT ROWID;
CREATE INDEX deck_cell_card ON deck_cell(card);
CREATE TABLE deck_skill(
  player INTEGER NOT NULL, pid INTEGER NOT NULL, exp INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY(player, pid)) WITHOUT ROWID;

CREATE TABLE stage(
  player INTEGER NOT NULL, pid INTEGER NOT NULL, stars INTEGER NOT NULL DEFAULT 0, clears INTEGER NOT NULL DEFAULT 0,
  difficulty INTEGER NOT NULL DEFAULT 0, has_first_reward INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY(player, pid)) WITHOUT ROWID;
-- The battle that somebody has begun, until he says how it ended.
CREATE TABLE battle(player INTEGER PRIMARY KEY, stage INTEGER NOT NULL, deck INTEGER NOT NULL, moment INTEGER NOT NULL);

CREATE TABLE mail(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, type INTEGER NOT NULL, leads_to INTEGER NOT NULL,
  sender TEXT NOT NULL, title TEXT NOT NULL, text TEXT NOT NULL, moment INTEGER NOT NULL,
  is_read INTEGER NOT NULL DEFAULT 0, is_received INTEGER NOT NULL DEFAULT 0);
CREATE INDEX mail_player ON mail(player, is_received, uid);
CREATE TABLE mail_reward(mail INTEGER NOT NULL, type INTEGER NOT NULL, pid INTEGER NOT NULL, count INTEGER NOT NULL);
CREATE INDEX mail_reward_mail ON mail_reward(mail);

-- How often somebody has bought, summoned or done something in a day, a week or a month, which ends at that moment.
CREATE TABLE purchase(
  player INTEGER NOT NULL, what INTEGER NOT NULL, subject INTEGER NOT NULL, count INTEGER NOT NULL,
  until INTEGER NOT NULL, PRIMARY KEY(player, what, subject)) WITHOUT ROWID;

-- What players have done, for all that counts it.
CREATE TABLE deed(
  player INTEGER NOT NULL, deed INTEGER NOT NULL, subject INTEGER NOT NULL, count INTEGER NOT NULL,
  PRIMARY KEY(player, deed, subject)) WITHOUT ROWID;
-- What happens by itself, and when.
CREATE TABLE due(
  id INTEGER PRIMARY KEY AUTOINCREMENT, moment INTEGER NOT NULL, what INTEGER NOT NULL, subject INTEGER NOT NULL);
CREATE INDEX due_moment ON due(moment, id);

-- What was said to requests that changed something; they may come again.
CREATE TABLE reply(
  id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, request INTEGER NOT NULL, sent INTEGER NOT NULL,
  messages BLOB NOT NULL);
CREATE UNIQUE INDEX reply_request ON reply(player, request, sent);

CREATE TABLE chat(id INTEGER PRIMARY KEY AUTOINCREMENT, room TEXT NOT NULL, line TEXT NOT NULL);
CREATE INDEX chat_room ON chat(room, id);
)",
                                      R"(
-- Whom a player is to fight in the arena, and how he has fared there.
CREATE TABLE arena(
  player INTEGER PRIMARY KEY, opponent INTEGER NOT NULL DEFAULT 0, wins INTEGER NOT NULL DEFAULT 0,
  draws INTEGER NOT NULL DEFAULT 0, losses INTEGER NOT NULL DEFAULT 0);
-- Who has been through each floor of the tower at its hardest, and fastest.
CREATE TABLE tower_record(
  floor INTEGER PRIMARY KEY, player INTEGER NOT NULL, difficulty INTEGER NOT NULL, turns INTEGER NOT NULL);
)",
                                      R"(
-- What players have done is counted for each day. Day 0 holds all of it, and other days are forgotten after a while.
CREATE TABLE deed_by_day(
  player INTEGER NOT NULL, deed INTEGER NOT NULL, day INTEGER NOT NULL, subject INTEGER NOT NULL,
  count INTEGER NOT NULL, PRIMARY KEY(player, deed, day, subject)) WITHOUT ROWID;
INSERT INTO deed_by_day SELECT player, deed, 0, subject, count FROM deed;
DROP TABLE deed;
ALTER TABLE deed_by_day RENAME TO deed;
)",
                                      R"(
-- Decks stand in the order in which they were made, though a new one takes the number of one that is gone.
ALTER TABLE deck ADD COLUMN place INTEGER NOT NULL DEFAULT 0;
)",
                                      R"(
-- What players are to each other, each from his own side: an EFRIEND_TYPE. Neighbours have no side of their own. What is
-- new stays so for a number of lists: the first one comes with each login, and nobody has looked at it.
CREATE TABLE friend(
  id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, other INTEGER NOT NULL, type INTEGER NOT NULL,
  is_new INTEGER NOT NULL DEFAULT 0, UNIQUE(player, other));
CREATE INDEX friend_type ON friend(player, type, id);
CREATE TABLE profile(
  player INTEGER PRIMARY KEY, deck_open INTEGER NOT NULL DEFAULT 0, is_for_friends INTEGER NOT NULL DEFAULT 0,
  introduction TEXT NOT NULL DEFAULT '');

-- Unions, and who is in which. The experience of a member is what he has brought.
CREATE TABLE unions(
  no INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, country INTEGER NOT NULL, emblem INTEGER NOT NULL,
  notice TEXT NOT NULL DEFAULT '', is_open INTEGER NOT NULL DEFAULT 1, exp INTEGER NOT NULL DEFAULT 0,
  members INTEGER NOT NULL DEFAULT 0);
CREATE INDEX unions_members ON unions(country, members DESC, no);
CREATE INDEX unions_name ON unions(country, name COLLATE NOCASE);
CREATE INDEX unions_exp ON unions(exp);
CREATE INDEX unions_country_exp ON unions(country, exp);
CREATE TABLE union_member(
  player INTEGER PRIMARY KEY, union_no INTEGER NOT NULL, grade INTEGER NOT NULL, exp INTEGER NOT NULL DEFAULT 0,
  news INTEGER NOT NULL DEFAULT 0);
CREATE INDEX union_member_union ON union_member(union_no);
CREATE TABLE union_request(player INTEGER PRIMARY KEY, union_no INTEGER NOT NULL);
CREATE INDEX union_request_union ON union_request(union_no);
CREATE TABLE union_invitation(
  union_no INTEGER NOT NULL, player INTEGER NOT NULL, PRIMARY KEY(union_no, player)) WITHOUT ROWID;
CREATE INDEX union_invitation_player ON union_invitation(player);

-- The decks of the last battles in the arena: nine numbers of cards, cell by cell.
CREATE TABLE arena_deck(
  id INTEGER PRIMARY KEY AUTOINCREMENT, skill INTEGER NOT NULL, cards BLOB NOT NULL, is_won INTEGER NOT NULL);
-- Names that can't change now, and what refuses it: an ECHANGE_NICKNAME_RESULT.
CREATE TABLE name_hold(
  player INTEGER NOT NULL, why INTEGER NOT NULL, subject INTEGER NOT NULL, PRIMARY KEY(player, why, subject))
  WITHOUT ROWID;
CREATE INDEX name_hold_subject ON name_hold(why, subject);
-- Accounts that may move to another device. The key is a digest of what has to be typed in there.
CREATE TABLE transfer(player INTEGER PRIMARY KEY, key TEXT NOT NULL UNIQUE, until INTEGER NOT NULL);

ALTER TABLE player ADD COLUMN is_here INTEGER NOT NULL DEFAULT 0;
CREATE INDEX player_country ON player(country, last_login);
-- Rankings. These are the points of the arena and of the war.
CREATE INDEX item_points ON item(pid, count) WHERE pid IN (33, 34);
)",
                                      R"(
-- When this memory was last copied, and whether it is that copy itself, which nobody has been told yet.
CREATE TABLE copied(moment INTEGER NOT NULL, is_taken INTEGER NOT NULL);
INSERT INTO copied VALUES(0, 0);
)",
                                      R"(
-- In the arena others find somebody by his points (33), even if he has none. Older accounts lack the row that says so.
INSERT OR IGNORE INTO item(player, pid, count) SELECT no, 33, 0 FROM player WHERE step = 1;
)",
                                      R"(
-- Tournaments that somebody has joined or made, with the settings as they travel, and when their state ends.
CREATE TABLE tournament(
  uid INTEGER PRIMARY KEY, settings BLOB NOT NULL, password TEXT NOT NULL, ready_time INTEGER NOT NULL,
  state INTEGER NOT NULL, until INTEGER NOT NULL, step INTEGER NOT NULL);
CREATE INDEX tournament_until ON tournament(until);
-- Who takes part, apart from neighbours.
CREATE TABLE tournament_player(
  tournament INTEGER NOT NULL, player INTEGER NOT NULL, strength INTEGER NOT NULL, ready INTEGER NOT NULL,
  is_fixed INTEGER NOT NULL, deck BLOB NOT NULL, step INTEGER NOT NULL, has_news INTEGER NOT NULL,
  seen INTEGER NOT NULL, is_waiting INTEGER NOT NULL, PRIMARY KEY(tournament, player)) WITHOUT ROWID;
-- Who meets whom. Below 0 nobody has won yet. The replay is what is sent to those who want to watch it.
CREATE TABLE tournament_match(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, tournament INTEGER NOT NULL, step INTEGER NOT NULL, number INTEGER NOT NULL,
  first INTEGER NOT NULL, second INTEGER NOT NULL, winner INTEGER NOT NULL DEFAULT -1, replay BLOB);
CREATE UNIQUE INDEX tournament_match_number ON tournament_match(tournament, step, number);
-- How far players have come, and with which cards.
CREATE TABLE tournament_log(
  id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, tournament INTEGER NOT NULL, name TEXT NOT NULL,
  step INTEGER NOT NULL, skill INTEGER NOT NULL, cards BLOB NOT NULL);
CREATE INDEX tournament_log_player ON tournament_log(player, id);
)",
                                      R"(
-- Wars. Until somebody has joined one it begins at 0, and nothing happens in it. The clock is when it next goes on by
-- itself; 0 once it is over.
CREATE TABLE war(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, plan INTEGER NOT NULL, opens INTEGER NOT NULL, begins INTEGER NOT NULL DEFAULT 0,
  clock INTEGER NOT NULL DEFAULT 0);
CREATE INDEX war_clock ON war(clock) WHERE clock > 0;
-- Who takes part, apart from neighbours. The side is a nation or a team.
CREATE TABLE war_player(
  war INTEGER NOT NULL, player INTEGER NOT NULL, side INTEGER NOT NULL, has_reward INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY(war, player)) WITHOUT ROWID;
CREATE INDEX war_player_player ON war_player(player);
CREATE TABLE war_side(
  war INTEGER NOT NULL, side INTEGER NOT NULL, score INTEGER NOT NULL DEFAULT 0, PRIMARY KEY(war, side)) WITHOUT ROWID;
-- The map. The clock is when a state ends, 0 for those that last; the battle is the last one that was declared.
CREATE TABLE war_base(
  war INTEGER NOT NULL, pid INTEGER NOT NULL, owner INTEGER NOT NULL, state INTEGER NOT NULL, hp INTEGER NOT NULL,
  clock INTEGER NOT NULL DEFAULT 0, battle INTEGER NOT NULL DEFAULT 0, PRIMARY KEY(war, pid)) WITHOUT ROWID;
CREATE INDEX war_base_clock ON war_base(clock) WHERE clock > 0;
-- Battles for a base, numbered one by one. Below 0 nobody has won yet.
CREATE TABLE war_battle(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, war INTEGER NOT NULL, base INTEGER NOT NULL, number INTEGER NOT NULL,
  owner INTEGER NOT NULL, hp_before INTEGER NOT NULL, hp_after INTEGER NOT NULL, attacker INTEGER NOT NULL,
  attack_by INTEGER NOT NULL, defender INTEGER NOT NULL DEFAULT 0, defence_by INTEGER NOT NULL DEFAULT 0,
  winner INTEGER NOT NULL DEFAULT -1, finished INTEGER NOT NULL DEFAULT 0);
CREATE INDEX war_battle_base ON war_battle(war, base, number);
-- The decks in them, as they were when they were sent. Garrisons belong to nobody. Below 0 a deck hasn't fought yet.
CREATE TABLE war_deck(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, war INTEGER NOT NULL, battle INTEGER NOT NULL, defends INTEGER NOT NULL,
  player INTEGER NOT NULL, side INTEGER NOT NULL, strength INTEGER NOT NULL, deck BLOB NOT NULL,
  score INTEGER NOT NULL DEFAULT -1, is_told INTEGER NOT NULL DEFAULT 0);
CREATE INDEX war_deck_battle ON war_deck(battle);
CREATE INDEX war_deck_player ON war_deck(war, player);
-- Who meets whom in them: two decks, and the seed of their battle. Below 0 it is still to come.
CREATE TABLE war_fight(
  uid INTEGER PRIMARY KEY AUTOINCREMENT, battle INTEGER NOT NULL, attacker INTEGER NOT NULL, defender INTEGER NOT NULL,
  seed INTEGER NOT NULL DEFAULT 0, winner INTEGER NOT NULL DEFAULT -1);
CREATE INDEX war_fight_battle ON war_fight(battle);
CREATE INDEX war_fight_open ON war_fight(uid) WHERE winner < 0;
)",
                                      R"(
-- The one that he has last been told; 0 before that.
ALTER TABLE player ADD COLUMN war_grade INTEGER NOT NULL DEFAULT 0;
)",
                                      R"(
-- When the account was begun; 0 for those that aren't forgotten, however long their players need to finish them.
ALTER TABLE player ADD COLUMN begun INTEGER NOT NULL DEFAULT 0;
CREATE INDEX player_unfinished ON player(begun) WHERE step <> 1;
-- What members of unions have said that have ended since.
DELETE FROM chat WHERE room LIKE 'union %' AND room NOT IN (SELECT 'union ' || no || ' 0' FROM unions);
)",
                                      R"(
-- For which union somebody has sent a deck; 0 for garrisons.
ALTER TABLE war_deck ADD COLUMN union_no INTEGER NOT NULL DEFAULT 0;
UPDATE war_deck SET union_no = coalesce((SELECT union_no FROM union_member WHERE player = war_deck.player), 0);
)",
                                      R"(
-- Nobody waits for ever to be let into a union.
ALTER TABLE union_request ADD COLUMN until INTEGER NOT NULL DEFAULT 0;
UPDATE union_request SET until = unixepoch() + 7 * 86400;
)",
                                      R"(
-- Sign-ins whose account has moved to another device. They go once their own device has heard of it.
CREATE TABLE moved(key TEXT PRIMARY KEY) WITHOUT ROWID;
)",
                                      R"(
CREATE INDEX friend_other ON friend(other, type);

-- Whoever has put an invitation away can be invited again.
DELETE FROM union_invitation WHERE EXISTS(
  SELECT 1 FROM mail WHERE player = union_invitation.player AND type = 2 AND leads_to = union_no AND is_received);
)",
                                      R"(
-- That has also ended newer invitations into the same union. Whoever still has the letter can follow it again, unless
-- he sails there already or its leader has blocked him.
INSERT OR IGNORE INTO union_invitation(union_no, player)
  SELECT leads_to, mail.player FROM mail
  JOIN union_member AS leader ON leader.union_no = leads_to AND leader.grade = 2
  LEFT JOIN union_member AS guest ON guest.player = mail.player
  LEFT JOIN friend ON friend.player = leader.player AND friend.other = mail.player AND friend.type = 4
  WHERE mail.type = 2 AND NOT mail.is_received AND guest.union_no IS NOT leads_to AND friend.id IS NULL;
)"};

namespace fs = std::filesystem;

void SetUp(Database& database, std::span<const char* const> versions) {
  auto version = static_cast<size_t>(database.Get<int64_t>("PRAGMA user_version"));
  if (version > versions.size()) throw std::runtime_error("The server's memory was written by a newer one.");
  for (; version < versions.size(); ++version) {
    Transaction transaction(database);
    database.Run(versions[version]);
    database.Run(("PRAGMA user_version=" + std::to_string(version + 1)).c_str());
    transaction.Keep();
  }
}

void Check(Database& database) {
  // Also that every index knows every row: otherwise a player may be a stranger, though all he has is there.
  if (const auto state = database.Get<std::string>("PRAGMA integrity_check(1)"); state != "ok")
    throw DatabaseError(SQLITE_CORRUPT, state);
}

bool IsDamage(const DatabaseError& error) {
  const int code = error.code & 0xFF;
  return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || error.code == SQLITE_IOERR_READ;
}

fs::path CopyOf(const fs::path& file) {
  return fs::path(file) += ".whole";
}
bool IsEmpty(const fs::path& file) {
  std::error_code isMissing;
  const auto size = fs::file_size(file, isMissing);
  return isMissing || size == 0;
}

void SetAside(const fs::path& file) {
  int number = 1;
  const auto name = [&] { return file.string() + ".damaged" + std::to_string(number); };
  while (fs::exists(name())) ++number;
  if (!IsEmpty(file)) {
    fs::rename(file, name());
    Log::Error("The server's memory is damaged. What was there is now " + name());
  }
  std::error_code isMissing;
  fs::rename(file.string() + "-wal", name() + "-wal", isMissing);  // the last changes may stand only there
  fs::remove(file.string() + "-shm", isMissing);
}

// SQLite gives the files beside it the same rights.
Database OpenPrivately(const fs::path& file) {
  if (const int handle = open(file.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600); handle >= 0) close(handle);
  return Database(file);
}

// The copy is ready, or else an empty memory, and knows that somebody must be told, before anything is moved. So the
// next start finds one or the other, wherever this one may end.
void Replace(const fs::path& file) {
  const fs::path copy = CopyOf(file);
  const auto prepare = [&] {
    Database database = OpenPrivately(copy);
    Check(database);
    SetUp(database, c_versions);
    database.Do("UPDATE copied SET is_taken = 1");
  };
  try {
    prepare();
  } catch (const DatabaseError& error) {
    if (!IsDamage(error)) throw;
    SetAside(copy);
    prepare();
  }
  SetAside(file);
  fs::rename(copy, file);
}

// Locks a file until the object is destroyed.
class Lock {
 public:
  Lock(const fs::path& file, int flags, int how) : m_handle(open(file.c_str(), flags | O_CLOEXEC, 0600)) {
    m_isTaken = flock(m_handle, how) && errno == EWOULDBLOCK;
  }
  ~Lock() { close(m_handle); }
  Lock(const Lock&) = delete;
  Lock& operator=(const Lock&) = delete;

  bool IsTaken() const { return m_isTaken; }  // by another one

 private:
  int m_handle;
  bool m_isTaken = false;
};
}  // namespace

std::span<const char* const> Storage::Versions() {
  return c_versions;
}

Database Storage::Open(const fs::path& file, std::span<const char* const> versions) {
  fs::create_directories(file.parent_path());
  // Held to the end: two servers on one file would each believe their own.
  const auto lock = std::make_shared<Lock>(file.string() + ".lock", O_CREAT | O_RDWR, LOCK_EX | LOCK_NB);
  if (lock->IsTaken()) throw DatabaseError(SQLITE_BUSY, file.string());
  Database database = OpenPrivately(file);
  database.Keep(lock);
  database.Run("PRAGMA journal_mode=WAL");
  database.Run("PRAGMA synchronous=NORMAL");
  database.Run("PRAGMA wal_autocheckpoint=20000");  // LogSweeper comes long before that
  SetUp(database, versions);
  return database;
}

Database Storage::Open(const fs::path& file) {
  // Only one program at a time opens the files of a folder. Another might set aside what has just been put in its
  // place.
  const Lock turn(file.parent_path(), O_RDONLY | O_DIRECTORY, LOCK_EX);
  NewFile::RemoveAbandoned(CopyOf(file));
  const auto open = [&] {
    Database database = Open(file, c_versions);
    KeepCopy(database, file);
    return database;
  };
  const bool isLost = IsEmpty(file) && fs::exists(CopyOf(file));
  try {
    try {
      if (!isLost) return open();
    } catch (const DatabaseError& error) {
      if (!IsDamage(error)) throw;
    }
    Replace(file);
    return open();
  } catch (const DatabaseError& error) {
    if ((error.code & 0xFF) == SQLITE_BUSY) throw std::runtime_error("Another server is running with " + file.string());
    throw std::runtime_error(file.string() + ": " + sqlite3_errstr(error.code));
  }
}

void Storage::KeepCopy(Database& database, const fs::path& file) {
  Check(database);
  database.Do("UPDATE copied SET moment = unixepoch() WHERE NOT is_taken");
  try {
    NewFile copy(CopyOf(file));
    if (const std::string unfinished = copy.Unfinished(); !unfinished.empty()) database.Do("VACUUM INTO ?", unfinished);
    copy.Finish();
  } catch (const DatabaseError& error) {
    if (IsDamage(error)) throw;
    Log::Error(std::string("can't keep a copy of the server's memory: ") + error.what());
  }
}

std::optional<int64_t> Storage::LostSince(Database& database) {
  const auto moment = database.First<int64_t>("SELECT moment FROM copied WHERE is_taken");
  return moment ? std::optional(std::get<0>(*moment)) : std::nullopt;
}
void Storage::LossIsKnown(Database& database) {
  database.Do("UPDATE copied SET is_taken = 0");
}

Transaction::~Transaction() {
  if (m_database && m_database->IsInTransaction())
    Guarded("undoing a change of the server's memory", [&] { m_database->Run("ROLLBACK"); });
}

void Transaction::Keep() {
  m_database->Run("COMMIT");
  m_database = nullptr;
}
