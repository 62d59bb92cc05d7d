#pragma once

#include <algorithm>

#include "net/protocol/GameProtocol.h"
#include "net/protocol/GameRecords.h"
#include "net/records/Marshaler.h"

// The number under which a record goes to players.
template <class Record>
inline constexpr int c_messageOf = 0;
#define MESSAGE_OF(id, name, Record) \
  template <>                        \
  inline constexpr int c_messageOf<Record> = id;
GAME_REPLIES(MESSAGE_OF)
#undef MESSAGE_OF

// What goes out when a request has been answered, in this order. Nothing does when the answer was given up.
class Outbox {
 public:
  Outbox() = default;
  // From the bytes of an earlier one.
  explicit Outbox(std::vector<uint8_t> bytes) : m_messages(std::move(bytes)) {}

  template <class Record>
  void Add(const Record& record) {
    static_assert(c_messageOf<Record> != 0, "this record is no message to players");
    m_holdsSecrets |= std::ranges::any_of(ValueOf<Record>().record->fields,
                                          [](const RecordField& field) { return field.value->isSecret; });
    m_messages.Write(static_cast<uint16_t>(c_messageOf<Record>));
    MessageBuffer body;
    MyMarshaler::Write(body, record);
    m_messages.WriteCount(static_cast<int32_t>(body.Bytes().size()));
    m_messages.WriteBytes(body.Bytes());
  }
  // For somebody else, if he is here.
  template <class Record>
  void AddFor(int64_t playerNo, const Record& record) {
    Outbox his;
    his.Add(record);
    const auto bytes = his.Bytes();
    m_others.emplace_back(playerNo, std::vector(bytes.begin(), bytes.end()));
  }
  void Clear() { *this = {}; }

  // Messages with a secret, such as a password, must not be stored.
  bool HoldsSecrets() const { return m_holdsSecrets; }
  // All messages, as they are stored.
  std::span<const uint8_t> Bytes() const { return m_messages.Bytes(); }
  // By player, each as it would be stored.
  const std::vector<std::pair<int64_t, std::vector<uint8_t>>>& ForOthers() const { return m_others; }
  // Calls back with each message as it travels.
  template <class Send>
  void ForEach(const _CommonHeader& header, const Send& send) const {
    MessageBuffer messages = m_messages;
    while (!messages.Rest().empty()) {
      uint16_t id = 0;
      int32_t size = 0;
      if (!messages.Read(id) || !messages.ReadCount(size) || size < 0) return;
      std::vector<uint8_t> body(static_cast<size_t>(size));
      if (!messages.ReadBytes(body)) return;
      MessageBuffer message;
      message.Write(id);
      MyMarshaler::Write(message, header);
      message.WriteBytes(body);
      send(message);
    }
  }

 private:
  MessageBuffer m_messages;
  std::vector<std::pair<int64_t, std::vector<uint8_t>>> m_others;
  bool m_holdsSecrets = false;
};
