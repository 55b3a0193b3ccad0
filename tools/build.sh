# What ./play, ./check and ./bench share. They read it with `source`.
cd "$(dirname "${BASH_SOURCE[0]}")/.."

fail() { echo "$(basename "$0"): $*" >&2; exit 2; }

version() { sed -n 's/^project(.* VERSION \([0-9.]*\).*/\1/p' CMakeLists.txt; }

install_missing_packages() {
    { command -v dpkg-query && command -v apt-get; } >/dev/null || return 0  # then the build says what is missing
    local missing update install
    missing=$(comm -13 <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u) \
        <(sort -u tools/packages.txt) | xargs)
    [[ $missing ]] || return 0

    update="apt-get -o DPkg::Lock::Timeout=600 -qq update"
    install="apt-get -o DPkg::Lock::Timeout=600 -qq install --no-install-recommends -y $missing"
    local root=()
    if ((EUID != 0)); then
        command -v sudo >/dev/null || fail "these packages are missing: $missing
Install them as root: $update && $install"
        root=(sudo)
    fi
    echo "Installing $missing" >&2
    # shellcheck disable=SC2086
    { "${root[@]}" $update && "${root[@]}" env DEBIAN_FRONTEND=noninteractive $install; } >&2 ||
        fail "these packages could not be installed: $missing
Install them as root: $update && $install"
}

# build PRESET [TARGET...]: a terminal shows how far it is; otherwise only what fails is told.
build() {
    local preset=$1 log
    shift
    install_missing_packages
    # The picture and sound makers run during the build; what their libraries keep until the end is no leak of ours.
    local -x ASAN_OPTIONS=detect_leaks=0
    local command=(cmake --build --preset "$preset" ${1:+--target "$@"})
    [[ -d build/$preset ]] || echo "Building for the first time, which takes some minutes." >&2
    # What a preset says is only read here.
    [[ build/$preset/build.ninja -nt CMakePresets.json ]] || cmake --fresh --preset "$preset" >/dev/null || return
    if [[ -t 1 ]]; then
        "${command[@]}"
        return
    fi
    log=$(mktemp)
    "${command[@]}" -- --quiet >"$log" 2>&1 || { cat "$log"; rm "$log"; return 1; }
    rm "$log"
}
