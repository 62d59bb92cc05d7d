#include "data/MasterTable_ForbiddenText.h"

#include "util/Text16.h"

bool MasterTable_ForbiddenText::ContainsForbiddenText(std::string_view text) {
  const auto* table = static_cast<const MasterTable_ForbiddenText*>(instance());
  return table && table->CheckContainsForbiddenText(text);
}

namespace {
std::u32string Decode(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) characters += Text16::TakeCodePoint(text);
  return characters;
}

// Only what the word covers changes; `lower` is the same text in small letters.
bool Mask(std::u32string& text, std::u32string& lower, std::u32string_view word) {
  const size_t at = lower.find(word);
  if (at == lower.npos) return false;
  for (std::u32string* each : {&text, &lower}) each->replace(at, word.size(), word.size(), U'*');
  return true;
}
}  // namespace

void MasterTable_ForbiddenText::ContainsForbiddenText_Chat(std::string& text) {
  std::vector<std::u32string> words;
  IterateTable([&](const MasterData_ForbiddenText& row) {
    if (row.type != MasterData_ForbiddenText::Type::ALL) return;
    std::u32string word = Decode(row.text);
    if (word.find_first_not_of(U'*') != word.npos) words.push_back(std::move(word));
  });
  if (words.empty()) return;

  std::u32string characters = Decode(text), lower = characters;
  for (char32_t& character : lower) character = Text16::ToLower(character);
  // A mask may complete a word that has asterisks itself, so each begins anew with the first.
  bool isMasked = false;
  for (size_t i = 0; i < words.size();) {
    const bool isFound = Mask(characters, lower, words[i]);
    isMasked = isMasked || isFound;
    i = isFound ? 0 : i + 1;
  }
  if (!isMasked) return;
  text.clear();
  for (const char32_t character : characters) Text16::Append(text, character);
}
