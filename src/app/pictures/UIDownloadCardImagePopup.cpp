/*
 * Opens for one card and either loads its picture at once from the file on this device, or shows
 * the question, with the size once the server has told it. Yes fetches the picture from the web
 * into that same file. Both ways go through Load and end in OnLoaded, which closes the popup and
 * hands the texture over, or offers another try. Open and Load stop earlier routines first, so
 * that one card's answer can't reach the callback of the next.
 */
#include "app/pictures/UIDownloadCardImagePopup.h"

#include "app/pictures/PictureFile.h"
#include "data/CardPackTables.h"
#include "data/CardTables.h"
#include "framework/assets/WebDownload.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "platform/draw/Text.h"
#include "util/ParseNumber.h"

REGISTER_SCENE_CLASS(UIDownloadCardImagePopup)

std::string UIDownloadCardImagePopup::GetDownloadURL() const {
  const MasterData_Card* card = MasterTable_Card::GetData(m_cardPID);
  const MasterData_CardPack* pack = card ? card->masterPack() : nullptr;
  if (!pack || m_DownloadURL.empty()) return {};
  // Version "1" has no folder of its own: pack P01 and image c7 give P01/c7.png, while version "2"
  // gives P01/2/c7.png.
  const std::string version = card->imageVer == "1" ? std::string() : card->imageVer + "/";
  return Format("{0}/{1}/{2}{3}.png", m_DownloadURL, pack->packSerial, version, card->imageName);
}

void UIDownloadCardImagePopup::Open(int cardPID, Callback callback) {
  StopAllRoutines();
  SetWaiting(false);
  m_cardPID = cardPID;
  m_callback = std::move(callback);
  SetText(m_txtFileSize, "");
  const std::string address = GetDownloadURL();
  if (address.empty()) return Close();

  SetActive(true);
  m_filePath = PictureFile::PathOf(address);
  std::error_code error;
  // With an error code exists() doesn't throw; a path that can't be checked counts as not kept,
  // and the player is asked.
  const bool isKept = std::filesystem::exists(m_filePath, error);
  SetActive(m_Contents, !isKept);
  if (isKept)
    Load("file://" + m_filePath, {});
  else
    StartRoutine(WebRequestHeader::SendRequest(address, {this, &UIDownloadCardImagePopup::ShowSize}));
}

void UIDownloadCardImagePopup::ShowSize(const WebHeaders* headers) {
  if (!headers) return;
  const auto length = headers->find("Content-Length");
  // A missing or unreadable length leaves the size blank, and the question can still be answered.
  const auto size = length == headers->end() ? std::nullopt : ParseNumber<int64_t>(length->second);
  if (size) SetText(m_txtFileSize, CommonUtil::MakePrettySizeString(*size));
}

void UIDownloadCardImagePopup::OnClick_Yes() {
  SetWaiting(true);
  Load(GetDownloadURL(), m_filePath);
}

void UIDownloadCardImagePopup::Load(const std::string& address, std::optional<std::filesystem::path> keepAt) {
  StopAllRoutines();
  StartRoutine(DownloadTexture::DownloadStart(
      address, std::move(keepAt), {this, [this](bool isSuccess, std::shared_ptr<Texture> texture, const AssetBytes*) {
                                     OnLoaded(isSuccess, std::move(texture));
                                   }}));
}

void UIDownloadCardImagePopup::OnLoaded(bool isSuccess, std::shared_ptr<Texture> texture) {
  SetWaiting(false);
  if (isSuccess) {
    // Closed before the callback runs, so that a callback which opens the popup again doesn't find
    // it shut afterwards.
    Close();
    return m_callback(true, std::move(texture));
  }
  // The question was hidden if a kept file failed to load; now Yes can fetch it anew.
  SetActive(m_Contents, true);
  const Action again(this, &UIDownloadCardImagePopup::OnClick_Yes);
  WinMsgBox::OpenMessage({.idMsg = "NETMSG_00246", .buttonData = {{"UI00005", again}, {"UI00006"}}});
}

// It ends with the popup, whatever was under way.
void UIDownloadCardImagePopup::SetWaiting(bool isWaiting) {
  // Acts on a change only, so each Open of the indicator gets one Close, though Open, OnLoaded and
  // OnDisable may all ask for it.
  if (std::exchange(m_isWaiting, isWaiting) == isWaiting) return;
  if (isWaiting)
    NetIndicatorScreen::Open(0);
  else
    NetIndicatorScreen::Close(0);
}
