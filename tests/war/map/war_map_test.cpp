#include <cmath>
#include <set>

#include "platform/draw/Image.h"
#include "platform/draw/Screen.h"
#include "platform/draw/ScreenArea.h"
#include "war/map/UIWarBaseLineGradient.h"
#include "war/map/WarBattleResultReward.h"
#include "war/map/WarMapPlayer.h"

using enum WarDefine::WAR_BASE_STATE;

namespace {
class WarMaps : public WarMapTest {
 protected:
  // Whose colours the way from one base to another has, from left to right.
  static std::string ColorsOf(const SceneObject& line) {
    Mesh mesh;
    mesh.AddRect({{0, 0}, {1, 1}}, {});
    line.FindInChildren<Image>(eInactive::Include)->GetMaterial().Apply(mesh, {{0, 0}, {1, 1}});
    return InWords(mesh.Quads()[0][0].color) + InWords(mesh.Quads()[0][3].color);
  }
  static std::string InWords(Color color) {
    return Format("{0} {1} {2}, ", std::lround(color.r * 255), std::lround(color.g * 255), std::lround(color.b * 255));
  }
  static std::vector<SceneObject*> Lines() {
    std::vector<SceneObject*> lines;
    for (auto* line : WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::BASE_LINE)
                          ->FindAllInChildren<UIWarBaseLineGradient>(eInactive::Include))
      lines.push_back(&line->Owner());
    return lines;
  }
  // The left end of a line and the right one.
  static std::pair<int, int> EndsOf(const SceneObject& line) {
    const std::string& name = line.Name();
    return {std::stoi(name), std::stoi(name.substr(name.find(" - ") + 3))};
  }
};
}  // namespace

TEST_F(WarMaps, HaveALineForEachTwoNeighboursInTheirColours) {
  std::set<std::pair<int, int>> neighbours;
  for (const auto& [pid, place] : *MasterTable_War::GetWarBasePosEnumrator(1))
    for (const int other : place.connectBase) neighbours.insert(std::minmax(pid, other));
  const std::vector<SceneObject*> lines = Lines();
  EXPECT_EQ(lines.size(), neighbours.size());

  const auto check = [&] {
    for (const SceneObject* line : lines) {
      const auto [left, right] = EndsOf(*line);
      EXPECT_TRUE(neighbours.contains(std::minmax(left, right))) << line->Name();
      const Vec3 from = WarManager::GetWarBase(left)->BaseTransform()->GetTransform().Position();
      const Vec3 to = WarManager::GetWarBase(right)->BaseTransform()->GetTransform().Position();
      EXPECT_TRUE(from.x < to.x || (from.x == to.x && from.y > to.y)) << line->Name();
      EXPECT_EQ(ColorsOf(*line), InWords(CBDefine::GetCountryColor(State(left).OwnerCountry())) +
                                     InWords(CBDefine::GetCountryColor(State(right).OwnerCountry())))
          << line->Name();
    }
  };
  check();
  const int taken = BasesOn(4).front();
  const COUNTRY owner = State(taken).OwnerCountry() == COUNTRY::XERLUX ? COUNTRY::SEVENS : COUNTRY::XERLUX;
  WarManager::GetWarBase(taken)->SetStateData(owner, PEACE, 1);
  check();
}

TEST_F(WarMaps, ShowAsMuchAsTheirCameraIsNear) {
  std::string told;
  WarManager::AddLODChangeEvent({[&](LOD lod) { told += "lod " + std::to_string(static_cast<int>(lod)) + ", "; }},
                                false);
  WarManager::AddIslandIndexChangeEvent({[&](int island) { told += "island " + std::to_string(island) + ", "; }});
  const auto isAtLine = [](const SceneObject& line, int island) {
    const auto [left, right] = EndsOf(line);
    return WarManager::GetWarBase(left)->BaseOwnerIslandPID() == island ||
           WarManager::GetWarBase(right)->BaseOwnerIslandPID() == island;
  };
  const auto check = [&](int seen) {  // -1: all from afar
    for (int island = 0; island < WarDefine::WAR_MAP_ISLAND_COUNT; ++island)
      for (const int base : BasesOn(island))
        EXPECT_EQ(IsShown(base), seen < 0 ? WarManager::GetWarBase(base)->BaseImportant() > 0 : island == seen) << base;
    for (const SceneObject* line : Lines())
      EXPECT_EQ(line->IsActive(), seen >= 0 && isAtLine(*line, seen)) << line->Name();
  };

  const struct {
    int island;
    const char* told;
    int shown;
  } c_cases[] = {{-1, "island -1, ", -1}, {2, "lod 2, island 2, ", 2}, {3, "island 3, ", 2}, {9, "", 2}};
  for (const auto& c : c_cases) {
    c.island < 0 ? WarManager::SetMapView() : WarManager::SetIslandView(c.island);
    EXPECT_EQ(std::exchange(told, {}), c.told) << c.island;
    check(c.shown);
  }
  WarManager::ForceChangeWarBaseLODEvent(LOD::ISLAND);
  check(3);
  EXPECT_EQ(told, "") << "nothing has changed for others";

  WarManager::OnAllLayer(false);
  EXPECT_FALSE(IsShown(BasesOn(3).front()));
  EXPECT_TRUE(WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::BACKGROUND)->IsActive());
  EXPECT_FALSE(WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::MAX));
}

