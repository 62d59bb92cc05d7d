/*
 * Runs the game and its servers together and leads a player from the login to the lobby and
 * through what he does there. The constructor starts the servers, and Start builds the network and
 * the Pages and opens the login, so it has to come before the first Step. Arrive, Do and Wait are
 * loops around Step, which moves the servers, then the game, then lets the Pages answer. Prepare
 * plants faults on the lines, and ExpectToKnowAll compares both sides through Belongings.
 */
#include "journeys/Journey.h"

#include <thread>

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "journeys/Belongings.h"
#include "model/social/UserData_Chat.h"
#include "net/links/LogWrite.h"
#include "net/links/NetAS.h"
#include "net/links/NetCS.h"
#include "net/links/NetLS.h"
#include "net/links/Net_Address.h"
#include "net/links/ServerAccess.h"
#include "net/messages/Network.h"
#include "net/records/Chat.h"
#include "platform/net/TlsTransport.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "support/LaterLessons.h"

namespace {
constexpr double c_patience = 120;  // seconds of the game's clock

// Made at the first call and shared by the journeys that follow, so whatever a journey changes in
// it has to be undone at its end.
TablesPlayer& Tables() {
  static TablesPlayer s_tables(LaterLessons({{"config/pages.xml", R"(<AppDataPage>
      <objectData guid="Start" path="page/start" type="PageBase"/>
      <objectData guid="Login" path="page/login" type="PageLogin"/>
      <netIndicatorScreen guid="Wait" path="overlay/wait"/>
      <logOutMsgScreen guid="LogOut" path="overlay/logout"/>
      <loadingScreen guid="Loading" path="overlay/loading"/></AppDataPage>)"},
                                             {"page/login.xml", "<PageLogin name='Login'/>"}}));
  return s_tables;
}

std::shared_ptr<Transport> MakeTransport(const Way& way) {
  if (!way.isTls) return std::make_shared<LocalTransport>();
  // The pin and the served identity belong together: the game's side is given the pin of the very
  // identity that the servers then show.
  const TlsIdentity identity = TlsIdentity::Create();
  auto made = std::make_shared<TlsTransport>(std::vector{identity.Pin()});
  made->ServeAs(identity);
  return made;
}
}  // namespace

// The servers need the transport and the folder. Both are declared before them in the class, so
// they are made earlier and destroyed later.
Journey::Journey(const Way& way)
    : player(Tables()),
      m_way(way),
      m_transport(MakeTransport(way)),
      m_servers(std::make_unique<GameServers>(*m_transport, m_folder.path / "server.db")) {
  ServerAccess::Use({m_transport, "127.0.0.1"});
  // Over TLS any ports: other programs may have the game's own.
  EXPECT_TRUE(way.isTls ? m_servers->Start(ServerSettings()) : m_servers->Start());
}

// The network goes while the servers still exist, and two frames let the game finish with it. The
// player outlives the journey, so the access to this transport is taken back at the end.
Journey::~Journey() {
  if (m_network) m_network->Destroy();
  WindowManager::CloseAllWindows();
  player.Step(2);
  ServerAccess::Use({});
}

void Journey::Start(const Pages::Guest& guest) {
  if (m_network) m_network->Destroy();
  player.Step(2);
  WindowManager::CloseAllWindows();
  // The new Pages are built before the old ones go, which matters when Arrive restarts with the
  // guest of the old ones. The old ones release the account as they go, before the login creates
  // it anew.
  m_pages = std::make_unique<Pages>(guest);
  m_network = &SetUpNetwork();
  // The ports are asked from the running servers, as they aren't fixed over TLS.
  Net_Address::instance().SetAddr("127.0.0.1", m_servers->account.Server().Port());
  Net_Address::instance().NET_LOADBALANCE_SERVER_PORT = m_servers->balance.Server().Port();
  Pages::OpenLogin();
}

// Real connections take real time. While there is none to wait for, the game's clock may run.
void Journey::Step() {
  bool isWaiting = false;
  for (const Line& line : Lines()) isWaiting |= line.link.netbase->IsConnecting() || line.link.netbase->IsConnected();
  if (m_way.isTls) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  m_servers->Pump();
  // Over TLS a frame sleeps at least 1 ms and moves the clock by 5 ms while a line is in use. The
  // 120 seconds of patience are then 24000 frames, or at least 24 real seconds; otherwise they are
  // 2400 frames.
  player.app.Step(m_way.isTls && isWaiting ? 0.005 : 0.05);
  m_pages->Press();
}

void Journey::Wait(double seconds) {
  for (const double end = Time::RealNow() + seconds; Time::RealNow() < end;) Step();
}

std::string Journey::Message() const {
  return WindowManager::IsOpenWindow<WinMsgBox>() ? player.Read("Message/Text") : "";
}

