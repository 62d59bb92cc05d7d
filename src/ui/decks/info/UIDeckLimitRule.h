#pragma once

#include <memory>
#include <span>

#include "framework/texts/UILanguageConverter.h"
#include "framework/windows/Forward.h"
#include "model/decks/IDeckLimitRule.h"
#include "platform/draw/Forward.h"

// The signs for what a rule excludes. Costs begin with 2, and those that must stay away are grey. Of attributes those
// are seen that may come, of rarities those that may not.
void ShowDeckLimits(const IDeckLimitRule& rule, std::span<const Ref<Text>> costs,
                    std::span<const Ref<SceneObject>> attributes, std::span<const Ref<SceneObject>> rarities);

// Base of what tells which decks a war or a tournament admits.
class UIDeckLimitRuleBase : public UILanguageConverter {
 public:
  void OnLanguageChanged(SystemLanguage language) override;
  void OnDestroy() override;

 protected:
  virtual void OnSetWarInfoNull();
  virtual void OnSetWarInfoValid();
  virtual void OnLanguageChanged();  // writes what stands in words

  void SetRule(std::shared_ptr<const IDeckLimitRule> info);
  const IDeckLimitRule* rule() const { return m_deckLimitRule.get(); }

 private:
  std::vector<Ref<Text>> m_limitCardCost;
  Ref<Text> m_limitDeckCost, m_limitGender;
  std::vector<Ref<SceneObject>> m_limitAttribute, m_limitRarity;
  std::shared_ptr<const IDeckLimitRule> m_deckLimitRule;
  SCENE_FIELDS(UILanguageConverter, m_limitCardCost, m_limitDeckCost, m_limitGender, m_limitAttribute, m_limitRarity)
};

// T is the kind of rule that a widget understands. Whoever derives from it names UIDeckLimitRuleBase in its fields.
template <class T>
class UILocalizeDeckLimitRule : public UIDeckLimitRuleBase {
 public:
  void SetData(std::shared_ptr<const T> info) { SetRule(std::move(info)); }  // null: none

 protected:
  const T* deckLimitRule() const { return static_cast<const T*>(rule()); }
};

// The rules beside a deck that is being chosen. They can be folded away.
class UIWarDeckRule : public UILocalizeDeckLimitRule<IDeckLimitRule> {
 public:
  void OnWarRule(bool on);
  void OnClickOpenWarRule() { OnWarRule(true); }
  void OnClickCloseWarRule() { OnWarRule(false); }
  void OnClickLimitSeries(Ref<UILinkerByGUID> linker);

 private:
  Ref<SceneObject> m_OpenWarRuleBtn;
  SCENE_FIELDS(UIDeckLimitRuleBase, m_OpenWarRuleBtn)
  SCENE_HANDLERS(OnClickOpenWarRule, OnClickCloseWarRule, OnClickLimitSeries)
};
