/*
 * Keeps one shared choice of filter groups and sort order and applies it to card lists. Apart from
 * Create, the static functions reach that state through instance() and, while there is none, do
 * nothing or answer with false, null or an empty text. A list is first thinned by each group in
 * m_filterGroups and then sorted by the entry of c_sortOptions at m_sortOptionIndex. The groups
 * come from an action that Create hands to LoadingManager; until it has run, no group hides
 * anything. Two events tell listeners of a new order or a changed filter.
 */
#include "model/filters/UserData_CardFilter.h"

#include "framework/pages/LoadingManager.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/CardFilterCardGroups.h"
#include "model/filters/CardFilterCardParameterGroup.h"
#include "model/filters/CardFilterCardSkillGroup.h"
#include "model/filters/WinFilterListOpenParam.h"

namespace {
// What an order is called, and the order. The first holds until the player chooses.
constexpr struct {
  const char* text;
  const CardOrder& order;
} c_sortOptions[] = {{"UI00115", UserData_Card::FilterCompareTo_PIDAscending},
                     {"UI00116", UserData_Card::FilterCompareTo_PIDDescending},
                     {"UI00382", UserData_Card::FilterCompareTo_RairtyDescending},
                     {"UI00383", UserData_Card::FilterCompareTo_RairtyAscending},
                     {"UI00384", UserData_Card::FilterCompareTo_CostDescending},
                     {"UI00385", UserData_Card::FilterCompareTo_CostAscending},
                     {"UI00117", UserData_Card::FilterCompareTo_AGDescending},
                     {"UI00118", UserData_Card::FilterCompareTo_AGAscending},
                     {"UI00119", UserData_Card::FilterCompareTo_ExpDescending},
                     {"UI00120", UserData_Card::FilterCompareTo_ExpAscending},
                     {"UI00121", UserData_Card::FilterCompareTo_HPDescending},
                     {"UI00122", UserData_Card::FilterCompareTo_HPAscending},
                     {"UI00123", UserData_Card::FilterCompareTo_ATDescending},
                     {"UI00124", UserData_Card::FilterCompareTo_ATAscending}};
}  // namespace

UserData_CardFilter::~UserData_CardFilter() = default;

void UserData_CardFilter::Create() {
  SingletonT::Create();
  LoadingManager::Push(Action(instance(), &UserData_CardFilter::InitCardFilterGroups));
}

void UserData_CardFilter::InitCardFilterGroups() {
  // Destroys the old groups, so pointers got from GetFilterGroup before are dangling afterwards.
  // Without it a second load would leave every group twice.
  m_filterGroups.clear();
  m_filterGroups.push_back(std::make_unique<CardFilterCardPackSeriesGroup>());
  m_filterGroups.push_back(std::make_unique<CardFilterCardParameterGroup>());
  m_filterGroups.push_back(std::make_unique<FilterCardAbilityFamilyGroup>());
  m_filterGroups.push_back(std::make_unique<CardFilterCardSkillGroup>());
  m_filterGroups.push_back(std::make_unique<CardFilterCardStatGroup>());
  // Raised last, so that listeners already find all five groups.
  m_onFilterChanged.Raise();
}

void UserData_CardFilter::OnLogOut() {
  if (!instance()) return;
  // Entry 0 is the order that holds at the start. No event is raised in this function itself, and
  // m_enableFilter stays as it is.
  instance()->m_sortOptionIndex = 0;
  instance()->doResetFilterGroups();
}

void UserData_CardFilter::SetEnableFilter(bool isEnabled) {
  if (instance()) instance()->m_enableFilter = isEnabled;
}

std::string UserData_CardFilter::GetSortOptionName() {
  // The index needs no check here: it starts at 0, and onChangeSortOption lets only valid ones in.
  return instance() ? c_sortOptions[instance()->m_sortOptionIndex].text : std::string();
}

void UserData_CardFilter::OpenSortOptionListWindow(UILinkerWindow* winSortOptionLinker) {
  if (!instance() || !winSortOptionLinker) return;
  std::vector<std::string> texts;
  for (const auto& option : c_sortOptions) texts.emplace_back(option.text);
  winSortOptionLinker->DoLinkWithArgs(std::make_shared<WinFilterListOpenParam>(
      std::move(texts), instance()->m_sortOptionIndex,
      Delegate<void(int)>(instance(), &UserData_CardFilter::onChangeSortOption)));
}

