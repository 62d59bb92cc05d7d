#pragma once

class AppData;
class AppMain;
class AssetBundleManager;
class BehaviourEx;
class MasterTable;
class MasterTableManager;
class ResourceLoader;
class SimpleSound;
class SoundManager;
class SoundPlayReqData;

struct ObjectData;
