#include "ui/lobby/WinTutorialPopup.h"

#include "framework/assets/ResourceLoader.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContentSimple.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(WinTutorialPopup)

void WinTutorialPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* param = dynamic_cast<const WinTutorialPopupOpenParam*>(args.get());
  const MasterData_TutorialPopup* help = param ? MasterTable_TutorialPopup::GetData(param->pidTutorialPopup) : nullptr;
  if (!help) return;
  m_pages.clear();
  for (const int pid : help->lstPages)
    if (const auto* row = MasterTable_TutorialPopupPage::GetData(pid)) m_pages.push_back(row);
  SetConvCode(m_title, help->titleStr);
  SetActive(m_bigImageRoot, false);
  SetPage(0);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinTutorialPopup::SetPage(int idx) {
  const int count = static_cast<int>(m_pages.size());
  if (idx < 0 || idx >= count) return;
  m_curIdx = idx;
  const MasterData_TutorialPopupPage& shown = *m_pages[static_cast<size_t>(idx)];
  SetConvCode(m_subTitle, shown.titleStr);
  SetConvCode(m_desc, shown.descStr);
  m_descList->SetScrollRate(0);
  const auto picture = ResourceLoader::Load<Texture>("banner/" + shown.imgName);
  for (const Ref<RawImage>& image : {m_image, m_bigImage})
    if (image) image->SetTexture(picture);
  if (page) page->SetText(Format("{0}/{1}", idx + 1, count));
  const bool isThere[] = {idx > 0, idx < count - 1};
  for (size_t i = 0; i < std::min(m_objArrows.size(), std::size(isThere)); ++i)
    BehaviourEx::SetActive(m_objArrows[i], isThere[i]);
}

void WinTutorialPopup::OnClick_Image() {
  const bool isLarge = m_bigImageRoot->IsActiveSelf();
  m_bigImageRoot->SetActive(true);
  m_tweenGroup->RemoveAllPlayDoneListeners();
  if (isLarge) m_tweenGroup->AddPlayDoneListener({this, [this](bool) { SetActive(m_bigImageRoot, false); }});
  m_tweenGroup->Play(!isLarge);
}

void WinTutorialPopup::OnDisableTouch() {
  UIManager::SetEnableTouchUI(*this, false);
}

void WinTutorialPopup::OnEnableTouch() {
  UIManager::SetEnableTouchUI(*this, true);
}

void WinTutorialPopup::onClosed() {
  OnEnableTouch();
  WinPopupBase::onClosed();
}
