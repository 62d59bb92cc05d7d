/*
 * Takes in one answer on the carrier's side: header lines go into a map, bytes into the sink, and
 * End closes it. The first error stays, and later writes are then refused.
 */
#include "platform/assets/WebTransfer.h"

#include <algorithm>

#include "util/LetterCase.h"
#include "util/Log.h"

bool HeaderOrder::operator()(std::string_view a, std::string_view b) const {
  return std::ranges::lexicographical_compare(a, b, [](char x, char y) { return ToLower(x) < ToLower(y); });
}

void WebTransfer::ReadHeaderLine(std::string_view line) {
  if (line.starts_with("HTTP/")) m_headers.clear();  // what a redirection said doesn't count
  const size_t colon = line.find(':');
  if (colon == line.npos) return;
  std::string_view value = line.substr(colon + 1);
  value.remove_prefix(std::min(value.find_first_not_of(" \t"), value.size()));
  // For a blank value find_last_not_of gives npos, and npos + 1 is 0, so it ends up empty.
  value = value.substr(0, value.find_last_not_of(" \t\r\n") + 1);
  m_headers[std::string(line.substr(0, colon))] = value;
}

bool WebTransfer::Write(std::span<const uint8_t> bytes) {
  if (!m_isGivenUp && m_sink && m_error == eWebError::None) m_error = m_sink->Write(bytes);
  return !m_isGivenUp && m_error == eWebError::None;
}

void WebTransfer::End(eWebError error, int status) {
  m_status = status;
  if (m_error == eWebError::None) m_error = error;
  if (m_error == eWebError::None && m_sink && !Guarded(m_address, [&] { m_error = m_sink->Finish(); }))
    m_error = eWebError::Content;
  m_sink.reset();  // what it made now belongs to the game alone
  m_progress = 1;
  // Has to come last: the plain fields have no lock, and this atomic store is what makes them
  // visible to a reader that has seen IsDone.
  m_isDone = true;
}
