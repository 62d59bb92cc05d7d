#include "framework/windows/UILinkerByGUID.h"

#include "framework/pages/AppMain.h"

REGISTER_SCENE_CLASS(UILinkerByGUID)
REGISTER_SCENE_CLASS(UILinkerPage)

const std::string& UILinkerByGUID::linkedObjectPath() {
  if (!m_pathObj) m_pathObj = convGuidToPath(m_guidObj);
  return *m_pathObj;
}

void UILinkerByGUID::ChangeLinkedObjGUID(std::string guid) {
  m_guidObj = std::move(guid);
  m_pathObj.reset();
  linkedObjectPath();
}

void UILinkerByGUID::DoLinkWithArgs(const OpenArgs& args) {
  if (isValidLinker()) doLink(linkedObjectPath(), args);
}

void UILinkerByGUID::OnToggleNotify(bool bOn) {
  if (bOn) m_onClickNotify.Raise(this);
}

std::string UILinkerPage::convGuidToPath(const std::string& guid) {
  return AppData::GetPagePath(guid);
}

void UILinkerPage::doLink(const std::string& path, const OpenArgs& args) {
  AppMain::ChangePage(linkedObjectGUID(), path, m_needLoadingScreen, std::dynamic_pointer_cast<IPageOpenParam>(args));
}
