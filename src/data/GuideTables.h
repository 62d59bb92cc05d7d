/*
 * Holds the records behind loading screens, the prologue, the pages about the ship's people, the
 * tutorial's popups and its first deck. Each record has a number as its key and a table class that
 * gives the table its name. Most records are plain data; loading images and tips can also be drawn
 * at random, and the pages about people build the paths of their pictures.
 */
#pragma once

#include "framework/tables/MasterTableT.h"

// What is shown around the game: loading screens, the first pages, and help.

struct MasterData_LoadingImage : MasterDataIntKey {
  // Complete paths, given out as they are. MasterData_BarqueIntro, in contrast, adds folder and
  // ending itself.
  std::string bgResourcePath, figureResourcePath;
  bool isUse = false;
  // The base that brings the key comes first, then the record's own fields.
  FIELDS_WITH_BASE(MasterDataIntKey, bgResourcePath, figureResourcePath, isUse)

  const std::string& GetBackgroundResourcePath() const { return bgResourcePath; }
  const std::string& GetFigureResourcePath() const { return figureResourcePath; }
};
class MasterTable_LoadingImage : public MasterTableIntKey<MasterData_LoadingImage> {
  MASTER_TABLE(MasterTable_LoadingImage, "Loading_Image_Table")
  static const MasterData_LoadingImage* GetRandomData();
};

struct MasterData_LoadingTip : MasterDataIntKey {
  // These are plain numbers and not flags: INGAME and WAR joined would be 3, which is no value
  // here. ALL has to be compared by itself.
  enum class LOADING_CONTENTS : int { NONE = 0, INGAME = 1, WAR = 2, ALL = 99 };

  std::string textCode;
  // Three places at most; one that isn't needed stays NONE.
  LOADING_CONTENTS pos1 = LOADING_CONTENTS::NONE;  // where it may appear
  LOADING_CONTENTS pos2 = LOADING_CONTENTS::NONE;
  LOADING_CONTENTS pos3 = LOADING_CONTENTS::NONE;
  FIELDS_WITH_BASE(MasterDataIntKey, textCode, pos1, pos2, pos3)
};
ENUM_NAMES(MasterData_LoadingTip::LOADING_CONTENTS, NONE, INGAME, WAR, ALL)
class MasterTable_LoadingTip : public MasterTableIntKey<MasterData_LoadingTip> {
  // GetRandomData builds a key from the number of tips, so removing a tip from the middle means
  // numbering the later ones anew.
  MASTER_TABLE(MasterTable_LoadingTip, "Loading_Tip_Table")
  static const MasterData_LoadingTip* GetRandomData();  // keys run from 1 without gaps
};

// A page of the tale that begins the game.
struct MasterData_Prologue : MasterDataIntKey {
  enum class TEXT_TYPE : int { SCROLL, FIXED };

  TEXT_TYPE textType = TEXT_TYPE::SCROLL;
  std::string background;
  // Text, although it is called a PID, and so are bgmPID and voicePID below; without a value they
  // are empty, not 0.
  std::string charFigurePID;
  int charPosX = 0, charPosY = 0;
  std::string bgmPID, voicePID;
  // A page may have several texts, or none.
  std::vector<std::string> texts;
  FIELDS_WITH_BASE(MasterDataIntKey, textType, background, charFigurePID, charPosX, charPosY, bgmPID, voicePID, texts)
};
ENUM_NAMES(MasterData_Prologue::TEXT_TYPE, SCROLL, FIXED)
class MasterTable_Prologue : public MasterTableIntKey<MasterData_Prologue> {
  MASTER_TABLE(MasterTable_Prologue, "Prologue_Table")
};

// A page about one of the ship's people.
struct MasterData_BarqueIntro : MasterDataIntKey {
  // bgImgName and charImgPath come without "Image/" and without ".png", because the two functions
  // below add them.
  std::string bgImgName, charImgPath, charName, illustratorName, charVoiceName, desc;
  int posX = 0, posY = 0, size = 0;  // of the picture
  FIELDS_WITH_BASE(MasterDataIntKey, bgImgName, charImgPath, charName, illustratorName, charVoiceName, desc, posX, posY,
                   size)

  std::string BGImgPath() const { return "Image/Background/" + bgImgName + ".png"; }
  // "crew/cook" becomes "Image/crew/cook.png". An empty name still gives a path, "Image/.png", so
  // whether there is a picture has to be asked of the field.
  std::string CharImgPath() const { return "Image/" + charImgPath + ".png"; }
};
class MasterTable_BarqueIntro : public MasterTableIntKey<MasterData_BarqueIntro> {
  // This name has no underscore between its first two words, unlike its neighbours. It is a
  // string, so the compiler notices no slip in it.
  MASTER_TABLE(MasterTable_BarqueIntro, "BarqueIntro_Table")
};

// A popup has a title and a list of page numbers; the words and pictures of pages are not kept in
// it. With an empty list, Count gives 0.
struct MasterData_TutorialPopup : MasterDataIntKey {
  enum class POPUP_TYPE : int { NONE, POPUP_UI, WEBVIEW };

  POPUP_TYPE type = POPUP_TYPE::NONE;
  std::string titleStr;
  std::vector<int> lstPages;
  FIELDS_WITH_BASE(MasterDataIntKey, type, titleStr, lstPages)

  int Count() const { return static_cast<int>(lstPages.size()); }
};
ENUM_NAMES(MasterData_TutorialPopup::POPUP_TYPE, NONE, POPUP_UI, WEBVIEW)
class MasterTable_TutorialPopup : public MasterTableIntKey<MasterData_TutorialPopup> {
  MASTER_TABLE(MasterTable_TutorialPopup, "Tutorial_Popup_Table")
};

// Title, text and picture of a single page, under a key of its own.
struct MasterData_TutorialPopupPage : MasterDataIntKey {
  std::string titleStr, descStr, imgName;
  FIELDS_WITH_BASE(MasterDataIntKey, titleStr, descStr, imgName)
};
class MasterTable_TutorialPopupPage : public MasterTableIntKey<MasterData_TutorialPopupPage> {
  MASTER_TABLE(MasterTable_TutorialPopupPage, "Tutorial_Popup_Page_Table")
};

// A card in the deck of the first battle.
struct MasterData_Tutorial_Card : MasterDataIntKey {
  // Separate from the record's key, so the order of keys says nothing about the slots.
  int slotIndex = 0;
  int cardPID = 0;
  int level = 0;
  bool isGuidStat = false;
  FIELDS_WITH_BASE(MasterDataIntKey, slotIndex, cardPID, level, isGuidStat)
};
class MasterTable_Tutorial_Card : public MasterTableIntKey<MasterData_Tutorial_Card> {
  MASTER_TABLE(MasterTable_Tutorial_Card, "Tutorial_Card_Table")
};
