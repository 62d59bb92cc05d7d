/*
 * Lets headers name these sound types without including their definitions.
 */
#pragma once

class SimpleSound;
class SoundManager;
class SoundPlayReqData;
