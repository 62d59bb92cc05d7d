#include "framework/lists/UIGridList.h"

#include "framework/base/ExtensionRectTransform.h"
#include "platform/ui/LayoutGroup.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIFixedGridObjectListBase)
REGISTER_SCENE_CLASS(UIGridComponentListBase)

namespace {
// A column of rows, or a row of columns: it fills its parent and makes each of them as large as what is in it.
SceneObject& AddMainGroup(SceneObject& parent, const char* name, eLineOf kind, float spacing, eAlignment alignment) {
  SceneObject& group = SceneObject::Create(name, &parent);
  ExtensionRectTransform::SetAnchorStretchAll(group.GetTransform());
  LineGroup& layout = ExtensionSceneObject::AddLayoutGroup(group, kind, spacing);
  layout.SetChildAlignment(alignment);
  layout.SetControls(eAxes::Both);
  return group;
}

SceneObject& AddLine(SceneObject& parent, std::string name, eLineOf kind, float spacing, eAlignment alignment) {
  SceneObject& group = SceneObject::Create(std::move(name), &parent);
  group.GetTransform().MakeRect();
  ExtensionSceneObject::AddLayoutGroup(group, kind, spacing).SetChildAlignment(alignment);
  return group;
}
}  // namespace

void UIFixedGridObjectListBase::doInitList() {
  if (m_countX <= 0 || m_countY <= 0) return;
  if (!m_template) return CollectObjects();
  const bool hasRows = m_majorOrder == eMajorOrder::RowMajorOrder;
  const eLineOf outer = hasRows ? eLineOf::Rows : eLineOf::Columns, inner = hasRows ? eLineOf::Columns : eLineOf::Rows;
  const int cells = CellsPerLine(), lines = InitCellCount() / cells;
  const int across = hasRows ? 1 : 0;

  constexpr eAlignment c_middle = eAlignment::MiddleCenter;
  SceneObject& main = AddMainGroup(cellParent(), "MainLayoutGroup", outer, m_spacing[across], c_middle);
  for (int i = 0; i < lines; ++i) {
    SceneObject& line = AddLine(main, Format("SubLayoutGroup{0}", i), inner, m_spacing[1 - across], c_middle);
    for (int j = 0; j < cells; ++j) addChild(j, m_template->Clone(&line), line, Format("Cell{0}", j + 1));
  }
  m_template->SetActive(false);
  m_template = nullptr;
}

int UIGridComponentListBase::CreateComponents() {
  InitList();
  return TotalCount();
}

void UIGridComponentListBase::doInitList() {
  if (!m_template || m_constraintCount <= 0 || m_totalCount <= 0) return;
  SceneObject& main = AddMainGroup(cellParent(), "VerticalLayourGroup", eLineOf::Rows, m_spacing.y, m_childAlignment);
  for (int i = 0; i < m_totalCount; ++i) addChild(i, m_template->Clone(&main), main, m_template->Name());
  m_template->SetActive(false);
  m_template = nullptr;
  ShareOut(main);
}

void UIGridComponentListBase::LateUpdate() {
  const Vec2 room = GetTransform().Size();
  const bool isUpright = m_uprightCount > 0 && room.y > room.x;
  if (Count() > 0 && std::exchange(m_isUpright, isUpright) != isUpright) ShareOut(*ObjectAt(0)->Parent()->Parent());
}

void UIGridComponentListBase::ShareOut(SceneObject& main) {
  const bool hasRows = !m_isUpright && m_constraint == eConstraint::FixedRowCount;
  const int count = m_isUpright ? m_uprightCount : m_constraintCount;
  const int rows = hasRows ? count : (m_totalCount + count - 1) / count;
  const int perRow = hasRows ? m_totalCount / rows : count;
  int next = 0;
  for (int i = 0; i < rows; ++i) {
    const std::string name = Format("Line{0}", i);
    SceneObject* row = main.FindChild(name);
    if (!row) row = &AddLine(main, name, eLineOf::Columns, m_spacing.x, m_childAlignment);
    const int end = i == rows - 1 ? m_totalCount : std::min(next + perRow, m_totalCount);  // the last takes the rest
    for (; next < end; ++next) {
      ObjectAt(next)->SetParent(row);
      ObjectAt(next)->SetAsLastSibling();
    }
  }
  for (size_t i = 0; i < main.ChildCount(); ++i) main.Child(i).SetActive(static_cast<int>(i) < rows);
}
