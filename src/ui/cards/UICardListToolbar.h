/*
 * Declares a toolbar that keeps no filter state itself: order and filter are in
 * UserData_CardFilter, the searched name is in the list. The scene calls the handlers, while the
 * list calls the methods that show its state or open the window.
 */
#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "platform/ui/Forward.h"

struct WinCardFilterOpenParam;

// What stands above a list of cards: its order, the filter, and a search by name.
class UICardListToolbar : public BehaviourEx {
 public:
  void ShowSortOption(const std::string& idName);
  void OnClickSortOption();

  void OnToggleFilter(bool bOn);
  // For the list to call, as its arguments carry the list's own callback.
  void OpenFilter(std::shared_ptr<WinCardFilterOpenParam> args);
  void NotifyClosedFilterPopup();
  void OnClickResetFilter();

  void OnClickSearchByName();
  // The list ignores a name equal to the one it already has.
  void OnInputEndSearchName(std::string text);
  void EmptySearchName();

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnFilterChanged();

  Ref<UITextConverter> m_sortOptionName;
  Ref<UILinkerWindow> m_winSortOptionLinker, m_winFilterLinker;
  Ref<Toggle> m_tglFilter;
  Ref<SceneObject> m_btnResetFilter;  // while cards are hidden
  Ref<InputField> m_inputSearchName;
  SCENE_FIELDS(BehaviourEx, m_sortOptionName, m_winSortOptionLinker, m_winFilterLinker, m_tglFilter, m_btnResetFilter,
               m_inputSearchName)
  SCENE_HANDLERS(OnClickSortOption, OnToggleFilter, OnClickResetFilter, OnClickSearchByName, OnInputEndSearchName)
};
