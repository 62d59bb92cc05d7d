#include "war/bases/BaseBattle.h"

#include "model/war/UserData_War.h"
#include "war/map/WarManager.h"

using enum WarDefine::WAR_BASE_STATE;
using enum WarDefine::WAR_DECLARE_TYPE;

BaseBattle BaseBattle::Of(IWarBase& base) {
  const WarBaseStateData& data = base.BaseStateData();
  const COUNTRY mine = WarManager::JoinCountry();
  return {.mine = mine,
          .owner = data.OwnerCountry(),
          .state = data.State(),
          .atk = data.DeclareAtkCountry(),
          .def = data.DeclareDefCountry(),
          .atkJoined = data.AtkJoinUserCount(),
          .defJoined = data.DefJoinUserCount(),
          .truceAtk = base.AtkableCountryDuringTruceState(),
          .isConnected = base.ExistOwnerCountryOfConnectBase(mine),
          .isDeckSetting = data.IsDeckSetting(),
          .isDeclareWar = base.IsDeclareWar(),
          .isDeployEliminator = base.IsDeployEliminator()};
}

namespace {
// One side of the battle, with what he has to do with it.
struct Side {
  Side(const BaseBattle& base, bool isAtk)
      : base(base),
        isAtk(isAtk),
        isOwner(IsMine(base.owner)),
        isDeclarer(IsMine(isAtk ? base.atk : base.def)),
        isOpponent(IsMine(isAtk ? base.def : base.atk)),
        isPeace(base.state == PEACE),
        mayAttackAgain(IsMine(base.truceAtk)) {}

  bool IsExplained() const {
    if (isAtk && isOwner) return true;
    if (base.state != ATK && base.state != DEF && base.state != BATTLE_JOIN) return true;
    if ((isAtk ? base.atkJoined : base.defJoined) >= WarDefine::WAR_BATTLE_JOIN_USER_MAX) return true;
    if (isDeclarer && (isAtk || base.state == DEF)) return false;
    return base.state != BATTLE_JOIN || isOpponent;
  }
  // While nobody of his own waits for him there.
  bool CanBegin() const {
    if (isAtk) return !isOwner && base.isConnected && (isPeace || mayAttackAgain);
    if (isPeace) return !isOwner && base.isConnected;
    return base.state == ATK && !isOpponent && (base.isConnected || isOwner);
  }
  bool IsUsable() const {
    return !isAtk && isPeace ? base.isDeployEliminator : base.isDeclareWar && !base.isDeckSetting;
  }
  void SetAction(BaseOffer& offer) const {
    const auto set = [&](const char* label, WarDefine::WAR_DECLARE_TYPE type) {
      offer.label = label;
      offer.type = type;
    };
    if (isPeace || mayAttackAgain)
      return isAtk ? set("WAR00020", WAR_BATTLE_DECLARE_ATK) : set("WAR00046", WAR_BATTLE_DECLARE_DESTROY);
    if (!isAtk && base.state == ATK) return set("WAR00021", WAR_BATTLE_DECLARE_DEF);
    const char* own = isAtk ? "WAR00042" : "WAR00043";
    set(isDeclarer ? own : "WAR00044", isAtk ? WAR_BATTLE_ATK_JOIN : WAR_BATTLE_DEF_JOIN);
  }

  bool IsMine(BaseBattle::COUNTRY country) const {
    return country != BaseBattle::COUNTRY::NONE && country == base.mine;
  }

  const BaseBattle& base;
  bool isAtk, isOwner, isDeclarer, isOpponent, isPeace, mayAttackAgain;
};
}  // namespace

BaseOffer FindOffer(const BaseBattle& base, bool isAtk) {
  const Side side(base, isAtk);
  BaseOffer offer{.isExplained = side.IsExplained()};
  offer.hasButton = !offer.isExplained || side.CanBegin();
  offer.isUsable = offer.hasButton && side.IsUsable();
  if (offer.isUsable) side.SetAction(offer);
  return offer;
}

uint8_t WarPowerFor(WarDefine::WAR_DECLARE_TYPE type) {
  const auto war = UserData_War::GetCurWarInfo();
  if (!war) return 1;
  return type > WAR_BATTLE_DECLARE_DESTROY ? war->ConsumeWarPowerBattle() : war->ConsumeWarPowerDeclare();
}
