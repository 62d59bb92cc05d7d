/*
 * Keeps one base of the war: its fixed table rows, its changing state and the object that shows
 * it. The constructor finds the rows, sets the first state and creates the object; InitEvent then
 * listens for a new owner, so that the lines to neighbours change colour with it. What the server
 * tells is stored through the Set methods. Neighbours are looked up through WarManager each time,
 * so those calls depend on the map being in place.
 */
#include "war/map/WarBase.h"

#include <algorithm>

#include "data/WarTables.h"
#include "war/map/UIWarBase.h"
#include "war/map/WarBaseLine.h"
#include "war/map/WarManager.h"

namespace {
// A base that a table names wrongly stands there without a name.
template <class T>
const T& RowOr(const T* row) {
  // The blank row is static, one for each row type, so the returned reference stays valid until
  // the program ends.
  static const T s_none;
  return row ? *row : s_none;
}

// An unknown war and an unknown base in a known war both end at the blank row, so callers needn't
// check for null.
const MasterData_WarBasePosition& FindPlace(int warID, int basePID) {
  const MasterData_War* war = MasterTable_War::GetData(warID);
  return RowOr(war ? war->GetWarBasePos(basePID) : nullptr);
}
}  // namespace

// The second row is found by the baseType of the first. Members are initialised in the order the
// class declares them, not in the order of this list, so the position has to be declared before
// the type's row.
WarBase::WarBase(int warID, int basePID, SceneObject& parent)
    : m_PID(basePID),
      m_masterDataWarBasePos(FindPlace(warID, basePID)),
      m_masterDataWarBase(RowOr(MasterTable_WarBase::GetData(m_masterDataWarBasePos.baseType))) {
  // The state has to be there before SetBaseData below, which draws the picture at once, and the
  // picture's name depends on the owner.
  m_baseStateData.SetStateData(static_cast<COUNTRY>(m_masterDataWarBasePos.initNation),
                               WarDefine::WAR_BASE_STATE::PEACE, m_masterDataWarBase.hp);
  SceneObject* made = WarManager::CreateWarBase(
      {static_cast<float>(m_masterDataWarBasePos.xPos), static_cast<float>(m_masterDataWarBasePos.yPos)}, &parent);
  // A base without an object still works as data, since the methods that reach for the screen
  // check m_baseObject first.
  if (!made) return;
  made->SetName(std::to_string(basePID));
  m_baseObject = made->Get<UIWarBase>();
  if (m_baseObject) m_baseObject->SetBaseData(this);
}

SceneObject* WarBase::BaseTransform() const {
  return m_baseObject ? &m_baseObject->Owner() : nullptr;
}

int WarBase::BaseOwnerIslandPID() const {
  return m_masterDataWarBasePos.islandPID;
}
int WarBase::ConnectBaseCount() const {
  return static_cast<int>(m_masterDataWarBasePos.connectBase.size());
}
int WarBase::BaseType() const {
  return m_masterDataWarBasePos.baseType;
}
const std::string& WarBase::BaseTypeName() const {
  return m_masterDataWarBase.nameTextID;
}
int WarBase::BaseMaxHP() const {
  return m_masterDataWarBase.hp;
}
int WarBase::BasePoint() const {
  return m_masterDataWarBase.basePoint;
}
int WarBase::BaseTimePoint() const {
  return m_masterDataWarBase.timePoint;
}
bool WarBase::IsDeclareWar() const {
  return m_masterDataWarBase.isDeclareWar;
}
bool WarBase::IsDeployEliminator() const {
  return m_masterDataWarBase.isDeployEliminator;
}
int WarBase::BaseImportant() const {
  return m_masterDataWarBase.important;
}

std::string WarBase::BaseImageName() const {
  // The name ends in the owner's number: an imageName of "Fort_" held by nation 2 gives "Fort_2".
  // After a change of owner the picture has to be set again.
  return m_masterDataWarBase.imageName + std::to_string(static_cast<int>(m_baseStateData.OwnerCountry()));
}
std::string WarBase::WarBaseImageName() const {
  return m_masterDataWarBase.iconimageName + std::to_string(static_cast<int>(m_baseStateData.OwnerCountry()));
}

std::string WarBase::GetWarIslandTextID() const {
  const MasterData_WarIsland* island = MasterTable_WarIsland::GetData(BaseOwnerIslandPID());
  return island ? island->nameTextID : std::string();
}

// The owner set in the constructor comes before this, so it doesn't set off the event.
void WarBase::InitEvent() {
  m_baseStateData.AddBaseOwnerCountryChangeEvent({this, &WarBase::ChangeBaseOwnerEvent});
}

