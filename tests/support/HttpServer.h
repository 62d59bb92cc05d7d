#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

// A web server on this machine alone, with the faults that servers have.
class HttpServer {
 public:
  struct Answer {
    int status = 200;
    std::string body{};
    std::string headers{};              // further lines, each with its \r\n
    std::optional<size_t> announced{};  // a length other than the body's
    bool isSilent = false;              // takes the request and says nothing
  };

  HttpServer();
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  void Serve(std::string path, Answer answer);
  std::string Address(const std::string& path) const;
  std::vector<std::string> Requests() const;  // "GET /path"

 private:
  void Run();
  void Handle(int connection);

  int m_listener;
  int m_port = 0;
  mutable std::mutex m_lock;
  std::map<std::string, Answer> m_answers;
  std::vector<std::string> m_requests;
  std::vector<int> m_silent;
  std::thread m_thread;
};
