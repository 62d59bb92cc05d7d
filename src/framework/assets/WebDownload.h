#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "platform/assets/WebRequest.h"
#include "platform/core/Routine.h"
#include "platform/draw/Forward.h"
#include "util/Delegate.h"

// Fetches a picture from the web: StartRoutine(DownloadTexture::DownloadStart(url, {}, callback))
class DownloadTexture {
 public:
  // Without success both are null.
  using DownloadTextureCallback =
      Delegate<void(bool success, std::shared_ptr<Texture> texture, const AssetBytes* bytes)>;

  // What arrives is kept in the file, too, if there is one. A picture that can't be read is none.
  static Routine DownloadStart(std::string url, std::optional<std::filesystem::path> filePath,
                               DownloadTextureCallback callback);
};

// Asks what a server says about a file, without fetching it.
class WebRequestHeader {
 public:
  using WebRequestHeaderCallback = Delegate<void(const WebHeaders* responseHeaders)>;  // null for an error

  static Routine SendRequest(std::string url, WebRequestHeaderCallback callback);
};
