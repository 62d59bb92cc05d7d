#pragma once

#include <cstdint>

// Tells the player why the server has refused something: one routine for each family of messages, which know what their
// own codes mean.
void ErrorMessage_Login(uint8_t byRet);
void ErrorMessage_MemberCheck(uint8_t byRet);
void ErrorMessage_UserCreate(uint8_t byRet);
void ErrorMessage_Country_Pick(uint8_t byRet);
void ErrorMessage_Card_Pick(uint8_t byRet);
void ErrorMessage_Navigation(uint8_t byRet);
void ErrorMessage_AccountTurnOver(uint8_t byRet);
void ErrorMessage_Cheat(uint8_t byRet);
void ErrorMessage_Card_List(uint8_t byRet);
void ErrorMessage_Item_List(uint8_t byRet);
void ErrorMessage_Deck(uint8_t byRet);
void ErrorMessage_DeckSkill(uint8_t byRet);
void ErrorMessage_Gacha(uint8_t byRet);
void ErrorMessage_Shop(uint8_t byRet);
void ErrorMessage_Rpy_Stamina_Buy(uint8_t byRet);
void ErrorMessage_Rank(uint8_t byRet);
void ErrorMessage_Rpy_Test_Battle(uint8_t byRet);
void ErrorMessage_InGame(uint8_t byRet);
void ErrorMessage_Arena(uint8_t byRet);
void ErrorMessage_Tournament(uint8_t byRet);
void ErrorMessage_War(uint8_t byRet);
void ErrorMessage_Union(uint8_t byRet);
void ErrorMessage_Mail(uint8_t byRet);
void ErrorMessage_ChangeNickname(uint8_t byRet);
void ErrorMessage_Quest(uint8_t byRet);
void ErrorMessage_Event(uint8_t byRet);
void ErrorMessage_PanelMission(uint8_t byRet);
void ErrorMessage_Attendance_List(uint8_t byRet);
void ErrorMessage_Friend(uint8_t byRet);
void ErrorMessage_Profile(uint8_t byRet);
inline void ErrorMessage_None(uint8_t) {}
