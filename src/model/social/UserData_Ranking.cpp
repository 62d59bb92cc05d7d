#include "model/social/UserData_Ranking.h"

namespace {
// Place by place: what is shown already takes the new record, and what lies behind the last one stays.
template <class Popular, class Record>
void Update(std::vector<std::shared_ptr<Popular>>& shown, const std::vector<Record>& records) {
  for (size_t i = 0; i < records.size(); ++i)
    if (i < shown.size())
      shown[i]->SetRankingData(records[i]);
    else
      shown.push_back(std::make_shared<Popular>(records[i]));
}
}  // namespace

const Rpy_Rank* UserData_Ranking::Find(ERANK_TYPE type) {
  if (!instance()) return nullptr;
  const auto found = instance()->m_dicRank.find(type);
  return found == instance()->m_dicRank.end() ? nullptr : &found->second;
}

UserData_Ranking::RankingList UserData_Ranking::GetRankingList(ERANK_TYPE type) {
  const Rpy_Rank* ranking = Find(type);
  return ranking ? ranking->lst_rank : RankingList();
}

bool UserData_Ranking::TryGetMyRank(ERANK_TYPE type, TRank& myRank) {
  const Rpy_Rank* ranking = Find(type);
  if (ranking) myRank = ranking->tMyRank;
  return ranking != nullptr;
}

UserData_Ranking::PopularCardList UserData_Ranking::GetPopularCardRankingList() {
  return instance() ? instance()->m_lstPopularCardRank : PopularCardList();
}

UserData_Ranking::PopularDeckList UserData_Ranking::GetPopularDeckRankingList() {
  return instance() ? instance()->m_lstPopularDeckRank : PopularDeckList();
}

void UserData_Ranking::Clear() {
  if (!instance()) return;
  instance()->m_dicRank.clear();
  instance()->m_lstPopularCardRank.clear();
  instance()->m_lstPopularDeckRank.clear();
}

void UserData_Ranking::Recv_Rpy_Rank(const Rpy_Rank& reply) {
  if (instance()) instance()->m_dicRank[reply.byRankType] = reply;
}

void UserData_Ranking::Recv_Rpy_Popular_Card_Rank(const Rpy_Popular_Card_Rank& reply) {
  if (instance()) Update(instance()->m_lstPopularCardRank, reply.lst_card_rank);
}

void UserData_Ranking::Recv_Rpy_Popular_Deck_Rank(const Rpy_Popular_Deck_Rank& reply) {
  if (instance()) Update(instance()->m_lstPopularDeckRank, reply.lst_deck_rank);
}
