/*
 * Holds the data of scenarios: figures, pictures for each language, steps, and the lines that are
 * spoken. A scenario is a list of steps, each either an effect or speech; speech refers to its
 * lines by code, and the script table turns the codes into text. That table is filled apart from
 * the others, by LoadScriptTable for one scenario at a time, while the scenarios themselves are
 * ordinary rows with string keys.
 */
#pragma once

#include <variant>

#include "framework/tables/MasterTableT.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// Stories that are played in the game, and who speaks in them.

struct MasterData_Figure : MasterDataStringKey {
  // Names without folder or ending, which the paths in MasterTable_Figure add. An empty one means
  // that there is no picture.
  std::string charName, figurePID, facePID;
  float figurePosX = 0, figurePosY = 0, figureWidth = 0, figureHeight = 0;
  float facePosX = 0, facePosY = 0, faceWidth = 0, faceHeight = 0;
  FIELDS_WITH_BASE(MasterDataStringKey, charName, figurePID, facePID, figurePosX, figurePosY, figureWidth, figureHeight,
                   facePosX, facePosY, faceWidth, faceHeight)

  Vec2 figurePos() const { return {figurePosX, figurePosY}; }
  Vec2 figureSize() const { return {figureWidth, figureHeight}; }
  Vec2 facePos() const { return {facePosX, facePosY}; }
  Vec2 faceSize() const { return {faceWidth, faceHeight}; }
};
class MasterTable_Figure : public MasterTableStringKey<MasterData_Figure> {
  MASTER_TABLE(MasterTable_Figure, "Figure_Table")
  static constexpr std::string_view c_characterFigureImagePath = "Image/NPC/Figure/{0}.png";
  static constexpr std::string_view c_characterFaceImagePath = "Image/NPC/Face/{0}.png";

  static std::shared_ptr<Texture> GetCharacterFigureImage(const MasterData_Figure& figure);
  static std::shared_ptr<Texture> GetCharacterFaceImage(const MasterData_Figure& figure);  // lies over the figure
};

// A picture with writing in it.
struct MasterData_LocalizeImage : MasterDataStringKey {
  // GetImage looks for these in the folder of the figures, so their names must not clash with
  // those of figures.
  std::string imageJPN, imageKOR, imageENG;
  int posX = 0, posY = 0, width = 0, height = 0;
  FIELDS_WITH_BASE(MasterDataStringKey, imageJPN, imageKOR, imageENG, posX, posY, width, height)

  const std::string& image() const;  // the English one for all other languages
};
class MasterTable_LocalizeImage : public MasterTableStringKey<MasterData_LocalizeImage> {
  MASTER_TABLE(MasterTable_LocalizeImage, "Scenario_Localize_Image_Table")

  static std::shared_ptr<Texture> GetImage(const MasterData_LocalizeImage& picture);
};

// What scenarios are made of.
struct ScenarioSteps {
  // What the stage does. The scripts of the game's writers use these letters.
  enum class EFFECT : uint8_t {
    // This is 0 and also the default of StepEffectData; there is no value for "no effect".
    BO,
    D,
    BG,
    CD,
    CDR,
    CDL,
    CH,
    F,
    B,
    SE,
    CMR,
    CML,
    CMC,
    CO,
    CDC,
    WO,
    BGCOUNTRY,
    BGHIDE,
    BGC,
    BGS,
    BGSS,
    BGSE,
    RS,
    SLCD,
    SLCDR,
    SLCDL,
    SRCD,
    SRCDR,
    SRCDL,
    SUCD,
    SUCDR,
    SUCDL,
    SDCD,
    SDCDR,
    SDCDL,
    SLO,
    SRO,
    SUO,
    SDO,
    CDS,
    TH,
    CHDS,
    CDW,
    EF,
    EFR,
    EFL,
    TO,
    BGMP,
    BGMO,
    BGMS,
    EFS,
    EFRS,
    EFLS,
    EFO,
    ST,
    // Has to stay last: its value, 55, is then the number of effects before it.
    MAX
  };
  enum class VOICE_VALUE : uint8_t { NONE, COUNTRY_PID, PACK_PID };  // what completes the name of a voice

