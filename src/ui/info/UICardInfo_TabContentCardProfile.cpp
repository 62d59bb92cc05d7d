#include "ui/info/UICardInfo_TabContentCardProfile.h"

#include "data/CardDefine.h"
#include "data/CardGrowthTables.h"
#include "data/CardPackTables.h"
#include "data/SoundTables.h"
#include "framework/base/CommonUtil.h"
#include "framework/controls/ButtonEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/ScrollView.h"
#include "ui/widgets/UICardRarity.h"

REGISTER_SCENE_CLASS(UICardInfo_TabContentCardProfile)

void UICardInfo_TabContentCardProfile::SetData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool,
                                               bool) {
  const MasterData_Card* master = card ? card->masterCard() : nullptr;
  if (!master) return;
  SetVoice(*master, bShowCardImage);
  if (m_txtLimitBreakCount) m_txtLimitBreakCount->SetArgs({card->limitBreakCountText()});
  CardDefine::SetGenderText(m_txtGender.Get(), master->genderType);
  const MasterData_CardPack* pack = master->masterPack();
  if (m_txtPackName) m_txtPackName->SetConvCode(pack ? pack->packName : std::string());
  SetEvolution(*master);
  SetHaveCount(master->PID);
  if (m_txtDesc) m_txtDesc->SetConvCode(master->charDesc);
  if (m_scrollDesc) m_scrollDesc->SetPosition(1, 1);
}

// A card that the player has never had keeps silent.
void UICardInfo_TabContentCardProfile::SetVoice(const MasterData_Card& card, bool bShowCardImage) {
  m_masterVoice = card.masterVoice();
  if (m_masterVoice && !m_masterVoice->IsExistSummon()) m_masterVoice = nullptr;
  if (!m_txtVoiceActor) return;
  const bool hasActor = !card.voiceActor.empty();
  const auto show = [&](ButtonEx* button, bool canSpeak) {
    if (!button) return;
    button->SetActive(hasActor && canSpeak);
    button->SetInteractable(bShowCardImage);
  };
  show(m_btnSummonVoice.Get(), m_masterVoice && !m_masterVoice->summonSoundName().empty());
  show(m_btnSpecialActVoice.Get(), m_masterVoice && !m_masterVoice->specialSkillSoundName().empty());
  if (m_btnNoVoice) m_btnNoVoice->SetActive(!hasActor);
  m_txtVoiceActor->SetConvCode(card.voiceActor);
}

void UICardInfo_TabContentCardProfile::SetEvolution(const MasterData_Card& card) {
  const MasterData_CardEvolRecipe* recipe = card.isEnableEvolution() ? card.masterEvolRecipeList()[0] : nullptr;
  if (m_evolCardRarity) m_evolCardRarity->SetData(recipe ? recipe->masterResultCard() : nullptr);
  if (m_txtEvolCard) m_txtEvolCard->SetConvCode(recipe ? recipe->resultCardName() : "UI00040");
}

void UICardInfo_TabContentCardProfile::SetHaveCount(int cardPID) {
  const auto group = UserData_Account::GetCardGroup(cardPID);
  if (m_txtHaveCount) m_txtHaveCount->SetArgs({CommonUtil::MakeNumberWithComma(group ? group->haveCount() : 0)});
}

void UICardInfo_TabContentCardProfile::OnClickPlayVoice() {
  if (m_masterVoice) m_soundVoice.PlaySound(m_masterVoice->summonSoundName());
}

void UICardInfo_TabContentCardProfile::OnClickPlayVoice_SpecialSkill() {
  if (m_masterVoice) m_soundVoice.PlaySound(m_masterVoice->specialSkillSoundName());
}
