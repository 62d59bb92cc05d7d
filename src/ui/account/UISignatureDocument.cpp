/*
 * Fills in the licence with name and nation, and tells its listeners when the animation has ended.
 */
#include "ui/account/UISignatureDocument.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UISignatureDocument)

void UISignatureDocument::SetData(const std::string& nickname, uint8_t country, Action onFinish) {
  SetText(m_nickName, nickname);
  SetSprite(m_countryMark, Format("CountryMark_{0}", country));
  SetSprite(m_countryName, Format("Logo_{0:D2}", country));
  m_onFinishAniEvent.Add(std::move(onFinish));
}

void UISignatureDocument::OnFinishAniEvent() {
  // Hidden first, so that a listener may show it again.
  SetActive(false);
  m_onFinishAniEvent.Raise();
}
