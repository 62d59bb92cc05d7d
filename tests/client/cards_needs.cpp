#include "client/WindowNeeds.h"
#include "model/account/UserData_Account.h"
#include "net/records/Card.h"
#include "platform/core/Application.h"

namespace {
// He has found about half of the first pack, and hasn't looked at all of it.
void FindSomeCards() {
  NewPlayer(CBDefine::LOGIN_STEP::Login);
  while (!UserData_Account::GetCardGroup(101)) Application::Current()->Step(1 / 60.0);
  Rpy_CardBook_List book;
  for (const int card : {101, 102, 104, 105, 107, 109, 111, 201, 202, 204, 205, 208, 210})
    book.lst_cardbook.push_back({.iPID = card, .iExp = card * 7, .byNew = card % 5 == 0});
  UserData_Account::Recv_Rpy_CardBook_List(book);
}

const WindowNeeds c_cardsNeeds{{"CardAlbum", FindSomeCards}};
}  // namespace