std::string Journey::Arrive() {
  std::string told, last;
  int times = 0;
  const double end = Time::RealNow() + c_patience;
  while (!m_pages->IsInLobby() || NetIndicatorScreen::IsVisible() || WindowManager::IsOpenWindow<WinMsgBox>()) {
    if (Time::RealNow() > end) {
      ADD_FAILURE() << "he is still on his way, and was told: " << told;
      break;
    }
    Step();
    const std::string message = Message();
    // A box that can't be pressed yet is left for a later frame, so that it is counted once.
    if (message.empty() || !player.CanPress("Message/First")) continue;
    told += (told.empty() ? "" : ", ") + message;
    // The same text three times running counts 1, 2, 3 and starts the game again. Another text in
    // between sets the count back to 1.
    times = message == std::exchange(last, message) ? times + 1 : 1;
    player.Press("Message/First");
    if (times == 3) Start(m_pages->CurrentGuest());
    // Gives the box time to close before the loop looks for the next one.
    Wait(0.5);
  }
  return told;
}

void Journey::Do(const std::string& what, const std::function<void()>& ask) {
  ask();
  // The question has to go out within ask itself, because the indicator is looked for before any
  // frame has passed.
  EXPECT_TRUE(NetIndicatorScreen::IsVisible()) << what << ": nobody was asked";
  for (const double end = Time::RealNow() + c_patience; Time::RealNow() < end && NetIndicatorScreen::IsVisible();)
    Step();
  EXPECT_EQ(Message(), "") << what;
  ExpectToKnowAll(what);
}

// Looks the links up anew on each call, because Start replaces the network. Don't keep a Line
// across a restart.
std::array<Journey::Line, 3> Journey::Lines() {
  return {{{*NetAS::instance(), m_servers->account.Server()},
           {*NetLS::instance(), m_servers->balance.Server()},
           {*NetGS::instance(), m_servers->game.Server()}}};
}

void Journey::Prepare(int question, int answer, const Mishap& mishap) {
  m_hasHappened = false;
  for (const Line& line : Lines()) {
    // The hooks stay after this function returns, so they hold copies of the line, the numbers and
    // the mishap. They are set on all three lines, and the number alone decides which message is
    // meant.
    line.server.faultFor = [=, this](uint16_t id) {
      return id == question ? Happen(line, mishap.toQuestion, mishap) : eMailFault::None;
    };
    line.Client().faultFor = [=, this](uint16_t id) {
      return id == answer ? Happen(line, mishap.toAnswer, mishap) : eMailFault::None;
    };
  }
}

// The first match sets the time. With wait = 2 at second 10, matching messages meet the same fault
// until second 12 and pass afterwards; with wait = 0 only the first is hit. A side without a fault
// returns before the mark is set, so it doesn't use up the one time.
eMailFault Journey::Happen(const Line& line, eMailFault what, const Mishap& mishap) {
  if (what == eMailFault::None) return what;
  if (std::exchange(m_hasHappened, true)) return Time::RealNow() < m_heldUntil ? what : eMailFault::None;
  m_heldUntil = Time::RealNow() + mishap.wait;
  if (mishap.isBreak) line.Break();
  return what;
}

void Journey::SignInAs(const Pages::Guest& guest) {
  m_pages->ChangeGuest(guest);
  LogWrite::BeginAnew();
}

int Journey::ForcePID() {
  constexpr auto c_force = static_cast<uint8_t>(Item::eTypeSub_Stamina::Force);
  return MasterTable_Item::GetItemByType(Item::eTypeMain::STAMINA_ITEM, c_force)->PID;
}

Member Journey::At(int64_t no) {
  // The time is read at the call, so take a new Member after waiting.
  return Member(Visitor{m_servers->db, m_servers->chance, m_servers->time.Now(), m_outbox, c_noHost, no});
}

int64_t Journey::No() const {
  return Accounts::Find(m_servers->db, Accounts::SerialOf(m_pages->GetMemberType(), m_pages->CurrentGuest().secret));
}

void Journey::ExpectToKnowAll(const std::string& when) {
  EXPECT_EQ(Belongings::InTheGame(), Belongings::OnTheServer(At(No()))) << when;
}

void Journey::ExpectToBeHeard(const std::string& when) {
  const auto isReady = [] {
    return NetCS::instance()->netbase->IsConnected() && !NetCS::instance()->netbase->PendingCount();
  };
  const auto lines = [] { return UserData_Chat::ChatTextCount(ECHAT_NORMAL, true); };
  const double end = Time::RealNow() + c_patience;
  // The chat connects on its own, so it gets a second before its state is looked at. Both waits
  // below share one deadline.
  Wait(1);
  while (Time::RealNow() < end && !isReady()) Step();
  // Counted before sending, so that older lines aren't taken for the answer.
  const int before = lines();
  UserData_Chat::SendChat(ECHAT_NORMAL, "Hello");
  while (Time::RealNow() < end && lines() == before) Step();
  EXPECT_GT(lines(), before) << when;
}
