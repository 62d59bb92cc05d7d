#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/assets/Hash128.h"

// The list of all bundles on the download server: which version is the current one, and what each needs.
//
//   {"cards": {"hash": "00112233445566778899aabbccddeeff", "dependencies": ["common"]}}
class BundleManifest {
 public:
  static constexpr std::string_view c_assetKind = "bundle manifest";

  struct Bundle {
    Hash128 hash;
    std::vector<std::string> dependencies;  // direct ones only
  };

  // Null when it can't be read, or a name isn't fit for a folder, with one line in the log.
  static std::shared_ptr<BundleManifest> Parse(std::string_view json);

  const Bundle* Find(std::string_view name) const;
  Hash128 HashOf(std::string_view name) const { return Find(name) ? Find(name)->hash : Hash128(); }  // 0 for none
  const std::map<std::string, Bundle, std::less<>>& Bundles() const { return m_bundles; }

 private:
  std::map<std::string, Bundle, std::less<>> m_bundles;
};
