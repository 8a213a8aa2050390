# Kills the program again and again while it plays scripts, and looks whether it comes home each time with all that the
# server had confirmed. Sourced by ./test, which sets `count` and `seed`. With KEEP=FOLDER the players of lives that
# went wrong stay there, without what they had downloaded.
#
# A life is one player's: in a folder that is empty at first he begins some scripts, one after the other. Each breaks
# off at a random moment: the program is killed, its server, or both. So are some of the starts that follow.

KILLS=8   # in a life

program=${PROGRAM:-build/play/starloom}
workers=${workers:-$(nproc)}
mkdir -p build/kills
lives=$(mktemp -d "$PWD/build/kills/XXXXXX")
trap 'rm -rf "$lives"' EXIT
export SDL_VIDEODRIVER=offscreen ALSOFT_DRIVERS=null

. tools/steps.sh

# What the server was ordered before the game began, for players who don't exist yet
first_orders() { steps_of "$1" | sed '/^tap/,$d' | grep -E '^server (tutorial|quest|clan|piece|boss|raid|time) '; }

random() { echo $((RANDOM * 32768 + RANDOM)); }

# play SCRIPT [SECONDS]: in the life's folder. After so many seconds something is killed, and `killed` tells what.
play() {
    local waiter server child status
    XDG_PICTURES_DIR=$own/pictures timeout 1200 $program-server $program --headless --script "$1" --data "$own/data" \
        >"$1.log" 2>&1 &
    waiter=$!
    killed=
    if [ "$2" ]; then
        sleep "$2"
        read -r server < <(cat /proc/$waiter/task/$waiter/children 2>/dev/null)
        read -r child _ < <(cat "/proc/$server/task/$server/children" 2>/dev/null)
        if [ "$child" ]; then
            case $((RANDOM % 4)) in
                0) killed="server" && kill -KILL "$server" ;;
                1) killed="program and server" && kill -KILL "$server" "$child" ;;
                *) killed="program" && kill -KILL "$child" ;;
            esac 2>/dev/null
        fi
    fi
    wait $waiter
    status=$?
    while [ "$child" ] && [ -e "/proc/$child" ]; do sleep 0.01; done   # it saves what it knows, and holds its folder
    return $status
}

# What the player had, a line for each thing, in no order, out of a line of a log. Stamina and new tries come by
# themselves, and the game writes birthdays in its own way.
things() {
    perl -pe '
        s/"(UserStamina|StaminaFullRecoveryTime|UserBirth|DailyClearCount)":\d+,//g;
        s/\[([\d,]+)\]/"[" . join(",", sort split(",", $1)) . "]"/ge;
        s/\[\{/[\n{/g; s/\}\]/}\n]/g; s/\},\{/}\n{/g' | sort
}

# What he had when the program was killed: told after the last answer, past the title, and with nothing asked since
known_before() {
    awk '/^(asking|answered)/ { had = ""; answers += /^answered at/; isAsking = /^asking/ }
         /^player: .*"QuestId"/ { had = $0 }
         END { if (answers > 1 && !isAsking) print had }' "$1"
}

# What he had when he came home, before lessons went on there
at_home() { awk '/^answered at/ { answers++ } answers > 1 && /^player: .*"QuestId"/ { print; exit }' "$1"; }

# The server's clock as this log leaves it
keep_time() {
    local last
    last=$(sed -nE 's/^(asking|answered) at (.{19}).*/\2/p' "$1" | tail -n 1)
    now=${last:-$now}
}

# Comes home, and compares. What it says is what went wrong.
come_home() {
    local script=$own/home.$kills had lost
    {
        if [ "$now" ]; then echo "server time $now"; else first_orders "$1"; fi
        echo requests && echo "follow player"
        cat content/scripts/steps/come-home.script
        echo "print player"
    } >"$script"
    if ((RANDOM % 3 == 0)); then
        play "$script" "0.$((RANDOM % 10))$((RANDOM % 10))"
        ! grep -q "^asking" "$script.log" || cp "$script.log" "$own/latest"
        [ ! "$killed" ] || kills=$((kills + 1)) how+=", then the $killed on the way home"
    fi
    if ! play "$script"; then
        echo "it doesn't come home:"
        grep -vE '^(answered|asking|player:|error:|warning:)' "$script.log" | tail -n 8 | cut -c 1-300
    fi
    grep -E "^(error|warning):" "$script.log"
    had=$(known_before "$own/latest")
    if [ "$had" ]; then
        compared=$((compared + 1))
        lost=$(diff <(things <<<"$had") <(at_home "$script.log" | things))
        ! grep -q '^<' <<<"$lost" || cut -c 1-300 <<<"$lost"
    fi
    keep_time "$script.log"
}

# run_life SEED
run_life() {
    local own=$lives/$1 kills=0 compared=0 now= how longest=60 tenths scripts script begun=0
    RANDOM=$1
    mkdir -p "$own"
    # Scripts in which nobody else begins, files stay as they are, answers are true, and the player has a name
    scripts=($(grep -LE -e '(next|other)-player.script|^newcomer|^player |COMMON_INPUT_NAME|^server tutorial 0$' \
        -e '^server (change|fault .* code=1 \{)' content/scripts/*.script))
    while ((kills < KILLS && begun++ < 3 * KILLS)); do
        script=${scripts[$(random) % ${#scripts[@]}]}
        {
            echo requests && echo "follow player"
            [ ! "$now" ] || echo "server time $now"
            steps_of "$script"
        } >"$own/script.$kills"
        tenths=$((RANDOM % longest))
        play "$own/script.$kills" $((tenths / 10)).$((tenths % 10))
        cp "$own/script.$kills.log" "$own/latest"
        if [ "$killed" ]; then
            how="$killed killed after $((tenths / 10)).$((tenths % 10)) s of $(basename "$script" .script)"
            kills=$((kills + 1)) longest=$((longest + 2))
        else
            how="$(basename "$script" .script) was over"
            ((longest < 10)) || longest=$((longest * 3 / 4))
        fi
        keep_time "$own/latest"
        come_home "$script" >"$own/problem"
        if [ -s "$own/problem" ]; then
            { echo "Life $1: $how"; cat "$own/problem"; echo; } | tee -a "$lives/problems"
            [ ! "$KEEP" ] || { rm -rf "$own"/data/[absvm]; cp -r "$own" "$KEEP"; }
            break
        fi
        rm -f "$own"/{script,home}.*
    done
    echo "$kills $compared" >>"$lives/counts"
    rm -rf "$own"
}

touch "$lives/counts"
killed_so_far() { awk '{ kills += $1 } END { print kills + 0 }' "$lives/counts"; }

echo "Killing the program $count times; the first seed is $seed ..."
for ((life = seed; $(killed_so_far) < count && life < seed + count; life++)); do
    while (($(jobs -rp | wc -l) >= workers)); do
        wait -n
    done
    run_life $life 2>/dev/null &
done
wait
awk '{ kills += $1; compared += $2 }
     END { print kills " kills in " NR " lives, " compared " times compared" }' "$lives/counts"
[ ! -s "$lives/problems" ]
