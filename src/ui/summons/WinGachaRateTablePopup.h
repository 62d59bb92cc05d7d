#pragma once

#include <string>
#include <vector>

#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Shop.h"
#include "ui/summons/Forward.h"

class Toggle;

// How likely it is that somebody comes: rarity by rarity, and card by card. The last card of a summon may have rates of
// its own.
class WinGachaRateTablePopup : public WinPopupBase {
 public:
  void OnToggle_GachaRatio(bool isOn);
  void OnToggle_GachaFixedRatio(bool isOn);

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  enum class ETOGGLE { RATIO, FIXED_RATIO };
  using Probabilities = std::vector<TGacha_Probability>;

  void ShowChest(int gachaPID);
  void Choose(ETOGGLE type);
  void RefreshRates();

  Ref<UITextConverter> m_gachaName;
  Ref<UIGachaRateTable> m_gachaRateTable;
  Ref<UIGachaRateList> m_gachaRateList;
  Ref<UIScrollContent> m_textScrollContent;
  Ref<SceneObject> m_objRootToggle;
  Ref<Toggle> m_initToggle;
  Ref<UITextConverter> m_textFixedRatioToggle;

  std::vector<std::string> m_lstGachaFixedRatioDesc;  // a line each
  Probabilities m_lstProbability, m_lstFixedProbability;
  ETOGGLE m_toggleType = ETOGGLE::RATIO;
  SCENE_FIELDS(WinPopupBase, m_gachaName, m_gachaRateTable, m_gachaRateList, m_textScrollContent, m_objRootToggle,
               m_initToggle, m_textFixedRatioToggle)
  SCENE_HANDLERS(OnToggle_GachaRatio, OnToggle_GachaFixedRatio)
};
