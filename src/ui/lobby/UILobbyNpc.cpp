/*
 * Shows a character in the lobby with her message and voice, and changes her for the next on
 * request. SetNpcImage chooses the message and swaps two picture places, so that one figure slides
 * out while another slides in. SetPlayMsg then shows the words and plays the voice for the message
 * chosen last. The index of the character is loaded in Awake and saved after each change.
 */
#include "ui/lobby/UILobbyNpc.h"

#include "data/LiveContentTables.h"
#include "data/ScenarioTables.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/sound/SoundManager.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "framework/windows/EventSystemEx.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/core/Input.h"

REGISTER_SCENE_CLASS(UILobbyNpc)

namespace {
constexpr float c_way = 160;

template <class T>
T* At(const std::vector<Ref<T>>& list, size_t index) {
  return index < list.size() ? list[index].Get() : nullptr;
}

void ShowPicture(RawImageEx* image, std::shared_ptr<Texture> texture, Vec2 at, Vec2 size) {
  if (!image) return;
  image->GetTransform().SetAnchoredPosition(at);
  image->GetTransform().SetSize(size);
  image->SetTexture(std::move(texture));
}

void Move(SimpleTweenPos& tween, float from, float to, Delegate<void(bool)> onDone) {
  // A place that left earlier still has the listener that hides it; without this it would vanish
  // at the end of its next entrance.
  tween.RemoveAllPlayDoneListeners();
  if (tween.tweenTarget()) {
    tween.tweenTarget()->SetPosFrom({from, 0, 0});
    tween.tweenTarget()->SetPosTo({to, 0, 0});
  }
  tween.AddPlayDoneListener(std::move(onDone));
  tween.Play(true);
}
}  // namespace

void UILobbyNpc::Awake() {
  m_idx = PlayerPrefManager::LoadLobbyNpcIndex();
  SetActive(m_scriptRoot, false);
}

void UILobbyNpc::OnDisable() {
  BeQuiet();
}

void UILobbyNpc::BeQuiet() {
  SetActive(m_scriptRoot, false);
  SoundManager::Stop(eSoundType::Voice);
}

// Any touch is answer enough, but for the one that calls somebody else.
void UILobbyNpc::Update() {
  if (!m_scriptRoot->IsActiveSelf() || !Input::WasPressed()) return;
  const PointerEventData* touch = EventSystemEx::GetLastPointerEventData();
  // The press on the rotation button is left out because SetNextNpcImage starts a new message,
  // which BeQuiet would cut off.
  const bool isRotation = touch && touch->entered && touch->entered->IsInside(*m_rotationButton);
  if (!isRotation) BeQuiet();
}

void UILobbyNpc::RefreshNpcImage() {
  SetNpcImage(MasterTable_HomeMsg::GetHomeMsgData(m_idx));
}

void UILobbyNpc::PlayNpcVoice() {
  // Speaks for whatever SetNpcImage chose last. Before that the message is null, which hides the
  // words and stops the voice.
  SetPlayMsg(m_curMsg);
}

void UILobbyNpc::SetNextNpcImage() {
  // Starts over after the last: with 3 groups the index goes 0, 1, 2, 0.
  m_idx = m_idx < MasterTable_HomeMsg::MyDataCount() - 1 ? m_idx + 1 : 0;
  SetNpcImage(MasterTable_HomeMsg::GetHomeMsgData(m_idx));
  SetPlayMsg(m_curMsg);
  PlayerPrefManager::SaveLobbyNpcIndex(m_idx);
}

void UILobbyNpc::SetNpcImage(const MasterData_HomeMsg* message) {
  m_curMsg = message;
  // Must come before the index flips, as it sends away the place that is still in front.
  LeaveFront();
  m_imgIdx = 1 - m_imgIdx;

  RawImageEx *body = At(m_imgBody, m_imgIdx), *face = At(m_imgFace, m_imgIdx);
  const MasterData_Figure* figure = message ? MasterTable_Figure::GetData(message->figurePID) : nullptr;
  // Lends its default positions and sizes when there is no figure, so the places can be filled the
  // same way, with null pictures.
  const MasterData_Figure nobody;
  const MasterData_Figure& shown = figure ? *figure : nobody;
  ShowPicture(body, figure ? MasterTable_Figure::GetCharacterFigureImage(shown) : nullptr, shown.figurePos(),
              shown.figureSize());
  ShowPicture(face, figure ? MasterTable_Figure::GetCharacterFaceImage(shown) : nullptr, shown.facePos(),
              shown.faceSize());
  // A figure without a face picture of its own hides that image.
  if (face) face->SetActive(face->GetTexture() != nullptr);

  SimpleTweenPos* place = At(m_twPos, m_imgIdx);
  if (!place) return;
  // Nobody to show: the place is hidden at once, without a slide.
  if (!body || !body->GetTexture()) return place->SetActive(false);
  // She comes in from -160 to 0, while LeaveFront moves the other from 0 to 160, so both go the
  // same way.
  Move(*place, -c_way, 0, {});
  if (auto* alpha = At(m_twAlpha, m_imgIdx)) alpha->Play(true);
}

void UILobbyNpc::LeaveFront() {
  SimpleTweenPos* place = At(m_twPos, m_imgIdx);
  if (!place) return;
  const RawImageEx* body = At(m_imgBody, m_imgIdx);
  if (!body || !body->GetTexture()) return place->SetActive(false);
  Move(*place, 0, c_way, {place, [place](bool) { place->SetActive(false); }});
  if (auto* alpha = At(m_twAlpha, m_imgIdx)) alpha->Play(false);
}

void UILobbyNpc::SetPlayMsg(const MasterData_HomeMsg* message) {
  SetActive(m_scriptRoot, message != nullptr);
  if (!message) return PlayVoiceAdjVolumeBGM({});
  SetConvCode(m_charName, message->charName);
  SetConvCode(m_msg, message->msgString);
  PlayVoiceAdjVolumeBGM(message->voicePID);
}

void UILobbyNpc::PlayVoiceAdjVolumeBGM(const std::string& voiceID) {
  // A message without a voice still has to silence the one before it.
  if (voiceID.empty()) return SoundManager::Stop(eSoundType::Voice);
  m_soundVoice.PlaySound(voiceID);
}
