/*
 * Shows the packs of one chest group with the banner, event and draw buttons of the chosen pack,
 * and takes a tap on a button through to the result. OpenGroup starts afresh and SetData keeps the
 * place; both end in SelectPack, which asks for the banner and calls SetDrawButtons. A tap leaves
 * its button in m_lastClickButton, which DrawAgain and the later list reply work with.
 * m_chestGroup and m_selectedDataIndex together name the pack, and a null group means none.
 */
#include "ui/summons/UISummonGachaContentsSub.h"

#include "app/open/ItemWindows.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Chest.h"
#include "model/content/UserData_Shop.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Common.h"
#include "ui/summons/UISummonGachaButton.h"
#include "ui/summons/UISummonGachaCells.h"
#include "ui/summons/UISummonGachaEvent.h"
#include "ui/summons/WinSummonGachaPopup.h"
#include "ui/summons/WinSummonGachaResult.h"

REGISTER_SCENE_CLASS(UISummonGachaContentsSub)

namespace {
// The market may sell some for PP, a little each day.
void SayWhatIsMissing(const MasterData_Item& item) {
  // For anything but GP the message names the item and offers no way to the shop.
  if (!item.IsCurrencyItem(Item::eTypeSub_Currency::GP))
    return WinMsgBox::OpenMessage(
        {.idMsg = "GACHA00101", .argsMsg = {item.itemName}, .buttonData = {{eMsgBoxButton::OK}}, .idxCancelButton = 0});
  const UserData_Shop* shop = UserData_Account::Shop();
  // Without shop data, or when GP is not sold there, the question about going to the shop would
  // lead nowhere.
  if (!shop || !shop->Sells(EPP_SHOP, EITEM_PID_GP))
    return WinMsgBox::OpenMessage({.idMsg = "NETMSG_00004", .buttonData = {eMsgBoxButton::OK}, .idxCancelButton = 0});
  const auto go = [] { NamedWindows::Open("WinShop", std::make_shared<WinShopOpenParam>(EPP_SHOP)); };
  WinMsgBox::OpenMessage(
      {.idMsg = MasterTable_TextBase::GetText("NETMSG_00004") + "\n" + MasterTable_TextBase::GetText("SHOP00027"),
       .buttonData = {{eMsgBoxButton::Yes, go}, eMsgBoxButton::No}});
}
}  // namespace

void UISummonGachaContentsSub::Awake() {
  m_slideOpenSound.InitSoundData();
  SetEventFunction(m_gachaPackList, {this, &UISummonGachaContentsSub::RefreshCell});
}

void UISummonGachaContentsSub::OnCreated() {
  m_winResultLinker->Preload(true);
}

void UISummonGachaContentsSub::OnDisable() {
  // Takes the listener off, so that an image that loads late does not reach a disabled panel.
  // OnEnable puts it back through RequestBanner.
  if (const PackRef pack = SelectedPack()) pack->SetEventLoadBannerImg({});
}

// ---- Packs

void UISummonGachaContentsSub::OpenGroup(const GroupRef& group) {
  m_gachaPackList->IterateCells(
      [](UIScrollCell& cell) {
        if (auto* pack = dynamic_cast<UISummonGachaPackCell*>(&cell)) pack->Release();
      },
      eInactive::Include);
  // With no group set, an OnEnable caused by Open finds no pack and asks for no banner of the
  // group shown before.
  m_chestGroup = nullptr;
  Open(true);
  m_slideOpenSound.Play(true);
  m_selectedDataIndex = group->GetHigherPidDataIndex();
  m_summonType = EPRIMIUM;
  SetData(group);
}

void UISummonGachaContentsSub::Close() {
  UserData_Chest::SetTimeValue(nullptr);
  m_slideOpenSound.Play(false);
  UISummonGachaContents::Close();
}

void UISummonGachaContentsSub::SetData(const GroupRef& group) {
  m_chestGroup = group;
  // The index outlasts a change of data: index 4 falls back to 0 in a group of 3 packs and stays
  // in one of 5.
  SelectPack(m_selectedDataIndex < group->Count() ? m_selectedDataIndex : 0);
  SetDataCount(m_gachaPackList, group->Count(), UIScrollContent::c_sameLine);
}

UISummonGachaContentsSub::PackRef UISummonGachaContentsSub::SelectedPack() const {
  return m_chestGroup ? m_chestGroup->Item(m_selectedDataIndex) : nullptr;
}

void UISummonGachaContentsSub::SelectPack(int index) {
  // This must come before the index changes, as SelectedPack reads it; a late image of the old
  // pack could otherwise cover the new banner.
  if (const PackRef previous = SelectedPack()) previous->SetEventLoadBannerImg({});
  m_selectedDataIndex = index;
  RequestBanner();
  SetDrawButtons();
}

