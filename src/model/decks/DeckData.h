#pragma once

#include <array>

#include "battle/engine/Deck.h"
#include "model/cards/UserData_MyCard.h"
#include "model/decks/UserData_DeckSkill.h"

// A place on a deck's board, with a card or without.
class DeckCellData : public RefTarget {
 public:
  explicit DeckCellData(int idxCell) : m_cellIndex(idxCell) {}

  int cellIndex() const { return m_cellIndex; }
  int rowIndex() const { return Deck::ConvCellIndexToRowIndex(m_cellIndex); }
  int lineIndex() const { return Deck::ConvCellIndexToLineIndex(m_cellIndex); }

  virtual std::shared_ptr<UserData_Card> dataCardCommon() const = 0;
  virtual bool isEmpty() const = 0;
  // A card of a kind that can't stand here leaves it empty.
  virtual void SetCard(const std::shared_ptr<UserData_Card>& card) = 0;
  void Clear() { SetCard(nullptr); }

  // How often a card has been set, in whatever deck.
  static uint64_t ChangeCount() { return s_changeCount; }

 protected:
  static inline uint64_t s_changeCount = 0;

 private:
  const int m_cellIndex;
};

template <class T>
class DeckCellDataT : public DeckCellData {
 public:
  using DeckCellData::DeckCellData;

  const std::shared_ptr<T>& dataCard() const { return m_dataCard; }
  std::shared_ptr<UserData_Card> dataCardCommon() const override { return m_dataCard; }
  bool isEmpty() const override { return !m_dataCard; }
  void SetCard(const std::shared_ptr<UserData_Card>& card) override {
    m_dataCard = std::dynamic_pointer_cast<T>(card);
    ++s_changeCount;
  }

 private:
  std::shared_ptr<T> m_dataCard;
};
using EnemyDeckCellData = DeckCellDataT<UserData_Card>;
using MyDeckCellData = DeckCellDataT<UserData_MyCard>;

// A deck, whoever plays it: nine places for cards, and a deck skill with the turn in which it fires.
class DeckData : public RefTarget {
 public:
  int64_t userNo() const { return m_userNo; }  // 0 for those whom no player leads
  void SetUserNo(int64_t userNo) { m_userNo = userNo; }
  const std::string& deckName() const { return m_deckName; }
  void SetDeckName(std::string deckName) { m_deckName = std::move(deckName); }
  const std::shared_ptr<UserData_DeckSkill>& deckSkill() const { return m_deckSkill; }
  uint8_t deckSkillActiveTurn() const { return m_deckSkillActiveTurn; }

  // Null for a place that doesn't exist.
  DeckCellData* GetCell(int idxCell) const {
    return idxCell >= 0 && idxCell < Deck::CELL_COUNT ? m_cells[idxCell].get() : nullptr;
  }
  DeckCellData* GetCell(int idxRow, int idxLine) const { return GetCell(Deck::ConvToCellIndex(idxRow, idxLine)); }
  std::shared_ptr<UserData_Card> GetCard(int idxCell) const;
  std::shared_ptr<UserData_Card> GetCard(int idxRow, int idxLine) const {
    return GetCard(Deck::ConvToCellIndex(idxRow, idxLine));
  }
  void SetCard(int idxCell, const std::shared_ptr<UserData_Card>& card);
  bool IsEmpty() const;

  // Front row first.
  template <class Fn>
  void IterateCells(Fn fn) const {
    for (const auto& cell : m_cells) fn(*cell);
  }

  // The same cards, and the same deck skill.
  void ReplaceFrom(const DeckData& src, bool bReplaceDeckName);

 protected:
  using Cells = std::array<std::unique_ptr<DeckCellData>, Deck::CELL_COUNT>;
  explicit DeckData(Cells cells) : m_cells(std::move(cells)) {}
  template <class Cell>
  static Cells MakeCells() {
    Cells cells;
    for (int i = 0; i < Deck::CELL_COUNT; ++i) cells[i] = std::make_unique<Cell>(i);
    return cells;
  }

  void SetDeckSkill(std::shared_ptr<UserData_DeckSkill> skill, uint8_t activeTurn) {
    m_deckSkill = std::move(skill);
    m_deckSkillActiveTurn = activeTurn;
  }

 private:
  int64_t m_userNo = 0;
  std::string m_deckName;
  std::shared_ptr<UserData_DeckSkill> m_deckSkill;
  uint8_t m_deckSkillActiveTurn = 0;
  const Cells m_cells;
};

// One that stands in a list of decks.
class UserData_Deck : public DeckData {
 public:
  int costSum() const { return m_costSum; }
  virtual bool isLock() const { return false; }  // it can't be deleted
  // The card that stands for the deck; null when there is none.
  std::shared_ptr<UserData_Card> GetMainCard() const;

 protected:
  using DeckData::DeckData;
  void SetCostSum(int costSum) { m_costSum = costSum; }

 private:
  int m_costSum = 0;
};
