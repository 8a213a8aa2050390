# Plays each script several times in one program, as another player each time, and tells what the heap keeps. Sourced by
# ./test, which sets `filter`. The first rounds fill caches; what the last one leaves behind is growth. In hour.script one
# player goes through all modes in each round, and never sees the title again.

ROUNDS=5   # as often as co-op quests can be done in a day

program=${PROGRAM:-build/play/starloom}
. tools/steps.sh
mkdir -p build/growth
export SDL_VIDEODRIVER=offscreen ALSOFT_DRIVERS=null MALLOC_ARENA_MAX=1

# rounds_of SCRIPT: the steps of all rounds
rounds_of() {
    local round now=
    if [[ $1 == */hour.script ]]; then
        grep -v hour/round.script "$1"
        for ((round = 0; round < ROUNDS; round++)); do
            printf '%s\n' "play content/scripts/hour/round.script" "pass 2" "print memory"
        done
        return
    fi
    for ((round = 0; round < ROUNDS; round++)); do
        steps_of "$1"
        printf '%s\n' "" "server calm" newcomer "wait TITLE" "print memory" "server time 2018/04/02 14:00:00"
        now="2018/04/02 14:00:00"
    done
}

# measure SCRIPT
measure() {
    local own name sizes
    name=$(basename "$1" .script)
    own=$(mktemp -d "$PWD/build/growth/XXXXXX")
    rounds_of "$1" >"$own/script"
    timeout 1800 $program-server $program --headless --data "$own/data" --script "$own/script" >"$own/log" 2>&1
    sizes=($(sed -n 's/^memory: //p' "$own/log"))
    if ((${#sizes[@]} == ROUNDS)); then
        printf '%8d bytes  %s\n' $((sizes[ROUNDS - 1] - sizes[ROUNDS - 2])) "$name"
    else
        echo "   can't be repeated  $name"
    fi
    rm -rf "$own"
}

echo "What the last of $ROUNDS rounds left on the heap:"
scripts=$(grep -LE "(next|other)-player.script|^(newcomer|player |server fault )" content/scripts/*"$filter"*.script)
for script in $scripts; do
    while (($(jobs -rp | wc -l) >= $(nproc))); do
        wait -n
    done
    measure "$script" &
done
wait
