/*
 * Runs and copies the bindings that templates tie to an event: a raise walks a copy of the list,
 * and a clone gets bindings of its own.
 */
#include "util/Event.h"

void EventBinding::Call(void* const* eventArguments) const {
  RefTarget* object = target.Get();
  if (!object) return;
  void* const fixed[] = {fixedArgument.get()};
  // A fixed argument stands in for whatever the event passes.
  Guarded(handler->name, [&] { handler->call(*object, fixedArgument ? fixed : eventArguments); });
}

EventBinding EventBinding::CopyInto(const CloneScope& scope) const {
  EventBinding copy = *this;
  copy.target.Follow(scope);
  if (fixedArgument) {
    const TypeOps& ops = *handler->arguments.front();
    // The copied binding still shares the original's argument, so a new value is made before
    // writing.
    copy.fixedArgument = ops.make();
    ops.copy(copy.fixedArgument.get(), fixedArgument.get(), scope);
  }
  return copy;
}

void EventBase::CopyBindings(const EventBase& from, const CloneScope& scope) {
  std::vector<EventBinding> copies;
  copies.reserve(from.m_bindings.size());
  for (const EventBinding& binding : from.m_bindings) copies.push_back(binding.CopyInto(scope));
  m_bindings = std::move(copies);
}

void EventBase::RaiseBindings(void* const* arguments) const {
  // A handler may add bindings while this runs.
  const std::vector<EventBinding> snapshot = m_bindings;
  for (const EventBinding& binding : snapshot) binding.Call(arguments);
}
