#!/usr/bin/env bash
# Installs the Debian packages that are missing; does nothing when all are there.
set -euo pipefail
here=$(dirname "$(readlink -f "$0")")
mapfile -t wanted < "$here/packages.txt"
have=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${wanted[@]}" 2>/dev/null | sed -n 's/^installed //p' | sort -u) || true
missing=$(comm -23 <(printf '%s\n' "${wanted[@]}" | sort -u) <(printf '%s\n' "$have"))
[ -z "$missing" ] && exit 0

as_root=(env DEBIAN_FRONTEND=noninteractive)
if [ "$(id -u)" -ne 0 ]; then
  if ! command -v sudo > /dev/null; then
    printf '%s\n' "Some packages are missing, and there is no sudo to install them with. As root, say:" \
      "  apt-get update && apt-get install --no-install-recommends ${missing//$'\n'/ }" >&2
    exit 1
  fi
  as_root=(sudo "${as_root[@]}")
fi
echo "Installing:" $missing
"${as_root[@]}" apt-get update -qq
# shellcheck disable=SC2086
"${as_root[@]}" apt-get install -y -qq --no-install-recommends $missing > /dev/null
