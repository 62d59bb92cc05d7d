#!/usr/bin/env python3
"""A picture of the client that shows nothing is a fault: it must hold more than a few colours."""
import struct
import sys
import zlib


def pixels(png):
    """The unfiltered-as-stored bytes of an 8-bit PNG; enough to see whether anything is there."""
    at, data = 8, b""
    while at < len(png):
        length, kind = struct.unpack(">I4s", png[at : at + 8])
        if kind == b"IDAT":
            data += png[at + 8 : at + 8 + length]
        at += 12 + length
    return zlib.decompress(data)


def main():
    with open(sys.argv[1], "rb") as file:
        different = len(set(pixels(file.read())))
    if different < 32:
        sys.exit(f"{sys.argv[1]} is all but empty")
    print(f"The client draws: {different} different byte values in its picture")


if __name__ == "__main__":
    main()
