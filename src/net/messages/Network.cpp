/*
 * Finds or creates the scene object that carries the network components and keeps it over scene
 * changes; the addresses are set first, before a link is added.
 */
#include "net/messages/Network.h"

#include "net/links/LogWrite.h"
#include "net/links/NetAS.h"
#include "net/links/NetCS.h"
#include "net/links/NetGS.h"
#include "net/links/NetLS.h"
#include "net/links/Net_Address.h"
#include "net/messages/NetManager_GS.h"
#include "platform/core/Application.h"

namespace {
template <class T>
SceneObject* Owner() {
  const T* found = Application::Current()->FindAny<T>(eInactive::Include);
  return found ? &found->Owner() : nullptr;
}

template <class... T>
SceneObject& HostOf() {
  // The first listed type found in the scene, inactive ones included, provides the host. Missing
  // types are added in the listed order, so NetManager_GS comes before NetGS.
  SceneObject* host = nullptr;
  ((host = host ? host : Owner<T>()), ...);
  if (!host) host = &SceneObject::Create("Network");
  (void(Owner<T>() || (host->Add<T>(), true)), ...);
  return *host;
}
}  // namespace

SceneObject& SetUpNetwork() {
  Net_Address::instance().SetAddr();
  SceneObject& host =
      HostOf<NetManager_GS, NetAS, NetLS, NetGS, NetCS, LogWrite>();  // the game link asks the first at once
  Application::Current()->KeepOverScenes(host);
  host.SetAsFirstSibling();
  return host;
}
