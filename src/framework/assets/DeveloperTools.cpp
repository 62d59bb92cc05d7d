/*
 * Reads the build's revision from a packed table and runs shell commands for tools, collecting
 * what they print. The two don't depend on each other; both answer with a plain value, -1 or an
 * empty text, when nothing can be had.
 */
#include "framework/assets/DeveloperTools.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>

#include "framework/assets/ResourceLoader.h"
#include "platform/assets/AssetKind.h"
#include "util/CSVData.h"

REGISTER_SCENE_CLASS(EditorOnlyComponent)

int SVNRevision::GetRevisionNumber() {
  const auto file = ResourceLoader::Load<FileAsset>("SVNRevision/Revision");
  // Whatever stands before the header is cut off, so that the table begins with its column names.
  const size_t begin = file ? file->Text().find("Name") : std::string_view::npos;
  if (begin == std::string_view::npos) return -1;
  return CSVData(file->Text().substr(begin)).GetInt32(1, "Data").value_or(-1);
}

std::string CommandLine::ExecuteCommand_Mac(const std::string& command) {
  std::array<int, 2> output{};
  // The child keeps only the copy made as its standard output; both original ends close when the
  // shell starts.
  if (pipe2(output.data(), O_CLOEXEC) != 0) return {};
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, output[1], STDOUT_FILENO);
  std::string shell = "/bin/bash", option = "-c", wanted = command;
  char* arguments[] = {shell.data(), option.data(), wanted.data(), nullptr};
  pid_t process = 0;
  const bool isStarted = posix_spawn(&process, shell.c_str(), &actions, nullptr, arguments, environ) == 0;
  posix_spawn_file_actions_destroy(&actions);
  // While this end stayed open here, the read below would never see the end of the output.
  close(output[1]);

  std::string printed;
  std::array<char, 4096> buffer;
  for (ssize_t count; (count = read(output[0], buffer.data(), buffer.size())) > 0;)
    printed.append(buffer.data(), static_cast<size_t>(count));
  close(output[0]);
  // Waits only after reading everything, since a child facing a full pipe would never exit.
  if (isStarted) waitpid(process, nullptr, 0);
  std::erase_if(printed, [](char c) { return c == '\n' || c == '\r'; });
  return printed;
}
