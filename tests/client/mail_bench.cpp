#include <benchmark/benchmark.h>
#include <gtest/gtest.h>

#include "client/KnownPlayer.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/ScenePainter.h"
#include "server/offers/Mails.h"
#include "support/Busy.h"
#include "ui/mail/WinMail.h"

// A thousand letters are received at once: the longest frame, the server's share included, with everything but the
// drawing itself. In milliseconds of this thread alone: what else the machine does isn't the game's fault.
namespace {
void Receiving1000Letters(benchmark::State& state) {
  KnownPlayer ann([](Member& member) {
    for (int i = 0; i < 1000; ++i)
      Mails::Send(member.db, member.no, i,
                  {.strTitle = "MAIL_WELCOME_1", .lst_reward = {{EREWARD_ITEM, i % 2 ? 1 : 1010 + i % 4, 1}}});
  });
  ann.Press("MenuButton");
  ann.Press("More/Mail");
  ScenePainter painter;
  painter.FillLists();
  ann.Game().app.Background().SetPatient(false);  // pictures come when they have been decoded, as for any player
  for (auto _ : state) {
    double longest = 0;
    for (int frame = 0; frame < 90; ++frame) {
      const double begin = Busy();
      if (frame == 0) WindowManager::GetOpenedWindow<WinMail>()->Send_Req_Mail_Recv_All();
      ann.Game().Step();
      painter.FillLists();
      longest = std::max(longest, Busy() - begin);
    }
    state.counters["longest_ms"] = longest;
  }
  if (UserData_MyMailList::MailCount(EMAIL_STATE_NORMAL)) state.SkipWithError("they are still there");
}
BENCHMARK(Receiving1000Letters)->Iterations(1);
}  // namespace

BENCHMARK_MAIN();
