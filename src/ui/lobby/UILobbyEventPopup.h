#pragma once

#include <memory>
#include <vector>

#include "app/pictures/UserData_Banner.h"
#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"

class SimpleTweenPos;

// The banners of the lobby, one after another. Each leads somewhere.
class UILobbyEventPopup : public BehaviourEx {
 public:
  void OnClick_Banner();
  void OnClick_Next() { OnClickArrow(eWay::Next); }
  void OnClick_Prev() { OnClickArrow(eWay::Prev); }

  void OnEnable() override;
  void OnDisable() override;

 private:
  enum class eWay { Next, Prev };
  // One of the two places: while one banner leaves, the next comes in.
  struct sEventBanner {
    Ref<SceneObject> m_gameObj;
    Ref<SimpleTweenPos> m_twPos;
    Ref<RawImage> m_image;
    Ref<UITextConverter> m_caption;  // pictures from the web have their words in them
    SCENE_RECORD(m_gameObj, m_twPos, m_image, m_caption)
  };
  struct Answers;

  void Refresh();
  void OnClickArrow(eWay way);
  void Show(int index);
  void Turn(eWay way);
  void StartRotation();
  Routine Co_RotationImage();

  Ref<SceneObject> m_contents, m_objArrowButtonsRoot;
  std::vector<sEventBanner> m_lstEventBanners;

  int m_eventBannerIdx = 0;
  size_t m_textureIdx = 0;  // the place that shows it
  UserData_Banner::BannerRef m_currentNoticeBanner;
  RoutineHandle m_rotation;
  std::shared_ptr<Answers> m_answers;
  SCENE_FIELDS(BehaviourEx, m_contents, m_objArrowButtonsRoot, m_lstEventBanners)
  SCENE_HANDLERS(OnClick_Banner, OnClick_Next, OnClick_Prev)
};
