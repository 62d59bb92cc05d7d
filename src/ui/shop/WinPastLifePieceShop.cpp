/*
 * Runs a shop page whose tabs come from the item table, one for each kind of piece. A tap on a tab
 * asks the server for that shop through the base page. When its products are shown, ShowCurrency
 * redraws the tabs and shows how many of that piece the player has.
 */
#include "ui/shop/WinPastLifePieceShop.h"

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/Toggle.h"
#include "ui/widgets/UICurrency.h"

REGISTER_SCENE_CLASS(UIPastLifePieceToggle)
REGISTER_SCENE_CLASS(WinPastLifePieceShop)

namespace {
// The shops follow each other in the order of typeSub: a piece with typeSub 2 belongs to
// EPREVLIFE_PIECE_SHOP + 2. Both enumerations must stay in step.
ESHOP_TYPE ShopOf(const MasterData_Item& piece) {
  return static_cast<ESHOP_TYPE>(EPREVLIFE_PIECE_SHOP + piece.typeSub);
}
}  // namespace

void UIPastLifePieceToggle::SetData(WinPastLifePieceShop& page, const MasterData_Item& piece, bool isOn) {
  m_page = page;
  m_shopType = ShopOf(piece);
  SetOn(m_toggle, isOn);
  // The name's text code is built from the PID: 501 would give SHOP501.
  SetConvCode(m_toggleName, "SHOP" + std::to_string(piece.PID));
}
void UIPastLifePieceToggle::OnCellClick() {
  // A tab that is already on sends no second request.
  if (m_page && !m_toggle->IsOn()) m_page->OnClickPiece(m_shopType);
}

void WinPastLifePieceShop::onCreated() {
  WinShopPageBase::onCreated();
  const auto show = [this](UIPastLifePieceToggle& toggle, const MasterData_Item* piece) {
    // The current shop is asked for at each drawing, so a redraw is enough to move the mark.
    toggle.SetData(*this, *piece, ShopOf(*piece) == curShopType());
  };
  SetEventFunction(m_scrollContent, ShowEntries<UIPastLifePieceToggle>(this, m_pastLifePieceList, show));
}
void WinPastLifePieceShop::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinShopPageBase::onSetOpenArgs(args, bOnRestorePage);
  // Needed before a shop is shown, as ShowCurrency goes through this list.
  m_pastLifePieceList = MasterTable_Item::GetItemListByMainType(Item::eTypeMain::PASTLIFE_PIECE);
  OpenShop(EPREVLIFE_PIECE_SHOP);
}

// A shop that takes none of them leaves what stands there.
void WinPastLifePieceShop::ShowCurrency(ESHOP_TYPE shopType) {
  SetDataCount(m_scrollContent, static_cast<int>(m_pastLifePieceList.size()), UIScrollContent::c_sameLine);
  for (const MasterData_Item* piece : m_pastLifePieceList) {
    if (ShopOf(*piece) != shopType) continue;
    m_uiCurrency->SetCurrencyIcon(piece->PID);
    m_uiCurrency->SetValue(UserData_Account::GetHaveItemCount(*piece));
  }
}
