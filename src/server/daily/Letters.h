#pragma once

class Member;

// What players find in their mail because of the day. The days themselves stand in Letter_Table.
struct Letters {
  // For somebody who comes today, and was here last on that day (Days.h).
  static void Bring(const Member& member, int lastDay);
};
