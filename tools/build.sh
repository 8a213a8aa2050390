# What ./play, ./test and tools/check share: installing what is missing, and building. Sourced, not run.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
cd "$root" || exit 1
set -o pipefail
verbose=

# The compiler cache serves all clones on a machine: paths count from the clone's root.
export CCACHE_BASEDIR=$root CCACHE_NOHASHDIR=1
[ -w "${HOME:-/nowhere}" ] || export CCACHE_DIR=${CCACHE_DIR:-$root/build/ccache}

# So does what the build draws, records and films, where files can be linked from there.
made=${XDG_CACHE_HOME:-${HOME:-/nowhere}/.cache}/starloom-ovrel
mkdir -p "$made" build 2>/dev/null && [ "$(stat -c %d "$made")" = "$(stat -c %d build)" ] || made=$root/build

fail() {
    printf '%s\n' "$@" >&2
    exit 1
}

install_packages() {
    local wanted missing
    wanted=$(sed 's/#.*//' tools/packages.txt | awk 'NF { print $1 }' | sort)
    missing=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' $wanted 2>/dev/null |
        sed -n 's/^installed //p' | sort -u | comm -23 <(echo "$wanted") -)
    [ "$missing" ] || return 0

    local as_root= command
    [ "$(id -u)" = 0 ] || as_root=sudo
    command="apt-get install -y --no-install-recommends $(echo $missing)"
    command -v apt-get >/dev/null ||
        fail "This needs Debian 12 or a system like it. Install what these packages hold, then try again:" \
            "  $(echo $missing)"
    [ -z "$as_root" ] || command -v sudo >/dev/null ||
        fail "Some packages are missing, and installing them needs root. Run this once, then try again:" \
            "  su -c 'apt-get update && $command'"

    echo "Installing missing Debian packages ($(echo "$missing" | wc -l)) ..."
    local log
    log=$(mktemp)
    if ! { $as_root apt-get update && $as_root env DEBIAN_FRONTEND=noninteractive $command; } >"$log" 2>&1; then
        tail -n 5 "$log" >&2
        rm "$log"
        fail "" "That didn't work. Check the network, then run this by hand:" \
            "  ${as_root:+sudo }apt-get update && ${as_root:+sudo }$command"
    fi
    rm "$log"
}

# build FOLDER TARGET [CMAKE OPTION...]: brings build/FOLDER up to date; several callers wait for each other.
build() {
    local folder=build/$1 target=$2
    shift 2
    mkdir -p "$folder"
    (
        flock 9
        if [ ! -f "$folder/build.ninja" ]; then
            echo "Building for the first time; this takes some minutes ..."
            find "$made"/{pictures,movies,sounds} -type f -mtime +30 -delete 2>/dev/null   # builds keep their links
            cmake -S . -B "$folder" -G Ninja -DMADE="$made" "$@" >"$folder/log" 2>&1 || { cat "$folder/log" >&2; exit 1; }
        fi
        if [ "$verbose" ]; then
            ninja -C "$folder" -v "$target"
        elif ! NINJA_STATUS='[%f/%t] ' ninja -C "$folder" -k 0 "$target" 2>&1 | show_progress "$folder/log"; then
            # what the compiler said, without command lines and batches, and with paths that start at the root
            grep -vE '^(ninja:|--|FAILED:|ccache|: &&|In file .*batches/)' "$folder/log" |
                sed "s#$root/##g; s#\.\./\.\./##g" >&2
            exit 1
        fi
    ) 9>"$folder/lock"
}

# show_progress LOG: one line that counts up on a terminal, a sign of life each minute elsewhere. All else goes to LOG.
show_progress() {
    local line shown=$SECONDS
    while IFS= read -r line; do
        if [[ ! $line =~ ^\[([0-9]+)/([0-9]+)\] ]]; then
            echo "$line" >&3
        elif [ -t 1 ]; then
            printf '\rBuilding: %s of %s ' "${BASH_REMATCH[1]}" "${BASH_REMATCH[2]}"
        elif ((SECONDS - shown >= 60)); then
            echo "Building: ${BASH_REMATCH[1]} of ${BASH_REMATCH[2]}"
            shown=$SECONDS
        fi
    done 3>"$1"
    [ ! -t 1 ] || printf '\r\033[K'
}
