#include <algorithm>

#include "data/CardDefine.h"
#include "data/CardGrowth.h"
#include "data/CardGrowthTables.h"
#include "data/CardTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/cards/OwnedCard.h"
#include "server/cards/PlayerDecks.h"

namespace {
// What all three ways to grow take, and tell.
template <class Rpy>
void Pay(Member& member, int pp, const std::vector<OwnedCard>& cards, Rpy& reply) {
  member.Take(Item::eTypeSub_Currency::PP, pp);
  reply.iPP = member.HaveOf(Item::eTypeSub_Currency::PP);
  reply.lst_delete_deck_idx = OwnedCard::UseUp(member, cards);
  reply.byLastUseDeckIdx = static_cast<uint8_t>(PlayerDecks(member).InUse());
}

bool IsAmong(const OwnedCard& card, const std::vector<OwnedCard>& others) {
  return std::ranges::count(others, card.uid, &OwnedCard::uid) > 0;
}

void CheckLimitBreakMaterial(const MasterData_Card& base, const MasterData_Card& material) {
  if (material.PID == base.PID || material.IsLimitBreakMaterialOnlyCard(base.rarityType)) return;
  Refuse(material.isLimitBreakMaterialOnlyCard() ? ECARD_LIST_LIMITBREAK_IMPOSSIBLE_SAME_RAIRTY
                                                 : ECARD_LIST_LIMITBREAK_IMPOSSIBLE_SAME_PID);
}
}  // namespace

void Answer(Member& member, const Req_Card_Enhance& request, Rpy_Card_Enhance& reply) {
  OwnedCard card = OwnedCard::Find(member, request.tTargetCard);
  const auto eaten = OwnedCard::FindAll(member, request.lst_source_card);
  if (eaten.empty() || eaten.size() > CardGrowth::c_enhanceMaterialsMax || IsAmong(card, eaten))
    Refuse(ECARD_LIST_FAILED);
  if (card.Level() >= card.LevelMax()) Refuse(ECARD_LIST_MAX_ENHANCE);
  float gain = 0;
  for (const OwnedCard& each : eaten) gain += CardGrowth::MaterialExp(card.master, each.master, each.exp);

  const int levelBefore = card.Level();
  Pay(member, static_cast<int>(eaten.size()) * MasterTable_CardCombinePrice::GetNeedPP(levelBefore), eaten, reply);
  card.exp = CardGrowth::LearntExp(card.exp + static_cast<int>(gain), card.breaks);
  card.Store(member);
  reply.tTargetCard = card.AsReward();
  reply.lst_source_card = request.lst_source_card;
  member.Report(eDeed::Enhanced, 0, static_cast<int>(eaten.size()));
  member.Report(eDeed::EnhancedCard);
  if (card.Level() > levelBefore) member.Report(eDeed::RaisedLevel, 0, card.Level() - levelBefore);
}

void Answer(Member& member, const Req_Card_LimitBreak& request, Rpy_Card_LimitBreak& reply) {
  OwnedCard card = OwnedCard::Find(member, request.tTargetCard);
  const auto used = OwnedCard::FindAll(member, request.lst_source_card);
  const MasterData_CardLimitBreak* limits = card.master->masterLimitBreak();
  const int count = request.byLimitBreakCount;
  if (!limits || card.master->isLimitBreakMaterialOnlyCard()) Refuse(ECARD_LIST_INVALID_CARD_INFO);
  if (card.breaks + count > CardDefine::LIMIT_BREAK_COUNT_MAX) Refuse(ECARD_LIST_MAX_LIMIT_BREAK);
  if (count < 1 || IsAmong(card, used)) Refuse(ECARD_LIST_FAILED);
  for (const OwnedCard& each : used) CheckLimitBreakMaterial(*card.master, *each.master);
  const int needed = CardGrowth::LimitBreakMaterials(*limits, card.LevelMax(), count);
  const int given = static_cast<int>(used.size());
  if (given != needed) Refuse(given < needed ? ECARD_LIST_LIMITBREAK_NOT_ENOUGH_SOURCE_COUNT : ECARD_LIST_FAILED);
  const int stones = static_cast<int>(
      std::ranges::count_if(used, [](const OwnedCard& each) { return each.master->isLimitBreakMaterialOnlyCard(); }));

  Pay(member, CardGrowth::LimitBreakCost(*limits, card.LevelMax(), count, given - stones, stones), used, reply);
  card.breaks = static_cast<uint8_t>(card.breaks + count);
  card.Store(member);
  reply.tTargetCard = card.AsReward();
  reply.lst_source_card = request.lst_source_card;
  member.Report(eDeed::BrokenLimit, 0, count);
}

void Answer(Member& member, const Req_Card_Evolution& request, Rpy_Card_Evolution& reply) {
  const MasterData_CardEvolRecipe* recipe = MasterTable_CardEvolRecipe::GetData(request.iRecepiePID);
  if (!recipe) Refuse(ECARD_LIST_EVOLUTION_INVALID_RECEIPE_INFO);
  const MasterData_Card* result = recipe->masterResultCard();
  if (!result) Refuse(ECARD_LIST_INVALID_EVOUTION_CARD_INFO);
  const int count = request.byEvolutionCardCnt;
  const auto cards = OwnedCard::FindAll(member, request.lst_source_card);
  const int given = static_cast<int>(cards.size()), needed = recipe->baseCard.qty * count;
  if (count < 1 || count > CardGrowth::c_evolutionsMax || given > needed ||
      std::ranges::any_of(cards, [&](const OwnedCard& card) { return card.master->PID != recipe->baseCardPID(); }))
    Refuse(ECARD_LIST_EVOLUTION_RECEIPE_INFO_ERROR);
  if (given < needed) Refuse(ECARD_LIST_EVOLUTION_NOT_ENOUGH_SOUCRE_CARD);
  // Nobody could say which of the new ones has learnt what.
  if (count > 1 && std::ranges::any_of(cards, [](const OwnedCard& card) { return card.exp > 0 || card.breaks > 0; }))
    Refuse(ECARD_LIST_NOT_EXP_0);
  for (const auto& item : recipe->mtrlItems) {
    if (member.Have(item.pid) < item.qty * count) Refuse(ECARD_LIST_EVOLUTION_NOT_ENOUGH_SOUCRE_ITEM);
    reply.lst_source_item.push_back(member.Take(item.pid, item.qty * count));
  }
  std::vector<CardGrowth::Evolving> evolving;
  for (const OwnedCard& card : cards) evolving.push_back({card.Level(), card.exp});

  Pay(member, CardGrowth::EvolutionCost(evolving, result->rarityType, count), cards, reply);
  const int exp = CardGrowth::LearntExp(CardGrowth::EvolvedExp(evolving), 0);
  for (int i = 0; i < count; ++i) reply.lst_new_evolution_card.push_back(member.GiveCard(result->PID, exp));
  reply.lst_source_card = request.lst_source_card;
  member.Report(eDeed::Evolved, 0, count);
}
