#pragma once

#include "framework/texts/UICombinedTextConverter.h"

// What the friends' window counts: "Friends<3/50>".
class UIFriendLocalizeFriendListCount : public UICombinedTextConverter {
 public:
  void SetCount(const std::string& idTitle, int count, int total);

 protected:
  bool isCallEventOnEnable() const override { return true; }
  bool isNeedRefreshText() const override { return !m_idTitle.empty(); }
  std::string GetCombinedText() const override;

 private:
  std::string m_idTitle;
  int m_count = 0, m_total = 0;
  SCENE_FIELDS(UICombinedTextConverter)
};

// How far somebody's ship has come.
class UIFriendLocalizeBarqueLevel : public UICombinedTextConverter {
 public:
  void SetLevel(int level);

 protected:
  bool isCallEventOnEnable() const override { return true; }
  bool isNeedRefreshText() const override { return m_level > 0; }
  std::string GetCombinedText() const override;

 private:
  int m_level = 0;
  SCENE_FIELDS(UICombinedTextConverter)
};
