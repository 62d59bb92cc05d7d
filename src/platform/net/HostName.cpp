#include "platform/net/HostName.h"

#include <arpa/inet.h>

#include <algorithm>
#include <string>

namespace {
constexpr size_t c_longestName = 253, c_longestLabel = 63;

bool IsAddress(const std::string& text) {
  in6_addr address;
  return inet_pton(AF_INET, text.c_str(), &address) == 1 || inet_pton(AF_INET6, text.c_str(), &address) == 1;
}

bool IsDigit(char c) {
  return c >= '0' && c <= '9';
}
bool IsLetter(char c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

bool IsLabel(std::string_view label) {
  const auto isFit = [](char c) { return IsDigit(c) || IsLetter(c) || c == '-' || c == '_'; };
  return !label.empty() && label.size() <= c_longestLabel && std::ranges::all_of(label, isFit) &&
         label.front() != '-' && label.back() != '-';
}
}  // namespace

bool IsHostName(std::string_view text) {
  if (text.empty() || text.size() > c_longestName || text.find('\0') != text.npos) return false;
  if (IsAddress(std::string(text))) return true;
  std::string_view label;
  for (size_t at = 0; at <= text.size(); at += label.size() + 1) {
    label = text.substr(at, text.find('.', at) - at);
    if (!IsLabel(label)) return false;
  }
  // Look-ups would take 127.1 or 0x7F000001 for an address.
  return !IsDigit(label.front());
}
