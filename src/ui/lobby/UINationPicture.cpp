#include "ui/lobby/UINationPicture.h"

#include "framework/assets/ResourceLoader.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UINationPicture)

void UINationPicture::Awake() {
  const auto path = TryFormat(m_path, UserData_Account::userCountryByte());
  if (auto* image = Get<Image>(); image && path) image->SetSprite(ResourceLoader::Load<Sprite>(*path));
}