void UserData_CardFilter::onChangeSortOption(int idx) {
  // With 14 entries, 0 to 13 pass. Picking the present one again raises no event.
  if (idx == m_sortOptionIndex || idx < 0 || idx >= static_cast<int>(std::size(c_sortOptions))) return;
  m_sortOptionIndex = idx;
  m_onSortOptonChangedEvent.Raise(GetSortOptionName());
}

void UserData_CardFilter::AddSortOptionEventListener(SortOptionChangedEvent::Listener fn, bool bInitCall) {
  if (!instance()) return;
  // Must come before fn is moved into the event, after which it may be empty.
  if (bInitCall) fn(GetSortOptionName());
  instance()->m_onSortOptonChangedEvent.Add(std::move(fn));
}

void UserData_CardFilter::RemoveSortOptionEventListener(const SortOptionChangedEvent::Listener& fn) {
  if (instance()) instance()->m_onSortOptonChangedEvent.Remove(fn);
}

void UserData_CardFilter::AddFilterChangedEventListener(Action fn, bool bInitCall) {
  if (!instance()) return;
  if (bInitCall) fn();
  instance()->m_onFilterChanged.Add(std::move(fn));
}

void UserData_CardFilter::RemoveFilterChangedEventListener(const Action& fn) {
  if (instance()) instance()->m_onFilterChanged.Remove(fn);
}

void UserData_CardFilter::InvokeFilterChangedEvent() {
  if (instance()) instance()->m_onFilterChanged.Raise();
}

CardFilterOptionGroup* UserData_CardFilter::GetFilterGroup(const std::type_info& type) {
  // typeid of the reference gives the class the group was made as, so asking for a base class of
  // it finds nothing. The exact match is what makes the static_cast in the template valid.
  if (instance())
    for (const auto& group : instance()->m_filterGroups)
      if (const CardFilterOptionGroup& each = *group; typeid(each) == type) return group.get();
  return nullptr;
}

bool UserData_CardFilter::isFiltering() {
  // Asks only the groups: neither m_enableFilter nor the hiding of limit break cards counts.
  return instance() &&
         std::ranges::any_of(instance()->m_filterGroups, [](const auto& group) { return group->isChosen(); });
}

bool UserData_CardFilter::ResetCardFilter() {
  if (!isFiltering()) return false;
  instance()->doResetFilterGroups();
  InvokeFilterChangedEvent();
  return true;
}

void UserData_CardFilter::doResetFilterGroups() {
  for (const auto& group : m_filterGroups) group->Reset();
}

bool UserData_CardFilter::CheckFiltered(bool bShowLimitBreakMtrlOnlyCard, UserData_Card& card) {
  if (!instance()) return false;
  // True means hidden. This test holds even when nothing is chosen in the groups.
  if (!bShowLimitBreakMtrlOnlyCard && card.isLimitBreakMaterialOnlyCard()) return true;
  return std::ranges::any_of(instance()->m_filterGroups, [&](const auto& group) {
    return group->CheckFiltered(bShowLimitBreakMtrlOnlyCard, card);
  });
}

void UserData_CardFilter::doApplyFilter(bool bShowLimitBreakMtrlOnlyCard, CardList& cards) {
  if (!bShowLimitBreakMtrlOnlyCard)
    std::erase_if(cards, [](const auto& card) { return card->isLimitBreakMaterialOnlyCard(); });
  for (const auto& group : m_filterGroups) group->ApplyFilter(bShowLimitBreakMtrlOnlyCard, cards);
  // Told last, because only now is the list what all groups have left of it.
  if (auto* parameters = GetFilterGroup<CardFilterCardParameterGroup>()) parameters->OnApplyFilterDone(cards);
}

void UserData_CardFilter::doSortCardList(bool bSeperateSortPuddingCard, CardList& cards) const {
  c_sortOptions[m_sortOptionIndex].order.Sort(cards);
  // Stable, so both halves keep the order from Sort. By falling cost, card 5, pudding 3, card 2,
  // pudding 1 becomes pudding 3, pudding 1, card 5, card 2.
  if (bSeperateSortPuddingCard)
    std::ranges::stable_partition(cards,
                                  [](const auto& card) { return card->speciesType() == Card::eSpeciesType::Pudding; });
}
