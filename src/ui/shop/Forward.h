/*
 * Declares shop and item widgets by name, so that headers can hold references to them without
 * their definitions.
 */
#pragma once

class UIItemInfo;
class UIItemListForBag;
class UIItemTypeToggle;
class UIShopAsyncImage;
class UIShopCurrency;
class UIShopProductInfo;
class UIShopProductList;
