#include "util/Format.h"

#include <charconv>
#include <cstdlib>

#include "util/Decimal.h"
#include "util/KoreanParticles.h"
#include "util/Text16.h"

namespace {
using format_rules::Accepts;
using format_rules::Piece;

void AppendHex(std::string& out, uint64_t bits, std::string_view format) {
  char digits[16];
  const char* end = std::to_chars(std::begin(digits), std::end(digits), bits, 16).ptr;
  size_t width = 0;
  std::from_chars(format.data() + 1, format.data() + format.size(), width);
  const size_t count = end - digits;
  if (count < width) out.append(width - count, '0');
  const bool isUpper = format[0] == 'X';
  for (size_t i = 0; i < count; ++i)
    out += isUpper && digits[i] >= 'a' ? static_cast<char>(digits[i] - 0x20) : digits[i];
}

// Writes a value of one kind; false when it has no such format.
struct Writer {
  std::string& out;
  std::string_view format;

  bool operator()(std::monostate) const { return true; }
  bool operator()(std::string_view text) const {
    out += text;
    return true;
  }
  bool operator()(bool value) const { return (*this)(std::string_view(value ? "True" : "False")); }
  bool operator()(const FormatArg::Enumerator& item) const { return (*this)(std::string_view(item.text(item.value))); }
  bool operator()(DateTime date) const {
    if (!Accepts(FormatArg::KindOf<DateTime>(), format)) return false;
    AppendDate(out, date, format);
    return true;
  }
  template <class T>
  bool operator()(T number) const {
    if (!Accepts(FormatArg::KindOf<T>(), format)) return false;
    if constexpr (std::integral<T>) {
      if (format_rules::IsNamed(format) && (format[0] | 0x20) == 'x') {
        AppendHex(out, static_cast<std::make_unsigned_t<T>>(number), format);
        return true;
      }
      if (format.empty()) {
        char digits[20];
        out.append(digits, std::to_chars(std::begin(digits), std::end(digits), number).ptr);
        return true;
      }
      Decimal(static_cast<std::conditional_t<std::signed_integral<T>, int64_t, uint64_t>>(number)).Append(out, format);
    } else {
      Decimal(number).Append(out, format);
    }
    return true;
  }
};

bool Append(std::string& out, const FormatArg& value, std::string_view format) {
  if (const auto* text = std::get_if<std::string_view>(&value.Get())) return out += *text, true;  // most are
  return std::visit(Writer{out, format}, value.Get());
}
}  // namespace

std::optional<std::string> TryFormat(std::string_view format, std::span<const FormatArg> arguments) {
  std::string out;
  size_t room = format.size() + 8 * arguments.size();
  for (const FormatArg& argument : arguments)
    if (const auto* text = std::get_if<std::string_view>(&argument.Get())) room += text->size();
  out.reserve(room);
  size_t start = 0;  // of the value before, when there is one
  while (!format.empty()) {
    const Piece piece = format_rules::TakePiece(format);
    if (piece.kind == Piece::eKind::Text) {
      AppendBehindValue(out, start, piece.text);
      start = out.size();
      continue;
    }
    const size_t index = piece.index;
    start = out.size();
    if (piece.kind == Piece::eKind::Broken || index >= arguments.size() || !Append(out, arguments[index], piece.text))
      return std::nullopt;
    const size_t width = std::abs(piece.width);
    const size_t length = width ? Text16::Length(std::string_view(out).substr(start)) : 0;
    if (length < width) out.insert(piece.width < 0 ? out.size() : start, width - length, ' ');
  }
  return out;
}

std::optional<std::string> TryFormatValue(const FormatArg& value, std::string_view format) {
  std::string out;
  if (!Append(out, value, format)) return std::nullopt;
  return out;
}
