#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"

class UserData_Card;
struct MasterData_Card;

// A card's rarity in letters, with a plus for the better ones.
class UICardRarity : public BehaviourEx {
 public:
  void SetData(const MasterData_Card* card);  // hidden without one
  void SetCard(const UserData_Card* card);

 private:
  Ref<ImageEx> m_imgRarity, m_imgPlus;
  std::string m_postfixRarity = "_Short", m_postfixPlus = "_Plus";
  SCENE_FIELDS(BehaviourEx, m_imgRarity, m_imgPlus, m_postfixRarity, m_postfixPlus)
};
