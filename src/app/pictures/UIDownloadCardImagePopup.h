#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/assets/WebTransfer.h"
#include "platform/draw/Forward.h"

// Shows a card's picture as large as it was painted. It has to be fetched first, and the player is asked before that.
// Once fetched it stays on this device.
class UIDownloadCardImagePopup : public BehaviourEx {
 public:
  using Callback = Delegate<void(bool isSuccess, std::shared_ptr<Texture> texture)>;

  // Nothing happens for a card without such a picture. Nobody is called when the player doesn't want it.
  void Open(int cardPID, Callback callback);
  void Close() { SetActive(false); }
  void OnClick_Yes();
  void OnClick_No() { Close(); }
  std::string GetDownloadURL() const;  // empty when there is none

  void OnDisable() override { SetWaiting(false); }

 private:
  void Load(const std::string& address, std::optional<std::filesystem::path> keepAt);
  void ShowSize(const WebHeaders* headers);
  void OnLoaded(bool isSuccess, std::shared_ptr<Texture> texture);
  void SetWaiting(bool isWaiting);

  std::string m_DownloadURL;  // without a slash behind
  Ref<Text> m_txtFileSize;
  Ref<SceneObject> m_Contents;  // the question

  int m_cardPID = 0;
  Callback m_callback;
  std::string m_filePath;
  bool m_isWaiting = false;
  SCENE_FIELDS(BehaviourEx, m_DownloadURL, m_txtFileSize, m_Contents)
  SCENE_HANDLERS(Close, OnClick_Yes, OnClick_No)
};
