/*
 * Mails a letter's gifts when its present run began after lastDay, so somebody who was already
 * here during that run gets no second one.
 */
#include "server/daily/Letters.h"

#include "data/DailyTables.h"
#include "server/Member.h"
#include "server/offers/Mails.h"

void Letters::Bring(const Member& member, int lastDay) {
  const int today = Days::Of(member.now);
  MasterTable_Letter::IterateTable([&](const MasterData_Letter& letter) {
    const auto began = Days::Began(letter.firstDay, letter.days, today);
    if (began && lastDay < *began) Mails::SendGifts(member, letter.title, letter.text, letter.gifts);
  });
}
