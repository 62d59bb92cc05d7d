#pragma once

#include <string>

#include "framework/assets/ResourceLoader.h"
#include "platform/core/AsyncOperation.h"
#include "platform/core/Time.h"

// Waits that steps of the loading queue can answer with.

// Until some seconds of scaled time have passed.
class AsyncOperationWaitTime final : public AsyncOperation {
 public:
  explicit AsyncOperationWaitTime(float waitTime) : m_waitTime(waitTime), m_destTime(Time::Now() + waitTime) {}
  bool IsDone() const override { return Time::Now() >= m_destTime; }
  float GetProgress() override { return IsDone() ? 1 : 1 - static_cast<float>(m_destTime - Time::Now()) / m_waitTime; }

 private:
  float m_waitTime;
  double m_destTime;
};

// Until somebody says so.
class AsyncOperationWaitTrigger final : public AsyncOperation {
 public:
  void SetTrigger() { SetDone(); }
};

// Until an asset has arrived. `fnLoadingDone` is called in any case, with null when there is no such asset.
template <class T>
class AsyncOperationLoadAsync final : public AsyncOperation {
 public:
  using LoadingDone = typename ResourceLoader::LoadDone<T>;

  static std::shared_ptr<AsyncOperationLoadAsync> Start(const std::string& path, LoadingDone fnLoadingDone) {
    auto operation = std::make_shared<AsyncOperationLoadAsync>();
    operation->m_onLoadingDone = std::move(fnLoadingDone);
    if (path.empty())
      operation->Finish(path, nullptr);
    else
      operation->m_opLoadAsync = ResourceLoader::LoadAsync<T>(
          path, [operation](const std::string& loaded, std::shared_ptr<T> asset) { operation->Finish(loaded, asset); });
    return operation;
  }

  float GetProgress() override { return IsDone() || !m_opLoadAsync ? 1 : m_opLoadAsync->GetProgress(); }

 private:
  void Finish(const std::string& path, std::shared_ptr<T> asset) {
    const LoadingDone report = std::exchange(m_onLoadingDone, {});
    m_opLoadAsync = nullptr;
    SetDone();
    report(path, std::move(asset));
  }

  LoadingDone m_onLoadingDone;
  std::shared_ptr<AsyncOperation> m_opLoadAsync;
};
