#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <utility>

#include "platform/assets/AssetFiles.h"
#include "platform/assets/AssetKind.h"
#include "platform/core/AsyncOperation.h"

class AssetRequestBase : public AsyncOperation {
 protected:
  std::shared_ptr<void> m_asset;

 private:
  friend class AssetStore;
  void Finish(std::shared_ptr<void> asset) {
    m_asset = std::move(asset);
    SetDone();
  }
};

// An asset on its way.
template <class T>
class AssetRequest final : public AssetRequestBase {
 public:
  // Null until it has arrived, and when there is none.
  std::shared_ptr<T> Asset() const { return AssetAs<T>(m_asset); }
};

// Pictures, sounds, templates and whatever else is authored, found by path without extension: "ui/panel". An asset is
// loaded once and shared; whoever holds it keeps it, also when the store lets it go.
class AssetStore : public AssetSource {
 public:
  explicit AssetStore(std::shared_ptr<AssetFiles> files) : m_files(std::move(files)) {}
  ~AssetStore() override;
  AssetStore(const AssetStore&) = delete;
  AssetStore& operator=(const AssetStore&) = delete;

  template <class T>
  std::shared_ptr<T> Load(std::string_view path) {
    return AssetAs<T>(LoadAsset(T::c_assetKind, path));
  }
  // Reads and decodes in the background.
  template <class T>
  std::shared_ptr<AssetRequest<T>> LoadAsync(std::string_view path) {
    auto request = std::make_shared<AssetRequest<T>>();
    StartLoading(T::c_assetKind, path, request);
    return request;
  }
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override;
  bool HasAsset(std::string_view kind, std::string_view path) override;

  // What comes with the game. Null until somebody has set it.
  static AssetStore* BuiltIn() { return s_builtIn; }
  static void SetBuiltIn(AssetStore* store) { s_builtIn = store; }

  // Lets go of all that nobody else holds.
  std::shared_ptr<AsyncOperation> UnloadUnused();

  // Where templates find their pictures and other templates; here unless something else is set.
  void SetReferences(AssetSource& source) { m_references = &source; }
  const AssetFiles& GetFiles() const { return *m_files; }

 private:
  using Key = std::pair<std::string_view, std::string>;  // kind and file
  using Arrived = std::function<void(std::shared_ptr<void>)>;

  void StartLoading(std::string_view kind, std::string_view path, std::shared_ptr<AssetRequestBase> request);
  std::shared_ptr<void> LoadFile(const AssetKind& kind, const std::string& file);
  void LoadFileAsync(const AssetKind& kind, const std::string& file, Arrived then);
  std::shared_ptr<void> Make(const AssetKind& kind, const std::string& file, std::shared_ptr<void> from);
  std::shared_ptr<void> Keep(const AssetKind& kind, const std::string& file, std::shared_ptr<void> asset);

  static inline AssetStore* s_builtIn = nullptr;

  std::shared_ptr<AssetFiles> m_files;
  AssetSource* m_references = this;
  std::map<Key, std::shared_ptr<void>> m_loaded;
  std::set<Key> m_making;
  std::shared_ptr<AssetStore*> m_self = std::make_shared<AssetStore*>(this);  // for those that may outlive it
};
