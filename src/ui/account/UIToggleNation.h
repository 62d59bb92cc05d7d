#pragma once

#include "framework/controls/ToggleEx.h"
#include "framework/lists/UIFixedList.h"
#include "framework/pictures/ImageEx.h"

struct MasterData_Nation;

// A nation's flag, to be chosen.
class UIToggleNation : public ToggleEx {
 public:
  using OnSelect = Delegate<void(const MasterData_Nation* data)>;

  void Init(const MasterData_Nation& data, Color selectColor, OnSelect onSelect);
  void ShowFavorite(bool bShow);
  void Select();  // tells of it even when it is chosen already

  void OnDestroy() override;

 private:
  void OnValueChanged(bool bOn);

  Ref<ImageEx> m_nationImage, m_nationName;
  Ref<Image> m_favoriteImage, m_selectImage;
  const MasterData_Nation* m_NationData = nullptr;
  OnSelect m_onSelect;
  SCENE_FIELDS(ToggleEx, m_nationImage, m_nationName, m_favoriteImage, m_selectImage)
};

// All nations side by side. The one that needs hands most says so, and is chosen first.
class UIToggleNationList : public UIFixedComponentList<UIToggleNation> {
 public:
  UIToggleNationList() { m_isAutoGen = false; }

  void Init(const std::vector<Color>& selectColors, const UIToggleNation::OnSelect& onSelect);
  void SetDefulatNation(int nation);

  void OnEnable() override;

 private:
  int m_recomandCountry = 0;  // its place in the list
  SCENE_FIELDS(UIFixedListBase)
};
