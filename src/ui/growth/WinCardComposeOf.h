#pragma once

#include "ui/growth/IWinCardCompose.h"

// Gives a page for growth its own kinds of choice and result. TBase is one of the bases for such pages; whoever derives
// from this names it in its fields, and RecvResult among its handlers: the server's answers arrive there.
template <class TBase, class TData, class TResult>
class WinCardComposeOf : public TBase {
 public:
  TData& composeData() override { return m_composeData; }
  void RecvResult(std::shared_ptr<TResult> result) { this->PlayResult(std::move(result)); }

 protected:
  virtual void OnResultSucc(TResult& result) = 0;

 private:
  using ResultRef = typename TBase::ResultRef;
  void ApplyResult(const ResultRef& result) final { OnResultSucc(static_cast<TResult&>(*result)); }
  WinOpenArgs MakeResultWinArgs(const ResultRef& result) const final {
    return std::make_shared<WinCardComposeResultOpenParam<TResult>>(std::static_pointer_cast<TResult>(result));
  }

  TData m_composeData;
};
