#pragma once

#include <string>
#include <vector>

#include "framework/texts/Forward.h"
#include "ui/widgets/UICardBase.h"
#include "util/TextArg.h"

// What a list tells of its cards besides their pictures.
enum class eCardInfoType : int { None, Stat, LimitBreak };

// A card's strength, or how far it can still grow, before its picture.
class UICardStat : public BehaviourEx {
 public:
  void SetShowCardInfoType(eCardInfoType type);
  void SetData(const UserData_Card& card);

 private:
  std::vector<Ref<SceneObject>> m_lstObj;
  Ref<UITextConverter> m_txtCardName;
  Ref<SceneObject> m_rootStat, m_rootLimitBreak;
  Ref<Text> m_txtHP, m_txtAT, m_txtAG;
  Ref<UITextConverter> m_txtMaxLv, m_txtRemainLimitBreakCount;
  SCENE_FIELDS(BehaviourEx, m_lstObj, m_txtCardName, m_rootStat, m_rootLimitBreak, m_txtHP, m_txtAT, m_txtAG,
               m_txtMaxLv, m_txtRemainLimitBreakCount)
};

// A word across a card: in a deck, already chosen.
class UICardStateIndicator : public BehaviourEx {
 public:
  void SetText(const std::string& textId, TextArgs args = {});  // without an id it is hidden

 private:
  Ref<UITextConverter> m_txtCode;
  SCENE_FIELDS(BehaviourEx, m_txtCode)
};
