#pragma once

#include <map>
#include <memory>
#include <vector>

#include "model/decks/UserData_Popular.h"
#include "util/Singleton.h"

// Who leads in the arena, in the war and among the unions, and which cards and decks are played most: as the server
// said last, until the player looks away.
class UserData_Ranking : public SingletonT<UserData_Ranking> {
 public:
  using RankingList = std::vector<TRank>;
  using PopularCardList = std::vector<std::shared_ptr<UserData_PopularCard>>;
  using PopularDeckList = std::vector<std::shared_ptr<UserData_PopularDeck>>;

  static RankingList GetRankingList(ERANK_TYPE type);
  // The player's own place, or his union's; false while nobody has asked.
  static bool TryGetMyRank(ERANK_TYPE type, TRank& myRank);
  static PopularCardList GetPopularCardRankingList();
  static PopularDeckList GetPopularDeckRankingList();
  static void Clear();

  static void Recv_Rpy_Rank(const Rpy_Rank& reply);
  static void Recv_Rpy_Popular_Card_Rank(const Rpy_Popular_Card_Rank& reply);
  static void Recv_Rpy_Popular_Deck_Rank(const Rpy_Popular_Deck_Rank& reply);

 private:
  static const Rpy_Rank* Find(ERANK_TYPE type);

  std::map<int, Rpy_Rank> m_dicRank;  // by ERANK_TYPE
  PopularCardList m_lstPopularCardRank;
  PopularDeckList m_lstPopularDeckRank;
};
