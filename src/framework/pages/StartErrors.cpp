#include "framework/pages/StartErrors.h"

#include "platform/assets/AssetStore.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

namespace {
constexpr size_t c_enough = 800;  // what fits on the screen

// It stands here because the files may be what is damaged.
constexpr std::string_view c_page = R"(<Object name="StartErrors">
  <Camera name="Eye" orthographic="true" near="-10" far="10" depth="1000" background="#0F1626"/>
  <Canvas camera="@Eye" planeDistance="0">
    <add.CanvasScaler referenceSize="720 720"/>
    <Text name="What" rect="fill 64 64 64 64" size="24" wrap="true" richText="false" alignment="MiddleCenter"/>
  </Canvas>
</Object>)";
}  // namespace

StartErrors::StartErrors()
    : m_sink(Log::AddSink([this](eLogType type, std::string_view text) {
        std::scoped_lock guard(m_lock);
        const bool isError = type == eLogType::Error || type == eLogType::Exception;
        const bool isNew = m_lines.find(text) == m_lines.npos;
        if (isError && isNew && m_lines.size() + text.size() < c_enough) m_lines.append("\n").append(text);
      })) {
  s_current = this;
  s_areShown = false;
}

StartErrors::~StartErrors() {
  Log::RemoveSink(m_sink);
  s_current = nullptr;
}

void StartErrors::Show(const std::string& missing) {
  std::string text = Format("The game can't start without {0}.", missing);
  if (s_current) {
    std::scoped_lock guard(s_current->m_lock);
    text += "\n" + s_current->m_lines;
  }
  s_areShown = true;
  AssetStore nothing(AssetFiles::InFolders({}));
  std::string error;
  if (const auto page = Template::Read("StartErrors", c_page, nothing, error))
    page->Create().FindInChildren<Text>()->SetText(std::move(text));
  Log::Error(Format("the game can't start without {0}", missing).append(error));
}