// The object is told first, while the pointer still leads to it. Once that is null, BaseTransform
// returns null and GetConnectBase gives no ends for lines to this base. Clearing the list gives up
// this base's hold on its lines.
void WarBase::Release() {
  if (m_baseObject) m_baseObject->Release();
  m_baseObject = nullptr;
  m_connectedBaseLine.clear();
  m_baseStateData.Release();
}

// The left one is farther to the left or, if both are as far, the upper one: so both name the same line.
void WarBase::GetConnectBase(int index, WarBaseRef& left, WarBaseRef& right) const {
  // The ends are shared pointers, and a bare this can't be handed out as one, so the base asks the
  // manager for itself.
  const WarBaseRef self = WarManager::GetWarBase(m_PID);
  // index has to lie from 0 to ConnectBaseCount() - 1.
  const WarBaseRef other = WarManager::GetWarBase(m_masterDataWarBasePos.connectBase[index]);
  left = right = nullptr;
  if (!self || !other || !self->BaseTransform() || !other->BaseTransform()) return;
  const Vec3 here = self->BaseTransform()->GetTransform().Position();
  const Vec3 there = other->BaseTransform()->GetTransform().Position();
  // Of bases at (10, 5) and (10, 8) the second is left, whichever of the two is asked.
  const bool isLeft = here.x != there.x ? here.x < there.x : here.y > there.y;
  left = isLeft ? self : other;
  right = isLeft ? other : self;
}

bool WarBase::ExistOwnerCountryOfConnectBase(COUNTRY country) const {
  // Neighbours that aren't on the map are passed over, and a base without neighbours gives false.
  return std::ranges::any_of(m_masterDataWarBasePos.connectBase, [&](int basePID) {
    const WarBaseRef base = WarManager::GetWarBase(basePID);
    return base && base->BaseStateData().OwnerCountry() == country;
  });
}

void WarBase::AddBaseLine(const std::shared_ptr<WarBaseLine>& line) {
  m_connectedBaseLine.push_back(line);
}

// The new owner goes unused, as ChangeLineColor takes no colour or nation from here.
void WarBase::ChangeBaseOwnerEvent(COUNTRY) {
  for (const auto& line : m_connectedBaseLine) line->ChangeLineColor();
}

void WarBase::SetUIBaseLOD(WarDefine::WAR_BASE_LOD lod) {
  if (m_baseObject) m_baseObject->SetBaseLOD(lod);
}

void WarBase::SetStateData(COUNTRY owner, WarDefine::WAR_BASE_STATE state, int hp) {
  m_baseStateData.SetStateData(owner, state, hp);
}

void WarBase::SetDeclareCountry(COUNTRY atk, COUNTRY def, COUNTRY destroy) {
  m_baseStateData.SetDeclareCountry(atk, def, destroy);
  // Drawing comes after storing because the marks take their colours from these nations. It also
  // brings the owner, state and health from SetStateData to the screen.
  if (m_baseObject) m_baseObject->RefreshBaseState();
}

void WarBase::SetDeclareAtkData(COUNTRY country, const std::string& user, const std::string& unionName,
                                uint8_t joined) {
  m_baseStateData.SetDeclareAtkData(country, user, unionName, joined);
}

void WarBase::SetDeclareDefData(COUNTRY country, const std::string& user, const std::string& unionName,
                                uint8_t joined) {
  m_baseStateData.SetDeclareDefData(country, user, unionName, joined);
}

void WarBase::SetBaseDestroyData(COUNTRY country, int64_t unionNo, const std::string& unionName) {
  m_baseStateData.SetBaseDestroyData(country, unionNo, unionName);
}

void WarBase::SetBattleResult(WarDefine::BATTLE_RESULT_TYPE battle, WarDefine::OCCUPATION_RESULT_TYPE occupation,
                              COUNTRY atkable) {
  // These three are kept beside the state data, and setting them doesn't redraw the base.
  m_battleResult = battle;
  m_occupationResult = occupation;
  m_atkableCountryDuringTruceState = atkable;
}

// Adds one player to the side that was joined; other types change nothing.
void WarBase::AddBattleJoinUserCount(WarDefine::WAR_DECLARE_TYPE type) {
  if (type == WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_ATK_JOIN) m_baseStateData.AddAtkJoinUserCount(1);
  if (type == WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_DEF_JOIN) m_baseStateData.AddDefJoinUserCount(1);
}

// The effects exclude each other: CAN_JOIN lights the first and puts out the second,
// ALREADY_JOINED does the reverse, and any other value puts out both.
void WarBase::SetWarBaseEffect(WarDefine::WAR_BASEPOS_EFFECT_TYPE effect) {
  if (!m_baseObject) return;
  m_baseObject->SetCombatableEffect(effect == WarDefine::WAR_BASEPOS_EFFECT_TYPE::CAN_JOIN);
  m_baseObject->SetJoinedBattleEffect(effect == WarDefine::WAR_BASEPOS_EFFECT_TYPE::ALREADY_JOINED);
}
