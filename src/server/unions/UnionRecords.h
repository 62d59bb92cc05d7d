#pragma once

#include "net/records/Union.h"

class Member;

// Unions and their people, as players are told of them.
struct UnionRecords {
  static TUnion Describe(const Member& asker, int64_t no);  // number 0 when it is gone
  static TUnionMember DescribeMember(const Member& asker, int64_t player);
  static std::vector<TUnionMember> MembersOf(const Member& asker, int64_t no);
  static std::vector<TUnionScoutMember> DescribeAll(const Member& asker, const std::vector<int64_t>& players);
};
