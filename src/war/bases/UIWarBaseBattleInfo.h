#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/controls/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "war/map/IWarMap.h"

// One side of the battle for a base: who has declared it and how many have joined, and what the player can do there.
class UIWarBaseBattleInfo : public BehaviourEx {
 public:
  void SetUI(const WarBaseRef& warBase, bool isAtk);
  void OnClickFunc();
  void OnClickBattleJoinUserList(Ref<UILinkerByGUID> linker);

 private:
  void SetDeclareInfo();
  void SetTitleText();
  void SetBaseFuncTitle();
  void SetFunc();

  Ref<ImageEx> m_baseFuncBG;
  Ref<UITextConverter> m_baseFuncTitle, m_title;
  Ref<SceneObject> m_declareInfoRoot;
  Ref<UITextConverter> m_stateExplain;
  Ref<ButtonEx> m_stateFuncBtn;
  Ref<ImageEx> m_declareBG;
  Ref<Text> m_declareUnionName, m_declareUserName, m_joinUserCount;
  Ref<Button> m_btnDetail;
  Ref<UITextConverter> m_stateFuncName;
  Ref<Text> m_useWarPower;
  Ref<UITextConverter> m_funcDisable;
  Ref<UILinkerWindow> m_warDeckLinker;

  WarBaseRef m_warBase;
  WarDefine::WAR_DECLARE_TYPE m_baseFunc = WarDefine::WAR_DECLARE_TYPE::NONE;  // what the button does
  bool m_isAtk = false;
  SCENE_FIELDS(BehaviourEx, m_baseFuncBG, m_baseFuncTitle, m_title, m_declareInfoRoot, m_stateExplain, m_stateFuncBtn,
               m_declareBG, m_declareUnionName, m_declareUserName, m_joinUserCount, m_btnDetail, m_stateFuncName,
               m_useWarPower, m_funcDisable, m_warDeckLinker)
  SCENE_HANDLERS(OnClickFunc, OnClickBattleJoinUserList)
};
