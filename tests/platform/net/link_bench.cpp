#include <benchmark/benchmark.h>

#include "platform/net/LocalTransport.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "platform/net/TlsTransport.h"
#include "support/Memory.h"
#include "support/RawLink.h"

namespace {
constexpr Guid c_version("0f4a2c1e-55aa-4d1b-9c3e-7b1f00d2e6a9");

std::unique_ptr<Transport> Make(bool isTls) {
  if (!isTls) return std::make_unique<LocalTransport>();
  const TlsIdentity identity = TlsIdentity::Create();
  auto transport = std::make_unique<TlsTransport>(std::vector{identity.Pin()});
  transport->ServeAs(identity);
  return transport;
}

// Messages of 100 bytes from a server to one client.
void Messages(benchmark::State& state) {
  const auto transport = Make(state.range(0) != 0);
  NetServer server(*transport, c_version);
  server.Start();
  NetClient client(*transport);
  client.Connect({"127.0.0.1", server.Port(), c_version});
  while (!client.HasServerConnection()) server.Pump(), client.Pump();
  size_t arrived = 0, sent = 0;
  client.onNoRmiProcessed = [&](HostId, uint16_t) { ++arrived; };
  const MessageBuffer message(std::vector<uint8_t>(100));
  const HostId host = client.LocalHostId();
  for (auto _ : state) {
    for (int i = 0; i < 1000; ++i, ++sent) server.Send({&host, 1}, {}, message);
    while (arrived < sent) client.Pump();
  }
  state.SetItemsProcessed(static_cast<int64_t>(arrived));
}
BENCHMARK(Messages)->ArgName("tls")->Arg(0)->Arg(1)->UseRealTime()->Unit(benchmark::kMicrosecond);

void EmptyPump(benchmark::State& state) {
  TlsTransport transport({});
  NetClient client(transport);
  client.Connect({"127.0.0.1", 1, c_version});
  for (auto _ : state) client.Pump();
}
BENCHMARK(EmptyPump);

// How long somebody waits for an answer while others say small things without end. The server does a little for each.
void AnswerAmongFloods(benchmark::State& state) {
  const TlsIdentity identity = TlsIdentity::Create();
  TlsTransport transport({identity.Pin()});
  transport.ServeAs(identity);
  NetServer server(transport, c_version);
  server.Start();
  server.onNoRmiProcessed = [&](HostId from, uint16_t id) {
    if (id == 1) server.Send({&from, 1}, {}, MessageBuffer(std::vector<uint8_t>(10)));
    for (const auto end = std::chrono::steady_clock::now() + std::chrono::microseconds(5);
         std::chrono::steady_clock::now() < end;) {
    }
  };
  std::atomic<bool> isOver = false;
  std::thread serving([&] {
    for (; !isOver; std::this_thread::sleep_for(std::chrono::milliseconds(5))) server.Pump();
  });
  TlsTransport device({identity.Pin()});
  NetClient client(device);
  client.Connect({"127.0.0.1", server.Port(), c_version});
  while (!client.HasServerConnection()) client.Pump();
  bool isAnswered = false;
  client.onNoRmiProcessed = [&](HostId, uint16_t) { isAnswered = true; };

  std::vector<std::unique_ptr<Flood>> floods;
  for (int i = 0; i < state.range(0); ++i)
    floods.push_back(
        std::make_unique<Flood>(server.Port(), c_version, RawLink::Frame(eFrame::Message, std::array<uint8_t, 2>{2})));
  std::this_thread::sleep_for(std::chrono::seconds(1));
  double longest = 0;
  for (auto _ : state) {
    const auto asked = std::chrono::steady_clock::now();
    isAnswered = false;
    if (!client.Send(std::array{c_serverHost}, {}, MessageBuffer({1, 0}))) {
      state.SkipWithError("thrown out");
      break;
    }
    while (!isAnswered && client.HasServerConnection()) {
      client.Pump();
      std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    longest =
        std::max(longest, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - asked).count());
  }
  state.counters["longest_ms"] = longest;
  floods.clear();
  isOver = true;
  serving.join();
}
BENCHMARK(AnswerAmongFloods)
    ->ArgName("floods")
    ->Arg(0)
    ->Arg(1)
    ->Arg(10)
    ->UseRealTime()
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);

// What strangers can make a server keep by never finishing what they say.
void UnfinishedMessages(benchmark::State& state) {
  const TlsIdentity identity = TlsIdentity::Create();
  TlsTransport transport({});
  transport.ServeAs(identity);
  NetServer server(transport, c_version);
  server.Start();
  const std::vector<uint8_t> most(15 << 20);
  const size_t before = MemoryInUse();
  for (auto _ : state) {
    std::vector<std::unique_ptr<RawLink>> links;
    for (int i = 0; i < 100; ++i) {
      links.push_back(std::make_unique<RawLink>(server.Port(), c_version));
      server.Pump();
      links.back()->Write(RawLink::Head(eFrame::Message, 16 << 20));
      links.back()->Write(most);
    }
    state.counters["held_MB"] = static_cast<double>(MemoryInUse() - before) / (1 << 20);
  }
}
BENCHMARK(UnfinishedMessages)->Iterations(1)->Unit(benchmark::kMillisecond);
}  // namespace

BENCHMARK_MAIN();
