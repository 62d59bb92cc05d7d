#include "ui/social/rankings/UIRankingCell.h"

#include "data/LevelTables.h"
#include "data/WarRankTables.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIRankingUnionLevelLocalizeText)
REGISTER_SCENE_CLASS(UIRankingCell)

void ShowPlace(int rank, const Ref<ImageEx>& trophy, const Ref<Text>& number) {
  constexpr int c_trophies = 3;
  const bool hasTrophy = rank >= 1 && rank <= c_trophies;
  SetSprite(trophy, hasTrophy ? Format("Rangking_Trophy_{0:D2}", rank) : "");
  SetText(number, hasTrophy ? std::string() : std::to_string(rank));
}

void UIRankingUnionLevelLocalizeText::SetLevel(int level) {
  m_rankingLevel = level;
  if (level > 0) ApplyConvertedText();
}
std::string UIRankingUnionLevelLocalizeText::GetCombinedText() const {
  return Format("{0}.{1}", MasterTable_TextBase::GetText("UI00241"), m_rankingLevel);
}

void UIRankingCell::SetData(const TRank& rank, ERANK_TYPE type) {
  m_iUserNo = rank.lUserNo;
  m_rankType = type;
  ShowPlace(rank.iRank, m_trophy, m_TextRanking);
  SetText(m_TextName, rank.strRankName);
  SetText(m_exp, Format("{0:N0} pt", rank.iRank_Point));

  const bool isUnion = type == ERANK_UNION, isWar = type == ERANK_WAR_GRADE, isArena = type == ERANK_ARENA;
  const MasterData_UnionEmblem* emblem = isUnion ? MasterTable_UnionEmblem::GetData(rank.iCommonValue) : nullptr;
  m_unionEmblem->SetActive(emblem != nullptr);
  if (emblem) m_unionEmblem->SetSprite(emblem->Resource_Name);
  m_unionLevel->SetActive(isUnion && rank.iLevel > 0);
  m_unionLevel->SetLevel(isUnion ? rank.iLevel : 0);
  const MasterData_WarRank* grade = isWar ? MasterTable_WarRank::GetRankData(rank.iLevel) : nullptr;
  m_imgWarRank->SetActive(grade != nullptr);
  if (grade) m_imgWarRank->SetSprite(grade->iconName);
  grade ? m_txtWarRank->SetConvCode(grade->nameString) : m_txtWarRank->SetEmpty();
  SetActive(m_battleLevel, isArena);
  if (isArena) SetText(m_battleLevel, rank.iLevel);
}

void UIRankingCell::OnClickProfile() {
  if (m_rankType != ERANK_UNION) NetManager_GS::Send_Req_User_Profile({.lUserNo = m_iUserNo});
}
