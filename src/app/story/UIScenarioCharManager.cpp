/*
 * Moves figures and pictures on, off and around the places of a story's stage. A command looks up
 * a ScenarioCharacter in the tables, picks a place, starts its tween or animation, then hands over
 * to Co_OnFinishedStep, which waits for the places to rest, empties those marked as leaving and
 * reports. Commands that find nothing to act on mostly report at once, so that the story goes on.
 * m_step holds the one running wait, and m_currentPosition is what HideCurrentCharacter acts on.
 */
#include "app/story/UIScenarioCharManager.h"

#include <algorithm>

REGISTER_SCENE_CLASS(UIScenarioCharManager)

namespace {
using enum ScenarioSteps::EFFECT;

// Indices into m_positions. GetPositionIndex also returns computed offsets as such indices, so the
// numbers, the order of the list and the order of the effects must agree.
constexpr size_t c_centre = 0, c_right = 1, c_left = 2;
// From where and to where people slide, in the order of the commands: left, right, below, above.
constexpr Vec2 c_sides[] = {{-1000, 0}, {1000, 0}, {0, -1020}, {0, 1020}};

constexpr bool IsWithin(ScenarioSteps::EFFECT effect, ScenarioSteps::EFFECT first, ScenarioSteps::EFFECT last) {
  return effect >= first && effect <= last;
}
constexpr int Distance(ScenarioSteps::EFFECT from, ScenarioSteps::EFFECT to) {
  return static_cast<int>(to) - static_cast<int>(from);
}
}  // namespace

void UIScenarioCharManager::Awake() {
  for (size_t i = 0; i < m_positions.size(); ++i)
    if (m_positions[i]) PositionAt(i).Place(m_positions[i]->GetTransform());
}

void UIScenarioCharManager::OnEnable() {
  m_currentPosition = nullptr;
  Fit();
}

// People fill more of a screen that is held upright.
void UIScenarioCharManager::Fit() {
  // An upright stage of 1080 by 1920 gives 1.78, held to 1.3; a wide one of 1920 by 1080 gives
  // 0.56, raised to 1. A width of zero is skipped, as it can't be divided by.
  const Vec2 stage = GetTransform().Size();
  if (stage.x > 0) SetScale(std::clamp(stage.y / stage.x, 1.0f, 1.3f));
}

void UIScenarioCharManager::OnDisable() {
  m_dicCharacters.clear();
}

// Looks in the cache first, then among the pictures, then among the figures, so a picture wins
// when both tables know the id. An unknown id gives null and isn't cached. The cache lasts until
// OnDisable.
std::shared_ptr<const ScenarioCharacter> UIScenarioCharManager::FindCharacter(const std::string& figurePID) {
  if (const auto known = m_dicCharacters.find(figurePID); known != m_dicCharacters.end()) return known->second;
  Character made;
  if (const MasterData_LocalizeImage* picture = MasterTable_LocalizeImage::GetData(figurePID)) {
    made = {.imageChar = MasterTable_LocalizeImage::GetImage(*picture),
            .charPos = Vec2{static_cast<float>(picture->posX), static_cast<float>(picture->posY)},
            .charSize = Vec2{static_cast<float>(picture->width), static_cast<float>(picture->height)}};
  } else if (const MasterData_Figure* figure = MasterTable_Figure::GetData(figurePID)) {
    made = {.charName = figure->charName,
            .imageChar = MasterTable_Figure::GetCharacterFigureImage(*figure),
            .charPos = figure->figurePos(),
            .charSize = figure->figureSize(),
            .imageFace = MasterTable_Figure::GetCharacterFaceImage(*figure),
            .facePos = figure->facePos(),
            .faceSize = figure->faceSize(),
            .isCharacter = figure->figurePID.find("cha") != std::string::npos};
  } else {
    return nullptr;
  }
  return m_dicCharacters[figurePID] = std::make_shared<const Character>(std::move(made));
}

Ref<UIScenarioCharacter> UIScenarioCharManager::FindCharacterPosition(const std::string& name) const {
  const auto found =
      std::ranges::find_if(m_positions, [&](const Place& place) { return place && place->IsNamed(name); });
  return found == m_positions.end() ? nullptr : *found;
}

