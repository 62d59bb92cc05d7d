#include "ui/account/UISignatureDocument.h"

#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UISignatureDocument)

void UISignatureDocument::SetData(const std::string& nickname, uint8_t country, Action onFinish) {
  if (m_nickName) m_nickName->SetText(nickname);
  if (m_countryMark) m_countryMark->SetSprite(Format("CountryMark_{0}", country));
  if (m_countryName) m_countryName->SetSprite(Format("Logo_{0:D2}", country));
  m_onFinishAniEvent.Add(std::move(onFinish));
}

void UISignatureDocument::OnFinishAniEvent() {
  SetActive(false);
  m_onFinishAniEvent.Raise();
}
