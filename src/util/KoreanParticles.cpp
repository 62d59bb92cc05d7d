#include "util/KoreanParticles.h"

#include "util/Text16.h"

namespace {
enum class eSound { Unknown, Vowel, L, Consonant };

struct Particle {
  std::string_view both, afterConsonant, afterVowel;
};
constexpr std::string_view c_by = "(으)로";  // the only one for which an L is like a vowel
constexpr Particle c_particles[] = {{"이(가)", "이", "가"},
                                    {"은(는)", "은", "는"},
                                    {"을(를)", "을", "를"},
                                    {"와(과)", "과", "와"},
                                    {c_by, "으로", "로"}};

// Tags, a closing quotation mark, and notes in brackets behind a name aren't read.
std::string_view ReadPart(std::string_view value) {
  constexpr std::string_view c_begins = "<[(", c_ends = ">])", c_quote = "」";
  while (!value.empty()) {
    if (value.ends_with(c_quote)) {
      value.remove_suffix(c_quote.size());
      continue;
    }
    const size_t kind = c_ends.find(value.back());
    const size_t begin = kind == c_ends.npos ? 0 : value.rfind(c_begins[kind]);
    if (begin == 0 || begin == value.npos) break;
    value = value.substr(0, value.find_last_not_of(' ', begin - 1) + 1);
  }
  return value;
}

eSound LastSound(std::string_view value) {
  using enum eSound;
  if (value.empty()) return Unknown;
  size_t at = value.size() - 1;
  while (at > 0 && (value[at] & 0xC0) == 0x80) --at;
  value.remove_prefix(at);
  const char32_t last = Text16::TakeCodePoint(value);
  if (last >= U'가' && last <= U'힣') {
    const auto final = (last - U'가') % 28;
    return final == 0 ? Vowel : final == 8 ? L : Consonant;
  }
  constexpr eSound c_digits[] = {Consonant, L, Vowel, Consonant, Vowel, Vowel, Consonant, L, L, Vowel};
  if (last >= '0' && last <= '9') return c_digits[last - '0'];
  if (last == '%') return Vowel;
  const char32_t letter = last | 0x20;
  if (letter < 'a' || letter > 'z') return Unknown;
  return letter == 'l' || last == 'R' ? L : letter == 'm' || letter == 'n' ? Consonant : Vowel;
}
}  // namespace

void AppendBehindValue(std::string& out, size_t valueStart, std::string_view text) {
  const size_t quote = text.starts_with('\'') ? 1 : 0;
  for (const auto& [both, afterConsonant, afterVowel] : c_particles) {
    if (!text.substr(quote).starts_with(both)) continue;
    const eSound sound = LastSound(ReadPart(std::string_view(out).substr(valueStart)));
    if (sound == eSound::Unknown) break;
    const bool isConsonant = sound == eSound::Consonant || (sound == eSound::L && both != c_by);
    out.append(text, 0, quote).append(isConsonant ? afterConsonant : afterVowel);
    text.remove_prefix(quote + both.size());
    break;
  }
  out += text;
}
