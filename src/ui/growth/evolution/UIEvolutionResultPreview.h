/*
 * Pairs a cell for one possible result with the list that holds such cells. Both refer to the same
 * UserData_Evolution, whose current recipe index alone decides which cell is selected. The list's
 * SetData has to come before its cells can show anything.
 */
#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "model/growth/UserData_Evolution.h"

class UICardRarity;
class UICardWhole;
class UILocalizeCardEnablePosRow;
class UIObjectInstanceMaker;
class UIScrollContent;

// One of the cards that the chosen one can become; a tap chooses it. Those that the player has never had lie on their
// faces.
class UIEvolutionResultPreviewCell : public UIScrollCell {
 public:
  void SetData(UserData_Evolution& data, int index);
  // Needs a result card from an earlier SetData, as it reads the card without a test.
  void RefreshLevelAndExp();

  void OnClickCardImage();
  void OnToggleSelect(bool bOn);
  void OnCreated() override;

 private:
  // False while no data is set, so a fresh cell with its index of 0 doesn't pass for the chosen
  // one.
  bool IsSelected() const { return m_dataEvolutionRef && m_dataEvolutionRef->currRecipeIndex() == m_index; }

  Ref<Toggle> m_toggleSelected;
  Ref<UIObjectInstanceMaker> m_cardMaker;
  Ref<UICardRarity> m_rarity;
  Ref<UITextConverter> m_txtCardName, m_txtLimitBreakCount, m_txtLimitedSheets;
  Ref<Text> m_txtLevel, m_txtCost;
  Ref<Slider> m_expSlider;
  Ref<UILocalizeCardEnablePosRow> m_txtPosRow;
  // Made once in OnCreated and given another card at each SetData.
  Ref<UICardWhole> m_uiCard;
  Ref<UserData_Evolution> m_dataEvolutionRef;
  int m_index = 0;
  // Null when the index has no recipe. Shared ownership keeps the card alive between SetData and a
  // later tap.
  std::shared_ptr<UserData_MyCardTemp> m_resultCard;
  SCENE_FIELDS(UIScrollCell, m_toggleSelected, m_cardMaker, m_rarity, m_txtCardName, m_txtLevel, m_txtLimitBreakCount,
               m_expSlider, m_txtCost, m_txtPosRow, m_txtLimitedSheets)
  SCENE_HANDLERS(OnClickCardImage, OnToggleSelect)
};

// All of them.
class UIEvolutionResultPreview : public BehaviourEx {
 public:
  void SetData(UserData_Evolution& data);
  void RefreshCells();
  void RefreshCell(UIScrollCell& cell, int index);

  void Awake() override;

 private:
  Ref<SceneObject> m_rootEmpty, m_rootResult;
  Ref<UIScrollContent> m_scrollContent;
  Ref<UserData_Evolution> m_dataEvolution;
  SCENE_FIELDS(BehaviourEx, m_rootEmpty, m_rootResult, m_scrollContent)
};
