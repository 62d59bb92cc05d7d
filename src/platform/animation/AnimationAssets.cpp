// Animations as assets.
#include "platform/animation/AnimationMachine.h"
#include "platform/assets/AssetKind.h"

namespace {
// A single static object makes AnimationMachine readable as an asset.
const AssetReader<AnimationMachine> s_animations;
}
