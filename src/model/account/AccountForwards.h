#pragma once

// What the account only hands on: the result, the name, what it takes, whom it asks, the call, and the answer while
// there is nobody to ask.

// clang-format off
#define ACCOUNT_FORWARDS(FORWARD)
// clang-format on
