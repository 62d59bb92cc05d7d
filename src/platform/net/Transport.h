#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>

#include "platform/net/HexBytes.h"
#include "platform/net/NetError.h"
#include "platform/net/NetLoop.h"
#include "platform/net/Rmi.h"

// A stream of bytes to one other host. It lives on the network thread; what it answers comes later, never inside the
// call, and comes even after Close.
class Channel {
 public:
  virtual ~Channel() = default;

  // Reaches the other host and secures the way to it.
  virtual void Open(std::function<void(const NetError&)> done) = 0;
  virtual void Read(std::span<uint8_t> into, std::function<void(size_t size)> done) = 0;  // 0 at the end of the stream
  virtual void Write(std::span<const uint8_t> bytes, std::function<void(bool isWritten)> done) = 0;
  virtual void Close() = 0;
  // Once it is open: the key that the other side has proved to have, if there is any. All channels of one program have
  // the same.
  virtual KeyPin Peer() { return {}; }
};

// Ends when it is destroyed.
class Listener {
 public:
  virtual ~Listener() = default;
  virtual uint16_t Port() const = 0;
};

// The way in which all links of a program reach other hosts.
class Transport {
 public:
  using OnChannel = std::function<void(std::unique_ptr<Channel>)>;  // called on the network thread

  virtual ~Transport() = default;

  virtual NetLoop& Loop() = 0;
  virtual eEncryption Encryption() const = 0;
  virtual std::unique_ptr<Channel> MakeChannel(const std::string& host, uint16_t port) = 0;
  // On this machine only. Port 0 picks a free one; null when the port is taken.
  virtual std::unique_ptr<Listener> Listen(uint16_t port, OnChannel onChannel) = 0;
  virtual std::string Address() const { return "127.0.0.1"; }  // where it listens

  // For tests: attempts to connect are refused on the spot.
  void SetRefusing(bool isRefusing) { m_isRefusing = isRefusing; }
  bool IsRefusing() const { return m_isRefusing; }

 private:
  bool m_isRefusing = false;
};
