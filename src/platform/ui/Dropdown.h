#pragma once

#include <string>
#include <vector>

#include "platform/ui/Selectable.h"
#include "util/Event.h"

// Shows one of several options, and all of them when it is pressed. Touching anything else closes the list again.
//
// The list is a hidden object below the dropdown; the first toggle in it stands for one option and is copied for each.
class Dropdown : public Selectable, public IPointerClickHandler {
 public:
  Event<int> onValueChanged;

  const std::vector<std::string>& Options() const { return m_options; }
  // A selection beyond the last one moves there, and nobody is told.
  void SetOptions(std::vector<std::string> options);
  int Value() const { return m_value; }
  void SetValue(int index);

  void Open();
  void Close();
  bool IsOpen() const { return static_cast<bool>(m_open); }

  void OnPointerClick(PointerEventData& event) override;
  void Awake() override;
  void OnDisable() override;
  void OnFieldsChanged() override;

 protected:
  virtual SceneObject& CreateList(const SceneObject& original);
  virtual Toggle& CreateItem(const Toggle& original);
  virtual void DestroyItem(Toggle& item);

 private:
  int Clamped(int index) const;
  void Choose(int index);
  void ShowValue();

  std::vector<std::string> m_options;
  int m_value = 0;
  Ref<Text> m_caption;
  Ref<SceneObject> m_list;

  Ref<SceneObject> m_open, m_cover;
  std::vector<Ref<Toggle>> m_items;
  SCENE_FIELDS(Selectable, m_options, m_value, m_caption, m_list, onValueChanged)
};
