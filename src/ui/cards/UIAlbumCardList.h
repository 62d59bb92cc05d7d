#pragma once

#include <string>
#include <vector>

#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "ui/cards/UICardListBase.h"

struct MasterData_CardPack;
struct Rpy_Card_Pack_Collect_Complete;

// All cards of one pack, those that the player has had with their faces, the others from behind. Whoever has had them
// all gets something for it.
class UIAlbumCardList : public UICardListBase {
 public:
  using GroupRef = std::shared_ptr<UserData_MyCardGroup>;

  void OnCreated();  // with its page
  void OnAlbumOpened() { InitScrollView(); }
  void SetPackName(int index);
  void OnClickPackName();
  // Tells about the card; without one, nothing more is told. The callback comes when its mark may have to go.
  void NotifyCardSelected(const GroupRef& group, Action fnRefreshNewMark);
  void SetCardPackComplete(bool bFoundAll);
  void Recv_Rpy_Card_Pack_Collect_Complete(const Rpy_Card_Pack_Collect_Complete& reply);

 protected:
  CardList getAllCardList() override;
  CardList getFilteredCardList(CardList cards) override;
  void OnAddCardEvent(UserData_MyCardGroup& group) override;
  void OnRefreshList(bool bEmptyList) override;
  void DoRereshCell(UIScrollCell& cell, const std::shared_ptr<UserData_Card>& card) override;

 private:
  void RefreshCount();

  Ref<UITextConverter> m_packName, m_txtAlbumCardCount;
  Ref<UILinkerWindow> m_winPackListLinker;
  std::vector<const MasterData_CardPack*> m_lstPack;
  std::vector<std::string> m_packNameArray;
  int m_currPackIndex = -1, m_currPackPID = 0;
  bool m_isCurrPackComplete = false;  // and the player has got something for it
  SCENE_FIELDS(UICardListBase, m_packName, m_txtAlbumCardCount, m_winPackListLinker)
  SCENE_HANDLERS(OnClickPackName)
};
