/*
 * Turns a manifest's JSON into a map of bundles and looks names up in it. The decoder for .json
 * passes its bytes to Parse, which takes over the whole list or nothing: a bad entry throws, and
 * the catch makes that one log line and null.
 */
#include "platform/assets/BundleManifest.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "platform/assets/AssetKind.h"
#include "util/Files.h"
#include "util/Format.h"
#include "util/Log.h"
#include "util/ParseNumber.h"

namespace {
const AssetDecoder<BundleManifest> s_manifests({".json"}, [](const std::string&, AssetBytes bytes) {
  return BundleManifest::Parse({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
});
}  // namespace

std::string Hash128::Text() const {
  return Format("{0:x16}{1:x16}", high, low);
}

std::optional<Hash128> Hash128::FromText(std::string_view text) {
  if (text.size() != 32 || text.find_first_not_of("0123456789abcdef") != text.npos) return std::nullopt;
  // The check above has left 32 hexadecimal digits, so both optionals hold a value: 16 digits fit
  // 64 bits exactly.
  return Hash128{*ParseNumber<uint64_t>(text.substr(0, 16), 16), *ParseNumber<uint64_t>(text.substr(16), 16)};
}

std::shared_ptr<BundleManifest> BundleManifest::Parse(std::string_view json) {
  auto manifest = std::make_shared<BundleManifest>();
  try {
    const auto all = nlohmann::json::parse(json);
    if (!all.is_object()) throw std::invalid_argument("it is no object");
    for (const auto& [name, entry] : all.items()) {
      const auto hash = Hash128::FromText(entry.at("hash").get<std::string>());
      if (!hash || !Files::IsPlainName(name)) throw std::invalid_argument("a bad entry for " + name);
      // Dependencies may be left out, which gives an empty list; a missing hash has already thrown
      // above.
      manifest->m_bundles[name] = {*hash, entry.value("dependencies", std::vector<std::string>())};
    }
  } catch (const std::exception& error) {
    Log::Error(std::string("the bundle manifest can't be read: ") + error.what());
    return nullptr;
  }
  return manifest;
}

const BundleManifest::Bundle* BundleManifest::Find(std::string_view name) const {
  const auto found = m_bundles.find(name);
  return found == m_bundles.end() ? nullptr : &found->second;
}
