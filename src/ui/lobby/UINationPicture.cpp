#include "ui/lobby/UINationPicture.h"

#include "framework/assets/ResourceLoader.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UINationPicture)

void UINationPicture::OnEnable() {
  const auto path = TryFormat(m_path, UserData_Account::userCountryByte());
  auto* image = Get<Image>();
  if (!image || !path) return;
  image->SetSprite(ResourceLoader::Load<Sprite>(*path));
  image->SetEnabled(image->GetSprite() != nullptr);
}
