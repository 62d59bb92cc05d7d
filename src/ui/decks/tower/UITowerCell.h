#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "util/Event.h"

class UIImageProgress;
struct UserData_TowerofGod_Info;

// A floor of the tower.
class UITowerCell : public UIScrollCell {
 public:
  enum class ETOWER_TYPE { CURRENT, PAST, FUTURE };
  using FloorRef = std::shared_ptr<UserData_TowerofGod_Info>;

  void SetData(FloorRef floor, ETOWER_TYPE type, Delegate<void(UITowerCell&)> fnClick);
  void SetSelected(bool bSelected) { SetActive(m_objSelectEfx, bSelected); }
  const FloorRef& towerInfo() const { return m_towerInfo; }

  void OnCellClick() override;
  void OnDestroy() override;

 private:
  void ShowNeed();

  Ref<UITextConverter> m_text;
  Ref<ImageEx> m_imgTower;
  Ref<SceneObject> m_objSelectEfx;
  Ref<UIImageProgress> m_stars;
  Ref<UITextConverter> m_needLevel;  // in place of the stars, while the ship is too small
  FloorRef m_towerInfo;
  Delegate<void(UITowerCell&)> m_onClickAction;
  SCENE_FIELDS(UIScrollCell, m_text, m_imgTower, m_objSelectEfx, m_stars, m_needLevel)
};
