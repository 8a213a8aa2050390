# How long runs play scripts one after the other in the same folder. Sourced, not run.

# The steps of a script, with those of the scripts that it plays. When `now` tells a server's time, somebody has played
# here before: he comes home in another way, and his clock doesn't go back.
steps_of() {
    local step
    while read -r step; do
        case $step in
            "play content/scripts/steps/sign-up.script")
                if [ "$now" ]; then cat content/scripts/steps/come-home.script; else steps_of "${step#play }"; fi ;;
            "play "*) steps_of "${step#play }" ;;
            "server time "*) [[ ${step#server time } < $now ]] || echo "$step" ;;
            "picture "*) ;;
            "server piece "*) [ "$now" ] || echo "$step" ;;   # it would change him
            *) echo "$step" ;;
        esac
    done <"$1"
}
