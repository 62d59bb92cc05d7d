#include "app/LoadingScreen_Barque.h"

#include "data/GuideTables.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"

REGISTER_SCENE_CLASS(LoadingScreen_Barque)

namespace {
void Show(const Ref<RawImage>& image, const std::string& path) {
  if (!image) return;
  image->SetTexture(ResourceLoader::Load<Texture>(path));
  BehaviourEx::SetActive(&image->Owner(), image->GetTexture() != nullptr);
}
}  // namespace

void LoadingScreen_Barque::OpenWithoutLoadingSlider() {
  LoadingScreenBase::OpenWithoutLoadingSlider();
  SetActive(m_loadingText, false);
}

void LoadingScreen_Barque::ApplyLoadingParam(bool bRefreshBgAndTip, const std::shared_ptr<ILoadingStartParam>& args) {
  if (!bRefreshBgAndTip) return;
  const auto* wanted = dynamic_cast<const LoadingScreen_BarqueParam*>(args.get());
  const MasterData_LoadingImage* image = wanted ? MasterTable_LoadingImage::GetData(wanted->pidLoadingImage) : nullptr;
  if (!image) image = MasterTable_LoadingImage::GetRandomData();
  if (image) {
    Show(m_rawImgBackground, image->GetBackgroundResourcePath());
    Show(m_rawImgCharacter, image->GetFigureResourcePath());
  }
  const MasterData_LoadingTip* tip = MasterTable_LoadingTip::GetRandomData();
  const std::string byChance = tip ? tip->textCode : std::string();
  SetConvCode(m_txtTip, wanted && !wanted->tipTextCode.empty() ? wanted->tipTextCode : byChance);
}

void LoadingScreen_Barque::OnLoadingDone() {
  m_loadingText->SetEmpty();
  SetActive(false);
}