// Turns an effect into a place. From SLCD on, effects come in groups of three, one group for each
// side: the fifth, at distance 4, gives 4 % 3 = 1, the right place, while PlayAppearEffect takes 4
// / 3 = 1, the right side. An offset of zero or less names no place, so the first empty one is
// taken, or the centre when none is empty.
size_t UIScenarioCharManager::GetPositionIndex(EFFECT effect) const {
  if (effect == CDC || effect == CMC) return c_centre;
  if (effect == CMR) return c_right;
  if (effect == CML) return c_left;
  const int asked = effect >= SLCD ? Distance(SLCD, effect) % 3 : Distance(CD, effect);
  if (asked > 0) return static_cast<size_t>(asked);
  const auto free = std::ranges::find_if(m_positions, [](const Place& place) { return place && !place->HaveData(); });
  return free == m_positions.end() ? c_centre : static_cast<size_t>(free - m_positions.begin());
}

// Out of sight on any screen.
Vec2 UIScenarioCharManager::Side(int side) const {
  // The given distance is a minimum that grows with the stage and keeps its sign: from the left,
  // -1000 stays on a stage 800 wide and becomes -1280 on one 1280 wide.
  const Vec2 way = c_sides[side], stage = GetTransform().Size();
  const auto far = [](float given, float room) { return std::copysign(std::max(std::abs(given), room), given); };
  return {way.x == 0 ? 0 : far(way.x, stage.x), way.y == 0 ? 0 : far(way.y, stage.y)};
}

int UIScenarioCharManager::PrintingCount() const {
  return static_cast<int>(
      std::ranges::count_if(m_positions, [](const Place& place) { return place && place->HaveData(); }));
}

void UIScenarioCharManager::BringForward(UIScenarioCharacter& place) {
  m_currentPosition = place;
  place.Owner().SetAsLastSibling();
}

void UIScenarioCharManager::SetCharacterImage(const std::string& figurePID, EFFECT effect) {
  const auto character = FindCharacter(figurePID);
  // A figure already on the stage keeps its place and only changes its looks, without a new
  // entrance. Pictures have no name, so they aren't found here and go through GetPositionIndex
  // each time.
  Place place = character ? FindCharacterPosition(character->charName) : nullptr;
  const bool isNew = !place;
  if (isNew) place = GetPosition(GetPositionIndex(effect));
  if (!character || !place) return Report();
  if (isNew) {
    place->SetLeaving(false);
    PlayAppearEffect(*place, effect);
  }
  // This must follow PlayAppearEffect, which empties the place and darkens it; done earlier, the
  // newcomer would be wiped out again.
  place->SetCharacterInfo(character);
  place->SetState(true);
  BringForward(*place);
  StartStep(Co_OnFinishedStep());
}

void UIScenarioCharManager::PlayAppearEffect(UIScenarioCharacter& place, EFFECT effect) {
  place.ReleaseData();  // whoever stood there makes room
  if (IsWithin(effect, SLCD, SDCDL))
    place.SlideIn(Side(Distance(SLCD, effect) / 3));
  else
    place.FadeIn();
}

// Swaps two places: whoever stands at the target goes to where the figure came from, and each
// keeps his own brightness. A figure not yet on the stage is put at the target, bright, in place
// of whoever was there.
void UIScenarioCharManager::ChangeCharacterPosition(const std::string& figurePID, EFFECT effect) {
  const MasterData_Figure* figure = MasterTable_Figure::GetData(figurePID);
  const Place to = GetPosition(GetPositionIndex(effect));
  if (!figure || !to) return;
  const Place from = FindCharacterPosition(figure->charName);
  const auto character = from ? from->GetCharacterInfo() : FindCharacter(figurePID);
  const bool isBright = !from || from->IsBright();
  if (from && from != to) {
    const bool wasBright = to->IsBright();
    // The figure's own data is already held in character, so the place it leaves can be
    // overwritten before the target is.
    from->SetCharacterInfo(to->GetCharacterInfo());
    from->SetState(wasBright);
  }
  to->SetCharacterInfo(character);
  to->SetState(isBright);
  BringForward(*to);
}

void UIScenarioCharManager::HidePrintingCharacter(const std::string& name) {
  if (const Place place = FindCharacterPosition(name)) {
    place->FadeOut();
    place->SetLeaving(true);
  }
  // Started even when nobody has that name, so the command is still reported, some frames later.
  StartStep(Co_OnFinishedStep());
}

