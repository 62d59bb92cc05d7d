#include <benchmark/benchmark.h>

#include "platform/net/LocalTransport.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "platform/net/TlsTransport.h"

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
}  // namespace

BENCHMARK_MAIN();
