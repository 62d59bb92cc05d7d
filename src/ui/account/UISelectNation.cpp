/*
 * Shows the nation whose toggle has reported itself: name, mark, background, figure, text and
 * music all change together. The choice is kept in m_curSelData, and only OnConfirmNation hands it
 * to the owner.
 */
#include "ui/account/UISelectNation.h"

#include "data/MapTables.h"
#include "data/ScenarioTables.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/base/Parts.h"
#include "framework/pages/PageBase.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UISelectNation)

void UISelectNation::Init(UIToggleNation::OnSelect onConfirmNation) {
  m_onConfirmNation = std::move(onConfirmNation);
  m_nationList->Init(m_nationSelectColorArray, {this, &UISelectNation::OnSelectNation});
}

void UISelectNation::SetDefulatNation(int nation) {
  m_nationList->SetDefulatNation(nation);
}

void UISelectNation::OnSelectNation(const MasterData_Nation* data) {
  m_curSelData = data;
  SetSprite(m_nationName, Format("Logo_Country{0}", data->PID));
  SetSprite(m_nationMark, Format("CountryMark_{0}", data->PID));
  // These names take the number in two digits, the logo above takes it plain: nation 3 has
  // country_BG_03.png, but Logo_Country3.
  m_nationBG->SetTexture(ResourceLoader::Load<Texture>(Format("Image/Background/country_BG_{0:D2}.png", data->PID)));
  m_nationChar->SetTexture(
      ResourceLoader::Load<Texture>(Format(MasterTable_Figure::c_characterFigureImagePath, data->King_Img)));
  SetConvCode(m_countryExplain, data->Desc_String);
  // The music belongs to the page, so without a current page it stays as it is.
  if (PageBase* page = PageBase::Current()) page->ChangeBgmSoundID(data->BGM_Filename);
}

void UISelectNation::OnDestroy() {
  m_curSelData = nullptr;
  m_onConfirmNation = {};
}
