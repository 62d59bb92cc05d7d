/*
 * Declares the tab that describes a card and plays its voice. SetData hands parts of its work to
 * the private helpers, and the voice record chosen there stays until the next card so that the
 * click handlers can use it.
 */
#pragma once

#include "framework/controls/Forward.h"
#include "framework/sound/SimpleSound.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/info/UICardInfo_Tabs.h"

class UICardRarity;
struct MasterData_Card;
struct MasterData_VoiceSound;

// Who a card is: its voice, its story, and what becomes of it.
class UICardInfo_TabContentCardProfile : public UICardInfo_TabContentBase {
 public:
  // The last two flags change nothing in this tab.
  void SetData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool bCheckNewSkillEffect,
               bool bRewardCard) override;
  void OnClickPlayVoice();
  void OnClickPlayVoice_SpecialSkill();

  // Cuts off a voice that is still playing when the tab is switched off.
  void OnDisable() override { m_soundVoice.Stop(); }

 private:
  void SetVoice(const MasterData_Card& card, bool bShowCardImage);
  void SetEvolution(const MasterData_Card& card);
  // Takes the PID because the count is that of the player's whole group, not of the one copy
  // shown.
  void SetHaveCount(int cardPID);

  Ref<UITextConverter> m_txtVoiceActor;
  Ref<ButtonEx> m_btnSummonVoice, m_btnSpecialActVoice, m_btnNoVoice;
  Ref<UITextConverter> m_txtLimitBreakCount, m_txtGender, m_txtPackName;
  Ref<UICardRarity> m_evolCardRarity;
  Ref<UITextConverter> m_txtEvolCard, m_txtHaveCount, m_txtDesc;
  Ref<ScrollView> m_scrollDesc;
  const MasterData_VoiceSound* m_masterVoice = nullptr;  // null when it can't speak
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(UICardInfo_TabContentBase, m_txtVoiceActor, m_btnSummonVoice, m_btnSpecialActVoice, m_btnNoVoice,
               m_txtLimitBreakCount, m_txtGender, m_txtPackName, m_evolCardRarity, m_txtEvolCard, m_txtHaveCount,
               m_txtDesc, m_scrollDesc)
  SCENE_HANDLERS(OnClickPlayVoice, OnClickPlayVoice_SpecialSkill)
};
