#pragma once

#include "net/records/Marshaler.h"
#include "server/Database.h"

// Records in a column of their own, as they travel and without a version. Running cups and wars are stored so, with the
// decks that players have sent. After an update a new field at the end of a packed record reads as 0. Anywhere else, as
// in TDeckSlot or TBattle_Card, it would garble all that follows: then what is packed needs records of its own first,
// with the fields that these have now.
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
