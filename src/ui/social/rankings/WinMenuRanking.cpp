#include "ui/social/rankings/WinMenuRanking.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(WinMenuRanking)

using enum WinMenuRanking::RankType;

void WinMenuRanking::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinMenuPageCloudbarqueBase::onSetOpenArgs(args, bOnRestorePage);
  m_rankingContent->InitRanking();
}

// The next time everything is asked anew.
void WinMenuRanking::onClosed() {
  UserData_Ranking::Clear();
  m_toggels = {};
  WinMenuPageCloudbarqueBase::onClosed();
}

void WinMenuRanking::SetToggle(RankType type, bool isOn) {
  bool& wasOn = m_toggels[static_cast<size_t>(type)];
  const bool isNew = isOn && !wasOn;
  wasOn = isOn;
  if (!isNew) return;
  switch (type) {
    case POPULAR_CARD:
      return NetManager_GS::Send_Req_Popular_Card_Rank();
    case POPULAR_DECK:
      return NetManager_GS::Send_Req_Popular_Deck_Rank();
    default:
      m_rankingContent->ResetCountry();
      return NetManager_GS::Send_Req_Rank({.byRankType = static_cast<uint8_t>(type)});
  }
}

void WinMenuRanking::ShowContent(RankType type) {
  static constexpr const char* c_notes[] = {"RANK10001", "RANK10002", "RANK10003", "RANK10004", "RANK10005"};
  const auto i = static_cast<size_t>(type);
  SetConvCode(m_notify, i < std::size(c_notes) ? c_notes[i] : "");
  SetActive(m_rankingContent, type < POPULAR_CARD);
  SetActive(m_popularCardRankingContent, type == POPULAR_CARD);
  SetActive(m_popularDeckRankingContent, type == POPULAR_DECK);
}

void WinMenuRanking::Recv_Rpy_Rank(const Rpy_Rank& reply) {
  ShowContent(static_cast<RankType>(reply.byRankType));
  ShowData(m_rankingContent, static_cast<ERANK_TYPE>(reply.byRankType));
}
void WinMenuRanking::Recv_Rpy_Popular_Card_Rank() {
  ShowContent(POPULAR_CARD);
  ShowData(m_popularCardRankingContent);
}
void WinMenuRanking::Recv_Rpy_Popular_Deck_Rank() {
  ShowContent(POPULAR_DECK);
  ShowData(m_popularDeckRankingContent);
}
