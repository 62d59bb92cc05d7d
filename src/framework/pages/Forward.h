#pragma once

class AppMain;
class ILoadingSlider;
class LoadingManager;
class LoadingScreenBase;
class MasterTableManager;
class PageBase;
