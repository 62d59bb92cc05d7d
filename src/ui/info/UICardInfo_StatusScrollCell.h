#pragma once

#include <memory>

#include "battle/engine/card/BattleStatLogData.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"

class UICardInfo_StatusLocalizeValue;
struct MasterData_CardSkillEffect;

// Something that acts on a card in a battle: what it is, how much, and for how long. Its name leads to an explanation.
class UICardInfo_StatusScrollCell : public UIScrollCell {
 public:
  // Abilities and deck skills look different from what skills have done.
  struct ButtonSprite {
    std::shared_ptr<Sprite> normal, press, underline;
    SCENE_RECORD(normal, press, underline)

    void Apply(Button* button, Image* line) const;
  };

  void SetStatusData(const BattleStatLogData& status);
  void OnClickStatusName();

  static const MasterData_CardSkillEffect* GetSkillEffectBySkillFunc(const BattleStatLogData& status);

 private:
  Ref<Button> m_buttonStatus;
  ButtonSprite m_buttonSpriteAbility, m_buttonSpriteStatus;
  Ref<Image> m_imgUnderline;
  Ref<UITextConverter> m_textStatus;
  Ref<UICardInfo_StatusLocalizeValue> m_textStatusValue;
  Ref<UITextConverter> m_textRemainTurn;
  BattleStatLogData m_battleStatLogData;
  const MasterData_CardSkillEffect* m_masterSkillFuncEffect = nullptr;
  SCENE_FIELDS(UIScrollCell, m_buttonStatus, m_buttonSpriteAbility, m_buttonSpriteStatus, m_imgUnderline, m_textStatus,
               m_textStatusValue, m_textRemainTurn)
  SCENE_HANDLERS(OnClickStatusName)
};
