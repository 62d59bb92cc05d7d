#include "framework/util/EnumNames.h"
