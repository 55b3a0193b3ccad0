# What tools/check_stages and tools/tune_stages share. They read it with `source`.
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

# need_numbers TEXT...
need_numbers() {
    for text; do [[ $text =~ ^[0-9]+$ ]] || fail "'$text' is no number"; done
}
