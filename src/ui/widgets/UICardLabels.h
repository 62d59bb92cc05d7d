#pragma once

#include <memory>

#include "data/CardDefine.h"
#include "framework/texts/UICombinedTextConverter.h"

class UserData_Card;

// What several windows write about a card, in the player's language.

class UICardInfo_LocalizeAbilityNames : public UICombinedTextConverter {
 public:
  void SetData(std::shared_ptr<UserData_Card> card);  // null: empty

 protected:
  bool isNeedRefreshText() const override { return m_cardData != nullptr; }
  std::string GetCombinedText() const override;

 private:
  std::string m_separator = " ";
  std::shared_ptr<UserData_Card> m_cardData;
  SCENE_FIELDS(UICombinedTextConverter, m_separator)
};

// In which rows it may stand.
class UILocalizeCardEnablePosRow : public UICombinedTextConverter {
 public:
  void SetRowFlag(Card::eRowFlag flags);

 protected:
  bool isNeedRefreshText() const override { return true; }
  std::string GetCombinedText() const override;

 private:
  std::string m_separator = "/";
  Card::eRowFlag m_rowFlag{};
  SCENE_FIELDS(UICombinedTextConverter, m_separator)
};
