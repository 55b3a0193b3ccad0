#!/usr/bin/env bash
# Plays a new player's first evening, through two lands, and a day of one who has reached the eighth, by touches, and opens
# what these miss; and saves every window on the way, as strips of small pictures and, in a folder for each strip, at full
# size.
# usage: tools/looks.sh FOLDER
set -euo pipefail
folder=$(realpath -m -- "${1:?which folder shall the pictures go to?}")
source "$(dirname "$0")/stages.sh"

build dev driver >&2
mkdir -p "$folder"
driver=$PWD/build/dev/driver scripts=$PWD/tools/driver/looks
cd "$folder"
"$driver" "$scripts/first_evening.txt"
"$driver" --reached 320 "$scripts/day_in_land_8.txt"
"$driver" --reached 320 "$scripts/all_windows.txt"
ls -d -- *.png */
