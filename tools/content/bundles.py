#!/usr/bin/env python3
"""Packs content into bundles, as the download server offers them to the client.

bundles.py OUTPUT FOLDER... [--platform NAME] [--later BUNDLE...] takes the folders as one, the first on top, and writes
below OUTPUT/NAME what the client asks for:

    ui, page, ...    a zip file for each folder of the content, "common" for what lies in none
    BundleInfo.txt   size, checksum and whether the game needs it from the start (all but those that come later)
    NAME             the manifest: which version of each bundle is the current one, and which others it refers to

The same content gives the same files to the byte, so players download only what has changed.
"""
import argparse
import collections
import hashlib
import io
import json
import pathlib
import re
import zipfile
import zlib

ROOT = "assets/assetbundleresources/"
ASSETS = {".xml", ".png", ".jpg", ".jpeg", ".wav", ".ttf", ".otf", ".json", ".bytes", ".txt", ".csv"}


def collect(folders):
    files = {}
    for folder in folders:
        for path in folder.rglob("*"):
            if path.suffix in ASSETS and path.name != "CMakeLists.txt":
                files.setdefault(path.relative_to(folder).as_posix(), path.read_bytes())
    return files


def pack(files):
    packed = io.BytesIO()
    with zipfile.ZipFile(packed, "w", zipfile.ZIP_DEFLATED) as bundle:
        for name in sorted(files):
            bundle.writestr(zipfile.ZipInfo(name), files[name], zipfile.ZIP_DEFLATED)
    return packed.getvalue()


def plain(name):
    return name.rsplit(".", 1)[0].lower()


def references(files, homes):
    """The bundles of what templates and settings name."""
    found = set()
    for name, content in files.items():
        if name.endswith(".xml"):
            found |= {homes.get(value.lower()) for value in re.findall('["\']([^"\'<>]+)["\']', content.decode("utf-8"))}
    return found - {None}


def main():
    arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    arguments.add_argument("output", type=pathlib.Path)
    arguments.add_argument("folders", type=pathlib.Path, nargs="+")
    arguments.add_argument("--platform", default="Linux")
    arguments.add_argument("--later", nargs="*", default=[])
    given = arguments.parse_args()

    bundles = collections.defaultdict(dict)
    for name, content in collect(given.folders).items():
        bundles[name.split("/")[0].lower() if "/" in name else "common"][name] = content
    homes = {plain(name): bundle for bundle, files in bundles.items() for name in files}

    if given.platform in bundles:
        arguments.error(f"a folder is named {given.platform}, like the manifest")

    output = given.output / given.platform
    output.mkdir(parents=True, exist_ok=True)
    manifest, infos = {}, {}
    for bundle, files in sorted(bundles.items()):
        packed = pack({ROOT + name: content for name, content in files.items()})
        (output / bundle).write_bytes(packed)
        needs = sorted(references(files, homes) - {bundle})
        manifest[bundle] = {"hash": hashlib.blake2b(packed, digest_size=16).hexdigest(), "dependencies": needs}
        infos[bundle] = {"bundleName": bundle, "isPreDownload": bundle not in given.later, "fileSize": len(packed),
                         "CRC": zlib.crc32(packed)}
    (output / "BundleInfo.txt").write_text(json.dumps(infos, indent=1), encoding="utf-8")
    (output / given.platform).write_bytes(pack({"AssetBundleManifest.json": json.dumps(manifest, indent=1).encode()}))


if __name__ == "__main__":
    main()
