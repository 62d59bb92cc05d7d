/*
 * Decides which picture stands for a product. SetImage tries the two sprite images first and then
 * starts a download, with the first reward shown in the meantime; DownloadResult settles which of
 * the two stays. Both end in SetImageType, which empties whatever does not belong to the chosen
 * kind.
 */
#include "ui/shop/UIShopAsyncImage.h"

#include "framework/pictures/ImageEx.h"
#include "ui/widgets/UIRewardObj.h"

REGISTER_SCENE_CLASS(UIShopAsyncImage)

void UIShopAsyncImage::SetImage(const UserData_Shop::ProductData& product) {
  m_productData = product;
  if (product.iconURL.empty()) return SetImageType(ImageType::Reward);
  // An iconURL of "0" asks for the default picture; any other text is itself the name.
  const std::string& name = product.iconURL == "0" ? m_productDefaultImgName : product.iconURL;
  for (const auto& image : {m_productImage_Localized, m_productImage2})
    if (image) image->SetEmpty();
  // The first image that takes the sprite wins, so the second is tried only if the localized one
  // is absent or fails.
  for (const auto& image : {m_productImage_Localized, m_productImage2})
    if (image && image->SetSprite(name)) return SetImageType(ImageType::Product);
  SetImageType(ImageType::Reward);  // until it has come
  AsyncImage::SetImage(name);
}

void UIShopAsyncImage::DownloadResult(bool isSuccess, std::shared_ptr<Texture> texture, const AssetBytes* bytes) {
  AsyncImage::DownloadResult(isSuccess, std::move(texture), bytes);
  SetImageType(isSuccess ? ImageType::Download : ImageType::Reward);
}

void UIShopAsyncImage::SetImageType(ImageType type) {
  if (type != ImageType::Download) SetEmpty();
  for (const auto& image : {m_productImage_Localized, m_productImage2})
    if (image && type != ImageType::Product) image->SetEmpty();
  // Also keeps rewardList[0] below from being read when the product has no rewards.
  const bool isReward = type == ImageType::Reward && !m_productData.rewardList.empty();
  m_uiRewardObj->SetActive(isReward);
  if (!isReward) return;
  const UserData_Shop::RewardData& first = m_productData.rewardList[0];
  m_uiRewardObj->SetData(first.rewardType, first.pid, first.count, false, false);
}
