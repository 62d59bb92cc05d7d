#pragma once

#include <memory>
#include <vector>

#include "framework/lists/UIObjectInstanceMaker.h"
#include "model/cards/UserData_MyCard.h"
#include "ui/widgets/UICard.h"
#include "ui/widgets/UIItem.h"

// What a growing card is given, as it is seen in the effect: copies of cards and items.

// A copy that flies to the card. It is hidden until it does.
class IComposeSuccAnimationMtrlMove {
 public:
  virtual void SetActive(bool bActive) = 0;
  virtual void LerpPos(Vec3 targetPos, float t) = 0;  // 0: where it started

 protected:
  ~IComposeSuccAnimationMtrlMove() = default;
};
using MtrlMoveList = std::vector<Ref<IComposeSuccAnimationMtrlMove>>;

// In the world, whatever the pivot.
inline Vec3 MiddleOf(const SceneObject& object) {
  return object.GetTransform().PointToWorld(object.GetTransform().LocalRect().Center());
}

// Who derives from it names UIComposeSuccAnimationMtrl in its fields.
class UIComposeSuccAnimationMtrl : public UIObjectInstanceMaker {
 protected:
  SceneObject* parentInstance() const { return m_parentInstance.Get(); }

 private:
  Ref<SceneObject> m_parentInstance;  // none: its own
  SCENE_FIELDS(UIObjectInstanceMaker, m_parentInstance)
};

template <class TUI, class TData>
class UIComposeSuccAnimationMtrlBase : public UIComposeSuccAnimationMtrl {
 public:
  void InstantiateMtrlUI() {
    if (!m_uiObj) m_uiObj = Make<TUI>(parentInstance());
  }
  void SetData(const TData& data) {
    if (m_uiObj) ApplyData(*m_uiObj, data);
  }

 protected:
  virtual void ApplyData(TUI& ui, const TData& data) = 0;

 private:
  Ref<TUI> m_uiObj;
};

template <class TUI, class TData>
class UIComposeSuccAnimationMtrlMoveBase : public UIComposeSuccAnimationMtrlBase<TUI, TData>,
                                           public IComposeSuccAnimationMtrlMove {
 public:
  // It starts from where this one stands by then.
  void OnInitAnimation(SceneObject& posSync) {
    m_trPosSync = &posSync;
    this->InstantiateMtrlUI();
    SetActive(false);
  }
  // Without anything to show it stays hidden, and out of the list.
  void PlayStart(const TData& data, MtrlMoveList& moving) {
    SetActive(data != nullptr);
    if (!data) return;
    this->SetData(data);
    if (m_trPosSync) m_startPos = MiddleOf(*m_trPosSync);
    LerpPos(m_startPos, 0);
    moving.emplace_back(this);
  }

  void SetActive(bool bActive) override { UIComposeSuccAnimationMtrl::SetActive(bActive); }
  void LerpPos(Vec3 targetPos, float t) override {
    this->GetTransform().SetPosition(m_startPos + (targetPos - m_startPos) * t);
  }

 private:
  Ref<SceneObject> m_trPosSync;
  Vec3 m_startPos;
};

using SuccMtrlCard = std::shared_ptr<UserData_MyCard>;

class UIComposeSuccAnimationMtrlCard : public UIComposeSuccAnimationMtrlBase<UICard, SuccMtrlCard> {
 protected:
  void ApplyData(UICard& ui, const SuccMtrlCard& card) override { ui.SetData(card, false, false); }

 private:
  SCENE_FIELDS(UIComposeSuccAnimationMtrl)
};

class UIComposeSuccAnimationMtrlCardMoveBase : public UIComposeSuccAnimationMtrlMoveBase<UICard, SuccMtrlCard> {
 protected:
  void ApplyData(UICard& ui, const SuccMtrlCard& card) override { ui.SetData(card, false, false); }

 private:
  SCENE_FIELDS(UIComposeSuccAnimationMtrl)
};

// Eaten by another one.
class UIEnhanceSuccAnimationMtrlCard : public UIComposeSuccAnimationMtrlCardMoveBase {
  SCENE_FIELDS(UIComposeSuccAnimationMtrlCardMoveBase)
};

class UIEvolutionSuccAnimationMtrlItem : public UIComposeSuccAnimationMtrlMoveBase<UIItem, const MasterData_Item*> {
 protected:
  void ApplyData(UIItem& ui, const MasterData_Item* const& item) override { ui.SetItemData(item); }

 private:
  SCENE_FIELDS(UIComposeSuccAnimationMtrl)
};

// Inside the effect of a broken limit.
class UILimitBreakSuccAnimationCard : public UIComposeSuccAnimationMtrlCard {
  SCENE_FIELDS(UIComposeSuccAnimationMtrlCard)
};
