#include "platform/host/HostOptions.h"

#include <algorithm>
#include <charconv>

#include "util/Files.h"

namespace {
bool ReadCount(std::string_view text, int& number) {
  const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
  return result.ec == std::errc() && result.ptr == text.data() + text.size() && number > 0;
}

bool ReadSize(std::string_view text, int& width, int& height) {
  const size_t by = text.find('x');
  return by != text.npos && ReadCount(text.substr(0, by), width) && ReadCount(text.substr(by + 1), height);
}
}  // namespace

std::optional<HostOptions> HostOptions::Read(const std::vector<std::string>& arguments, std::string& error) {
  HostOptions options;
  bool hasKey = false;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string& name = arguments[i];
    if (name == "--headless") {
      options.isHeadless = true;
      continue;
    }
    if (name == "--help" || name == "-h") {
      options.wantsHelp = true;
      return options;
    }
    constexpr std::string_view c_withValue[] = {"--frames", "--picture", "--size", "--server", "--key", "--player"};
    if (std::ranges::find(c_withValue, name) == std::end(c_withValue)) {
      error = "there is no option " + name;
      return std::nullopt;
    }
    const std::string value = i + 1 < arguments.size() ? arguments[++i] : "";
    int frames = 0;
    bool isRead = !value.empty();
    if (name == "--frames") {
      isRead = ReadCount(value, frames);
      options.frames = frames;
    } else if (name == "--size") {
      isRead = ReadSize(value, options.width, options.height);
    } else if (name == "--server") {
      options.server = value;
    } else if (name == "--player") {
      isRead = Files::IsPlainName(value);
      options.player = value;
    } else if (name == "--key") {
      isRead = hasKey = KeyPin::FromText(value, options.key);
    } else {
      options.picture = value;
    }
    if (!isRead) {
      error = "'" + value + "' is nothing for " + name;
      return std::nullopt;
    }
  }
  if (hasKey != !options.server.empty()) {
    error = "--server and --key go together";
    return std::nullopt;
  }
  return options;
}
