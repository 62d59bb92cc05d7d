#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/core/Template.h"
#include "util/ClassInfo.h"

// Something authored that is neither a picture nor a template: settings, pictures by number, texts by number. The root
// element names the class, its attributes fill fields, elements inside it are the records of a field:
//
//   <TextCollectionData>
//     <lstTextData key="1" text="UI00012"/>
//   </TextCollectionData>
//
// With use="path" it begins with all that stands in that file, of the same class or a base.
class DataAsset : public RefTarget {
 public:
  static constexpr std::string_view c_assetKind = "data asset";
  using AssetBase = DataAsset;

  // Null when something is wrong; the error then names file, line and what was expected.
  static std::shared_ptr<DataAsset> Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                         std::string& error);

  const std::string& File() const { return m_file; }

  virtual const ClassInfo& Class() const { return StaticClass(); }
  static const ClassInfo& StaticClass();
  void SceneFieldsOwner_();
  void SceneHandlersOwner_();

 private:
  std::string m_file;
};
