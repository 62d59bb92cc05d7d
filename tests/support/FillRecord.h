#pragma once

#include <cstring>
#include <string>

#include "util/Fields.h"

// Gives every field of a record a value of its own, down to the last element.
class RecordFiller {
 public:
  explicit RecordFiller(size_t listLength = 2) : m_listLength(listLength) {}

  template <class T>
  T Make() {
    T record;
    Fill(ValueOf<T>(), &record);
    return record;
  }

  void Fill(const ValueInfo& value, void* at) {
    ++m_next;
    switch (value.kind) {
      case eValueKind::Text:
        *static_cast<std::string*>(at) = "text \U0001F600 " + std::to_string(m_next);
        break;
      case eValueKind::Float:
        *static_cast<float*>(at) = static_cast<float>(m_next) + 0.25F;
        break;
      case eValueKind::Record:
        for (const RecordField& field : value.record->fields) Fill(*field.value, field.In(at));
        break;
      case eValueKind::List: {
        std::byte* element = value.list->resize(at, m_listLength);
        for (size_t i = 0; i < m_listLength; ++i) Fill(*value.element, element + i * value.element->size);
        break;
      }
      default:  // every byte counts: a field that travels too short comes back changed
        SetInteger(value, at, m_next * 0x0101010101010101);
    }
  }

 private:
  size_t m_listLength;
  int64_t m_next = 0;
};
