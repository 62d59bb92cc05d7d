/*
 * Routines that send a web request, wait for it and hand the outcome to a callback, which is
 * called once for failure as well as success. A picture can also be written to a file on the way.
 */
#include "framework/assets/WebDownload.h"

#include "framework/assets/AsyncOperations.h"
#include "platform/core/Application.h"
#include "platform/draw/Texture.h"
#include "util/Files.h"

Routine DownloadTexture::DownloadStart(std::string url, std::optional<std::filesystem::path> filePath,
                                       DownloadTextureCallback callback) {
  const auto request = WebRequest::GetAsset<Texture>(url);
  co_await Done(request);
  const auto texture = request->Error() == eWebError::None ? request->Asset<Texture>() : nullptr;
  if (texture && filePath) {
    const auto written = std::make_shared<AsyncOperationWaitTrigger>();
    // The picture is there all the same when it can't be kept.
    const auto write = [request, file = *filePath] { Files::Replace(file, request->Bytes()); };
    // The disk is written in the background, and the trigger wakes this routine, so the callback
    // comes only after the attempt to write.
    Application::Current()->Background().Add(write, [written] { written->SetTrigger(); });
    co_await Done(written);
  }
  // The bytes belong to the request, so a receiver that needs them longer must copy them.
  callback(texture != nullptr, texture, texture ? &request->Bytes() : nullptr);
}

Routine WebRequestHeader::SendRequest(std::string url, WebRequestHeaderCallback callback) {
  const auto request = WebRequest::Head(url);
  co_await Done(request);
  callback(request->Error() == eWebError::None ? &request->Headers() : nullptr);
}
