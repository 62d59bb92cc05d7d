#pragma once

#include <memory>
#include <vector>

#include "platform/core/Component.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// A picture that is another one while its control is pressed or disabled. Without a sprite for a look it stays as it
// is.
struct SpriteSwapData {
  Ref<Image> image;
  std::shared_ptr<Sprite> normalSprite, pressSprite, disableSprite;
  SCENE_RECORD(image, normalSprite, pressSprite, disableSprite)

  void SetNoraml() const { Show(normalSprite); }
  void SetPressed() const { Show(pressSprite); }
  void SetDisabled() const { Show(disableSprite); }

 private:
  void Show(const std::shared_ptr<Sprite>& sprite) const;
};

// Pictures and texts that take another colour with each look.
struct GraphicTintData {
  static constexpr Color c_white{1, 1, 1, 1}, c_grey{0.5f, 0.5f, 0.5f, 1};

  Color normalColor = c_white, pressColor = c_white, disableColor = c_grey;
  std::vector<Ref<Graphic>> targets;
  SCENE_RECORD(normalColor, pressColor, disableColor, targets)

  Color initNormalColor = c_white, initPressColor = c_white, initDisableColor = c_grey;

  void Init();   // takes note of the colours
  void Reset();  // brings them back
  void SetNoraml() const { Show(normalColor); }
  void SetPressed() const { Show(pressColor); }
  void SetDisabled() const { Show(disableColor); }

 private:
  void Show(Color color) const;
};

// What a button looks like at rest, pressed and disabled: other parts are shown, other pictures and colours.
class ButtonExState : public Component {
 public:
  virtual void SetStateNormal();
  virtual void SetStateHighlighted();
  virtual void SetStatePressed();
  // Lies over the normal look, whose parts stay.
  virtual void SetStateDisabled();

  void ShowNormal(bool bShow);
  void ShowPress(bool bShow);
  void ShowDisabled(bool bShow);

  // Seen from the next change to that look on.
  void ChangeNormalColorTint(Color color) { m_graphicTintData.normalColor = color; }
  void ChangePressColorTint(Color color) { m_graphicTintData.pressColor = color; }
  void ChangeDisableColorTint(Color color) { m_graphicTintData.disableColor = color; }
  void ResetColorTint() { m_graphicTintData.Reset(); }  // to those it woke with

  void Awake() override { m_graphicTintData.Init(); }

 private:
  bool m_usePressedAsHighlightedToo = true;
  std::vector<Ref<SceneObject>> m_normalObjects, m_pressObjects, m_disabledObjects;
  std::vector<SpriteSwapData> m_spriteSwapData;
  GraphicTintData m_graphicTintData;
  SCENE_FIELDS(Component, m_usePressedAsHighlightedToo, m_normalObjects, m_pressObjects, m_disabledObjects,
               m_spriteSwapData, m_graphicTintData)
};
