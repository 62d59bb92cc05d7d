#include <gtest/gtest.h>

#include "platform/assets/AssetBundle.h"
#include "platform/assets/AssetStore.h"
#include "platform/assets/DataAsset.h"
#include "platform/core/Application.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"
#include "support/ZipFile.h"
#include "util/Files.h"

namespace {
// A word is the text of a .word file; a saying is made from the word in the same file and one named "end".
struct Word {
  static constexpr std::string_view c_assetKind = "word";
  std::string text;
};
struct Saying {
  static constexpr std::string_view c_assetKind = "saying";
  std::shared_ptr<Word> first, last;
};

const AssetDecoder<Word> s_words({".word", ".w"}, [](const std::string&, const AssetBytes& bytes) {
  return bytes.empty() ? nullptr : std::make_shared<Word>(std::string(bytes.begin(), bytes.end()));
});
const AssetMaker<Saying, Word> s_sayings({".word"}, [](const std::string&, std::shared_ptr<Word> word,
                                                       AssetSource& others) {
  return std::make_shared<Saying>(std::move(word), std::static_pointer_cast<Word>(others.LoadAsset("word", "end")));
});

struct Price {
  int key = 0;
  std::shared_ptr<Word> word;
  SCENE_RECORD(key, word)
};

class PriceList : public DataAsset {
 public:
  std::vector<Price> m_prices;
  SCENE_FIELDS(DataAsset, m_prices)
};
class SpecialPriceList : public PriceList {
  SCENE_FIELDS(PriceList)
};
REGISTER_SCENE_CLASS(PriceList)
REGISTER_SCENE_CLASS(SpecialPriceList)

class AssetStoreTest : public testing::Test {
 protected:
  AssetStoreTest() { m_app.Background().SetPatient(true); }

  AssetStore Open() { return AssetStore(AssetFiles::InFolders({m_folder.path / "top", m_folder.path / "below"})); }

  TempFolder m_folder;
  Application m_app;
};
}  // namespace

TEST_F(AssetStoreTest, FindsFilesByPathHoweverWritten) {
  m_folder.Write("top/Ui/Panel.word", "top");
  m_folder.Write("below/ui/panel.word", "below");
  m_folder.Write("below/ui/other.w", "other");
  m_folder.Write("secret.word", "secret");
  AssetStore store = Open();
  const auto panel = store.Load<Word>("ui/panel");
  ASSERT_TRUE(panel);
  EXPECT_EQ(panel->text, "top");
  for (const std::string_view path : {"/ui/panel", "UI/PANEL", "ui/Panel.word"})
    EXPECT_EQ(store.Load<Word>(path), panel);
  EXPECT_EQ(store.Load<Word>("ui/other")->text, "other");
  for (const std::string_view path : {"", "/", "ui", "ui/pan", "../secret", "ui/../../secret"})
    EXPECT_EQ(store.Load<Word>(path), nullptr) << path;
  EXPECT_EQ(store.Load<FileAsset>("ui/panel"), nullptr);
  EXPECT_EQ(store.LoadAsset("no such kind", "ui/panel"), nullptr);
}

TEST_F(AssetStoreTest, LoadsInTheBackgroundAndSharesWhatIsThere) {
  m_folder.Write("top/a.word", "a");
  m_folder.Write("top/end.word", "end");
  AssetStore store = Open();
  const auto word = store.LoadAsync<Word>("a");
  const auto saying = store.LoadAsync<Saying>("a");
  const auto missing = store.LoadAsync<Word>("b");
  EXPECT_TRUE(missing->IsDone());
  EXPECT_FALSE(word->IsDone() || saying->IsDone());
  const auto meanwhile = store.Load<Word>("a");
  m_app.Step(0.01);
  ASSERT_TRUE(word->IsDone() && saying->IsDone());
  EXPECT_EQ(word->Asset(), meanwhile);
  EXPECT_EQ(saying->Asset()->first, meanwhile);
  EXPECT_EQ(saying->Asset()->last->text, "end");
  EXPECT_EQ(saying->Asset(), store.Load<Saying>("a"));

  auto late = std::make_unique<AssetStore>(AssetFiles::InFolders({m_folder.path / "top"}));
  const auto orphan = late->LoadAsync<Saying>("a");
  late.reset();
  m_app.Step(0.01);
  EXPECT_TRUE(orphan->IsDone());
  EXPECT_EQ(orphan->Asset(), nullptr);
}

TEST_F(AssetStoreTest, UnloadsWhatNobodyHolds) {
  m_folder.Write("top/a.word", "old");
  m_folder.Write("top/end.word", "old");
  AssetStore store = Open();
  store.Load<Saying>("a");
  const auto end = store.Load<Word>("end");
  m_folder.Write("top/a.word", "new");
  m_folder.Write("top/end.word", "new");
  EXPECT_EQ(store.Load<Word>("a")->text, "old");
  EXPECT_TRUE(store.UnloadUnused()->IsDone());
  EXPECT_EQ(store.Load<Word>("a")->text, "new");
  EXPECT_EQ(store.Load<Word>("end"), end);
}

