#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/UICombinedTextConverter.h"
#include "net/records/Ranking.h"

class UITextConverter;

// The cup for the first three, and the number of everybody else.
void ShowPlace(int rank, const Ref<ImageEx>& trophy, const Ref<Text>& number);

// A union's level.
class UIRankingUnionLevelLocalizeText : public UICombinedTextConverter {
 public:
  void SetLevel(int level);

 protected:
  bool isCallEventOnEnable() const override { return true; }
  bool isNeedRefreshText() const override { return m_rankingLevel > 0; }
  std::string GetCombinedText() const override;

 private:
  int m_rankingLevel = 0;
  SCENE_FIELDS(UICombinedTextConverter)
};

// A player's or a union's place in a ranking.
class UIRankingCell : public UIScrollCell {
 public:
  void SetData(const TRank& rank, ERANK_TYPE type);
  void OnClickProfile();

 private:
  Ref<Text> m_TextRanking, m_TextName, m_exp, m_battleLevel;
  Ref<ImageEx> m_trophy, m_imgWarRank, m_unionEmblem;
  Ref<UIRankingUnionLevelLocalizeText> m_unionLevel;
  Ref<UITextConverter> m_txtWarRank;
  int64_t m_iUserNo = 0;
  ERANK_TYPE m_rankType = ERANK_ARENA;
  SCENE_FIELDS(UIScrollCell, m_TextRanking, m_TextName, m_exp, m_battleLevel, m_trophy, m_imgWarRank, m_unionEmblem,
               m_unionLevel, m_txtWarRank)
  SCENE_HANDLERS(OnClickProfile)
};
