#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/TimeEventData.h"
#include "platform/draw/Camera.h"
#include "war/map/IWarMap.h"

class IWarNetworkManager;
class Template;
class TimeEventObject;
class UILinkerWindow;
class WarMapAnswers;
struct MasterData_War;

// The war that the player looks at: its map, the camera above it, the time it has left, and the way to the server.
// There is one while the page of wars is open; without one nothing happens, and nothing is there.
class WarManager : public BehaviourExSingleton<WarManager> {
 public:
  using LOD = WarDefine::WAR_BASE_LOD;
  using LAYER = WarDefine::WAR_DISPLAY_LAYER;
  using WarRemainTimeEvent = Event<TimeSpan>;
  using WarIslandIndexChangeEvent = Event<int>;
  using Scores = std::vector<WarDefine::TWarScore>;

  // What the deck that the player sends just now costs.
  static inline int CurNeedWarPower = 0;

  static void Init(int64_t warUID, int warID, bool isTest);
  static void Release();  // leaves the page

  static int64_t WarUID();  // -1 without a map
  static IWarMap* WarMapInfo();
  static IWarNetworkManager* NetworkMgr();
  static const MasterData_War* GetMasterDataWar();
  static CBDefine::COUNTRY JoinCountry();  // the player fights for it
  static WarBaseRef GetWarBase(int basePID);
  static WarBaseRef GetWarBase(int basePID, bool isNext);
  // The one that the player is about to send a deck to.
  static WarBaseRef SelectedWarBase();
  static void SetSelectedWarBase(const WarBaseRef& base);

  static void SetScore(const Scores& scores);
  static void SetGuardianData(const std::vector<WarDefine::TWarGuardian>& guardians);
  static void SetJoinCountry(CBDefine::COUNTRY country);
  static void SetFinishWar(bool isFinished);
  static bool IsFinishWar();
  static void SetWarRemainTime(int64_t seconds);

  // Listeners of the time hear it at once; of the rest, with the next change. Whoever is destroyed drops out.
  static void AddWarRemainTimeEvent(WarRemainTimeEvent::Listener listener);
  static void RemoveWarRemainTimeEvent(const WarRemainTimeEvent::Listener& listener);
  static void AddLODChangeEvent(IWarMap::WarBaseLODChangeEvent::Listener listener, bool executeImmediate);
  static void RemoveLODChangeEvent(const IWarMap::WarBaseLODChangeEvent::Listener& listener);
  static void AddWarScoreChangeEvent(IWarMap::WarScoreChangeEvent::Listener listener);
  static void RemoveWarScoreChangeEvent(const IWarMap::WarScoreChangeEvent::Listener& listener);
  static void AddIslandIndexChangeEvent(WarIslandIndexChangeEvent::Listener listener);
  static void RemoveIslandIndexChangeEvent(const WarIslandIndexChangeEvent::Listener& listener);

  static void OpenWarBaseInfo(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime);
  static void OpenResultWar();
  static std::string GetBattleSequenceText(int battleOrder);  // "1st battle"; needs no map

  // What the camera shows: the whole map, or one of its five islands.
  static void SetMapView();
  static void SetIslandView(int island);
  static int IslandViewIndex();  // -1 for the whole map
  static void ForceChangeWarBaseLODEvent(LOD lod);
  static void SetIslandButtonActive(int island, bool isActive);
  static void OnAllLayer(bool isShown);  // all but the sea
  static SceneObject* GetDisplayLyer(LAYER layer);
  static float CameraSize_Map();
  static float CameraSize_Island();

  // What stands on the map, at a place of it: x to the right, y downwards.
  static SceneObject* CreateWarIsland(int island);
  static SceneObject* CreateWarBase(Vec2 position, SceneObject* parent);
  static SceneObject* CreateWarBaseLine(SceneObject* parent);

  void SetVisibleMap(bool isVisible);
  bool IsVisibleMap() const;
  void SetCameraPosition(Vec3 position);
  void SetCameraSize(float size);

  void Awake() override;
  void OnDestroy() override;
  void Update() override;

 private:
  void onInit(int64_t warUID, int warID, bool isTest);
  void onRelease();
  void FitToScreen();
  void ShowView();
  void onSetMapView();
  void onSetIslandView(int island);
  void UpdateWarRemainTime(TimeEventData& time);
  void OpenWarCloseMsgBox();
  SceneObject* CreateObject(const std::shared_ptr<Template>& from, Vec2 place, SceneObject* parent);

  struct IslandPlace {
    Vec2 warIslandPos;      // on the map
    Vec3 cameraPos_Island;  // of the camera that looks at it alone
    SCENE_RECORD(warIslandPos, cameraPos_Island)
  };
  // What the template says, as the screen needs it.
  struct Fit {
    Vec2 screen;
    float notch = 0;
    float map = 1, island = 1;  // how much the camera sees
    float down = 0;             // from where the template has it above an island
  };

  Ref<SceneObject> m_mapRoot;
  std::vector<Ref<SceneObject>> m_displayLayer;  // one for each of WAR_DISPLAY_LAYER
  Vec3 m_warMapPos;
  std::vector<IslandPlace> m_islands;
  std::shared_ptr<Template> m_warIslandTemplate, m_warBaseTemplate, m_warBaseLineTemplate;
  Ref<Camera> m_camera;
  Vec3 m_cameraPos_Map;
  float m_cameraSize_Map = 1;
  float m_cameraSize_Island = 1;
  Ref<UILinkerWindow> m_linkerWarBaseInfo, m_linkerResultWar;

  int64_t m_warUID = -1;
  Fit m_fit;
  std::unique_ptr<IWarMap> m_map;
  IWarNetworkManager* m_warNetworkManager = nullptr;
  WarBaseRef m_selectedWarBase;
  Ref<TimeEventObject> m_timeObj;
  TimeSpan m_timeSpan;
  WarRemainTimeEvent m_warRemainTimeEvent;
  int m_refreshTimeCount = WarDefine::WAR_REFRESH_TIME;
  int m_islandViewIdx = 0;
  WarIslandIndexChangeEvent m_islandIndexChnageEvent;
  bool m_isFinishWar = false;
  bool m_isReleased = false;
  std::unique_ptr<WarMapAnswers> m_answers;  // to those further down
  SCENE_FIELDS(BehaviourExSingleton<WarManager>, m_mapRoot, m_displayLayer, m_warMapPos, m_islands, m_warIslandTemplate,
               m_warBaseTemplate, m_warBaseLineTemplate, m_camera, m_cameraPos_Map, m_cameraSize_Map,
               m_cameraSize_Island, m_linkerWarBaseInfo, m_linkerResultWar)
};
