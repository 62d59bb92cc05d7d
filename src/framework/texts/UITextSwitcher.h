#pragma once

#include <string>
#include <vector>

#include "framework/texts/Forward.h"
#include "platform/assets/DataAsset.h"
#include "platform/core/Component.h"
#include "util/TypeOps.h"

// Texts that are found by a number:
//
//   <TextCollectionData><lstTextData key="1" text="UI00012"/></TextCollectionData>
class TextCollectionData : public DataAsset {
 public:
  struct TextData {
    int key = 0;
    std::string text;  // its id
    SCENE_RECORD(key, text)
  };

  std::string GetText(int key) const;  // the first with that key, empty for none

 private:
  std::vector<TextData> m_lstTextData;
  SCENE_FIELDS(DataAsset, m_lstTextData)
};

// A label that shows one of several texts.
class UITextSwitcher : public Component {
 public:
  void SetTextIndex(int i);  // a number from the collection

 private:
  std::shared_ptr<TextCollectionData> m_textCollection;
  Ref<UITextConverter> m_txtTarget;
  SCENE_FIELDS(Component, m_textCollection, m_txtTarget)
  SCENE_HANDLERS(SetTextIndex)
};
