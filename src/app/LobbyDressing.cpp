#include "app/LobbyDressing.h"

#include "framework/assets/ResourceLoader.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(NationBgmSoundLinker)
REGISTER_SCENE_CLASS(UILobbyBackground)

std::string NationBgmSoundLinker::GetBgmSoundID() const {
  return UserData_Account::GetNationBgmSoundID();
}

void UILobbyBackground::Awake() {
  const std::string path = Format("Image/Background/country_BG_{0:D2}.png", UserData_Account::userCountryByte());
  if (auto* picture = Get<RawImage>()) picture->SetTexture(ResourceLoader::Load<Texture>(path));
}
