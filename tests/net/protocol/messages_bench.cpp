/*
 * Measures how long messages take to write, read and dispatch, and how many allocations that
 * costs. The global operator new is replaced to count calls, and Run turns the difference over the
 * timed loop into an average per iteration. Samples are prepared before Run starts, so their
 * allocations stay out of the count.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

#include "net/records/Card.h"
#include "net/records/Marshaler.h"
#include "support/AllMessages.h"

namespace {
size_t s_allocations = 0;
}  // namespace

// The standard array form of new calls this one, so arrays are counted as well. Memory comes from
// malloc, hence both forms of delete must use free.
void* operator new(size_t size) {
  ++s_allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
  std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
  std::free(memory);
}

namespace {
// The argument bytes is the amount handled by one call of action; it is multiplied by the
// iterations to give the throughput.
template <class Action>
void Run(benchmark::State& state, size_t bytes, Action action) {
  const size_t before = s_allocations;
  for (auto _ : state) action();
  state.counters["allocations"] =
      benchmark::Counter(static_cast<double>(s_allocations - before), benchmark::Counter::kAvgIterations);
  state.SetBytesProcessed(static_cast<int64_t>(bytes) * state.iterations());
}

// The longest list of the start: a page of the player's cards.
Rpy_Card_List CardPage(int64_t count) {
  Rpy_Card_List page;
  for (int i = 0; i < count; ++i) page.lst_card.push_back({.lUID = static_cast<uint64_t>(i), .iPID = 1000 + i});
  return page;
}

void WriteCardPage(benchmark::State& state) {
  const Rpy_Card_List page = CardPage(state.range(0));
  // Written once in advance to learn the size of the message.
  MessageBuffer sample;
  MyMarshaler::Write(sample, page);
  Run(state, sample.Bytes().size(), [&] {
    // A new buffer each time, so that the cost of growing it is part of the result.
    MessageBuffer message;
    MyMarshaler::Write(message, page);
    benchmark::DoNotOptimize(message.Bytes().data());
  });
}
BENCHMARK(WriteCardPage)->Arg(1000);

void ReadCardPage(benchmark::State& state) {
  MessageBuffer message;
  MyMarshaler::Write(message, CardPage(state.range(0)));
  Run(state, message.Bytes().size(), [&] {
    // Reading moves the offset on, so the same buffer has to be rewound before each pass.
    message.SetReadOffset(0);
    benchmark::DoNotOptimize(MyMarshaler::Read<Rpy_Card_List>(message).lst_card.data());
  });
}
BENCHMARK(ReadCardPage)->Arg(1000);

// Each message of each protocol once, from its bytes to its handler, and with "write" back into bytes.
void AllMessages(benchmark::State& state) {
  const bool isWriting = state.range(0) != 0;
  const auto protocols = AllProtocols();
  NoLink noLink;
  struct Sample {
    RmiStub& stub;
    MessageBuffer message;
  };
  std::vector<Sample> samples;
  size_t bytes = 0;
  for (const auto& protocol : protocols) {
    protocol->Stub().AttachTo(noLink);
    protocol->Proxy().AttachTo(noLink);
    for (const MessageInfo& message : protocol->messages) {
      // The handler outlives this loop step, but what it refers to lives in protocols, which stays
      // until the end.
      protocol->Slot(message.id)
          .Set([&, isWriting](HostId sender, const ReceiveContext&, const void* header, const void* record) {
            return !isWriting || protocol->Send(message.id, sender, header, record);
          });
      samples.push_back({protocol->Stub(), SampleOf(*protocol, message)});
      bytes += samples.back().message.Bytes().size();
    }
  }
  // One iteration is a pass over all samples, so time and allocations are totals for the whole
  // set, not for one message.
  Run(state, bytes, [&] {
    for (Sample& sample : samples) {
      sample.message.SetReadOffset(0);
      ReceivedMessage received{.buffer = sample.message, .sender = c_serverHost};
      sample.stub.ProcessIncomingMessage(received, nullptr);
    }
  });
}
BENCHMARK(AllMessages)->ArgName("write")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();
