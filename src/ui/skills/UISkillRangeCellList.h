#pragma once

#include "data/CardSkillFuncTables.h"
#include "framework/lists/UIGridList.h"
#include "framework/pictures/Forward.h"

// One cell of a small picture of the board.
class UISkillRangeCell : public BehaviourEx {
 public:
  void SetSpriteName(const std::string& name);
  void SetEmpty();

 private:
  Ref<ImageEx> m_imgCell;
  SCENE_FIELDS(BehaviourEx, m_imgCell)
};

// Which cells of one side of the board a skill reaches. The front rows of both sides face each other.
class UISkillRangeCellList : public UIFixedGridListComponent<UISkillRangeCell> {
 public:
  enum class eTeamType : int { OTHER = 16, SELF = 32, BOTH = 48 };

  void Init() { InitList(); }
  // A side that the skill doesn't reach isn't shown.
  void SetData(Skill::eRangeType rangeType, Skill::eRowFlag rowFlag);
  void SetData(const MasterData_CardSkillFunc& sf) { SetData(sf.targetRangeType, sf.targetRowFlag); }

 private:
  eTeamType m_teamType = eTeamType::SELF;
  std::string m_prefixSpriteName = "SkillRange_";
  // The card itself, cells of which all or some are reached, the one cell that is, and a card that isn't.
  std::string m_spriteNameCircle = "Circle", m_spriteNameRect = "Normal", m_spriteNameUnit = "Unit",
              m_spriteNameNone = "None";
  std::string m_postfixSpriteSelfName = "_Red", m_postfixSpriteOtherName = "_Blue";
  std::vector<int> m_selfObjIndices = {6, 7, 8, 3, 4, 5, 0, 1, 2};  // where the cells of the own side are drawn
  Ref<SceneObject> m_selfSide, m_otherSide;  // what says whose side it is, and where its front is
  SCENE_FIELDS(UIFixedGridObjectListBase, m_selfSide, m_otherSide, m_teamType, m_prefixSpriteName, m_spriteNameCircle,
               m_spriteNameRect, m_spriteNameUnit, m_spriteNameNone, m_postfixSpriteSelfName, m_postfixSpriteOtherName,
               m_selfObjIndices)
};
ENUM_NAMES(UISkillRangeCellList::eTeamType, OTHER, SELF, BOTH)
