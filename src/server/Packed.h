#pragma once

#include "net/records/Marshaler.h"
#include "server/Database.h"

// Records in a column of their own, as they travel.
template <class Record>
Blob Pack(const Record& record) {
  MessageBuffer message;
  MyMarshaler::Write(message, record);
  return {message.Bytes().begin(), message.Bytes().end()};
}
template <class Record>
Record Unpack(Blob bytes) {
  MessageBuffer message(std::move(bytes));
  return MyMarshaler::Read<Record>(message);
}
