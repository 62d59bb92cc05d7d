/*
 * Shows the pictures of groups and packs to choose from. While a cell is active it is registered
 * with its data and draws the picture when that is loaded. It signs off before it takes other data
 * and when it is disabled. Without a picture the default one is drawn.
 */
#include "ui/summons/UISummonGachaCells.h"

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "model/content/UserData_ChestGroup.h"

REGISTER_SCENE_CLASS(UISummonGachaCellBase)
REGISTER_SCENE_CLASS(UISummonGachaTypeCell)
REGISTER_SCENE_CLASS(UISummonGachaPackCell)

void UISummonGachaCellBase::SetSelected(bool isSelected) {
  m_isSelected = isSelected;
  setPushed(false);
}

void UISummonGachaCellBase::setPushed(bool pushed) {
  SetColor(m_rawImg, m_isSelected && !pushed ? m_colorSelected : m_colorUnselected);
}

void UISummonGachaCellBase::ShowImage(std::shared_ptr<Texture> texture) {
  if (texture)
    m_rawImg->SetTexture(std::move(texture));
  else
    m_rawImg->SetTexture(m_defaultImageName);
}

void UISummonGachaTypeCell::SetData(const GroupRef& data, ClickEvent onClick) {
  // Must come before m_gachaData changes, since Listen works on the stored group and the old one
  // would go on sending its pictures here.
  Listen(false);
  m_gachaData = data;
  m_onClick = std::move(onClick);
  SetSelected(true);
  SetActive(data && data->gachaType() != DEF_CHEST_TYPE_TUTORIAL);
  // A cell that was active all along gets no OnEnable, so it signs up here.
  if (activeInHierarchy()) Listen(true);
}

void UISummonGachaTypeCell::Listen(bool isListening) {
  const ChestPicture::LoadEvent onLoad(this, &UISummonGachaTypeCell::ShowImage);
  if (m_gachaData && isListening) m_gachaData->SetEventLoadMainBanner(onLoad);
  if (m_gachaData && !isListening) m_gachaData->RemoveEventLoadMainBanner(onLoad);
}

void UISummonGachaTypeCell::RefreshImage() {
  ShowImage(m_gachaData ? m_gachaData->mainBannerImg() : nullptr);
}

void UISummonGachaPackCell::SetData(const PackRef& pack, int dataIndex, bool isSelected, Delegate<void(int)> onClick) {
  m_dataIndex = dataIndex;
  m_onClick = std::move(onClick);
  SetSelected(isSelected);
  // The same pack keeps its picture and its registration; only index, handler and selection are
  // new.
  if (pack == m_chestArray) return;
  Release();
  m_chestArray = pack;
  if (!pack) return;
  // Before loading, so that a picture that is there at once isn't missed.
  if (activeInHierarchy()) Listen(true);
  pack->LoadTabImage();
}

void UISummonGachaPackCell::Release() {
  Listen(false);
  m_chestArray = nullptr;
}

void UISummonGachaPackCell::Listen(bool isListening) {
  const ChestPicture::LoadEvent onLoad(this, &UISummonGachaPackCell::ShowImage);
  if (m_chestArray && isListening) m_chestArray->SetEventLoadTabImg(onLoad);
  if (m_chestArray && !isListening) m_chestArray->RemoveEventLoadTabImg(onLoad);
}