void UISummonGachaContentsSub::OnClickPack(int index) {
  if (index == m_selectedDataIndex) return;
  SelectPack(index);
  // RefreshCell compares with the new index, so the mark of the chosen pack moves.
  m_gachaPackList->RefreshView();
}

void UISummonGachaContentsSub::RequestBanner() {
  const PackRef pack = SelectedPack();
  if (!pack || !activeInHierarchy()) return;
  // The listener goes on first, so that an image which is ready at once is heard too.
  pack->SetEventLoadBannerImg({this, &UISummonGachaContentsSub::ShowBanner});
  pack->LoadBannerImage();
}

void UISummonGachaContentsSub::ShowBanner(std::shared_ptr<Texture> texture) {
  if (texture)
    m_imgBanner->SetTexture(std::move(texture));
  else
    m_imgBanner->SetTexture(m_defaultBNMImage);
}

void UISummonGachaContentsSub::RefreshCell(UIScrollCell& cell, int idxData) {
  if (auto* shown = dynamic_cast<UISummonGachaPackCell*>(&cell); shown && m_chestGroup)
    shown->SetData(m_chestGroup->Item(idxData), idxData, idxData == m_selectedDataIndex,
                   {this, &UISummonGachaContentsSub::OnClickPack});
}

// ---- What is offered

void UISummonGachaContentsSub::SetDrawButtons() {
  // A fresh look at the buttons ends a run of repeated draws, so the next popup may show the cash
  // law text again.
  m_againGacha = false;
  const PackRef pack = SelectedPack();
  if (!pack) return;
  // The pack's own index decides in the end. It is reset if the pack lacks the kind shown before,
  // and must be settled before the event panel reads it.
  if (!pack->ContainsSummonType(m_summonType)) pack->ResetSummonTypeIdx();
  m_summonType = pack->GetCurSummonType();
  ShowData(m_gachaEvent, pack);
  // The button wears the sprite of the kind it leads to, not of the one on show.
  const uint8_t next = pack->GetNextSummonType();
  m_imgPayGroupBtn->SetSprite(next == ESPECIAL   ? "BTN_PAYGROUP_SPECIAL"
                              : next == EPRIMIUM ? "BTN_PAYGROUP_PREMIUM"
                                                 : "BTN_PAYGROUP_STANDARD");
  m_imgPayGroupBtn->SetActive(pack->summonTypeCount() > 1);
  const auto chests = pack->GetList(m_summonType);
  ShowData(m_ticketButtons, chests);
  // The rate table is asked for by the last offer of this kind; 0 means that there is none.
  m_gachaPID = chests.empty() ? 0 : chests.back()->m_gachaPID;
}

void UISummonGachaContentsSub::OnClick_GachaPayGroup() {
  const PackRef pack = SelectedPack();
  if (!pack) return;
  m_summonType = pack->MoveNextSummonType();
  SetDrawButtons();
}

void UISummonGachaContentsSub::OnClickShowGachaRateTable() {
  NetManager_GS::Send_Req_Gacha_Info({.iGachaPID = m_gachaPID});
}

void UISummonGachaContentsSub::OnClickTicketButton(Ref<UISummonGachaButton> button) {
  if (!button || !button->masterItem()) return;
  m_lastClickButton = button;
  const MasterData_Item& item = *button->masterItem();
  // With 250 held and a cost of 300 the popup does not open; a cost of 0 passes even with nothing
  // held.
  if (UserData_Account::GetHaveItemCount(item) < button->cost()) {
    NetManager_GS::Send_Req_Gacha_List();  // a new day may have begun meanwhile, with one on the house
    return SayWhatIsMissing(item);
  }
  const auto param = std::make_shared<WinSummonGachaPopupOpenParam>();
  param->cost = button->cost();
  param->dataChest = button->chestData();
  param->dataItem = &item;
  param->eventTargetTime = button->eventTargetTime();
  param->isAgainGacha = m_againGacha;
  WindowManager::OpenWindow<WinSummonGachaPopup>(param);
}

// ---- Who has come

void UISummonGachaContentsSub::RecvSummonGachaResult(const std::vector<UserData_RecvGachaCard>& cards) {
  m_winResultLinker->DoLinkWithArgs(
      std::make_shared<WinSummonGachaResultOpenParam>(cards, Action(this, &UISummonGachaContentsSub::DrawAgain)));
  if (m_lastClickButton && m_lastClickButton->sendPacket()) NetManager_GS::Send_Req_Gacha_List();
}

void UISummonGachaContentsSub::DrawAgain() {
  if (!m_lastClickButton) return;
  // Must be set before the tap is repeated, since it is copied into the popup's arguments there
  // and makes the popup leave out the cash law text.
  m_againGacha = true;
  OnClickTicketButton(m_lastClickButton);
}

// Meanwhile he looks at who has come, and may want the same again.
void UISummonGachaContentsSub::Recv_Rpy_Gacha_List() {
  if (m_lastClickButton) m_lastClickButton->Refresh();
}
