/*
 * Registers the card makers and the cell base as scene classes.
 */
#include "ui/widgets/UICardMaker.h"

#include "model/cards/UserData_Card.h"

REGISTER_SCENE_CLASS(UICardMakerBase)
REGISTER_SCENE_CLASS(UICardWithExpMaker)
REGISTER_SCENE_CLASS(UICardScrollCellBase)
