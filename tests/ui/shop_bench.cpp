/*
 * Measures the longest frame while a window opens and while its shop is filled, over the real
 * tables. Each run builds a new Customer with an account, a full bag and the lobby already on
 * screen, so that only the window itself is new. Open then goes through two phases of frames and
 * reports the longest of each as a counter, in milliseconds.
 */
#include <benchmark/benchmark.h>

#include "app/open/ItemWindows.h"
#include "data/OfferTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/records/Card.h"
#include "net/records/Login.h"
#include "net/records/Shop.h"
#include "platform/draw/ScenePainter.h"
#include "support/Busy.h"
#include "support/TablesPlayer.h"

namespace {
// Somebody who owns one of each thing, opens a window for the first time, and is shown all that there is.
class Customer : public TablesPlayer {
 public:
  // The clock and the account have to exist before the server's answers are handed in, and the
  // lobby is opened and painted once so that its cost stays out of the measurement.
  Customer() : TablesPlayer({}, "<AppMain appDataPath='config/settings'/>") {
    SceneObject::Create("Clock").Add<TimeEventManager>();
    TimeEventManager::SetServerTime(1'514'808'000, false);
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    LoadingManager::ForceLoadingDone();
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .iPP = 99'999, .byCountry = 1});
    Rpy_Item_List bag;
    for (const MasterData_Item* item : MasterTable_Item::GetItemList())
      bag.lst_item.push_back({.lUID = item->PID, .iPID = item->PID, .iCnt = 7});
    UserData_Account::Recv_Rpy_Item_List(bag);
    NamedWindows::Open("WinLobbyTop");  // where he comes from
    Wait(1);
    painter.FillLists();
    app.Background().SetPatient(false);  // pictures come when they have been decoded, as for any player
  }
  // The account outlives the player unless it is released, and the next run has to begin with a
  // new one.
  ~Customer() { UserData_Account::Release(); }

  // With everything but the drawing itself, in milliseconds of this thread alone: what else the machine does isn't the
  // game's fault.
  template <class Do>
  void Frame(Do something) {
    // Keeps the maximum, not the average: a single slow frame is what a player notices as a hitch.
    const double begin = Busy();
    something();
    Step();
    painter.FillLists();
    longest = std::max(longest, Busy() - begin);
  }
  static void FillShop(ESHOP_TYPE type) {
    Rpy_Shop_List shop{.byShopType = static_cast<uint8_t>(type)};
    // Every offer in the table is sent as if it belonged to the one shop asked for, which makes
    // the list as long as it can get. Each needs at least one entry in goods, as the first is read
    // unchecked.
    MasterTable_Shop::IterateTable([&](const MasterData_Shop& offer) {
      shop.lst_shop.push_back({.lShopUID = offer.PID,
                               .byShopType = shop.byShopType,
                               .lShopCloseRemainTime = 86'400,
                               .iPayType = offer.payItem,
                               .iPrice = offer.price,
                               .byUpdateCycle = EDAY,
                               .byMaxPurchaseCount = 5,
                               .strProductName = "ITEM_1010",
                               .lst_reward = {{static_cast<uint8_t>(offer.goods[0].type), offer.goods[0].pid, 1, 1}}});
    });
    UserData_Account::Recv_Rpy_Shop_List(shop);
  }

  double longest = 0;

 private:
  ScenePainter painter;
};

// The arguments come as a function because they may look things up in tables, which are loaded
// only once the Customer exists.
void Open(benchmark::State& state, const char* window, const std::function<WinOpenArgs()>& args, ESHOP_TYPE shop) {
  for (auto _ : state) {
    Customer player;
    player.Frame([&] { NamedWindows::Open(window, args()); });
    for (int i = 0; i < 90; ++i) player.Frame([] {});
    state.counters["opening_ms"] = player.longest;
    // Starts the second phase from 0; otherwise a slow opening would hide how long the filling
    // takes.
    player.longest = 0;
    // A shop type of 0, as from ESHOP_TYPE(), means that there is nothing to fill.
    if (shop) player.Frame([&] { Customer::FillShop(shop); });
    for (int i = 0; i < 30; ++i) player.Frame([] {});
    state.counters["filling_ms"] = player.longest;
  }
}
WinOpenArgs Nothing() {
  return {};
}
WinOpenArgs Glass() {
  return std::make_shared<WinMtrlItemPosInfoPopupOpenParam>(MasterTable_ItemRecipePos::GetData(311));
}
}  // namespace

// One iteration for each repetition, since the counters are overwritten in every pass. The time
// the library itself prints includes building the Customer, so the two counters are the figures to
// compare.
#define OPENS(window, args, shop) \
  BENCHMARK_CAPTURE(Open, window, #window, args, shop)->Iterations(1)->Repetitions(3)->Unit(benchmark::kMillisecond)
OPENS(WinShop, Nothing, EGP_SHOP);
OPENS(WinPastLifePieceShop, Nothing, EPREVLIFE_PIECE_SHOP);
OPENS(WinItemBag, Nothing, ESHOP_TYPE());
OPENS(WinCardAlbum, Nothing, ESHOP_TYPE());
OPENS(WinMtrlItemPosInfoPopup, Glass, ESHOP_TYPE());

BENCHMARK_MAIN();
