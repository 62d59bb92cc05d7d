#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/assets/WebRequest.h"

// A web that answers from the test, at once, and notes what was asked. What it doesn't know is a 404.
//
//   FakeWeb web;
//   web.Answer("http://cdn/banner.png", png);
class FakeWeb final : public WebNetwork {
 public:
  FakeWeb() { WebRequest::SetNetwork(this); }
  ~FakeWeb() override { WebRequest::SetNetwork(nullptr); }
  FakeWeb(const FakeWeb&) = delete;
  FakeWeb& operator=(const FakeWeb&) = delete;

  void Answer(const std::string& address, std::string body, std::vector<std::string> headers = {}) {
    m_answers[address] = {std::move(body), std::move(headers)};
  }
  // From now on nothing is answered, until it ends.
  void SetSilent(bool isSilent) {
    m_isSilent = isSilent;
    for (const auto& transfer : m_waiting) Start(transfer);
    m_waiting.clear();
  }

  void Start(std::shared_ptr<WebTransfer> transfer) override {
    if (m_isSilent) return m_waiting.push_back(std::move(transfer));
    const bool isHead = transfer->Method() == WebTransfer::eMethod::Head;
    requests.push_back((isHead ? "HEAD " : "GET ") + transfer->Address());
    const auto found = m_answers.find(transfer->Address());
    if (found == m_answers.end()) return transfer->End(eWebError::Http, 404);
    const auto& [body, headers] = found->second;
    for (const std::string& line : headers) transfer->ReadHeaderLine(line);
    if (!isHead) transfer->Write({reinterpret_cast<const uint8_t*>(body.data()), body.size()});
    transfer->End(eWebError::None, 200);
  }

  std::vector<std::string> requests;  // "GET http://…", as they were answered

 private:
  std::map<std::string, std::pair<std::string, std::vector<std::string>>> m_answers;
  std::vector<std::shared_ptr<WebTransfer>> m_waiting;
  bool m_isSilent = false;
};
