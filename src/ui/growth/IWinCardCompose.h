#pragma once

#include <memory>

#include "framework/base/OpenParam.h"

class UserData_ComposeBase;
class UserData_MyCard;

// What the pages on which cards grow, and what lies on them, ask of one another.

class IWinCardCompose {
 public:
  virtual UserData_ComposeBase& composeData() = 0;
  // Null on a page of another kind.
  template <class T>
  T* GetComposeData() {
    return dynamic_cast<T*>(&composeData());
  }
  // Its own card was dragged out of it.
  virtual void ReleaseFromDroppableCell(const std::shared_ptr<UserData_MyCard>& card) = 0;
  virtual void SetComposeSuccAnimationPlayDone() = 0;

 protected:
  ~IWinCardCompose() = default;
};

class IWinCardComposeWithMtrlCard {
 public:
  // A card was dropped among the materials, in place of another one or of none.
  virtual void NotifyChangeMaterialCards(const std::shared_ptr<UserData_MyCard>& cardPrev,
                                         const std::shared_ptr<UserData_MyCard>& cardDropped) = 0;
  virtual void NotifyRemoveMaterialCard(int idxMtrl, const std::shared_ptr<UserData_MyCard>& card) = 0;

 protected:
  ~IWinCardComposeWithMtrlCard() = default;
};

// The small feast before the result is told. It calls SetComposeSuccAnimationPlayDone once for each play.
class IComposeSuccAnimation {
 public:
  virtual void InitAnimation(IWinCardCompose& page, UserData_ComposeBase& data) = 0;
  virtual void Play() = 0;

 protected:
  ~IComposeSuccAnimation() = default;
};

// What the windows that tell of a result are opened with.
template <class TResult>
struct WinCardComposeResultOpenParam : IWinOpenParam {
  explicit WinCardComposeResultOpenParam(std::shared_ptr<TResult> result) : dataResult(std::move(result)) {}
  std::shared_ptr<TResult> dataResult;
};