  // What both kinds of step share. It has no virtual functions; a step's kind is asked of the
  // variant Step, and a Step made without a value is a StepEffectData, the first alternative.
  struct StepData {
    int iPlayNo = 0;
    bool bEffect = false;
    FIELDS(iPlayNo, bEffect)
  };
  struct StepEffectData : StepData {
    EFFECT effect = EFFECT::BO;
    // One number and two strings serve all effects, so their meaning depends on the effect.
    int iEffectValue = 0;
    std::string strEffectValue1, strEffectValue2;
    FIELDS_WITH_BASE(StepData, effect, iEffectValue, strEffectValue1, strEffectValue2)
  };
  // Somebody says something.
  struct StepScenarioData : StepData {
    std::string strVoiceFile;
    VOICE_VALUE eVoiceValue = VOICE_VALUE::NONE;
    std::string strCharNamePID;
    // Keys of MasterTable_ScenarioScriptText. GetDialogScriptText joins their texts in this order,
    // one below the other.
    std::vector<std::string> scriptTextCodes;
    FIELDS_WITH_BASE(StepData, strVoiceFile, eVoiceValue, strCharNamePID, scriptTextCodes)
  };
  using Step = std::variant<StepEffectData, StepScenarioData>;
};
ENUM_NAMES(ScenarioSteps::EFFECT, BO, D, BG, CD, CDR, CDL, CH, F, B, SE, CMR, CML, CMC, CO, CDC, WO, BGCOUNTRY, BGHIDE,
           BGC, BGS, BGSS, BGSE, RS, SLCD, SLCDR, SLCDL, SRCD, SRCDR, SRCDL, SUCD, SUCDR, SUCDL, SDCD, SDCDR, SDCDL,
           SLO, SRO, SUO, SDO, CDS, TH, CHDS, CDW, EF, EFR, EFL, TO, BGMP, BGMO, BGMS, EFS, EFRS, EFLS, EFO, ST, MAX)
ENUM_NAMES(ScenarioSteps::VOICE_VALUE, NONE, COUNTRY_PID, PACK_PID)

struct MasterData_Scenario : MasterDataStringKey, ScenarioSteps {
  int iScenarioTable = 0;
  // Step comes from ScenarioSteps, a base without data that lends its types to this struct.
  std::vector<Step> scenarioStepData;
  FIELDS_WITH_BASE(MasterDataStringKey, iScenarioTable, scenarioStepData)

  int stepCount() const { return static_cast<int>(scenarioStepData.size()); }
  // Null for a negative index as well. The pointer leads into scenarioStepData and ends with it.
  const Step* GetStep(int index) const;  // null behind the last
};
class MasterTable_Scenario : public MasterTableStringKey<MasterData_Scenario> {
  MASTER_TABLE(MasterTable_Scenario, "Scenario_Table")
  static constexpr std::string_view c_scnearioPatternNavi = "0{0:D7}";
  // The first digit keeps the three kinds of key apart, and D7 fills the number up to seven
  // digits: 12 becomes "10000012" here, "00000012" for a tutorial and "20000012" in a battle.
  static constexpr std::string_view c_scnearioPatternCountry = "1{0:D7}";
  static constexpr std::string_view c_scnearioInGame = "2{0:D7}";
};

struct MasterData_ScenarioScriptText : MasterDataStringKey {
  std::string text;
  FIELDS_WITH_BASE(MasterDataStringKey, text)
};
// What is said in the scenario that is being played. Each has a file of its own, in each language.
class MasterTable_ScenarioScriptText : public MasterTableStringKey<MasterData_ScenarioScriptText> {
  MASTER_TABLE(MasterTable_ScenarioScriptText, "ScenarioScript_Text_Table")

  static void LoadScriptTable(const std::string& name);
  // The empty name makes LoadScriptTable read no file and pass null for the rows.
  static void UnloadScriptTable() { LoadScriptTable({}); }
  // A line for each code that has a text.
  static std::string GetDialogScriptText(const std::vector<std::string>& codes);

  // Nothing to load along with the other tables, as the file depends on the scenario that is
  // played.
  std::shared_ptr<AsyncOperation> doLoadTable(const OpenArgs&) override { return nullptr; }
  // Also true while no script is loaded; having no rows is an ordinary state for this table.
  bool IsThere() const override { return true; }
};
