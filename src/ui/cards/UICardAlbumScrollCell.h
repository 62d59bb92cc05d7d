#pragma once

#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardWhole.h"

class UIAlbumCardList;

// A card of the album, seen from behind until the player has had it. A tap tells about it.
class UICardAlbumScrollCell : public UICardScrollCell<UICardWhole, UserData_MyCardGroup> {
 public:
  using GroupRef = std::shared_ptr<UserData_MyCardGroup>;

  void SetData(UIAlbumCardList& list, const GroupRef& group);
  void RefreshNewMark();

  void OnCreated() override;
  void OnCellClick() override;
  void OnDestroy() override;

 private:
  Ref<UIAlbumCardList> m_cardList;
  GroupRef m_userCardGroup;
  SCENE_FIELDS(UICardScrollCellBase)
};
