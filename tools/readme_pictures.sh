#!/usr/bin/env bash
# Saves the pictures of the README anew. Where the boards of its play have changed, look for cells and frames that fit again.
# usage: tools/readme_pictures.sh
set -euo pipefail
source "$(dirname "$0")/stages.sh"
command -v pngquant >/dev/null || fail "pngquant is missing: apt-get install pngquant"

build dev driver
driver=$PWD/build/dev/driver
cd docs
"$driver" --reached 17 <<'END'
map
wait 120
hand 15
drag 320 500 245 500
wait 30
picture map.png
END
"$driver" --level 52 <<'END'
wait 300
touch 320 480
wait 300
play 5
wait 400
hand 6
picture burst.png 45
trace 3 3 3 4 3 5
wait 600
picture chain.png 155
play 1
END
pngquant --force --ext .png --speed 1 --strip ./*.png
