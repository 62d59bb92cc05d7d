#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/base/OpenParam.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Union.h"
#include "platform/ui/Forward.h"

struct MasterData_UnionEmblem;

// What the leader and his deputies decide about their union: its name, its emblem, its notice, and whether it takes new
// members.
class UIUnionEdit : public BehaviourEx {
 public:
  void SetUI();
  void ShowCrew();  // and what others have changed, but for what he is changing himself
  void OnClickEmblem();
  void OnClickConfirm();
  void Save();

  void OnEnable() override { SetUI(); }

 private:
  void RefreshEmblem(int emblemID);
  Req_Union_Supervise Written() const;

  Ref<Toggle> m_toggleRecruit;
  Ref<Text> m_leaderName, m_memberCount;
  Ref<InputField> m_inputName, m_inputNotice;
  Ref<ImageEx> m_emblem;
  int m_emblemID = 0;
  Req_Union_Supervise m_shown;  // what the union had when it was last looked up
  SCENE_FIELDS(BehaviourEx, m_toggleRecruit, m_leaderName, m_memberCount, m_inputName, m_inputNotice, m_emblem)
  SCENE_HANDLERS(OnClickEmblem, OnClickConfirm)
};

struct WinUnionEmblemChnagePopupOpenParam : IWinOpenParam {
  using OnSelect = Delegate<void(int emblemID)>;
  explicit WinUnionEmblemChnagePopupOpenParam(OnSelect onSelect) : onSelectEmblem(std::move(onSelect)) {}
  OnSelect onSelectEmblem;
};

class UIUnionEmblemCell : public UIScrollCell {
 public:
  using OnSelect = WinUnionEmblemChnagePopupOpenParam::OnSelect;
  void SetData(const MasterData_UnionEmblem& emblem, const OnSelect& onClick);
  void OnClickEmblem() { m_onClick(m_emblemID); }

 private:
  Ref<ImageEx> m_emblem;
  int m_emblemID = 0;
  OnSelect m_onClick;
  SCENE_FIELDS(UIScrollCell, m_emblem)
  SCENE_HANDLERS(OnClickEmblem)
};

// Which emblem shall the union have?
class WinUnionEmblemChnagePopup : public WinPopupBase {
 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void OnSelect(int emblemID);

  Ref<UIScrollContent> m_scrollContent;
  std::vector<const MasterData_UnionEmblem*> m_lstEmblem;
  UIUnionEmblemCell::OnSelect m_onSelectEmblem;
  SCENE_FIELDS(WinPopupBase, m_scrollContent)
};