void UIScenarioCharManager::HideCurrentCharacter() {
  const auto character = m_currentPosition ? m_currentPosition->GetCharacterInfo() : nullptr;
  // A picture has no name to hide it by, so it stays and the command is reported at once.
  if (!character || character->charName.empty()) return Report();
  HidePrintingCharacter(character->charName);
}

void UIScenarioCharManager::HideAllPrintingCharacter() {
  for (const Place& place : m_positions) {
    if (!place || !place->HaveData()) continue;
    // A fade or slide already under way isn't started afresh, but its place is still emptied at
    // the end of this new step.
    if (!place->IsLeaving()) place->FadeOut();
    place->SetLeaving(true);
  }
  StartStep(Co_OnFinishedStep());
}

void UIScenarioCharManager::HideAllPrintingCharacter_Immediate() {
  for (const Place& place : m_positions)
    if (place && place->HaveData()) place->ReleaseData();
}

void UIScenarioCharManager::PlaySlideOutEffect(const std::string& name, EFFECT effect) {
  if (const Place place = FindCharacterPosition(name)) {
    place->SlideOut(Side(Distance(SLO, effect)));
    place->SetLeaving(true);
  }
  StartStep(Co_OnFinishedStep());
}

void UIScenarioCharManager::SetSlideMaskingOut(const std::string& name) {
  if (const Place place = FindCharacterPosition(name)) {
    place->SetSlideOutAnim();
    place->SetLeaving(true);
  }
  StartStep(Co_OnFinishedStep());
}

void UIScenarioCharManager::SetCharacterShakeDown(const std::string& name) {
  const Place place = FindCharacterPosition(name);
  if (!place) return Report();
  m_currentPosition = place;
  place->SetLeaving(true);
  place->SetShakeDownAnim();
  StartStep(Co_OnFinishedStep());
}

void UIScenarioCharManager::SetCharacterShake(const std::string& name, int count) {
  const Place place = FindCharacterPosition(name);
  if (!place) return Report();
  m_currentPosition = place;
  StartStep(Co_Shake(place, count));
}

Routine UIScenarioCharManager::Co_Shake(Place place, int count) {
  // The place is tested again after each wait, since frames pass between the shakes. A count of
  // zero or less goes straight to the final wait.
  for (int i = 0; i < count && place; ++i) {
    place->SetShakeAnim();
    while (place && !place->IsPlayDone()) {
      co_await NextFrame();
    }
  }
  co_await Run(Co_OnFinishedStep());
}

void UIScenarioCharManager::StartStep(Routine step) {
  // Stopping the earlier wait means only the latest command reports. Places it would have emptied
  // keep their leaving mark, and the new wait empties them.
  m_step.Stop();
  m_step = StartRoutine(std::move(step));
}

Routine UIScenarioCharManager::Co_OnFinishedStep() {
  const auto isBusy = [](const Place& place) { return place && place->IsBusy(); };
  // Waits a frame before the first look. Places are emptied only once all are at rest, so somebody
  // who has faded out stays until the others are done too.
  do {
    co_await NextFrame();
  } while (std::ranges::any_of(m_positions, isBusy));
  for (const Place& place : m_positions)
    if (place && place->IsLeaving()) place->ReleaseData();
  co_await NextFrame();
  // Cleared before the report, because the report may lead straight to the next command, whose new
  // step would otherwise be lost from m_step.
  m_step = {};
  Report();
}

bool UIScenarioCharManager::EnableCharacter(const std::string& name, bool isInDark) {
  // Others are darkened only when more than one place is taken, and also when the speaker himself
  // isn't on the stage. Pictures keep their light, as IsCharacter is false for them.
  const bool isDimmingOthers = !isInDark && PrintingCount() > 1;
  const Place speaker = FindCharacterPosition(name);
  for (const Place& place : m_positions)
    if (place && place != speaker && place->IsCharacter() && isDimmingOthers) place->SetState(false);
  if (!speaker) return false;
  speaker->SetState(!isInDark);
  BringForward(*speaker);
  return true;
}

void UIScenarioCharManager::SetEventScene(bool isOn) {
  for (const Place& place : m_positions)
    if (place && place->HaveData()) place->SetActiveCharacterSprite(!isOn);
}