TEST_F(WarMaps, FitOnTheScreenHoweverItIsTurned) {
  const auto isInView = [&](const SceneObject& object) {
    return Rect{{}, Screen::Size()}.Contains(ScreenArea(object).Center());
  };
  const auto places = [&] {
    std::string all;
    for (int island = -1; island < WarDefine::WAR_MAP_ISLAND_COUNT; ++island) {
      island < 0 ? WarManager::SetMapView() : WarManager::SetIslandView(island);
      player.Step();
      for (const int base : BasesOn(std::max(island, 0))) {
        const SceneObject& seen = *WarManager::GetWarBase(base)->BaseTransform();
        EXPECT_TRUE(isInView(seen)) << base << " of island " << island;
        all += Format("{0} {1}, ", static_cast<int>(ScreenArea(seen).Center().x),
                      static_cast<int>(ScreenArea(seen).Center().y));
      }
    }
    return all;
  };
  const std::string before = places();  // ends at the last island
  player.SetScreen({720, 1280});
  player.Step(3);
  EXPECT_EQ(WarManager::IslandViewIndex(), 4);
  for (const int base : BasesOn(4)) EXPECT_TRUE(isInView(*WarManager::GetWarBase(base)->BaseTransform())) << base;
  places();
  player.SetScreen({1280, 720});
  player.Step(3);
  EXPECT_EQ(places(), before) << "as if nothing had happened";
}

TEST_F(WarMaps, LeadFromBaseToBaseOnTheSameIsland) {
  const std::vector<int> bases = BasesOn(1);
  ASSERT_GT(bases.size(), 2u);
  for (size_t i = 0; i < bases.size(); ++i) {
    const int next = bases[(i + 1) % bases.size()];
    EXPECT_EQ(WarManager::GetWarBase(bases[i], true)->PID(), next);
    EXPECT_EQ(WarManager::GetWarBase(next, false)->PID(), bases[i]);
  }
  EXPECT_FALSE(WarManager::GetWarBase(9'999));
  EXPECT_FALSE(WarManager::GetWarBase(9'999, true));
}

TEST_F(WarMaps, ListTheBestNationFirst) {
  using enum CBDefine::COUNTRY;
  std::vector<COUNTRY> order;
  WarManager::AddWarScoreChangeEvent({[&](const WarManager::Scores& scores) {
    order.clear();
    for (const WarDefine::TWarScore& score : scores) order.push_back(score.country);
  }});
  WarManager::SetScore({{SEVENS, 10}, {GUILTY_INNOCENT, 30}, {SARASVA, 30}, {XERLUX, 5}});
  EXPECT_EQ(order, (std::vector{SARASVA, GUILTY_INNOCENT, SEVENS, XERLUX}));
}

TEST_F(WarMaps, SayInWordsHowABaseStands) {
  const struct {
    WarDefine::WAR_BASE_STATE state;
    const char *name, *until;  // ids
  } c_cases[] = {{PEACE, "WAR00019", nullptr},
                 {ATK, "WAR00020", "WAR00028"},
                 {DEF, "WAR00021", "WAR00028"},
                 {BATTLE_JOIN, "WAR00022", "WAR00028"},
                 {DURING_BATTLE, "WAR00023", "WAR00030"},
                 {GUARDIAN_INSTALLING, "WAR00025", "WAR00032"},
                 {GUARDIAN_INSTALL_COMP, "WAR00026", "WAR00033"},
                 {DESTROY, "WAR00027", nullptr},
                 {TRUCE, "WAR00024", "WAR00031"},
                 {NATION_HOME, "WAR00019", nullptr}};
  for (const auto& c : c_cases) {
    WarBaseStateData base;
    base.SetStateData(COUNTRY::SEVENS, c.state, 1);
    EXPECT_EQ(base.GetStateStringID(), c.name);
    EXPECT_EQ(base.GetStateRemainTimeString(TimeSpan::FromSeconds(90'061)),
              c.until ? MasterTable_TextBase::GetText(c.until) + " 25:01:01" : "")
        << c.name;
  }
}

TEST_F(WarMaps, TellABattleInWords) {
  const int base = BasesOn(0).front();
  const auto item = [](const MasterData_Item* item, int count) {
    return TReward{.byReward_Type = EREWARD_ITEM, .iReward_PID = item->PID, .iReward_DeltaCnt = count};
  };
  const MasterData_Item* pp = MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP);
  const MasterData_Item* medal = MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::Medal_Gold);
  const WarBattleResultReward told({.iBasePosPID = base,
                                    .byBattleOrder = 7,
                                    .byWin = 1,
                                    .iAddWarPoint = 1'234,
                                    .lst_reward = {item(pp, 5),
                                                   item(pp, 1'000),
                                                   item(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War), 0),
                                                   item(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Union), 7),
                                                   item(medal, 3),
                                                   {.byReward_Type = EREWARD_CARD, .iReward_PID = 101},
                                                   {.iReward_PID = 99'999}}},
                                   *WarManager::GetWarBase(base));
  EXPECT_TRUE(told.m_win);
  EXPECT_EQ(told.m_pp, "+1,000");
  EXPECT_EQ(told.m_rankPoint, "0");
  EXPECT_EQ(told.m_barqueExp, "") << "there was none";
  EXPECT_EQ(told.m_contributePoint, "+1,234");
  ASSERT_EQ(told.m_lstReward.size(), 1u);
  EXPECT_EQ(told.m_lstReward[0].iReward_PID, medal->PID);
  EXPECT_NE(told.m_battleTitle.find(Format("({0}) Round 7", base)), std::string::npos) << told.m_battleTitle;
}
