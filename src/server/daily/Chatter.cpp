#include "server/daily/Chatter.h"

#include "data/DailyTables.h"
#include "server/Calendar.h"
#include "server/Chance.h"
#include "server/ChatDesk.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int c_pauseMin = 10 * 60, c_pauseMax = 45 * 60;  // in seconds
constexpr int c_answerMin = 20, c_answerMax = 90;
constexpr int64_t c_neighboursMax = 1000;  // who has asked, and which answer: both travel in one number

int Between(Chance& chance, int min, int max) {
  return min + chance.Below(max - min + 1);
}

template <class T>
const T& Pick(Chance& chance, const std::vector<T>& all) {
  return all.at(static_cast<size_t>(chance.Below(static_cast<int>(all.size()))));
}
}  // namespace

void Chatter::Begin(Database& database, int64_t now) {
  if (!Calendar::IsPlanned(database, eDue::Chatter)) Calendar::Plan(database, now + c_pauseMin, eDue::Chatter);
}

void Chatter::Speak(ChatDesk& chat, Database& database, Chance& chance, int64_t now, int64_t subject) {
  const int64_t asker = subject % c_neighboursMax, answer = subject / c_neighboursMax;
  auto neighbours = Neighbour::All();
  std::erase_if(neighbours, [=](const Neighbour& each) { return each.strength == asker; });
  const Neighbour& speaker = Pick(chance, neighbours);
  const auto isFresh = [&](const auto& each) { return !each.isAnswer && !chat.CanStillBeRead(each.text); };
  const MasterData_Chatter& line = answer ? *MasterTable_Chatter::GetData(static_cast<int>(answer))
                                          : *Pick(chance, MasterTable_Chatter::GetAsDataList(isFresh));
  chat.Say(speaker, line.text);
  if (line.answerPID)
    Calendar::Plan(database, now + Between(chance, c_answerMin, c_answerMax), eDue::Chatter,
                   int64_t{line.answerPID} * c_neighboursMax + speaker.strength);
  else
    Calendar::Plan(database, now + Between(chance, c_pauseMin, c_pauseMax), eDue::Chatter);
}
