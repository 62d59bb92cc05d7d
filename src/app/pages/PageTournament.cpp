/*
 * Makes the page known to scenes; it adds nothing to PageBase.
 */
#include "app/pages/PageTournament.h"

REGISTER_SCENE_CLASS(PageTournament)
