#include <gtest/gtest.h>

#include <regex>

#include "framework/pages/PageBase.h"
#include "framework/settings/AppData.h"
#include "framework/windows/WinBase.h"
#include "support/GamePlayer.h"
#include "util/Format.h"

namespace {
template <class Kind>
void CheckList(AssetStore& assets, const std::string& path) {
  const auto list = assets.Load<AppDataObjectWithTypeNames>(path);
  ASSERT_TRUE(list) << path;
  list->Init();
  for (int i = 0; !list->GetPathByIndex(i).empty(); ++i) {
    const std::string entry = list->GetPathByIndex(i);
    const auto made = assets.Load<Template>(entry);
    ASSERT_TRUE(made) << path << " names " << entry;
    const Component* top = made->Root().Get<Kind>();
    EXPECT_TRUE(top && &top->Class() == list->GetTypeByPath(entry)) << entry << " is of another class than in " << path;
  }
}

// Among them lie movements, and lists of effects.
bool IsTemplate(const GamePlayer& player, const std::string& file) {
  const std::vector<uint8_t> bytes = player.assets.GetFiles().Read(player.assets.GetFiles().Find(file, {})).value();
  const std::string text(bytes.begin(), bytes.end());
  static const std::regex c_firstElement("<(\\w+)");
  std::smatch found;
  return std::regex_search(text, found, c_firstElement) && (found[1] == "Object" || ClassInfo::Find(found[1].str()));
}
}  // namespace

// Everything authored can be read, so a misspelt name doesn't wait for the player who opens its window.
TEST(Content, EveryTemplateIsWhole) {
  GamePlayer player;
  for (const std::string& file : player.assets.GetFiles().Names())
    for (const char* folder : {"page/", "window/", "overlay/", "widget/", "card/"})
      if (file.starts_with(folder) && file.ends_with(".xml")) {
        EXPECT_TRUE(player.assets.Load<Template>(file)) << file;
      }
}

// Windows, battles, stories and the war find their parts by references, and use them without asking whether they are
// there.
TEST(Content, EveryWindowKnowsItsParts) {
  // Found later, or not needed everywhere.
  constexpr std::string_view c_mayBeMissing =
      " AsyncImage.m_waiting ButtonEx.m_buttonExState Canvas.m_camera HandleControl.m_handle "
      " InGameBattleManager.m_battleResultBGMLinker InputField.m_focus PageBase.m_rootVisbileObjects "
      " PageLogin.m_touchToStartTest ScrollView.m_horizontalBar ScrollView.m_verticalBar Selectable.m_target "
      " SimpleTweenPos.m_tweenTarget ToastMsg.m_tweenGroup Toggle.m_mark ToggleEx.m_toggleExState "
      " UIBattleFlashBase.m_tweenGroup UIBattleResultFlashText.m_soundLinker UIMenuWarListCell.m_uiWarList "
      " UIButtonImage.m_image UICardInfo_StatusScrollCell.m_imgUnderline UICardInfo_TabButton.m_buttonBg "
      " UICardInfo_TabButton.m_canvasSortOrder UICardListBase.m_emptyListTextObject "
      " UICardListWithFilterBase.m_toolbar UICardMakerBase.m_cardParent UICardRarity.m_imgPlus "
      " UICardRarity.m_imgRarity UICardWithRarity.m_uiCardRarity UICombinedTextConverter.m_txtTarget "
      " UIComposeBaseCardCell.m_desc UIComposeMaterialCardScrollList.m_scrollContentCanvasGroup "
      " UIComposeResultListBase.m_title UIComposeResultValue.m_newMark UIComposeSuccAnimationMtrl.m_parentInstance "
      " UIComposeSuccAnimationWithMtrlMove.m_moveMtrlsParent UIDeckInfo.m_txtDeckSkillNext UIDeckInfo.m_txtUserType "
      " UIDeckSkillCell.m_txtEffctValue UIDragObjectBase.m_dragCloneTarget "
      " UIDragObjectBase.m_dragCloneTargetScaleRoot UIDropdownConverter.m_dropdownTarget "
      " UIEnhanceResultAbility.m_rootNew UIEnhanceResultAbility.m_rootNoChanged UIEvolutionResultPreview.m_rootEmpty "
      " UIFriendContentBase.m_listEmpty UIInputFieldCount.m_input UIInputFieldCount.m_text UIItemStandard.m_itemName "
      " UIItemStandard.m_outFrame UILevelIconInfo.m_thisimage UIObejctLayoutList.m_layoutGroup "
      " UIObejctListBase.m_cellParent UIObjectWithPID.m_txtDebugPID UIPanelMissionInfoBigPopup.m_missionDescImg "
      " UIPopupFrame.m_content UIRewardObj.m_alpha UIRewardObj.m_cardQty UIRewardObj.m_frameBrandNewCard "
      " UIRewardObj.m_objFirstReward UIScrollCell.m_clickTarget UIScrollContent.m_layoutGroup "
      " UIScrollContentBase.m_scrollBarAlphaCtrl UISkillInfoDetail.m_skillFunc2 UISkillInfoSimple.m_skillFunc2 "
      " UISlider.m_txtDesc UIToggleWithText.m_txtToggleName UITutorialInGameBattle.m_resultWindow "
      " UIUserAccountInfo.m_moneyGP UIUserAccountInfo.m_moneyPP UIWarDeckRule.m_OpenWarRuleBtn "
      " UIWarProfileTableRow.m_col1 VTButtonTag.btn "
      " WinAttendanceRewardPopup.m_titleLogo WinCardEnhance.m_naviEfxTargetCard WinCardInfoBase.m_cheatLevelSender "
      " WinLobbyTop.m_btnCheat WinMainBase.m_lobbyTopLinker WinMenuPageCloudbarqueBase.m_winOpenSoundLinker "
      " WinPageBase.m_bgmSoundLinker WindowTag.win ";
  GamePlayer player;
  const auto check = [&](const std::string& file, Component& component) {
    for (const ClassInfo* type = &component.Class(); type; type = type->base)
      for (const FieldInfo& field : type->fields) {
        if (field.ops->name != "reference" || *static_cast<Ref<RefTarget>*>(field.at(component))) continue;
        const std::string name = Format(" {0}.{1} ", type->name, field.name);
        EXPECT_TRUE(c_mayBeMissing.find(name) != std::string_view::npos)
            << file << ": " << component.Owner().Name() << " doesn't say what its " << field.name << " is";
      }
  };
  for (const std::string& file : player.assets.GetFiles().Names())
    for (const char* folder : {"page/", "window/", "overlay/", "battle/", "story/", "summon/", "war/"})
      if (file.starts_with(folder) && file.ends_with(".xml") && IsTemplate(player, file))
        if (const auto made = player.assets.Load<Template>(file))
          for (Component* component : made->Root().FindAllInChildren<Component>(eInactive::Include))
            check(file, *component);
}

TEST(Content, TheSettingsListWhatThereIs) {
  GamePlayer player;
  CheckList<PageBase>(player.assets, "config/pages");
  CheckList<WinBase>(player.assets, "config/windows");
  EXPECT_TRUE(AppData::instance());
  EXPECT_FALSE(AppData::instance()->GetStartPagePath().empty());
  EXPECT_FALSE(AppData::instance()->GetRestartPagePath().empty());
}
