#pragma once

#include "framework/lists/UIObejctList.h"
#include "platform/core/Alignment.h"
#include "util/EnumNames.h"

enum class eMajorOrder { RowMajorOrder, ColumnMajorOrder };
ENUM_NAMES(eMajorOrder, RowMajorOrder, ColumnMajorOrder)

// A known number of copies in rows and columns, counted one row or one column after the other.
class UIFixedGridObjectListBase : public UIObejctListBase {
 public:
  int InitCellCount() const { return m_countX * m_countY; }

 protected:
  void doInitList() override;
  int CreatedAs(int index) const override { return index % CellsPerLine(); }  // in its row or column

 private:
  int CellsPerLine() const { return m_majorOrder == eMajorOrder::RowMajorOrder ? m_countX : m_countY; }

  eMajorOrder m_majorOrder = eMajorOrder::ColumnMajorOrder;
  int m_countX = 1, m_countY = 1;
  Vec2 m_spacing;
  SCENE_FIELDS(UIObejctListBase, m_majorOrder, m_countX, m_countY, m_spacing)
};
template <class T>
using UIFixedGridListComponent = UIListOf<T, UIFixedGridObjectListBase>;
using UIFixedGridListSceneObject = UIListOf<SceneObject, UIFixedGridObjectListBase>;

enum class eConstraint { FixedColumnCount, FixedRowCount };
ENUM_NAMES(eConstraint, FixedColumnCount, FixedRowCount)

// A number of copies in so many rows, or so many to a row, of which the first few are shown. Where the list is higher
// than wide there can be another number to a row.
class UIGridComponentListBase : public UIObejctListBase {
 public:
  int CreateComponents();  // answers how many there are
  int TotalCount() const { return Count(); }
  int ActiveCount() const { return m_activeCount; }
  int SetActiveCount(int cnt) { return m_activeCount = ShowObjects(cnt); }

  void LateUpdate() override;

 protected:
  void doInitList() override;

  int m_totalCount = 0;

 private:
  void ShareOut(SceneObject& main);

  Vec2 m_spacing;
  eAlignment m_childAlignment = eAlignment::MiddleCenter;
  eConstraint m_constraint = eConstraint::FixedRowCount;
  int m_constraintCount = 2;
  int m_uprightCount = 0;
  bool m_isUpright = false;
  int m_activeCount = 0;
  SCENE_FIELDS(UIObejctListBase, m_totalCount, m_spacing, m_childAlignment, m_constraint, m_constraintCount,
               m_uprightCount)
};
template <class T>
using UIGridComponentList = UIListOf<T, UIGridComponentListBase>;
