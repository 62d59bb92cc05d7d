#pragma once

#include <cstdint>
#include <string>

#include "util/EnumNames.h"

// Why a link could not be made, or why it has ended. Only None means that all is well.
enum class eNetError : uint8_t {
  None = 0,
  NameNotFound,
  Refused,
  VersionMismatch,
  NotSecured,  // no TLS 1.3, or not with the key that we know
  ConnectTimeout,
  Closed,  // the other side has said goodbye
  Lost,    // the connection broke off
  KeepAliveLost,
  BadFrame,  // too long, or not what should come now
  Overrun    // one side can't keep up
};
ENUM_NAMES(eNetError, None, NameNotFound, Refused, VersionMismatch, NotSecured, ConnectTimeout, Closed, Lost,
           KeepAliveLost, BadFrame, Overrun)

struct NetError {
  eNetError type = eNetError::None;
  std::string detail;

  explicit operator bool() const { return type != eNetError::None; }
};
