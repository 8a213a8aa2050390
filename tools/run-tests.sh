# Runs tests and player scripts side by side on all cores. Sourced by ./test, which sets `filter`.

tests=build/test/starloom-tests
program=build/test/starloom
results=$(mktemp -d)
trap 'rm -rf "$results"' EXIT

export SDL_VIDEODRIVER=${SDL_VIDEODRIVER:-offscreen} ALSOFT_DRIVERS=${ALSOFT_DRIVERS:-null}
# What is freed is kept for a while to be watched. Less of it lets eight scripts with their servers fit into 10 GB.
export ASAN_OPTIONS=external_symbolizer_path=/usr/bin/llvm-symbolizer-19:print_legend=0:quarantine_size_mb=32
export UBSAN_OPTIONS=print_stacktrace=1:external_symbolizer_path=/usr/bin/llvm-symbolizer-19
export LSAN_OPTIONS=suppressions=$root/tools/leaks.txt:print_suppressions=0

# Passes on what failed tests printed, and ends with "passed failed" in the file `counts`. A test that has a beginning
# and no end brought the program down.
summary='
    /^\[ RUN      \] /                     { running = 1; text = "" }
                                           { text = text $0 "\n" }
    /\[ +(OK|SKIPPED) +\] .*ms\)$/         { passed += /OK/; running = 0; text = "" }
    /\[  FAILED  \] .*ms\)$/ && running    { failed++; running = 0; print text; text = "" }
    END {
        if (running || (status && !failed)) {
            failed++
            print text "The program ended with status " status (status == 124 ? ": no end after 15 minutes\n" : "\n")
        }
        print passed + 0, failed + 0 >>counts
    }'

# run_part FILE: runs the tests that FILE names. If one brings the program down, the others are run without it.
run_part() {
    local left=$1 status
    while [ -s "$left" ]; do
        echo "--gtest_filter=$(paste -sd: "$left")" >"$left.flags"
        { timeout 900 "$tests" --gtest_flagfile="$left.flags" >"$left.log" 2>&1; status=$?; } 2>/dev/null
        awk -v status=$status -v counts="$left.counts" "$summary" "$left.log" >>"$left.failures"
        sed -n 's/^\[ RUN      \] //p' "$left.log" >"$left.done"
        grep -vxFf "$left.done" "$left" >"$left.rest"
        ! cmp -s "$left" "$left.rest" || break
        mv "$left.rest" "$left"
    done
}

# run_script NAME FILE...: plays them with a server of their own, each in an empty folder. Several play together. When
# beside them stands fails.txt, they must fail with its text.
run_script() {
    local own status script players=()
    own=$(mktemp -d "$results/script.XXXXXX")
    for script in "${@:2}"; do
        players+=(${players:+--and} --headless --script "$script" --data "$own/$(basename "$script")")
    done
    {
        XDG_PICTURES_DIR=$own/pictures timeout 900 "$program-server" "$program" "${players[@]}" >"$own/log" 2>&1
        status=$?
    } 2>/dev/null
    if [ -f "$1/fails.txt" ]; then
        [ $status != 0 ] && grep -qFf "$1/fails.txt" "$own/log"
        status=$?
    fi
    if [ $status = 0 ]; then
        echo 1 0 >"$own.counts"
    else
        echo 0 1 >"$own.counts"
        { cat "$own/log"; echo "$1 failed with exit status $status"; echo; } >"$own.failures"
    fi
    rm -rf "$own"   # while others still run
}

# An include that goes up counts as a test that failed.
run_stairs() {
    if tools/stairs >"$results/stairs.failures"; then
        echo 1 0 >"$results/stairs.counts"
    else
        echo 0 1 >"$results/stairs.counts"
    fi
}

# Starts a job as soon as a core is free.
start() {
    while (($(jobs -rp | wc -l) >= $(nproc))); do
        wait -n
    done
    "$@" &
}

[[ stairs != *"$filter"* ]] || start run_stairs
if [ -x $tests ]; then
    if ! "$tests" --gtest_list_tests --gtest_filter="*$filter*" >"$results/list" 2>&1; then
        if grep -q "LeakSanitizer has encountered a fatal error" "$results/list"; then
            echo "This machine doesn't let the tests look for leaked memory; they run without."
            ASAN_OPTIONS+=:detect_leaks=0
        else
            cp "$results/list" "$results/list.failures"
            echo 0 1 >"$results/list.counts"
        fi
    fi
    awk '/^[^ ]+\.( |$)/ { suite = $1 } /^  / && !/DISABLED_/ { print suite $1 }' "$results/list" >"$results/names"
    echo "Running $(wc -l <"$results/names") tests ..."
    split -n "r/$(nproc)" "$results/names" "$results/part."
    for part in "$results"/part.??; do
        start run_part "$part"
    done
fi
if [ -x $program ]; then
    for script in content/scripts/*"$filter"*.script; do
        [ ! -f "$script" ] || start run_script "$script" "$script"
    done
    for folder in content/scripts/together/*"$filter"*; do
        [ ! -d "$folder" ] || start run_script "$folder" "$folder"/*.script
    done
fi
wait

cat "$results"/*.failures 2>/dev/null | sed 's#\.\./\.\./src/#src/#g'
cat "$results"/*.counts 2>/dev/null | awk '
    { passed += $1; failed += $2 }
    END {
        if (!passed && !failed)
            print "Nothing to run has this in its name."
        print passed + 0 " passed, " failed + 0 " failed"
        exit failed || !passed
    }'
