#include "framework/settings/AppData.h"
#include "framework/windows/UIManager.h"
#include "platform/core/Template.h"
#include "platform/draw/Camera.h"
#include "war/map/WarManager.h"

// What the player sees of the map: the camera, its views, and what stands on the map.

namespace {
constexpr float c_mapWidth = 1184, c_islandWidth = 344;
}  // namespace

// The sea fills the screen, whatever its shape; the camera goes as far back as it takes to see all islands.
void WarManager::FitToScreen() {
  m_fit = {.map = m_cameraSize_Map, .island = m_cameraSize_Island};
  if (m_mapRoot) m_mapRoot->GetTransform().SetLocalPosition(m_warMapPos);
  SceneObject* background = GetDisplayLyer(LAYER::BACKGROUND);
  const SceneObject* safeArea = UIManager::GetSafeAreaRectTransform();
  if (!safeArea) return;
  const Vec2 size = m_fit.screen = safeArea->GetTransform().Size();
  const float notch = m_fit.notch = safeArea->GetTransform().SizeDelta().y;
  if (!m_mapRoot || !background || !background->GetTransform().IsRect()) return;
  Transform& sea = background->GetTransform();
  const float design = AppData::AspectRatio(), screen = size.x / size.y;
  const float ratio = std::min(design, screen) / std::max(design, screen);  // 1 when both have the same shape
  // On a screen that is held upright that isn't enough: all must have room side by side.
  const auto fit = [&](float height, float width) { return std::max(height * (2 - ratio), width / 2 / screen); };
  m_fit.map = fit(m_cameraSize_Map, c_mapWidth);
  m_fit.island = fit(m_cameraSize_Island, c_islandWidth);

  // Where a notch takes part of the screen, the map moves down with the windows.
  const float unit = UIManager::GetMainCanvasWorldScale(m_fit.map);
  Transform& root = m_mapRoot->GetTransform();
  root.SetLocalPosition(root.LocalPosition() - Vec3{0, unit * 0.5f * notch, 0});
  sea.SetSize(size);
  sea.SetLocalScale({unit, unit, unit});
  const Vec3 middle = m_cameraPos_Map - m_warMapPos;
  sea.SetLocalPosition({middle.x, middle.y, 0});
  m_fit.down = UIManager::GetMainCanvasWorldScale(m_fit.island) * notch;
}

// The player may turn the screen, or pull at the window. He goes on seeing the same island.
void WarManager::Update() {
  BehaviourExSingleton::Update();
  const SceneObject* safeArea = UIManager::GetSafeAreaRectTransform();
  if (!m_map || !safeArea) return;
  const Transform& screen = safeArea->GetTransform();
  if (screen.Size() == m_fit.screen && screen.SizeDelta().y == m_fit.notch) return;
  FitToScreen();
  ShowView();
}

void WarManager::ShowView() {
  const bool isMap = m_islandViewIdx < 0;
  SetCameraPosition(isMap ? m_cameraPos_Map : m_islands[m_islandViewIdx].cameraPos_Island - Vec3{0, m_fit.down, 0});
  SetCameraSize(isMap ? m_fit.map : m_fit.island);
}

void WarManager::SetMapView() {
  if (instance()) instance()->onSetMapView();
}

void WarManager::onSetMapView() {
  m_islandViewIdx = -1;
  ShowView();
  m_islandIndexChnageEvent.Raise(m_islandViewIdx);
}

void WarManager::SetIslandView(int island) {
  if (instance()) instance()->onSetIslandView(island);
}

void WarManager::onSetIslandView(int island) {
  if (island < 0 || island >= std::ssize(m_islands)) return;
  m_islandViewIdx = island;
  ShowView();
  m_islandIndexChnageEvent.Raise(m_islandViewIdx);
}

int WarManager::IslandViewIndex() {
  return instance() ? instance()->m_islandViewIdx : 0;
}

void WarManager::SetCameraPosition(Vec3 position) {
  if (m_camera) m_camera->GetTransform().SetLocalPosition(position);
}

// How close it is says how much there is to see.
void WarManager::SetCameraSize(float size) {
  if (m_camera) m_camera->SetOrthographicSize(size);
  if (m_map) m_map->SetBaseLOD(m_fit.map <= size ? LOD::MAP : m_fit.island >= size ? LOD::ISLAND : LOD::NONE);
}

void WarManager::ForceChangeWarBaseLODEvent(LOD lod) {
  if (WarMapInfo()) WarMapInfo()->ChangeWarBaseLODEvent(lod);
}

void WarManager::OnAllLayer(bool isShown) {
  for (int layer = static_cast<int>(LAYER::ISLAND); layer < static_cast<int>(LAYER::MAX); ++layer)
    if (SceneObject* shown = GetDisplayLyer(static_cast<LAYER>(layer))) shown->SetActive(isShown);
}

SceneObject* WarManager::GetDisplayLyer(LAYER layer) {
  const auto index = static_cast<size_t>(layer);
  if (!instance() || index >= instance()->m_displayLayer.size()) return nullptr;
  return instance()->m_displayLayer[index].Get();
}

float WarManager::CameraSize_Map() {
  return instance() ? instance()->m_fit.map : 1;
}
float WarManager::CameraSize_Island() {
  return instance() ? instance()->m_fit.island : 1;
}

void WarManager::SetVisibleMap(bool isVisible) {
  SetActive(m_mapRoot, isVisible);
}
bool WarManager::IsVisibleMap() const {
  return m_mapRoot && m_mapRoot->IsActiveSelf();
}

SceneObject* WarManager::CreateObject(const std::shared_ptr<Template>& from, Vec2 place, SceneObject* parent) {
  if (!from) return nullptr;
  SceneObject& made = from->Create(parent);
  made.GetTransform().SetPosition({place.x, -place.y, 0});
  made.SetActive(true);
  return &made;
}

SceneObject* WarManager::CreateWarIsland(int island) {
  if (!instance() || island < 0 || island >= std::ssize(instance()->m_islands)) return nullptr;
  return instance()->CreateObject(instance()->m_warIslandTemplate, instance()->m_islands[island].warIslandPos,
                                  GetDisplayLyer(LAYER::ISLAND));
}

SceneObject* WarManager::CreateWarBase(Vec2 position, SceneObject* parent) {
  return instance() ? instance()->CreateObject(instance()->m_warBaseTemplate, position, parent) : nullptr;
}

SceneObject* WarManager::CreateWarBaseLine(SceneObject* parent) {
  return instance() ? instance()->CreateObject(instance()->m_warBaseLineTemplate, {}, parent) : nullptr;
}
