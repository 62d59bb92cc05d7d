/*
 * Walks a tree of scene objects and raises gtest expectations about the texts in it: that a text
 * isn't a leftover key, that it fits its box and that it is translated. ForAll skips an inactive
 * object together with its children, so hidden parts aren't judged. A failed expectation doesn't
 * stop the walk, so one run can report several texts.
 */
#pragma once

#include <gtest/gtest.h>

#include <regex>

#include "platform/core/SceneObject.h"
#include "platform/draw/Text.h"
#include "platform/draw/TextLayout.h"
#include "util/RichText.h"

// Whether a player can read what the screen says.

template <class Call>
void ForAll(SceneObject& object, Call call) {
  if (!object.IsActive()) return;
  call(object);
  for (size_t i = 0; i < object.ChildCount(); ++i) ForAll(object.Child(i), call);
}

inline bool IsWithin(const Rect& part, const Rect& whole) {
  // Each edge may stick out by 1, so a text 100.8 wide still fits a room of 100.
  constexpr float c_pixel = 1;
  return part.min.x >= whole.min.x - c_pixel && part.min.y >= whole.min.y - c_pixel &&
         part.max.x <= whole.max.x + c_pixel && part.max.y <= whole.max.y + c_pixel;
}

inline void CheckText(const Text& text) {
  constexpr int c_smallest = 14;
  // Must match the whole text: capitals and five digits, as AB12345, or parts joined by
  // underscores, as SHOP_TITLE_2. A lone OK passes.
  static const std::regex s_id("[A-Z]+[0-9]{5}|[A-Z]+(_[A-Z0-9]+)+");
  const std::string plain = RichText(text.GetText()).Plain();
  EXPECT_FALSE(std::regex_match(plain, s_id)) << "there is no text " << plain;

  const TextLayout layout = text.Layout();
  EXPECT_FALSE(layout.IsCut()) << "cut: " << plain;
  // The limit is 14, or two less than the text's own size if that is smaller: size 30 may shrink
  // to 14, size 12 to 10.
  for (const auto& character : layout.Characters())
    if (character.size < std::min(text.Size() - 2, c_smallest)) return (void)(ADD_FAILURE() << "too small: " << plain);
  const Vec2 room = text.GetTransform().Size();
  EXPECT_TRUE(IsWithin({{}, layout.Size()}, {{}, room}))
      << testing::PrintToString(layout.Size()) << " in " << testing::PrintToString(room) << ": " << plain;
}

// All that is shown of an object.
inline void CheckTexts(SceneObject& shown) {
  ForAll(shown, [](SceneObject& object) {
    const Text* text = object.Get<Text>();
    if (!text || text->GetText().empty()) return;
    SCOPED_TRACE(object.Name());
    CheckText(*text);
  });
}

// No English word is left but "Max", which bars say in every language. What has no translation is shown in English.
inline void CheckIsTranslated(SceneObject& shown) {
  // Three letters in a row are enough to fail; OK passes.
  static const std::regex s_english("[A-Za-z]{3,}");
  ForAll(shown, [](SceneObject& object) {
    const Text* text = object.Get<Text>();
    const std::string plain = text ? RichText(text->GetText()).Plain() : "";
    EXPECT_TRUE(plain == "Max" || !std::regex_search(plain, s_english)) << plain;
  });
}
