/*
 * Lets headers name the two asset services without including them.
 */
#pragma once

class AssetBundleManager;
class ResourceLoader;
