/*
 * Answers questions about a card from its table row: which rows of other tables belong to it,
 * where its pictures lie, how it sorts by rarity, what a limit break costs and which stats it has
 * at a level. Links to other rows are searched for by id at each call, so they need no step after
 * loading. Picture paths go from GetImagePath through LoadAt to the loader.
 */
#include "data/CardTables.h"

#include <algorithm>
#include <cmath>

#include "data/CardGrowthTables.h"
#include "data/CardPackTables.h"
#include "data/CardSkillTables.h"
#include "data/SoundTables.h"
#include "framework/assets/ResourceLoader.h"
#include "platform/draw/Texture.h"

REGISTER_SCENE_CLASS(CardImageFigureInfo)

namespace {
constexpr int c_firstCap = 41;  // after the first limit break

template <class T>
std::shared_ptr<T> LoadAt(const std::string& path) {
  return path.empty() ? nullptr : ResourceLoader::Load<T>(path);
}
}  // namespace

int MasterData_CardLimitBreak::GetMaterialCardCount(int currLevelMax) const {
  const int i = currLevelMax - c_firstCap;
  // Index 0 stands for cap 41; a cap below that or past the list needs no cards.
  return i >= 0 && i < static_cast<int>(qtyMtrlCard.size()) ? qtyMtrlCard[i] : 0;
}

int MasterData_CardLimitBreak::CalcCost(int currLevelMax, int cntLimitBreakMtrlOnlyCard) const {
  const int i = currLevelMax - c_firstCap;
  if (i < 1) return basicCostPP;
  // With basicCostPP 1000 and cap 43, i is 2; 3 cards needed less 1 special one make 2, so 1000 *
  // 0.1 * 2 * 2 = 400 is added, 1400 in all.
  const int cntCard = GetMaterialCardCount(currLevelMax) - cntLimitBreakMtrlOnlyCard;
  // The server takes the same cost, computed in this order.
  const float more = static_cast<float>(basicCostPP) * 0.1F * static_cast<float>(i) * static_cast<float>(cntCard);
  return basicCostPP + static_cast<int>(std::floor(more));
}

bool MasterData_Card::CheckSameClass(const IMasterDataCard* card) const {
  if (!card) return false;
  const auto others = card->GetCardClass();
  // One shared class is enough. A card without classes matches nothing, itself included.
  return std::ranges::find_first_of(cardClass, others) != cardClass.end();
}

const MasterData_CardSkill* MasterData_Card::masterSkill() const {
  // Skills and voice use the card's own PID as key; pack and limit break have id columns.
  return MasterTable_CardSkill::GetData(PID);
}
const MasterData_CardPack* MasterData_Card::masterPack() const {
  return MasterTable_CardPack::GetData(packPID);
}
const MasterData_VoiceSound* MasterData_Card::masterVoice() const {
  return MasterTable_VoiceSound::GetData(PID);
}
const MasterData_CardLimitBreak* MasterData_Card::masterLimitBreak() const {
  return MasterTable_CardLimitBreak::GetData(limitBreakPID);
}

const MasterData_CardEvolRecipeList& MasterData_Card::masterEvolRecipeList() const {
  // Lets callers read the list without a null test; isEnableEvolution relies on it.
  static const MasterData_CardEvolRecipeList s_none;
  const MasterData_CardEvolRecipeList* list = MasterTable_CardEvolRecipe::GetCardEvolRecipeList(PID);
  return list ? *list : s_none;
}

bool MasterData_Card::isEnableEvolution() const {
  return masterEvolRecipeList().Count() > 0;
}

int MasterData_Card::packSeriesPID() const {
  const MasterData_CardPack* pack = masterPack();
  return pack ? pack->seriesPID : MasterData_CardPack::c_last;
}

int MasterData_Card::seqPackSeries() const {
  const MasterData_CardPack* pack = masterPack();
  return pack ? pack->seqPackSeries() : MasterData_CardPack::c_last;
}

std::string MasterData_Card::GetImagePath(std::string_view folder, std::string_view prefix) const {
  const MasterData_CardPack* pack = masterPack();
  // The empty path makes LoadAt return null without asking the loader.
  if (!pack) return {};
  std::string path = "Image/Card/";
  (path += folder) += '/';
  if (!pack->packSerial.empty()) (path += pack->packSerial) += '/';
  return ((path += prefix) += imageName) += ".png";
}

std::string MasterData_Card::figureInfoPath() const {
  const std::string path = figureImagePath();
  // Swaps the extension: card_figure_07.png becomes card_figure_07.asset in the same folder.
  return path.empty() ? path : path.substr(0, path.rfind('.')) + ".asset";
}

// What a page has shown is kept by the loader until the next one.
std::shared_ptr<Texture> MasterData_Card::texOriginal() const {
  return LoadAt<Texture>(cardImagePath());
}
std::shared_ptr<Texture> MasterData_Card::texFigure() const {
  return LoadAt<Texture>(figureImagePath());
}
std::shared_ptr<CardImageFigureInfo> MasterData_Card::figureInfo() const {
  return LoadAt<CardImageFigureInfo>(figureInfoPath());
}

int MasterData_Card::CompareRarity(const MasterData_Card* target) const {
  if (!target) return -1;
  // Rarity decides first, then the plus, as true is greater than false.
  const auto grade = [](const MasterData_Card& card) { return std::pair(card.rarityType, card.rarityAddtional); };
  if (grade(*this) == grade(*target)) return 0;
  return grade(*this) > grade(*target) ? -1 : 1;
}

bool MasterData_Card::IsMoreRareThan(const MasterData_Card* target) const {
  const int order = CompareRarity(target);
  // On equal grades the smaller PID comes first. target can't be null in that case, since
  // CompareRarity gives -1 for null.
  return order != 0 ? order < 0 : PID < target->PID;
}

std::string MasterData_Card::GetRarityText() const {
  return EnumText(rarityType) + (rarityAddtional ? "+" : "");
}

void MasterData_Card::FillBuffersForCheckSum(std::string& sb) const {
  // "System.String[]" stands where cardClass would: it is what .NET prints for a string array. The
  // classes themselves don't count, and changing the literal changes what goes into the checksum
  // for every card.
  AppendChecksum(sb, PID, rarityType, rarityAddtional, cardNumber, "System.String[]", packPID, packCardIndex, cost,
                 attrType, genderType, cardType, speciesType, factionType, recommendRow, HP, AT, AG, enableRowFlag,
                 limitedSheets, initLevelMax, limitBreakPID, eliminatorGrowthPID);
}

void MasterData_CardLevel::GetStat(const IMasterDataCard& card, int& hp, int& at, int& ag) const {
  hp = card.GetHP();
  at = card.GetAT();
  ag = card.GetAG();
  const auto rarity = static_cast<size_t>(card.GetRarity());
  // A rarity without an entry keeps the card's first values. AG has no rate and stays the same at
  // every level.
  if (rarity >= statByRarity.size()) return;
  hp = Skill::ApplyStatRateToInt(hp, statByRarity[rarity].HP);
  at = Skill::ApplyStatRateToInt(at, statByRarity[rarity].AT);
}

void MasterData_CardLevel::FillBuffersForCheckSum(std::string& sb) const {
  MasterData_LevelBase::FillBuffersForCheckSum(sb);
  AppendChecksum(sb, statByRarity);
}
