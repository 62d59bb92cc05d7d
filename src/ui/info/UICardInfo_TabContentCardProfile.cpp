/*
 * Fills the profile tab of a card: voice buttons and actor, limit break count, gender, pack,
 * evolution result, number owned and description. SetData does this through three helpers, and
 * SetVoice leaves behind the voice record from which the two click handlers play later.
 */
#include "ui/info/UICardInfo_TabContentCardProfile.h"

#include "data/CardDefine.h"
#include "data/CardGrowthTables.h"
#include "data/CardPackTables.h"
#include "data/SoundTables.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/ScrollView.h"
#include "ui/widgets/UICardRarity.h"

REGISTER_SCENE_CLASS(UICardInfo_TabContentCardProfile)

void UICardInfo_TabContentCardProfile::SetData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool,
                                               bool) {
  const MasterData_Card* master = card ? card->masterCard() : nullptr;
  // Without master data the whole tab stays as the card before left it, the voice record included.
  if (!master) return;
  SetVoice(*master, bShowCardImage);
  SetArgs(m_txtLimitBreakCount, {card->limitBreakCountText()});
  CardDefine::SetGenderText(m_txtGender.Get(), master->genderType);
  const MasterData_CardPack* pack = master->masterPack();
  SetConvCode(m_txtPackName, pack ? pack->packName : std::string());
  SetEvolution(*master);
  SetHaveCount(master->PID);
  SetConvCode(m_txtDesc, master->charDesc);
  // The scroll position outlives the text, so it is set anew for each card.
  m_scrollDesc->SetPosition(1, 1);
}

// A card that the player has never had keeps silent.
void UICardInfo_TabContentCardProfile::SetVoice(const MasterData_Card& card, bool bShowCardImage) {
  m_masterVoice = card.masterVoice();
  // A record without a summon voice is dropped as a whole, so the special act button goes with it.
  if (m_masterVoice && !m_masterVoice->IsExistSummon()) m_masterVoice = nullptr;
  const bool hasActor = !card.voiceActor.empty();
  const auto show = [&](ButtonEx* button, bool canSpeak) {
    if (!button) return;
    // Without an actor or a sound the button is hidden; with both, but with the card's face
    // unknown, it is seen and can't be pressed.
    button->SetActive(hasActor && canSpeak);
    button->SetInteractable(bShowCardImage);
  };
  show(m_btnSummonVoice.Get(), m_masterVoice && !m_masterVoice->summonSoundName().empty());
  show(m_btnSpecialActVoice.Get(), m_masterVoice && !m_masterVoice->specialSkillSoundName().empty());
  SetActive(m_btnNoVoice, !hasActor);
  m_txtVoiceActor->SetConvCode(card.voiceActor);
}

void UICardInfo_TabContentCardProfile::SetEvolution(const MasterData_Card& card) {
  // Only the first recipe is shown. Index 0 relies on isEnableEvolution holding only where there
  // is a recipe.
  const MasterData_CardEvolRecipe* recipe = card.isEnableEvolution() ? card.masterEvolRecipeList()[0] : nullptr;
  ShowData(m_evolCardRarity, recipe ? recipe->masterResultCard() : nullptr);
  SetConvCode(m_txtEvolCard, recipe ? recipe->resultCardName() : "UI00040");
}

void UICardInfo_TabContentCardProfile::SetHaveCount(int cardPID) {
  const auto group = UserData_Account::GetCardGroup(cardPID);
  // The number comes from the player's account and not from the shown card; a card without a group
  // counts as 0.
  SetArgs(m_txtHaveCount, {CommonUtil::MakeNumberWithComma(group ? group->haveCount() : 0)});
}

void UICardInfo_TabContentCardProfile::OnClickPlayVoice() {
  if (m_masterVoice) m_soundVoice.PlaySound(m_masterVoice->summonSoundName());
}

void UICardInfo_TabContentCardProfile::OnClickPlayVoice_SpecialSkill() {
  if (m_masterVoice) m_soundVoice.PlaySound(m_masterVoice->specialSkillSoundName());
}
