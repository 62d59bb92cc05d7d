#pragma once

class UIMailItemCell;
class UserData_Mail;
class WinMail;
