/*
 * Plays the prologue as a row of screens from a table, with a blind that closes and opens between
 * them, and then leaves the stage to an animator until the player goes on. Play runs the whole
 * course and waits for PlayScreen at each row. The skip button reaches these routines only through
 * m_isClickSkipBtn. Whether the animator is enabled separates the two parts, so it is switched off
 * before Play starts and on as its last act.
 */
#include "ui/account/PagePrologue.h"

#include <cmath>

#include "data/GuideTables.h"
#include "data/MasterTable_Text.h"
#include "data/ScenarioTables.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/base/Parts.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "platform/animation/Animator.h"
#include "platform/core/Time.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(PagePrologue)

namespace {
bool IsFixed(const MasterData_Prologue& data) {
  return data.textType == MasterData_Prologue::TEXT_TYPE::FIXED;
}
}  // namespace

void PagePrologue::SetArgs(const PageOpenArgs& args) {
  PageBase::SetArgs(args);
  m_args = std::dynamic_pointer_cast<PagePrologueOpenParam>(args);
}

// Whoever has a name already has seen it.
void PagePrologue::onLoadingDone() {
  PageBase::onLoadingDone();
  m_animator->SetEnabled(false);
  if (m_args && m_args->startStep != CBDefine::LOGIN_STEP::InputNick) return OnFinishPrologue();
  StartRoutine(Play());
}

Routine PagePrologue::Play() {
  const auto rows = MasterTable_Prologue::GetAsDataList();
  m_twAlphaBlind->SetForceFrom(false);
  for (const MasterData_Prologue* data : rows) {
    // The first screen has nothing to cover. With three rows the blind closes twice, and each
    // change of picture happens behind it.
    if (data != rows.front()) co_await Run(MoveBlind(true));
    co_await Run(PlayScreen(data));
  }
  // The flag still tells how the last screen ended. After a skip its words are set at once; words
  // that stood still get their tween and are waited for; risen words have already left the screen
  // and need neither.
  if (m_isClickSkipBtn) {
    m_twAlphaText->SetForceFrom(false);
  } else if (!rows.empty() && IsFixed(*rows.back())) {
    m_twAlphaText->Play(true);
    co_await RealSeconds(m_twAlphaText->GetPlayTime());
  }
  // Cleared before the animator takes over, as from then on a touch finishes the page instead.
  m_isClickSkipBtn = false;
  m_animator->SetEnabled(true);
}

Routine PagePrologue::MoveBlind(bool isDown) {
  m_twAlphaBlind->Play(isDown);
  co_await RealSeconds(m_twAlphaBlind->GetPlayTime());
}

Routine PagePrologue::PlayScreen(const MasterData_Prologue* data) {
  ShowText(*data);
  co_await NextFrame();  // the words have their height
  PlaceText(*data);
  ShowScene(*data);
  co_await Run(MoveBlind(false));

  // Drops the touch that ended the last screen and any made while the blind was moving, or this
  // screen would be skipped unseen.
  m_isClickSkipBtn = false;
  if (!data->voicePID.empty()) m_soundVoice.PlaySound(data->voicePID);
  if (!IsFixed(*data)) co_await Run(RiseWords());
  // For standing words a touch cuts the voice here. For rising words RiseWords has done so
  // already, and this only waits for a voice that outlasts them.
  while (m_soundVoice.isPlaying()) {
    if (IsFixed(*data) && m_isClickSkipBtn) m_soundVoice.Stop();
    co_await NextFrame();
  }
  constexpr double c_rest = 2;  // seconds
  const double end = Time::RealNow() + c_rest;
  // A touch that cut the voice or the rising words is still set, so it skips the rest as well: one
  // touch ends the whole screen.
  const auto isNext = [this, end] { return m_isClickSkipBtn || Time::RealNow() >= end; };
  co_await Until(isNext);
}

void PagePrologue::ShowText(const MasterData_Prologue& data) {
  std::string words;
  for (const std::string& id : data.texts) words += MasterTable_Text::GetText(id) + "\n";
  SetText(m_text, std::move(words));
}

// Standing words 400 high are put at y 200. Rising ones wait at minus half the screen's height,
// where RiseWords takes them up, so nothing jumps when the blind opens.
void PagePrologue::PlaceText(const MasterData_Prologue& data) {
  MoveText(IsFixed(data) ? m_text->GetTransform().Size().y / 2 : -HalfHeight());
}

void PagePrologue::MoveText(float y) {
  m_text->GetTransform().SetAnchoredPosition({m_text->GetTransform().AnchoredPosition().x, y});
}

// From below the screen until the last line has left it. The way begins at the lower edge, wherever that is after a
// turn.
Routine PagePrologue::RiseWords() {
  // On a screen 1000 high, words 600 high have a way of 1600: y goes from -500 to 1100. Height and
  // screen are read anew in each round, so a turn of the device changes the end too.
  for (float way = 0; way < m_text->GetTransform().Size().y + 2 * HalfHeight();) {
    if (m_isClickSkipBtn) {
      m_soundVoice.Stop();
      co_return;
    }
    MoveText(way - HalfHeight());
    // The factor works as units per second: at 50, a frame of 0.02 seconds moves the words by 1.
    // Unscaled time keeps the pace independent of the game's time scale.
    way += Time::UnscaledDelta() * m_secondPerUnit;
    co_await NextFrame();
  }
}

// Half of the parent's height in whole units, so 1125 gives 562; 0 when the text has no parent.
float PagePrologue::HalfHeight() const {
  const SceneObject* screen = m_text->Owner().Parent();
  return screen ? std::floor(screen->GetTransform().Size().y / 2) : 0;
}

void PagePrologue::ShowScene(const MasterData_Prologue& data) {
  m_background->SetTexture(ResourceLoader::Load<Texture>(data.background));
  const MasterData_Figure* figure = MasterTable_Figure::GetData(data.charFigurePID);
  // A row without a known figure hides the image, or the one from the row before would stay.
  m_charImage->SetEnabled(figure != nullptr);
  if (figure) {
    m_charImage->SetTexture(
        ResourceLoader::Load<Texture>(Format(MasterTable_Figure::c_characterFigureImagePath, figure->figurePID)));
    m_charImage->GetTransform().SetAnchoredPosition(
        {static_cast<float>(data.charPosX), static_cast<float>(data.charPosY)});
  }
  // A row without music of its own gets the page's.
  data.bgmPID.empty() ? PlayBGM() : m_soundPrologueBgm.PlaySound(data.bgmPID);
}

// Once for the picture that is shown; at the end it leads on at once.
void PagePrologue::OnClick_SkipButton() {
  if (!m_animator->IsEnabled()) {
    m_isClickSkipBtn = true;
    return;
  }
  SetActive(&m_animator->Owner(), false);
  OnFinishPrologue();
}

void PagePrologue::OnFinishPrologue() {
  // Both an early start and the button lead here; the exchange lets only the first call go on,
  // however often the button is touched.
  if (!std::exchange(m_isFinished, true)) DoLinkWithArgs(m_args);
}

void PagePrologue::OnDestroy() {
  m_args = nullptr;
  PageBase::OnDestroy();
}
