/*
 * Declares a panel, opened inside another page rather than as a window, that works on its own list
 * of chosen statuses. Open fills it, ticks change it, and the caller gets it through fnConfirm or
 * hears fnCancel instead. Cells of the chosen list send their unselect clicks back to the panel
 * through a delegate.
 */
#pragma once

#include <string>

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "model/filters/CardFilterCardSkillStatus.h"
#include "platform/ui/Forward.h"
#include "ui/filters/UIFilterTabFoldOut.h"

// One of the statuses that are looked for. A touch explains it.
class UIFilterSkillStatusSelectedEffectCell : public UIScrollCell {
 public:
  using Effect = CardFilterCardSkillStatusEffect;
  void SetData(Effect& effect, Delegate<void(Effect&)> onClickUnselect);
  void OnClickUnselect();
  void OnCellClick() override;

 private:
  std::vector<Ref<SceneObject>> m_signs;  // in the order of SkillDefine::eEffectSignType
  Ref<UITextConverter> m_textName;
  // The effect itself, not a copy: unselecting passes it back so that its flag can be changed.
  // Null until SetData.
  Ref<Effect> m_filterDataRef;
  Delegate<void(Effect&)> m_onClickUnselect;
  SCENE_FIELDS(UIScrollCell, m_signs, m_textName)
  SCENE_HANDLERS(OnClickUnselect)
};

// A part of the filter in which the player ticks statuses, one by one, by kinds, or all. They hold when he confirms.
class WinCardSkillStatusFilter : public BehaviourEx {
 public:
  using Group = CardFilterCardSkillStatusCategoryGroup;
  using Effect = CardFilterCardSkillStatusEffect;

  // Hides the panel and connects the list of chosen effects; needed once, before the first Open.
  void Init();
  // The categories are kept by reference until the panel closes, while selected is copied. Just
  // one of the two callbacks is called for each opening that ends with a click on confirm or
  // cancel.
  void Open(const std::string& idTitle, Group& categories, const Effect::List& selected,
            Delegate<void(const Effect::List&)> fnConfirm, Action fnCancel);
  void OnClickAllOrReset();
  void OnClickConfirm();
  void OnClickCancel();

 private:
  void InitCategory(UIFilterFoldOutCell& cell, CardFilterCardSkillStatusCategory& category);
  template <class Item>
  void InitToggle(UIFilterToggle& toggle, Item& item, const std::string& idName);
  // To be called after each change of m_selectedEffects, which it also sorts.
  void RefreshUIs();
  void RefreshSelectedCell(UIScrollCell& cell, int idxData);
  void Close();

  Ref<UITextConverter> m_textTitle, m_textSelectedCount, m_textAllOrResetButton;
  Ref<UIFilterFoldOutList> m_uiCategoryList;
  Ref<UIScrollContent> m_selectedEffectList;
  Ref<Selectable> m_btnConfirm;
  // Null while the panel is closed, which makes OnClickAllOrReset do nothing.
  Ref<Group> m_filterCategoryGroupRef;
  Effect::List m_selectedEffects;
  Delegate<void(const Effect::List&)> m_onConfirmSkillStatusSubTypes;
  Action m_onCancel;
  SCENE_FIELDS(BehaviourEx, m_textTitle, m_textSelectedCount, m_textAllOrResetButton, m_uiCategoryList,
               m_selectedEffectList, m_btnConfirm)
  SCENE_HANDLERS(OnClickAllOrReset, OnClickConfirm, OnClickCancel)
};
