#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/core/Template.h"
#include "util/Log.h"

using AssetBytes = std::vector<uint8_t>;

// How files become assets of one kind. What makes a kind registers it, with one of the classes below.
struct AssetKind {
  std::string_view name;
  std::vector<std::string_view> extensions;
  using Decode = std::function<std::shared_ptr<void>(const std::string& file, AssetBytes bytes)>;
  Decode decode;
  // The same for whoever waits for it, where much of the work can be left until the asset is used.
  Decode open;
  // Instead of bytes, some are made from an asset of another kind.
  std::string_view from;
  std::function<std::shared_ptr<void>(const std::string& file, std::shared_ptr<void> from, AssetSource& others)> make;
  // What others are shown in place of a damaged file, so that they can do without. Kinds without it can't be missed.
  std::function<std::shared_ptr<void>()> blank;

  static const AssetKind* Find(std::string_view name);
  static void Add(AssetKind kind);
};

// For assets that any thread can make from a file's bytes alone:
//
//   const AssetDecoder<Texture> s_pictures({".png", ".jpg"}, Texture::Decode);
template <class T>
struct AssetDecoder {
  using Blank = std::function<std::shared_ptr<T>()>;

  template <class Function>
  AssetDecoder(std::vector<std::string_view> extensions, Function decode, Blank blank = {},
               AssetKind::Decode open = {}) {
    AssetKind::Add({.name = T::c_assetKind,
                    .extensions = std::move(extensions),
                    .decode = [decode](const std::string& file,
                                       AssetBytes bytes) { return std::shared_ptr<T>(decode(file, std::move(bytes))); },
                    .open = std::move(open),
                    .blank = std::move(blank)});
  }
};

// For assets that the main thread makes, from another asset of the same file and perhaps further ones:
//
//   const AssetMaker<Sprite, Texture> s_sprites({".png", ".jpg"}, MakeSprite);
template <class T, class From>
struct AssetMaker {
  using Blank = std::function<std::shared_ptr<T>()>;

  template <class Function>
  AssetMaker(std::vector<std::string_view> extensions, Function make, Blank blank = {}) {
    AssetKind::Add({.name = T::c_assetKind,
                    .extensions = std::move(extensions),
                    .from = From::c_assetKind,
                    .make =
                        [make](const std::string& file, std::shared_ptr<void> from, AssetSource& others) {
                          return std::shared_ptr<T>(
                              make(file, std::static_pointer_cast<From>(std::move(from)), others));
                        },
                    .blank = std::move(blank)});
  }
};

// A file as it is.
struct FileAsset {
  static constexpr std::string_view c_assetKind = "bytes";
  AssetBytes bytes;
  std::string_view Text() const { return {reinterpret_cast<const char*>(bytes.data()), bytes.size()}; }
};

// For assets written in XML, with a T::Read that tells what is wrong:
//
//   const AssetReader<Template> s_templates;
template <class T>
struct AssetReader : AssetMaker<T, FileAsset> {
  AssetReader() : AssetMaker<T, FileAsset>({".xml"}, Read) {}

 private:
  static std::shared_ptr<T> Read(const std::string& file, const std::shared_ptr<FileAsset>& xml, AssetSource& others) {
    std::string error;
    auto made = T::Read(file, xml->Text(), others, error);
    if (!made) Log::Error(error);
    return made;
  }
};
