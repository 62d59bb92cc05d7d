#include "framework/assets/ResourceLoader.h"
#include "framework/settings/AppData.h"
#include "framework/windows/UILinkerByGUID.h"

REGISTER_SCENE_CLASS(UILinkerObject)

std::string UILinkerObject::convGuidToPath(const std::string& guid) {
  return AppData::GetObjectPath(guid);
}

void UILinkerObject::doLink(const std::string& path, const OpenArgs&) {
  m_instObj ? SetObjActive(true) : Make(ResourceLoader::Load<Template>(path).get());
}

void UILinkerObject::Make(const Template* from) {
  if (from) m_instObj = from->Create(m_objParent.Get());
}

std::shared_ptr<AsyncOperation> UILinkerObject::LoadAsync(LoadDone fnLoadDone) {
  if (m_instObj || !isValidLinker()) return nullptr;
  return ResourceLoader::LoadAsync<Template>(
      linkedObjectPath(), {this, [this, fnLoadDone](const std::string&, const std::shared_ptr<Template>& loaded) {
                             if (!m_instObj) Make(loaded.get());
                             if (loaded && m_instObj) fnLoadDone(*m_instObj);
                           }});
}

void UILinkerObject::SetObjParent(SceneObject* parent) {
  m_objParent = parent;
  if (m_instObj) m_instObj->SetParent(parent);
}

// Under a parent it goes with that one.
void UILinkerObject::OnDestroy() {
  if (m_instObj && !m_objParent) m_instObj->Destroy();
}
