/*
 * Turns the text of an animator file into an AnimatorController, and keeps what was loaded by
 * name. ControllerParser goes line by line: one without a leading space begins a state, and an
 * indented one adds a track, an event or a successor to the state read last. After the last line,
 * Finish gives each state the order and length that Animator relies on. A problem is logged and
 * the reading goes on, so a damaged file still gives a controller.
 */
#include "engine/animator/AnimatorController.h"

#include "engine/base/Log.h"
#include "engine/scene/Assets.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>

namespace {

using Words = std::vector<std::string>;

class ControllerParser {
public:
    explicit ControllerParser(AnimatorController& controller) : controller(controller) {}

    void Parse(const std::string& text);

private:
    void Problem(const std::string& text);
    bool Check(const std::string& problem);   // reports it, if there is one
    bool ReadTime(const std::string& text, float& time);
    void ReadState(const Words& words);
    void ReadTrack(const Words& words);
    void ReadEvent(const Words& words);
    void ReadNext(const Words& words);
    void Finish(AnimatorState& state);

    AnimatorController& controller;
    // Blank lines and comments count too, so it agrees with an editor. At 0 a problem concerns no
    // single line, and the message names none.
    int line = 0;
};

void ControllerParser::Problem(const std::string& text)
{
    std::string place = line ? " line " + std::to_string(line) : "";
    Log::Error("animators/" + controller.name + ".animator" + place + ": " + text);
}

bool ControllerParser::Check(const std::string& problem)
{
    if (!problem.empty())
        Problem(problem);
    return problem.empty();
}

void ControllerParser::Parse(const std::string& text)
{
    std::istringstream lines(text);
    for (std::string content; std::getline(lines, content);) {
        line++;
        Words words;
        // A comment starts where a word begins with #; inside a word, as in 0=#fff, the sign
        // belongs to the value.
        std::istringstream rest(content);
        for (std::string word; rest >> word && word[0] != '#';)
            words.push_back(word);
        if (words.empty())
            continue;
        if (content[0] != ' ')
            ReadState(words);
        else if (controller.states.empty())
            Problem("'" + words[0] + "' belongs below a state's name");
        else if (words[0] == "event")
            ReadEvent(words);
        else if (words[0] == "next")
            ReadNext(words);
        else
            ReadTrack(words);
    }
    // Finish has to wait for the last line, because a successor may be a state further down.
    line = 0;
    for (AnimatorState& state : controller.states)
        Finish(state);
    if (controller.states.empty())
        Problem("it has no state");
}

bool ControllerParser::ReadTime(const std::string& text, float& time)
{
    if (SetFromText(*TypeOf<float>(), &time, text).empty() && std::isfinite(time) && time >= 0)
        return true;
    Problem("'" + text + "' is no time in seconds");
    return false;
}

void ControllerParser::ReadState(const Words& words)
{
    // The second one is added all the same, so that the lines below it don't end up in the first.
    if (controller.Find(words[0]))
        Problem("there are two states '" + words[0] + "'; the first one is played");
    AnimatorState& state = controller.states.emplace_back();
    state.name = words[0];
    for (size_t i = 1; i < words.size(); i++) {
        if (words[i].starts_with("length="))
            ReadTime(words[i].substr(7), state.length);
        else if (words[i].starts_with("loop="))
            Check(SetFromText(*TypeOf<bool>(), &state.loop, words[i].substr(5)));
        else
            Problem("states have length=seconds and loop=true, no '" + words[i] + "'");
    }
}

void ControllerParser::ReadTrack(const Words& words)
{
    // Added to the state only at the end: a bad path or key drops the whole track, not just that
    // key.
    ClipTrack track;
    if (!Check(track.SetPath(words[0])))
        return;
    bool isSmooth = false;
    for (size_t i = 1; i < words.size(); i++) {
        // Without a = in the word, min turns npos into the word's size: all of it is the key, and
        // the value is empty. The min below is for the same case, as substr throws beyond the end.
        size_t equals = std::min(words[i].find('='), words[i].size());
        std::string key = words[i].substr(0, equals), value = words[i].substr(std::min(equals + 1, words[i].size()));
        float time = 0;
        if (key == "curve" && (value == "SMOOTH" || value == "LINEAR"))
            isSmooth = value == "SMOOTH";
        else if (!ReadTime(key, time) || !Check(track.AddKey(time, value)))
            return;
    }
    if (!track.HasKeys())
        return Problem("'" + words[0] + "' has no keys");
    track.JoinKeys(isSmooth);
    controller.states.back().tracks.push_back(std::move(track));
}

void ControllerParser::ReadEvent(const Words& words)
{
    ClipEvent event;
    if (words.size() != 3 && words.size() != 4)
        return Problem("an event reads: event SECONDS FUNCTION [ARGUMENT]");
    if (!ReadTime(words[1], event.time))
        return;
    event.function = words[2];
    event.argument = words.size() == 4 ? words[3] : "";
    controller.states.back().events.push_back(event);
}

void ControllerParser::ReadNext(const Words& words)
{
    if (words.size() < 2 || words.size() > 3 || (words.size() == 3 && !words[2].starts_with("when=")))
        return Problem("what follows reads: next STATE [when=TRIGGER,SWITCH=true,NUMBER=3]");
    AnimatorState::Next next{words[1], {}};
    std::istringstream conditions(words.size() == 3 ? words[2].substr(5) : "");
    // when=Appear,Boss=false gives Appear without a value, which makes it a trigger, and Boss with
    // 0. An empty when= gives no condition, and so means the clip's end.
    for (std::string condition; std::getline(conditions, condition, ',');) {
        size_t equals = condition.find('=');
        auto& added = next.when.emplace_back(condition.substr(0, equals));
        if (equals == condition.npos)
            continue;
        std::string value = condition.substr(equals + 1);
        int number = value == "true";
        if (value != "true" && value != "false" && !Check(SetFromText(*TypeOf<int>(), &number, value)))
            return;
        added.value = number;
    }
    controller.states.back().next.push_back(std::move(next));
}

void ControllerParser::Finish(AnimatorState& state)
{
    // Animator::PlayOn goes through the events by index and needs their times ascending; a stable
    // sort keeps those of the same time in the file's order.
    std::ranges::stable_sort(state.events, {}, &ClipEvent::time);
    float end = state.events.empty() ? 0 : state.events.back().time;
    for (const ClipTrack& track : state.tracks)
        end = std::max(end, track.End());
    // A length of 0 counts as not given and isn't reported. With length=1 and an event at 1.5, the
    // state lasts 1.5.
    if (state.length > 0 && state.length < end)
        Problem("the state '" + state.name + "' is too short for its keys and events, and made longer");
    state.length = std::max(state.length, end);
    if (state.loop && state.length == 0)
        Problem("the state '" + state.name + "' needs a length to be played in a loop");
    // In a loop of length 0 the events of every round would fall on the same time, and
    // Animator::PlayOn would never get past them.
    state.loop = state.loop && state.length > 0;
    // Animator::Advance dereferences what Find answers for a successor, so none may stay that
    // names no state. The text given to Check is never empty here, so it reports and answers
    // false.
    std::erase_if(state.next, [&](const AnimatorState::Next& next) {
        return !controller.Find(next.state) &&
               !Check("'" + next.state + "', which follows on '" + state.name + "', is no state");
    });
}

}

Shared<const AnimatorController> AnimatorController::Parse(const std::string& name, const std::string& text)
{
    auto controller = MakeShared<AnimatorController>();
    controller->name = name;
    ControllerParser(*controller).Parse(text);
    return controller;
}

Shared<const AnimatorController> AnimatorController::Load(const std::string& name)
{
    static std::map<std::string, Shared<const AnimatorController>> loaded;
    // The entry is made before the file is read, so a missing file stays as null and is reported
    // just once.
    auto [found, isNew] = loaded.try_emplace(name);
    if (isNew) {
        if (std::optional<std::string> text = Assets::ReadContent("animators/" + name + ".animator"))
            found->second = Parse(name, *text);
        else
            Log::Error("there is no animator 'content/animators/" + name + ".animator'");
    }
    return found->second;
}

const AnimatorState* AnimatorController::Find(std::string_view state) const
{
    for (const AnimatorState& candidate : states)
        if (candidate.name == state)
            return &candidate;
    return nullptr;
}
