/*
 * Declares the panel for one chest group: a list of packs, and a banner, an event line and draw
 * buttons for the pack at m_selectedDataIndex. UISummonGachaContentsMain calls OpenGroup to enter
 * a group and SetData to show it again with the place kept. Replies from the server reach the
 * panel through WinMenuSummonGacha.
 */
#pragma once

#include <memory>
#include <vector>

#include "data/OfferTables.h"
#include "framework/lists/Forward.h"
#include "framework/sound/UISlideOpenSound.h"
#include "framework/windows/Forward.h"
#include "model/content/ChestPicture.h"
#include "ui/summons/Forward.h"
#include "ui/summons/UISummonGachaContents.h"

class ImageEx;
class RawImageEx;

// The packs of a group, and what is offered of the one that is chosen.
class UISummonGachaContentsSub : public UISummonGachaContents {
 public:
  using GroupRef = std::shared_ptr<UserData_ChestGroup>;
  using PackRef = std::shared_ptr<UserData_ChestArray>;

  void OnCreated();
  void OpenGroup(const GroupRef& group);  // at its newest pack
  void Close() override;
  void SetData(const GroupRef& group);  // at the pack where he is
  void SetDrawButtons();
  void Recv_Rpy_Gacha_List();
  void RecvSummonGachaResult(const std::vector<UserData_RecvGachaCard>& cards);
  const GroupRef& chestGroup() const { return m_chestGroup; }

  void OnClickTicketButton(Ref<UISummonGachaButton> button);
  void OnClick_GachaPayGroup();
  void OnClickShowGachaRateTable();

  void Awake() override;
  // RequestBanner does nothing while the panel is inactive, so a banner missed then is asked for
  // here.
  void OnEnable() override { RequestBanner(); }
  void OnDisable() override;

 private:
  PackRef SelectedPack() const;
  void SelectPack(int index);
  void OnClickPack(int index);
  void RequestBanner();
  void ShowBanner(std::shared_ptr<Texture> texture);
  void RefreshCell(UIScrollCell& cell, int idxData);
  void DrawAgain();

  UISlideOpenSound m_slideOpenSound;
  Ref<UIScrollContent> m_gachaPackList;
  Ref<RawImageEx> m_imgBanner;
  std::string m_defaultBNMImage;
  Ref<ImageEx> m_imgPayGroupBtn;  // where another kind of summon is
  Ref<UISummonGachaButtonList> m_ticketButtons;
  Ref<UISummonGachaEvent> m_gachaEvent;
  Ref<UILinkerWindow> m_winResultLinker;

  GroupRef m_chestGroup;
  int m_gachaPID = 0;  // whose rates can be seen
  // Counts from 0, and is -1 until a group has been opened. SetData keeps it if the group still
  // has that many packs.
  int m_selectedDataIndex = -1;
  uint8_t m_summonType = EPRIMIUM;
  bool m_againGacha = false;
  // Stays set after the draw, for DrawAgain and for the refresh when a new list comes.
  Ref<UISummonGachaButton> m_lastClickButton;
  SCENE_FIELDS(UISummonGachaContents, m_slideOpenSound, m_gachaPackList, m_imgBanner, m_defaultBNMImage,
               m_imgPayGroupBtn, m_ticketButtons, m_gachaEvent, m_winResultLinker)
  SCENE_HANDLERS(OnClickTicketButton, OnClick_GachaPayGroup, OnClickShowGachaRateTable)
};
