# What the scripts in this folder share. They read it with `source`.
if [[ ${1:-} == @(-h|--help) ]]; then
    sed -n '2,/^[^#]/s/^# //p' "$0"
    exit
fi
source "$(dirname "${BASH_SOURCE[0]}")/build.sh"

# play_stages KINDS FIRST LAST [OPTION...]: plays them on all cores and prints a line for each; a terminal shows how far it is.
play_stages() {
    local kinds=$1 first=$2 last=$3 played=0 all
    shift 3
    all=$(($(wc -w <<<"$kinds") * (last - first + 1)))
    for kind in $kinds; do seq "$first" "$last" | xargs -n 10 echo "$kind"; done |
        nice xargs -P "${CTEST_PARALLEL_LEVEL:-$(nproc)}" -L 1 build/dev/play_stage "$@" |
        while IFS= read -r line; do
            played=$((played + 1))
            [[ ! -t 2 ]] || printf '\r%d of %d ' "$played" "$all" >&2
            echo "$line"
        done
}

need_number() { [[ $1 =~ ^[0-9]+$ ]] || fail "'$1' is no number (see --help)"; }

# read_stages TEXT: sets first and last, from 30 or 30-45
read_stages() {
    [[ $1 =~ ^([0-9]+)(-([0-9]+))?$ ]] || fail "'$1' is no stage such as 30, nor several such as 30-45 (see --help)"
    first=${BASH_REMATCH[1]} last=${BASH_REMATCH[3]:-${BASH_REMATCH[1]}}
    ((first <= last && last <= 599)) || fail "there are no stages $1"
}
