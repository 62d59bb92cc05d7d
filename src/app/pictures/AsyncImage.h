#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/assets/AssetKind.h"
#include "platform/draw/Forward.h"

// Shows a picture from the web. Once fetched, it is kept on this device for good.
class AsyncImage : public BehaviourEx {
 public:
  void SetImage(const std::string& address);
  void SetTexture(std::shared_ptr<Texture> texture);  // null: none
  void SetEmpty();                                    // and none is awaited any more

 protected:
  // Also told, without a texture, when the picture was there already.
  virtual void DownloadResult(bool isSuccess, std::shared_ptr<Texture> texture, const AssetBytes* bytes);

 private:
  void Keep(const AssetBytes& bytes) const;

  Ref<RawImage> m_rawImage;
  Ref<SceneObject> m_waiting;  // seen until the picture has come
  std::string m_path;          // the address of what it shows
  RoutineHandle m_download;
  SCENE_FIELDS(BehaviourEx, m_rawImage, m_waiting, m_path)
};
