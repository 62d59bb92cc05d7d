#pragma once

#include "platform/ui/EventHandlers.h"
#include "ui/skills/UISkillFuncType.h"
#include "util/Event.h"

class UIRowSkillRecommandMark;
class UISkillInfoDetail;
class UISkillInfoSimple;
struct MasterData_Card;

// One of a card's skills, in a line or with everything about it.
class UICardInfoSimple_SkillCell : public UISkillFuncType, public IPointerDownHandler, public IPointerClickHandler {
 public:
  void Init();
  void SetSkillData(const MasterData_Card& card, eSkillType skillType, const CardSkill* cardSkill);
  void SetExpand(bool bExpand);

  void OnPointerDown(PointerEventData&) override {}  // the press is the cell's, or there would be no click
  void OnPointerClick(PointerEventData&) override { m_onClick.Raise(&Owner()); }

 private:
  Ref<UITextConverter> m_txtSpGauge;  // the turns until a special skill
  Ref<UIRowSkillRecommandMark> m_recommendMark;
  Ref<SceneObject> m_arrowClosed, m_arrowExpanded;
  Ref<SceneObject> m_rootInfo;
  Ref<UISkillInfoSimple> m_infoSimple;
  Ref<UISkillInfoDetail> m_infoDetail;
  Event<Ref<SceneObject>> m_onClick;
  SCENE_FIELDS(UISkillFuncType, m_txtSpGauge, m_recommendMark, m_arrowClosed, m_arrowExpanded, m_rootInfo, m_infoSimple,
               m_infoDetail, m_onClick)
};
