#pragma once

#include "platform/ui/Selectable.h"
#include "util/Event.h"

// Notices when a control can no longer be used, or can be used again.
class SelectionStateWatcher {
 public:
  Event<bool> m_onInteractableStateChanged;

  bool isInteractable() const { return m_isInteractable; }
  void InitWatcher(const Selectable& ui) { m_isInteractable = ui.IsInteractable(); }
  // Whether that has changed since the last call. Listeners hear of it first.
  bool DoStateTransition(const Selectable& ui) {
    if (ui.IsInteractable() == m_isInteractable) return false;
    m_onInteractableStateChanged.Raise(ui.IsInteractable());
    InitWatcher(ui);
    return true;
  }

 private:
  bool m_isInteractable = true;
};
