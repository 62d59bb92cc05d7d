#include "support/HttpServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>

HttpServer::HttpServer() : m_listener(socket(AF_INET, SOCK_STREAM, 0)) {
  setenv("no_proxy", "*", 1);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  bind(m_listener, reinterpret_cast<sockaddr*>(&address), size);
  listen(m_listener, 16);
  getsockname(m_listener, reinterpret_cast<sockaddr*>(&address), &size);
  m_port = ntohs(address.sin_port);
  m_thread = std::thread(&HttpServer::Run, this);
}

HttpServer::~HttpServer() {
  shutdown(m_listener, SHUT_RDWR);
  m_thread.join();
  close(m_listener);
  for (const int connection : m_silent) close(connection);
}

void HttpServer::Serve(std::string path, Answer answer) {
  std::scoped_lock guard(m_lock);
  m_answers[std::move(path)] = std::move(answer);
}

std::string HttpServer::Address(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(m_port) + path;
}

std::vector<std::string> HttpServer::Requests() const {
  std::scoped_lock guard(m_lock);
  return m_requests;
}

void HttpServer::Run() {
  for (int connection; (connection = accept(m_listener, nullptr, nullptr)) >= 0;) Handle(connection);
}

void HttpServer::Handle(int connection) {
  std::string request;
  char part[4096];
  for (ssize_t size; !request.ends_with("\r\n\r\n") && (size = read(connection, part, sizeof part)) > 0;)
    request.append(part, size);
  request = request.substr(0, request.find(" HTTP/"));

  std::scoped_lock guard(m_lock);
  m_requests.push_back(request);
  const auto found = m_answers.find(request.substr(request.find(' ') + 1));
  const Answer answer = found == m_answers.end() ? Answer{.status = 404, .body = "nothing here"} : found->second;
  if (answer.isSilent) {
    m_silent.push_back(connection);
    return;
  }
  std::string text = "HTTP/1.1 " + std::to_string(answer.status) + " x\r\nConnection: close\r\nContent-Length: " +
                     std::to_string(answer.announced.value_or(answer.body.size())) + "\r\n" + answer.headers + "\r\n";
  if (!request.starts_with("HEAD")) text += answer.body;
  for (size_t sent = 0; sent < text.size();) {
    const ssize_t size = send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
    if (size <= 0) break;
    sent += size;
  }
  close(connection);
}
