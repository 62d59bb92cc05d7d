#pragma once

#include "data/ItemTables.h"
#include "data/MasterTable_Reward.h"
#include "net/records/Values.h"
#include "server/Days.h"
#include "server/Deeds.h"
#include "server/Visitor.h"

struct MasterData_BarqueLevel;

// A player who has an account, while one request of his is answered. What he gives and takes goes through here; it ends
// up in the reply as it is returned. What he can't pay is refused.
class Member : public Visitor {
 public:
  explicit Member(const Visitor& visitor) : Visitor(visitor) {}
  // Somebody else who has one, whether he is here or not.
  Member Other(int64_t playerNo) const;

  // ---- All that has an item id: money, strength, experience, the bag.
  int32_t Have(int itemPID) const;
  int32_t HaveOf(Item::eTypeSub_Currency type) const;
  int32_t HaveOf(Item::eTypeSub_Exp type) const;
  TReward Give(int itemPID, int count);
  TReward Take(int itemPID, int count);
  TReward Take(Item::eTypeSub_Currency type, int count);
  // GP that he has earned, and those that he has bought. The earned ones go first.
  int32_t EarnedGP() const;
  int32_t BoughtGP() const;
  void GiveBoughtGP(int count);

  // ---- Strength comes back by itself, up to what his ship's level admits.
  struct Strength {
    int32_t count = 0;
    int64_t nextIn = 0;  // seconds to the next point; 0 when it is full
  };
  Strength GetStrength(Item::eTypeSub_Stamina type) const;
  void Spend(Item::eTypeSub_Stamina type, int count, int ifLacking);

  const MasterData_BarqueLevel* Ship() const;
  int Level() const;  // of his ship
  // What he has learnt in a battle, and on top what his union brings. Answers both together. A new level brings all of
  // the force at once.
  int GainShipExp(int exp);

  // ---- Cards. Each copy has a number of its own.
  TReward GiveCard(int cardPID, int exp = 0, int breaks = 0);
  // The book remembers the best copy that he ever had of each card. Whether he hasn't looked it up yet.
  bool NoteInCardBook(int cardPID, int exp, int breaks);

  // One of each kind that tables and mails know.
  void GiveReward(EREWARD_TYPE type, int pid, int count, std::vector<TReward>& given);
  void GiveReward(const MasterData_Reward::RewardData& thing, int times, std::vector<TReward>& given);
  // What comes out of a box this time: all of its certain things, and of the others what chance says.
  std::vector<MasterData_Reward::RewardData> Draw(const std::vector<MasterData_Reward::RewardData>& things) const;
  // The same, and it is his.
  std::vector<TReward> OpenBox(const MasterData_Reward* box);
  std::vector<TReward> OpenBox(const std::vector<MasterData_Reward::RewardData>& things);

  // Tells whoever counts it: quests, missions, events.
  void Report(eDeed what, int64_t subject = 0, int count = 1);
  // How much of it he has done in some of the last weeks, or ever.
  static constexpr Days::Period c_ever{};
  static constexpr int64_t c_anything = -1;
  int HasDone(eDeed what, Days::Period when = c_ever, int64_t subject = c_anything) const;
  int LastDay(eDeed what) const;  // on which he did it; 0 when that was long ago

 private:
  TReward Change(const MasterData_Item& item, int count);
  void Store(int itemPID, int32_t count, int64_t moment = 0);
};
