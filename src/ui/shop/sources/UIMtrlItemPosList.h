#pragma once

#include "data/MapTables.h"
#include "framework/controls/UIFoldOut.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"

class UIScrollContentSimple;
class UserData_ExploreCampaignStage;

// A dungeon or a stage where a material can be won: a tap leads there.
class UIMtrlItemPosListCellToggleChild : public BehaviourEx {
 public:
  using ITEM_POS = MasterData_ItemRecipePos::ITEM_POS;

  void SetData(ITEM_POS pos, int subValue);
  void OnClick();

 private:
  Ref<UITextConverter> m_text;
  Ref<Button> m_button;
  ITEM_POS m_itemPos = ITEM_POS::NONE;
  std::shared_ptr<UserData_ExploreCampaignStage> m_exploreCampaignStageData;  // null while it is closed
  SCENE_FIELDS(BehaviourEx, m_text, m_button)
  SCENE_HANDLERS(OnClick)
};

class UIMtrlItemPosChildList : public UIFoldOut<UIMtrlItemPosListCellToggleChild> {
  SCENE_FIELDS(UIFoldOutBase)
};

// Base of what stands for the arena, the dungeons or a chapter.
class UIMtrlItemPosListCellBase : public BehaviourEx {
 public:
  virtual int ChildCount() const { return 0; }
  virtual void SetData(const MasterData_ItemRecipePos::TLink& link);

 protected:
  MasterData_ItemRecipePos::ITEM_POS m_pos = MasterData_ItemRecipePos::ITEM_POS::NONE;

 private:
  Ref<UITextConverter> m_text;
  SCENE_FIELDS(BehaviourEx, m_text)
};

class UIMtrlItemPosListCellBtn : public UIMtrlItemPosListCellBase {
 public:
  void OnClick();

 private:
  SCENE_FIELDS(UIMtrlItemPosListCellBase)
  SCENE_HANDLERS(OnClick)
};

// One with more than one such place, folded below it.
class UIMtrlItemPosListCellToggle : public UIMtrlItemPosListCellBase {
 public:
  int ChildCount() const override;
  void SetData(const MasterData_ItemRecipePos::TLink& link) override;

 private:
  Ref<UIMtrlItemPosChildList> m_lstChild;
  SCENE_FIELDS(UIMtrlItemPosListCellBase, m_lstChild)
};

// Where a material can be found.
class UIMtrlItemPosList : public BehaviourEx {
 public:
  void SetList(const std::vector<MasterData_ItemRecipePos::TLink>& links);

 private:
  using Cell = UIMtrlItemPosListCellBase;

  Cell* Take(std::vector<Ref<Cell>>& spare, bool isFolding);

  Ref<UIScrollContentSimple> m_scrollRect;
  Ref<UIMtrlItemPosListCellBtn> m_mtrlPosButtonTemplate;
  Ref<UIMtrlItemPosListCellToggle> m_mtrlPosToggleTemplate;
  std::vector<Ref<Cell>> m_lstItem;  // all that were ever needed
  SCENE_FIELDS(BehaviourEx, m_scrollRect, m_mtrlPosButtonTemplate, m_mtrlPosToggleTemplate)
};
