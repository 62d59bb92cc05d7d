#pragma once

#include <sys/ptrace.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <functional>

// A process that could die at any moment: what it does happens elsewhere, and stops each time before a file comes,
// goes, shrinks or gets another name. Whatever there is then would be left.
class DyingProcess {
 public:
  static void Run(const std::function<void()>& act, const std::function<void()>& look) {
    const pid_t child = fork();
    if (child == 0) {
      ptrace(PTRACE_TRACEME);
      raise(SIGSTOP);
      act();
      _exit(0);
    }
    int state = 0;
    waitpid(child, &state, 0);
    ptrace(PTRACE_SETOPTIONS, child, 0, PTRACE_O_TRACESYSGOOD | PTRACE_O_EXITKILL);
    while (!WIFEXITED(state) && !WIFSIGNALED(state)) {
      if (IsBeforeChange(child)) look();
      ptrace(PTRACE_SYSCALL, child, 0, 0);
      waitpid(child, &state, 0);
    }
  }

 private:
  static bool IsBeforeChange(pid_t child) {
    static constexpr uint64_t c_changes[] = {SYS_rename, SYS_unlink, SYS_unlinkat, SYS_mkdir, SYS_link, SYS_ftruncate};
    __ptrace_syscall_info call{};
    ptrace(PTRACE_GET_SYSCALL_INFO, child, sizeof(call), &call);
    if (call.op != PTRACE_SYSCALL_INFO_ENTRY) return false;
    const bool mayBeNew = call.entry.nr == SYS_openat && (call.entry.args[2] & 0100);  // O_CREAT
    return mayBeNew || std::ranges::count(c_changes, call.entry.nr) > 0;
  }
};
