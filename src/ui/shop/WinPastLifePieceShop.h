#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/shop/WinShopPageBase.h"

class UICurrency;
class WinPastLifePieceShop;

// The shop of one kind of pieces.
class UIPastLifePieceToggle : public UIScrollCell {
 public:
  void SetData(WinPastLifePieceShop& page, const MasterData_Item& piece, bool isOn);
  void OnCellClick() override;

 private:
  Ref<Toggle> m_toggle;
  Ref<UITextConverter> m_toggleName;
  Ref<WinPastLifePieceShop> m_page;
  ESHOP_TYPE m_shopType = EPREVLIFE_PIECE_SHOP;
  SCENE_FIELDS(UIScrollCell, m_toggle, m_toggleName)
};

// Takes what is left of earlier lives. Each kind of such pieces has a shop of its own.
class WinPastLifePieceShop : public WinShopPageBase {
 public:
  void OnClickPiece(ESHOP_TYPE shopType) { RequestShopList(shopType); }

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void ShowCurrency(ESHOP_TYPE shopType) override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  Ref<UICurrency> m_uiCurrency;
  std::vector<const MasterData_Item*> m_pastLifePieceList;
  SCENE_FIELDS(WinShopPageBase, m_scrollContent, m_uiCurrency)
};
