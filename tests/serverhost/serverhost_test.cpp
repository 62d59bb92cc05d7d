/*
 * Starts the server executable as a child process, reads what it prints and plays against it over
 * real connections. A printed line that tells how to start the game is parsed into options, and a
 * newcomer built from them asks the account server, then the load balancer, then the game server.
 * Those steps depend on each other: the first reply holds the serial that later requests carry,
 * and the server list holds the port of the game.
 */
#include <csignal>
#include <sstream>

#include "net/protocol/AccountProtocol.h"
#include "net/protocol/LoadBalanceProtocol.h"
#include "net/records/AccountServer.h"
#include "net/records/Battle.h"
#include "net/records/LoadBalance.h"
#include "net/records/Login.h"
#include "platform/host/HostOptions.h"
#include "platform/net/TlsTransport.h"
#include "server/ServerTalk.h"

namespace {
// The real program, as somebody starts it by hand, with a folder of its own for what it keeps.
class ServerProgram {
 public:
  // The shell prints its own process number and then becomes the server through exec, which keeps
  // that number, so the first line read tells where SIGTERM has to go. ReadLine can be called this
  // early because m_output is declared before m_process.
  explicit ServerProgram(const TempFolder& data)
      : m_output(popen(
            Format("echo $$; XDG_DATA_HOME='{0}' exec '" SERVER_PROGRAM "' 2>&1", data.path.string()).c_str(), "r")),
        m_process(std::stoi(ReadLine())) {}
  ~ServerProgram() { EXPECT_EQ(Stop(), 0); }

  // What it says next that somebody is to start the game with.
  HostOptions NextPlayer() {
    std::string line, error;
    // An empty string means the output has ended, as a blank line still holds its newline. In that
    // case find gives npos, npos + 6 wraps round to 5, and min brings it down to the size 0, so
    // substr stays in range.
    do line = ReadLine();
    while (line.find("./play") == line.npos && !line.empty());
    std::istringstream words(line.substr(std::min(line.size(), line.find("./play") + 6)));
    const std::vector<std::string> arguments{std::istream_iterator<std::string>(words), {}};
    const auto options = HostOptions::Read(arguments, error);
    EXPECT_TRUE(options) << error;
    return options.value_or(HostOptions());
  }
  // With its end.
  std::string ReadLine() {
    std::string line;
    for (int c; !line.ends_with('\n') && (c = std::fgetc(m_output)) != EOF;) line += static_cast<char>(c);
    return line;
  }
  // Waits for the process to end and gives its exit code. The exchange leaves a null pipe behind,
  // so a later call, such as the destructor's, gives 0.
  int Stop() {
    if (!m_output) return 0;
    kill(m_process, SIGTERM);
    return WEXITSTATUS(pclose(std::exchange(m_output, nullptr)));
  }

 private:
  FILE* m_output;
  const pid_t m_process;
};

// Somebody who does what the program says, in a game without pictures.
struct Newcomer {
  explicit Newcomer(const HostOptions& options)
      : name(options.player), transport({options.key}), line{transport, options.server} {}

  // By way of the small servers, and through all steps of a new account.
  void SignIn() {
    serial = line.Ask(settings->m_account, &AccountS2C::Stub::P_Rpy_AS_Login, &AccountC2S::Proxy::P_Req_AS_Login,
                      Req_AS_Login{.strMemberID = name + "'s device", .byMemberType = DEF_USER_TYPE_GUEST})
                 .strUserID.Get();
    const auto servers = line.Ask(settings->m_loadBalance, &LSS2C::Stub::P_Rpy_LS_ServerList,
                                  &LSC2S::Proxy::P_Req_LS_ServerList, Req_LS_GameServer_List{.strUserID = serial});
    ASSERT_EQ(servers.list_tGSList.size(), 1U);
    game = std::make_unique<Caller>(line, servers.list_tGSList[0].wTCPPort);
    ASSERT_EQ(game->Ask(Caller::HelloOf(serial)).byRet, EMEMBER_CHECK_FIRST_LOGIN);
    ASSERT_EQ(game->Ask(Req_UserCreate{.strUserID = serial, .strUserNickName = name}).byRet, EUSER_CREATE_SUCCESS);
    ASSERT_EQ(game->Ask(Req_Country_Pick{1}).byRet, ECOUNTRY_PICK_RESULT_SUCCESS);
    game->Ask(Req_Navigation_Complete{3});
    ASSERT_EQ(game->Ask(Req_Card_Pick{1}).byRet, ECARD_PICK_SUCCESS);
    ASSERT_EQ(game->Ask(Req_Login{.strUserID = serial}).strNickname, name);
  }

  const std::string name;
  TlsTransport transport;
  const ServerLine line;
  const std::shared_ptr<const ServerSettings> settings = ServerSettings::Load();
  std::string serial;
  std::unique_ptr<Caller> game;
};

class ServerProgramTest : public testing::Test {
 protected:
  ServerProgramTest() { AssetStore::SetBuiltIn(&m_assets); }
  ~ServerProgramTest() override { AssetStore::SetBuiltIn(nullptr); }

  const TempFolder data;

 private:
  AssetStore m_assets{AssetFiles::InFolders({"content"})};
};
}  // namespace

TEST_F(ServerProgramTest, TwoPlayersJoinAsItSaysAndFight) {
  ServerProgram program(data);
  Newcomer ann(program.NextPlayer()), ben(program.NextPlayer());
  ASSERT_NE(ann.name, ben.name);
  // An ASSERT that fails in SignIn leaves only SignIn. Without this wrapper the test would go on
  // with a game that may still be null.
  for (Newcomer* player : {&ann, &ben}) ASSERT_NO_FATAL_FAILURE(player->SignIn());
  EXPECT_EQ(ann.game->Ask(Req_Arena_Info{}).byRet, EARENA_RESULT_SUCCESS);
  const auto fought = ann.game->Ask(Req_Arena_Start{});
  EXPECT_EQ(fought.byRet, EARENA_RESULT_SUCCESS);
  EXPECT_GT(fought.iRouundCount, 0);
  EXPECT_EQ(ben.game->Ask(Req_DeckList{}).lst_deck.size(), 1U) << "he is still here";
}

TEST_F(ServerProgramTest, SeveralRunSideBySideButNotWithOneMemory) {
  const TempFolder otherData;
  ServerProgram program(data), other(otherData);
  EXPECT_NE(program.NextPlayer().server, other.NextPlayer().server);
  ServerProgram second(data);
  EXPECT_TRUE(second.ReadLine().starts_with("Another server is running with "));
  // Stopped by hand because the destructor expects 0, which it gets once this call has taken the
  // 1.
  EXPECT_EQ(second.Stop(), 1);
}
