#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "framework/lists/Forward.h"

// A long text on a list of text cells, line by line. A line is as wide as the design says, and on a screen that is held
// upright, where parts lie one above another, as the list.
class UITextLines : public BehaviourEx {
 public:
  // Whoever is missing shows nothing. The list begins with that line, or stays where it is:
  // UIScrollContent::c_sameLine.
  static void Show(const Ref<UIScrollContent>& list, std::string text, int width, int fontSize, int idxFirst = 0);

 private:
  void FitTo(int idxFirst);

  std::string m_text;
  int m_designWidth = 0, m_fontSize = 0;
  int m_width = 0;  // that the lines were made for
  std::vector<std::string> m_lines;
  // Where it was read when they were made. While nobody has scrolled, turning the screen back leads there again.
  int m_readLine = -1;
  size_t m_readLetter = 0;
  SCENE_FIELDS(BehaviourEx)
};
