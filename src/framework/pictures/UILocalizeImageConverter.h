#pragma once

#include "framework/pictures/ImageCollectionData.h"
#include "framework/pictures/ObjectCollectionManager.h"
#include "framework/texts/UILanguageConverter.h"
#include "platform/draw/Image.h"

// Base of what shows another picture in another language. A language without one changes nothing.
class UILocalizeImageConverterBase : public UILanguageConverter {
 protected:
  bool isCallEventOnEnable() const override { return true; }

 private:
  SCENE_FIELDS(UILanguageConverter)
};

// One small picture for each language.
class UILocalizeImageConverter : public UILocalizeImageConverterBase {
 public:
  struct ConvertData {
    SystemLanguage sysLangType = SystemLanguage::Unknown;
    std::shared_ptr<Sprite> sprite;
    SCENE_RECORD(sysLangType, sprite)
  };
  void OnLanguageChanged(SystemLanguage language) override;

 private:
  Ref<Image> m_targetImage;
  std::vector<ConvertData> m_convertData;
  SCENE_FIELDS(UILocalizeImageConverterBase, m_targetImage, m_convertData)
};

// One large picture for each language, loaded when it is needed.
class UILocalizeRawImageConverter : public UILocalizeImageConverterBase {
 public:
  void OnLanguageChanged(SystemLanguage language) override;

 private:
  Ref<RawImage> m_targetImage;
  std::vector<LocalizeConvertData> m_convertData;
  SCENE_FIELDS(UILocalizeImageConverterBase, m_targetImage, m_convertData)
};

// A collection for each language, in which the image finds what it shows by the same key.
class UILocalizeImageCollectionConverter : public UILocalizeImageConverterBase {
 public:
  void OnLanguageChanged(SystemLanguage language) override;

 private:
  Ref<IImageWithCollection> m_targetImage;
  std::vector<LocalizeConvertData> m_convertData;
  SCENE_FIELDS(UILocalizeImageConverterBase, m_targetImage, m_convertData)
};
