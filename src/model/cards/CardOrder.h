#pragma once

#include <initializer_list>
#include <memory>
#include <vector>

class UserData_Card;

// Calls with a list of cards of any kind as a list of cards, which it may change and sort.
template <class T, class Work>
void AsCardList(std::vector<std::shared_ptr<T>>& list, Work work) {
  std::vector<std::shared_ptr<UserData_Card>> cards(std::make_move_iterator(list.begin()),
                                                    std::make_move_iterator(list.end()));
  work(cards);
  list.clear();
  for (auto& card : cards) list.push_back(std::static_pointer_cast<T>(std::move(card)));
}

// How a list orders cards: by one value after the other, until two differ.
class CardOrder {
 public:
  using Value = int (*)(const UserData_Card&);
  struct By {
    Value value = nullptr;
    bool isDescending = false;
  };

  constexpr CardOrder(std::initializer_list<By> values) {
    for (const By& by : values) m_values[m_count++] = by;
  }

  // Equal cards stay as they stood.
  void Sort(std::vector<std::shared_ptr<UserData_Card>>& cards) const;
  template <class T>
  void Sort(std::vector<std::shared_ptr<T>>& cards) const {
    AsCardList(cards, [this](auto& all) { this->Sort(all); });
  }

 private:
  static constexpr int c_valuesMax = 8;

  By m_values[c_valuesMax];
  int m_count = 0;
};
