#pragma once

#include "app/pictures/AsyncImage.h"
#include "framework/pictures/Forward.h"
#include "model/content/UserData_Shop.h"

class UIRewardObj;

// What a product looks like: a picture of the game's own, one from the web, or else the first thing that is in it.
class UIShopAsyncImage : public AsyncImage {
 public:
  enum class ImageType { Download, Product, Reward };

  void SetImage(const UserData_Shop::ProductData& product);

 protected:
  void DownloadResult(bool isSuccess, std::shared_ptr<Texture> texture, const AssetBytes* bytes) override;

 private:
  void SetImageType(ImageType type);

  std::string m_productDefaultImgName;
  Ref<ImageEx> m_productImage_Localized, m_productImage2;
  Ref<UIRewardObj> m_uiRewardObj;
  UserData_Shop::ProductData m_productData;
  SCENE_FIELDS(AsyncImage, m_productDefaultImgName, m_productImage_Localized, m_productImage2, m_uiRewardObj)
};
