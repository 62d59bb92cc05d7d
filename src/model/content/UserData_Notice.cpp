/*
 * Keeps the links of the server's latest popup notices and hands out one per call, in the order
 * received; a new reply replaces what is left.
 */
#include "model/content/UserData_Notice.h"

#include "net/records/Event.h"

std::optional<std::string> UserData_Notice::TryGetNextUrl() {
  if (!instance() || instance()->m_urls.empty()) return std::nullopt;
  std::string url = std::move(instance()->m_urls.front());
  instance()->m_urls.pop_front();
  return url;
}

void UserData_Notice::Recv_Rpy_Popup_Notice(const Rpy_Popup_Notice& reply) {
  if (!instance()) return;
  instance()->m_urls.clear();
  for (const TPopupNotice& notice : reply.lst_popup_notice) instance()->m_urls.push_back(notice.strLinkAddr);
}
