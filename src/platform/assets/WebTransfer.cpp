#include "platform/assets/WebTransfer.h"

#include <algorithm>

#include "framework/util/Log.h"

bool HeaderOrder::operator()(std::string_view a, std::string_view b) const {
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? c + 0x20 : c; };
  return std::ranges::lexicographical_compare(a, b, {}, lower, lower);
}

void WebTransfer::ReadHeaderLine(std::string_view line) {
  if (line.starts_with("HTTP/")) m_headers.clear();  // what a redirection said doesn't count
  const size_t colon = line.find(':');
  if (colon == line.npos) return;
  std::string_view value = line.substr(colon + 1);
  value.remove_prefix(std::min(value.find_first_not_of(" \t"), value.size()));
  value = value.substr(0, value.find_last_not_of(" \t\r\n") + 1);
  m_headers[std::string(line.substr(0, colon))] = value;
}

bool WebTransfer::Write(std::span<const uint8_t> bytes) {
  if (!m_isGivenUp && m_sink && !m_sink->Write(bytes)) m_error = eWebError::Content;
  return !m_isGivenUp && m_error == eWebError::None;
}

void WebTransfer::End(eWebError error, int status) {
  m_status = status;
  if (m_error == eWebError::None) m_error = error;
  if (m_error == eWebError::None && m_sink) {
    bool isGood = false;
    Guarded(m_address, [&] { isGood = m_sink->Finish(); });
    if (!isGood) m_error = eWebError::Content;
  }
  m_progress = 1;
  m_isDone = true;
}
