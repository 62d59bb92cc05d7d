#include "ui/social/FriendLabels.h"

#include "framework/texts/MasterTable_TextBase.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIFriendLocalizeFriendListCount)
REGISTER_SCENE_CLASS(UIFriendLocalizeBarqueLevel)

void UIFriendLocalizeFriendListCount::SetCount(const std::string& idTitle, int count, int total) {
  m_idTitle = idTitle;
  m_count = count;
  m_total = total;
  ApplyConvertedText();
}
std::string UIFriendLocalizeFriendListCount::GetCombinedText() const {
  return Format("{0}<{1}/{2}>", MasterTable_TextBase::GetText(m_idTitle), m_count, m_total);
}

void UIFriendLocalizeBarqueLevel::SetLevel(int level) {
  m_level = level;
  ApplyConvertedText();
}
std::string UIFriendLocalizeBarqueLevel::GetCombinedText() const {
  return Format("{0} : {1}", MasterTable_TextBase::GetText("UI00238"), m_level);
}