TEST_F(AssetStoreTest, TemplatesFindEachOtherAndMistakesAreReported) {
  m_folder.Write("top/inner.xml", "<Object name='Inner'/>");
  m_folder.Write("top/outer.xml", "<Object><Object use='inner'/></Object>");
  m_folder.Write("top/circle.xml", "<Object><Object use='circle'/></Object>");
  m_folder.Write("top/broken.xml", "<Object>\n<NoSuchThing/></Object>");
  AssetStore store = Open();
  const auto outer = store.Load<Template>("outer");
  ASSERT_TRUE(outer);
  EXPECT_TRUE(outer->Root().FindChild("Inner"));

  LogLines log;
  EXPECT_EQ(store.Load<Template>("broken"), nullptr);
  ASSERT_EQ(log.all.size(), 1u);
  EXPECT_NE(log.all[0].find("broken.xml:2"), std::string::npos) << log.all[0];
  EXPECT_EQ(store.Load<Template>("circle"), nullptr);
}

TEST_F(AssetStoreTest, DataAssetsAreOfTheClassThatTheirFileNames) {
  m_folder.Write("top/end.word", "fin");
  m_folder.Write("top/prices.xml",
                 "<SpecialPriceList><prices key='1' word='end'/><prices key='2'/></SpecialPriceList>");
  m_folder.Write("top/label.xml", "<Object/>");
  AssetStore store = Open();
  const auto prices = store.Load<PriceList>("prices");
  ASSERT_TRUE(prices);
  ASSERT_EQ(prices->m_prices.size(), 2u);
  EXPECT_EQ(prices->m_prices[0].word->text, "fin");
  EXPECT_EQ(store.Load<SpecialPriceList>("prices"), prices);

  m_folder.Write("top/plain.xml", "<PriceList/>");
  AssetStore again = Open();
  EXPECT_EQ(again.Load<SpecialPriceList>("plain"), nullptr);
  const LogLines log;
  EXPECT_EQ(again.Load<PriceList>("label"), nullptr);
  ASSERT_EQ(log.all.size(), 1u);
  EXPECT_NE(log.all[0].find("<Object> is no data asset"), std::string::npos) << log.all[0];
}

TEST_F(AssetStoreTest, DataAssetsCanBeginWithAnother) {
  m_folder.Write("top/base.xml", "<PriceList><prices key='1'/><prices key='2'/></PriceList>");
  m_folder.Write("top/more.xml", "<SpecialPriceList use='base'><prices key='3'/></SpecialPriceList>");
  m_folder.Write("top/wrong.xml", "<PriceList use='more'/>");
  AssetStore store = Open();
  ASSERT_TRUE(store.Load<PriceList>("more"));
  EXPECT_EQ(store.Load<PriceList>("more")->m_prices.size(), 3u);
  EXPECT_EQ(store.Load<PriceList>("base")->m_prices.size(), 2u);
  const LogLines log;
  EXPECT_EQ(store.Load<PriceList>("wrong"), nullptr);
  ASSERT_EQ(log.all.size(), 1u);
  EXPECT_NE(log.all[0].find("more is nothing to begin with"), std::string::npos) << log.all[0];
}

TEST_F(AssetStoreTest, BundlesAreZipFilesAndDamagedOnesHarmless) {
  const std::string longText(100'000, 'x');
  std::string mixed;
  for (int i = 0; i < 20'000; ++i) mixed += std::to_string(i * 7919 % 10'007);
  const auto file = m_folder.path / "cards";
  WriteZip(file, {{"assets/assetbundleresources/ui/a.word", "a"},
                  {"assets/assetbundleresources/mixed.txt", mixed},
                  {"../../escape.word", "x"}});
  const auto bundle = AssetBundle::Open("cards", file);
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle->AssetNames(),
            std::vector<std::string>({"../../escape.word", "assets/assetbundleresources/mixed.txt",
                                      "assets/assetbundleresources/ui/a.word"}));
  EXPECT_EQ(bundle->Load<Word>("Assets/AssetBundleResources/UI/A.word")->text, "a");
  EXPECT_EQ(bundle->Load<FileAsset>("assets/assetbundleresources/mixed.txt")->Text(), mixed);

  // One byte after the other is spoilt: whatever still loads is right, the rest is null with one line.
  const AssetBytes good = *Files::Read(file);
  int damaged = 0;
  for (size_t i = 0; i < good.size(); i += 499) {
    AssetBytes bad = good;
    bad[i] ^= 0x55;
    Files::Replace(m_folder.path / "bad", bad);
    LogLines log;
    const auto opened = AssetBundle::Open("bad", m_folder.path / "bad");
    const auto asset = opened ? opened->Load<FileAsset>("assets/assetbundleresources/mixed.txt") : nullptr;
    if (asset)
      EXPECT_EQ(asset->Text(), mixed);
    else
      ++damaged;
    EXPECT_LE(log.all.size(), 1u);
  }
  EXPECT_GT(damaged, 20);

  LogLines log;
  Files::Replace(m_folder.path / "bad", std::span(good).first(good.size() / 2));
  EXPECT_EQ(AssetBundle::Open("bad", m_folder.path / "bad"), nullptr);
  EXPECT_EQ(AssetBundle::Open("none", m_folder.path / "none"), nullptr);
  EXPECT_EQ(log.all.size(), 2u);
}
