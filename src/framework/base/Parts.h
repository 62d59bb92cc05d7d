#pragma once

#include <concepts>
#include <string>
#include <utility>

#include "platform/core/Geometry.h"
#include "util/Ref.h"
#include "util/TextArg.h"

// What windows do most to the parts of their templates. A part that the template leaves out, or that has gone, is
// skipped. In a class that has an operation of the same name, say ::SetText.

template <class T>
void SetText(const Ref<T>& part, const std::string& text) {
  if (T* found = part.Get()) found->SetText(text);
}
template <class T, std::integral Number>  // so {} is an empty text, and no 0
void SetText(const Ref<T>& part, Number number) {
  SetText(part, std::to_string(number));
}
// Shows a text of the game by its id. The arguments fill its gaps.
template <class T>
void SetConvCode(const Ref<T>& part, const std::string& code) {
  if (T* found = part.Get()) found->SetConvCode(code);
}
template <class T>
void SetConvCode(const Ref<T>& part, const std::string& code, TextArgs args) {
  if (T* found = part.Get()) found->SetConvCode(code, std::move(args));
}
template <class T>
void SetArgs(const Ref<T>& part, TextArgs args) {
  if (T* found = part.Get()) found->SetArgs(std::move(args));
}
template <class T, class Picture>
void SetSprite(const Ref<T>& part, const Picture& picture) {
  if (T* found = part.Get()) found->SetSprite(picture);
}
template <class T>
void SetColor(const Ref<T>& part, Color color) {
  if (T* found = part.Get()) found->SetColor(color);
}
template <class T>
void SetInteractable(const Ref<T>& part, bool bInteractable) {
  if (T* found = part.Get()) found->SetInteractable(bInteractable);
}
template <class T>
void SetOn(const Ref<T>& part, bool on) {
  if (T* found = part.Get()) found->SetOn(on);
}
// Hands a part what it is to show.
template <class T, class... Data>
void ShowData(const Ref<T>& part, Data&&... data) {
  if (T* found = part.Get()) found->SetData(std::forward<Data>(data)...);
}
