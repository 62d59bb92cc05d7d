#pragma once

#include "framework/controls/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/WarBattle.h"
#include "platform/draw/Forward.h"

class UIWarRankContent;

// The four nations side by side. The better one is, the higher it stands.
class UIWarRankingNation : public BehaviourEx {
 public:
  void SetData(std::vector<TWar_Rank> nations);

 private:
  struct NationRanking {
    Ref<SceneObject> nationObjTr, nationMarkRoot;
    Ref<ImageEx> nationMark, teamMark;
    Ref<UITextConverter> ranking, point;
    Ref<Image> nationWorldFlag;
    SCENE_RECORD(nationObjTr, nationMarkRoot, nationMark, teamMark, ranking, point, nationWorldFlag)
  };

  std::vector<NationRanking> m_nationRanking;  // from the first place to the last
  std::vector<Color> m_nationWolrdFlagColor;   // by country
  std::vector<int> m_rankingImgPositionY;      // by rank
  SCENE_FIELDS(BehaviourEx, m_nationRanking, m_nationWolrdFlagColor, m_rankingImgPositionY)
};

// Who leads in the war on the map: nations, players and unions, in all or with attacks and defences alone.
class WinWarRanking : public WinPageBase {
 public:
  void OnClickNation(bool on);
  void OnClickUser(bool on) { ShowList(on, EWAR_RANK_ALL_USER); }
  void OnClickUnion(bool on) { ShowList(on, EWAR_RNAK_ALL_UNION); }
  void OnClickAtkMedal(bool on) { ShowList(on, EWAR_RANK_ATK_MEDAL); }
  void OnClickDefMedal(bool on) { ShowList(on, EWAR_RANK_DEF_MEDAL); }

  void Recv_Rpy_War_Rank(const Rpy_War_Rank& reply);

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void ShowList(bool on, EWAR_RANK_TYPE type);

  Ref<UIWarRankContent> m_warRankContent;
  Ref<UIWarRankingNation> m_warRankNation;
  Ref<ToggleEx> m_warRankCountryToggle;
  SCENE_FIELDS(WinPageBase, m_warRankContent, m_warRankNation, m_warRankCountryToggle)
  SCENE_HANDLERS(OnClickNation, OnClickUser, OnClickUnion, OnClickAtkMedal, OnClickDefMedal, Recv_Rpy_War_Rank)
};
