/*
 * Lets headers name these settings types without including their definitions.
 */
#pragma once

class AppData;
struct ObjectData;
