#include "app/notices/BarqueNotification.h"

REGISTER_SCENE_CLASS(BarqueNotification)

void BarqueNotification::SendContentsStaminaMaxNotification() {}
void BarqueNotification::SetCancelNotification() {}
