/*
 * Declares picture cells that report a click. The base draws the picture and picks its colour from
 * selection and press. A type cell answers a click with its group, a pack cell with its index.
 * Both share ownership of their data, so it is still there when they sign off from it.
 */
#pragma once

#include <memory>

#include "framework/lists/UIScrollCell.h"
#include "platform/draw/Forward.h"
#include "ui/summons/Forward.h"

class RawImageEx;

// A picture to choose by. It is darker while it isn't chosen, or is being pressed.
class UISummonGachaCellBase : public UIScrollCell, public IPointerUpHandler {
 public:
  void SetSelected(bool isSelected);
  // Changes the colour alone; the selection stays as it is.
  void setPushed(bool pushed);

  void OnPointerDown(PointerEventData&) override { setPushed(true); }
  void OnPointerUp(PointerEventData&) override { setPushed(false); }

 protected:
  void ShowImage(std::shared_ptr<Texture> texture);  // or what stands for all that are missing

 private:
  Ref<RawImageEx> m_rawImg;
  std::string m_defaultImageName;
  Color m_colorSelected{1, 1, 1, 1}, m_colorUnselected{0.5f, 0.5f, 0.5f, 1};
  bool m_isSelected = true;
  SCENE_FIELDS(UIScrollCell, m_rawImg, m_defaultImageName, m_colorSelected, m_colorUnselected)
};

// Packs that are offered together.
class UISummonGachaTypeCell : public UISummonGachaCellBase {
 public:
  using GroupRef = std::shared_ptr<UserData_ChestGroup>;
  using ClickEvent = Delegate<void(const GroupRef&)>;

  void SetData(const GroupRef& data, ClickEvent onClick);
  void RefreshImage();

  void OnCellClick() override { m_onClick(m_gachaData); }
  void OnEnable() override { Listen(true); }
  void OnDisable() override { Listen(false); }

 private:
  // Does nothing without data, so OnEnable may come before SetData.
  void Listen(bool isListening);

  GroupRef m_gachaData;
  ClickEvent m_onClick;
  SCENE_FIELDS(UISummonGachaCellBase)
};

// One of them.
class UISummonGachaPackCell : public UISummonGachaCellBase {
 public:
  using PackRef = std::shared_ptr<UserData_ChestArray>;

  void SetData(const PackRef& pack, int dataIndex, bool isSelected, Delegate<void(int)> onClick);
  // Forgets the pack too, so that SetData with the same one signs up and loads again.
  void Release();
  int dataIndex() const { return m_dataIndex; }

  void OnCellClick() override { m_onClick(m_dataIndex); }
  void OnEnable() override { Listen(true); }
  void OnDisable() override { Listen(false); }

 private:
  void Listen(bool isListening);

  PackRef m_chestArray;
  // -1 until SetData has given it a place.
  int m_dataIndex = -1;
  Delegate<void(int)> m_onClick;
  SCENE_FIELDS(UISummonGachaCellBase)
};
