/*
 * Loads assets by kind and path and shares them through m_loaded. Both ways of loading look there
 * first; a kind with make then loads the same file as its source kind and passes that to Make,
 * while others are read and decoded. Keep stores the result but no failures, so a later request
 * tries again. In the asynchronous way only reading and decoding are background work; m_loaded and
 * m_making have no lock and are left to the callbacks.
 */
#include "platform/assets/AssetStore.h"

#include "platform/core/Application.h"
#include "util/Log.h"

namespace {
class AlreadyDone final : public AsyncOperation {
 public:
  AlreadyDone() { SetDone(); }
};

// Touches nothing of the store, so that LoadFileAsync can run it in the background.
std::shared_ptr<void> Read(const AssetKind::Decode& decode, const std::string& file, const AssetFiles& files) {
  std::shared_ptr<void> asset;
  Guarded(file, [&] {
    if (auto bytes = files.Read(file)) asset = decode(file, std::move(*bytes));
  });
  return asset;
}

// What is made from a file refers to others. It can do without a damaged picture or sound; the log has named it.
class Referred final : public AssetSource {
 public:
  explicit Referred(AssetSource& assets) : m_assets(assets) {}
  std::shared_ptr<void> LoadAsset(std::string_view kindName, std::string_view path) override {
    if (auto asset = m_assets.LoadAsset(kindName, path)) return asset;
    const AssetKind* kind = AssetKind::Find(kindName);
    // A file that exists but gave nothing is replaced; a missing one stays null.
    return kind && kind->blank && HasAsset(kindName, path) ? kind->blank() : nullptr;
  }
  bool HasAsset(std::string_view kind, std::string_view path) override { return m_assets.HasAsset(kind, path); }

 private:
  AssetSource& m_assets;
};
}  // namespace

AssetStore::~AssetStore() {
  if (s_builtIn == this) s_builtIn = nullptr;
}

std::shared_ptr<void> AssetStore::LoadAsset(std::string_view kindName, std::string_view path) {
  const AssetKind* kind = AssetKind::Find(kindName);
  const std::string file = kind ? m_files->Find(path, kind->extensions) : "";
  return file.empty() ? nullptr : LoadFile(*kind, file);
}

bool AssetStore::HasAsset(std::string_view kindName, std::string_view path) {
  const AssetKind* kind = AssetKind::Find(kindName);
  return kind && !m_files->Find(path, kind->extensions).empty();
}

std::shared_ptr<void> AssetStore::LoadFile(const AssetKind& kind, const std::string& file) {
  if (const auto loaded = m_loaded.find({kind.name, file}); loaded != m_loaded.end()) return loaded->second;
  // A template's file, for instance, is first loaded as bytes. The source kind has to be
  // registered by then.
  if (kind.make) return Make(kind, file, LoadFile(*AssetKind::Find(kind.from), file));
  return Keep(kind, file, Read(kind.open ? kind.open : kind.decode, file, *m_files));
}

std::shared_ptr<void> AssetStore::Make(const AssetKind& kind, const std::string& file, std::shared_ptr<void> from) {
  const Key key{kind.name, file};
  // Another request may have made it while the source was on its way.
  if (const auto loaded = m_loaded.find(key); loaded != m_loaded.end()) return loaded->second;
  // If A refers to B and B to A, the second Make of A finds its key here and ends the circle.
  if (!m_making.insert(key).second) {
    Log::Error(file + " is part of itself");
    return nullptr;
  }
  std::shared_ptr<void> asset;
  Referred others(*m_references);
  if (from) Guarded(file, [&] { asset = kind.make(file, from, others); });
  // Of two owners of the source one is this parameter and the other m_loaded; an asset that keeps
  // its source adds a third, and the entry stays.
  m_making.erase(key);
  // What only served to make it, like the text of a template, needn't stay.
  if (from.use_count() == 2) m_loaded.erase({kind.from, file});
  return Keep(kind, file, std::move(asset));
}

std::shared_ptr<void> AssetStore::Keep(const AssetKind& kind, const std::string& file, std::shared_ptr<void> asset) {
  if (!asset) return nullptr;
  // When two loads of one file overlap, emplace keeps the first asset, and the second caller gets
  // that one too.
  return m_loaded.emplace(Key{kind.name, file}, std::move(asset)).first->second;
}

void AssetStore::StartLoading(std::string_view kindName, std::string_view path,
                              std::shared_ptr<AssetRequestBase> request) {
  const AssetKind* kind = AssetKind::Find(kindName);
  const std::string file = kind ? m_files->Find(path, kind->extensions) : "";
  if (file.empty()) return request->Finish(nullptr);
  LoadFileAsync(*kind, file, [request](std::shared_ptr<void> asset) { request->Finish(std::move(asset)); });
}

void AssetStore::LoadFileAsync(const AssetKind& kind, const std::string& file, Arrived then) {
  if (const auto loaded = m_loaded.find({kind.name, file}); loaded != m_loaded.end()) return then(loaded->second);
  Application* application = Application::Current();
  if (!application) return then(LoadFile(kind, file));
  const std::weak_ptr<AssetStore*> self = m_self;
  if (kind.make) {
    // The kind can be captured by reference, because the registry never removes an entry.
    return LoadFileAsync(*AssetKind::Find(kind.from), file, [self, &kind, file, then](std::shared_ptr<void> from) {
      const auto store = self.lock();
      then(store ? (*store)->Make(kind, file, std::move(from)) : nullptr);
    });
  }
  const auto asset = std::make_shared<std::shared_ptr<void>>();
  // The work holds the files itself and leaves its result in asset, so it can end after the store
  // is gone; the caller then gets null.
  application->Background().Add([&kind, file, files = m_files, asset] { *asset = Read(kind.decode, file, *files); },
                                [self, &kind, file, asset, then] {
                                  const auto store = self.lock();
                                  then(store ? (*store)->Keep(kind, file, std::move(*asset)) : nullptr);
                                });
}

// A count of 1 means that only m_loaded holds it. A pass can release the last other holder of
// something it has already visited, so passes go on until one removes nothing.
std::shared_ptr<AsyncOperation> AssetStore::UnloadUnused() {
  // One may have been held by another that goes now.
  while (std::erase_if(m_loaded, [](const auto& entry) { return entry.second.use_count() == 1; })) {
  }
  return std::make_shared<AlreadyDone>();
}
