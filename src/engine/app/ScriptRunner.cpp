/*
 * Reads a script into steps and plays them against the running program. Play turns each line into
 * a Step through Read and the verb table, then calls the verbs' methods in order. Steps that touch
 * something first wait, by WaitUntil, until it is found, still and within reach, then send fingers
 * to Input and run frames for the program to react. Once a frame answers false, hasEnded stops the
 * loops and Play refuses further steps. Failures are exceptions, to which Play adds the line they
 * came from.
 */
#include "engine/app/ScriptRunner.h"

#include "engine/app/Application.h"
#include "engine/app/Clock.h"
#include "engine/app/Screen.h"
#include "engine/base/Log.h"
#include "engine/input/Collider.h"
#include "engine/input/Input.h"
#include "engine/scene/Assets.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/input/UIInput.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <filesystem>
#include <iostream>
#include <iterator>
#include <map>
#include <sstream>

using ScriptNames::Found;

// A person's pace. Buttons and gestures are made for it.
constexpr double PATIENCE = 60, LONG_PATIENCE = 600;   // seconds; the other is for what the game does by itself
constexpr double TAP_TIME = 0.1;
constexpr double DRAG_TIME = 0.25;
constexpr double REST = 0.25;   // before the next step
constexpr float STILL = 2;      // pixels a frame; what moves more isn't touched yet

// No verb may take more than two numbers, since Read fills `numbers` in order.
struct ScriptRunner::Step {
    const Verb* verb = nullptr;
    std::string what, text;
    float numbers[2] = {};   // SECONDS, or two lengths
};

// `arguments` is both the grammar that Read follows and the usage shown in complaints. WHAT takes
// one word, TEXT the rest of the line, so it must come last; SECONDS and other words stand for a
// number.
struct ScriptRunner::Verb {
    const char* name;
    const char* arguments;
    void (ScriptRunner::*run)(const Step&);
};

const ScriptRunner::Verb ScriptRunner::VERBS[] = {
    {"wait",    "WHAT",         &ScriptRunner::Wait},
    {"tap",     "WHAT",         &ScriptRunner::Tap},
    {"hold",    "WHAT SECONDS", &ScriptRunner::Hold},
    {"press",   "WHAT",         &ScriptRunner::Press},
    {"release", "",             &ScriptRunner::Release},
    {"drag",    "WHAT DX DY",   &ScriptRunner::Drag},
    {"pinch",   "WHAT FROM TO", &ScriptRunner::Pinch},
    {"type",    "WHAT TEXT",    &ScriptRunner::Type},
    {"back",    "",             &ScriptRunner::Back},
    {"expect",  "WHAT TEXT",    &ScriptRunner::Expect},
    {"print",   "TEXT",         &ScriptRunner::Print},
    {"await",   "WHAT TEXT",    &ScriptRunner::Await},
    {"until",   "WHAT TEXT",    &ScriptRunner::Until},
    {"follow",  "TEXT",         &ScriptRunner::Follow},
    {"pass",    "SECONDS",      &ScriptRunner::PassSeconds},
    {"picture", "TEXT",         &ScriptRunner::TakePicture},
    {"play",    "TEXT",         &ScriptRunner::PlayFile},
    {"end",     "",             &ScriptRunner::End},
};
const ScriptRunner::Verb ScriptRunner::GAME_STEP = {"", "TEXT", &ScriptRunner::RunGameStep};

static std::map<std::string, void (*)(const std::string&)>& GameSteps()
{
    static std::map<std::string, void (*)(const std::string&)> steps;
    return steps;
}

void ScriptRunner::AddStep(const std::string& name, void (*run)(const std::string& text)) { GameSteps()[name] = run; }

using GamePrint = std::string (*)(const std::string& arguments);

static std::map<std::string, GamePrint>& GamePrints()
{
    static std::map<std::string, GamePrint> prints;
    return prints;
}

void ScriptRunner::AddPrint(const std::string& name, GamePrint text) { GamePrints()[name] = text; }

ScriptRunner::Step ScriptRunner::Read(const std::string& line)
{
    std::istringstream words(line);
    std::string name, argument;
    words >> name;
    Step step;
    for (const Verb& verb : VERBS)
        if (verb.name == name)
            step.verb = &verb;
    // This comes after the table, so a game's step replaces a built-in one of the same name.
    // RunGameStep finds its function again by `what`.
    if (GameSteps().contains(name)) {
        step.verb = &GAME_STEP;
        step.what = name;
    }
    if (!step.verb) {
        std::string known;
        for (const Verb& verb : VERBS)
            known += std::string(known.empty() ? "" : ", ") + verb.name;
        for (const auto& [gameStep, run] : GameSteps())
            known += ", " + gameStep;
        throw ScriptError("there is no step '" + name + "'; there are " + known);
    }

    float* number = step.numbers;
    for (std::istringstream arguments(step.verb->arguments); arguments >> argument;) {
        std::string word;
        // Reading fails when nothing but blanks is left, which makes TEXT required, except for a
        // game step.
        if (argument == "TEXT")
            std::getline(words >> std::ws, step.text);
        else if (argument == "WHAT")
            words >> step.what;
        else if (words >> word) {
            // The whole word must be used up: "12px" stops at the p, while a full read stops at
            // the string's closing zero. "inf" parses without an error, hence the check for
            // finite.
            auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), *number);
            if (error != std::errc() || *end || !std::isfinite(*number))
                throw ScriptError("'" + word + "' is no number");
            if (argument == "SECONDS" && *number < 0)
                throw ScriptError("'" + word + "' is no time");
            number++;
        }
        if (!words && step.verb != &GAME_STEP)
            throw ScriptError("it needs more: " + name + " " + step.verb->arguments);
    }
    if (words >> argument)
        throw ScriptError("'" + argument + "' is too much: " + name + " " + step.verb->arguments);
    return step;
}

void ScriptRunner::Run(const std::string& path)
{
    // Gives a file one spelling, so that a script is recognized by whatever path it names itself.
    // `files` holds only those still being played, so playing a file twice in a row is fine.
    std::string file = std::filesystem::weakly_canonical(path);
    if (std::find(files.begin(), files.end(), file) != files.end())
        throw ScriptError("it would play itself again and again");
    files.push_back(file);
    Play(path, Assets::ReadFile(path));
    files.pop_back();
}

void ScriptRunner::Play(const std::string& name, const std::string& script)
{
    // All lines are read first: a mistake in the last one shows before the first step.
    std::vector<std::pair<std::string, Step>> steps;
    std::istringstream lines(script);
    std::string line;
    for (int number = 1; std::getline(lines, line); number++) {
        size_t start = line.find_first_not_of(" \t");
        if (start == line.npos || line[start] == '#')
            continue;
        std::string place = name + ":" + std::to_string(number) + ": " + line.substr(start) + ": ";
        try {
            steps.emplace_back(place, Read(line));
        } catch (const ScriptError& error) {
            throw ScriptError(place + error.what());
        }
    }

    // Only errors logged from here on count, and they are looked at after the last step, so a step
    // that fails reports its own reason.
    int errorsBefore = Log::ErrorCount();
    for (const auto& [place, step] : steps) {
        try {
            if (hasEnded)
                throw ScriptError("the program has ended");
            (this->*step.verb->run)(step);
        } catch (const std::exception& error) {
            throw ScriptError(place + error.what());
        }
    }
    if (Log::ErrorCount() > errorsBefore)
        throw ScriptError(name + ": every step was done, but the program reported errors; they stand above");
}

// Relies on the clock moving on as frames run. 0 seconds run no frame at all.
void ScriptRunner::Pass(double seconds)
{
    // A little less, so that rounding makes no frame too many.
    for (double end = Clock::Now() + seconds - 0.001; Clock::Now() < end && !hasEnded;)
        hasEnded = !runFrame();
}

// Looks before the first frame, so a thing that is ready costs no time. The name is sought anew
// after each frame, as the thing may appear, vanish or be replaced; the complaint thrown is the
// one from the last look.
Ref<SceneObject> ScriptRunner::WaitUntil(const Step& step, const Check& problemOf)
{
    std::string problem;
    for (double end = Clock::Now() + PATIENCE; Clock::Now() < end; hasEnded = !runFrame()) {
        if (hasEnded)
            throw ScriptError("the program has ended; before that, " + problem);
        Found found = ScriptNames::Find(step.what);
        problem = found.object ? problemOf(found) : found.problem;
        if (problem.empty())
            return found.object;
    }
    throw ScriptError(problem);
}

static bool IsInside(const SceneObject* object, const SceneObject& outer)
{
    while (object && object != &outer)
        object = object->Parent().Get();
    return object;
}

static Vector2 MiddleOf(const Found& found)
{
    if (found.isScreen)
        return {Screen::Width() / 2.0f, Screen::Height() / 2.0f};
    Rect place = UIDispatcher::ScreenRect(*found.object);
    return {place.x + place.width / 2, place.y + place.height / 2};
}

// Why a person doesn't see it, or nothing.
static std::string WhyUnseen(const Found& found)
{
    if (found.isScreen)
        return "";
    Ref<UIWidget> widget = found.object->GetComponent<UIWidget>();
    Rect place = UIDispatcher::ScreenRect(*found.object);
    if ((widget && !widget->IsVisible()) || (place.width <= 0 && place.height <= 0))
        return "it is invisible";
    Rect screen{0, 0, static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    if (!screen.Contains(MiddleOf(found)))
        return "it lies outside of the screen";
    return "";
}

// Why a touch in its middle doesn't reach it, or nothing.
static std::string WhyOutOfReach(const Found& found)
{
    if (std::string problem = WhyUnseen(found); !problem.empty())
        return problem;
    Ref<SceneObject> hit = UIDispatcher::ObjectAt(MiddleOf(found));
    if (IsInside(hit.Get(), *found.object))
        return "";
    if (found.isScreen && (!hit || ScriptNames::CompareFront(*hit, *found.object) <= 0))
        return "";   // what lies behind a view takes the touches that the view leaves
    return hit ? "it is covered by '" + hit->Path() + "'" : "it takes no touch";
}

// Texts and pictures need only be seen.
static std::string WhyNotThere(const Found& found)
{
    bool takesTouch = found.isScreen || found.object->GetComponentInChildren<Collider>();
    return takesTouch ? WhyOutOfReach(found) : WhyUnseen(found);
}

static std::string TextOf(const SceneObject& object)
{
    std::string text;
    // Hidden and empty labels add nothing, not even a blank. Markup is left out, so
    // "[ff0000]bought[-]" reads "bought", and line breaks become blanks because a script's text is
    // a single line.
    for (Ref<UILabel> label : object.GetComponentsInChildren<UILabel>())
        if (label->IsVisible() && !label->Text().empty())
            text += (text.empty() ? "" : " ") + label->Layout().PlainText();
    std::replace(text.begin(), text.end(), '\n', ' ');
    return text;
}

Vector2 ScriptRunner::Reach(const Step& step)
{
    // Lies outside of the screen, so the first look normally counts as a move, and a thing must be
    // in about the same place on two looks, a frame apart, before it is touched.
    Vector2 middle{-1, -1};
    WaitUntil(step, [&](const Found& found) {
        Vector2 before = std::exchange(middle, MiddleOf(found));
        if ((middle - before).Length() > STILL)
            return std::string("it moves");
        std::string problem = WhyOutOfReach(found);
        // A touch on a button's text or icon is one on the button.
        Ref<SceneObject> hit = UIDispatcher::ObjectAt(middle);
        // With "buyButton/label" the button may be what is hit, and the label lies inside of it.
        // WhyOutOfReach calls that covered, so here it is enough that the label can be seen.
        return hit && IsInside(found.object.Get(), *hit) ? WhyUnseen(found) : problem;
    });
    return middle;
}

void ScriptRunner::Wait(const Step& step) { WaitUntil(step, WhyNotThere); }

void ScriptRunner::Tap(const Step& step) { TapAt(Reach(step)); }

void ScriptRunner::TapAt(Vector2 place)
{
    Input::FingerDown(0, place);
    Pass(TAP_TIME);
    Input::FingerUp(0, place);
    Pass(REST);
}

void ScriptRunner::Hold(const Step& step)
{
    Press(step);
    Pass(step.numbers[0]);
    Release(step);
}

void ScriptRunner::Press(const Step& step)
{
    pressed = Reach(step);
    Input::FingerDown(0, pressed);
}

void ScriptRunner::Release(const Step&)
{
    Input::FingerUp(0, pressed);
    Pass(REST);
}

// All fingers go down before the first frame. How far they are follows from the clock and not from
// the number of frames, so the gesture takes about DRAG_TIME whatever the frame rate: some 15
// frames at 60 a second.
void ScriptRunner::MoveFingers(std::initializer_list<Way> ways)
{
    int finger = 0;
    for (const Way& way : ways)
        Input::FingerDown(finger++, way.from);
    double start = Clock::Now();
    float part = 0;
    while (part < 1 && !hasEnded) {
        hasEnded = !runFrame();
        part = Clamp01(static_cast<float>((Clock::Now() - start) / DRAG_TIME));
        finger = 0;
        for (const Way& way : ways)
            Input::FingerMove(finger++, Lerp(way.from, way.to, part));
    }
    // No frame runs between the last move and this, so the fingers don't come to rest before they
    // let go.
    finger = 0;
    for (const Way& way : ways)
        Input::FingerUp(finger++, way.to);
    Pass(REST);
}

void ScriptRunner::Drag(const Step& step)
{
    Vector2 from = Reach(step);
    // Scripts measure in units, Input in pixels: with an adjustment of 2, 300 units are 150
    // pixels.
    MoveFingers({{from, from + Vector2{step.numbers[0], step.numbers[1]} * (1 / UIRoot::PixelSizeAdjustment())}});
}

void ScriptRunner::Pinch(const Step& step)
{
    Vector2 middle = Reach(step);
    // Each finger stands half the distance from the middle, on a horizontal line: 200 units at an
    // adjustment of 1 put them 100 pixels to the left and to the right.
    Vector2 from{step.numbers[0] / 2 / UIRoot::PixelSizeAdjustment(), 0};
    Vector2 to{step.numbers[1] / 2 / UIRoot::PixelSizeAdjustment(), 0};
    MoveFingers({{middle - from, middle - to}, {middle + from, middle + to}});
}

void ScriptRunner::Type(const Step& step)
{
    Tap(step);
    // The tap decides who gets the text, so what is selected now is asked and not WHAT itself,
    // which may be a label inside of the input.
    Ref<SceneObject> selected = UIDispatcher::Selected();
    if (!selected || !selected->GetComponent<UIInput>())
        throw ScriptError("it takes no text");
    Input::TypeText(step.text);
    Pass(REST);
}

void ScriptRunner::Back(const Step&)
{
    Input::PressKey("Escape");
    Pass(REST);
}

void ScriptRunner::Expect(const Step& step)
{
    // The whole text must match, where Await is content with a part. Being seen is enough, as
    // nothing is touched.
    WaitUntil(step, [&](const Found& found) {
        std::string text = TextOf(*found.object);
        return text == step.text ? WhyUnseen(found) : "it shows '" + text + "'";
    });
}

static std::string TextOfGame(const std::string& print)
{
    // For "gold all" the name is "gold" and the arguments are "all". Without a blank both limits
    // stop at the size, where substr answers an empty string instead of throwing. Callers check
    // the name first, since `at` throws for an unknown one.
    size_t end = std::min(print.find(' '), print.size());
    return GamePrints().at(print.substr(0, end))(print.substr(std::min(end + 1, print.size())));
}

void ScriptRunner::Print(const Step& step)
{
    std::string text;
    if (GamePrints().contains(step.text.substr(0, step.text.find(' ')))) {
        text = TextOfGame(step.text);
    } else {
        Step named = step;
        named.what = step.text;
        text = TextOf(*WaitUntil(named, WhyNotThere));
    }
    std::cout << step.text << ": " << text << std::endl;
}

void ScriptRunner::Await(const Step& step)
{
    auto print = GamePrints().find(step.what);
    if (print == GamePrints().end())
        throw ScriptError("the game prints nothing under the name '" + step.what + "'");
    for (double end = Clock::Now() + LONG_PATIENCE; Clock::Now() < end && !hasEnded; hasEnded = !runFrame())
        if (print->second("").find(step.text) != std::string::npos)
            return;
    throw ScriptError("it is " + print->second(""));
}

void ScriptRunner::Until(const Step& step)
{
    std::istringstream words(step.text);
    std::vector<std::string> names{std::istream_iterator<std::string>(words), {}};
    Vector2 place{-1, -1};
    // Each round either runs a frame or taps, so time moves on without a step in the loop's head.
    for (double end = Clock::Now() + LONG_PATIENCE; Clock::Now() < end && !hasEnded;) {
        if (Found wanted = ScriptNames::Find(step.what); wanted.object && WhyNotThere(wanted).empty())
            return;
        Found way;
        auto next = std::find_if(names.begin(), names.end(), [&](const std::string& name) {
            way = ScriptNames::Find(name);
            return way.object && WhyOutOfReach(way).empty();
        });
        // As in Reach, the candidate must be found in about the same place twice, a frame apart.
        // `way` is the last one looked at, which is the one `next` points to unless none was in
        // reach.
        Vector2 before = std::exchange(place, way.object ? MiddleOf(way) : Vector2{-1, -1});
        if (next == names.end() || (place - before).Length() > STILL) {
            hasEnded = !runFrame();
            continue;
        }
        // The tapped name goes to the end, so the others get their turn: after slots/0 was tapped,
        // GIFT, slots/0, slots/1 becomes slots/1, GIFT, slots/0. Otherwise the first one in reach
        // would be tapped again and again.
        std::rotate(names.begin(), next + 1, names.end());
        Ref<UIPanel> panel = way.object->GetComponentInParent<UIPanel>();
        std::cout << "tapped " << way.object->name << " of " << TextOf(panel ? *panel->sceneObject : *way.object)
                  << std::endl;
        TapAt(place);
    }
    throw ScriptError("nothing leads there");
}

// 0 asks for a look after the next frame that prints even what hasn't changed.
static double nextLook = 0;

void ScriptRunner::LookNow() { nextLook = 0; }

void ScriptRunner::Follow(const Step& step)
{
    if (!GamePrints().contains(step.text))
        throw ScriptError("the game prints nothing under the name '" + step.text + "'");
    // Wraps the function that runs a frame, so the looks go on during later steps, those of played
    // files included. The inner one runs first, so that the text shows what this frame brought.
    runFrame = [inner = std::move(runFrame), name = step.text, told = std::string()]() mutable {
        bool goesOn = inner();
        if (Clock::Now() < nextLook)
            return goesOn;
        bool isNews = std::exchange(nextLook, Clock::Now() + 1) == 0;
        if (std::string text = TextOfGame(name); text != told || isNews)
            std::cout << name << ": " << (told = text) << std::endl;
        return goesOn;
    };
}

void ScriptRunner::PassSeconds(const Step& step) { Pass(step.numbers[0]); }

void ScriptRunner::TakePicture(const Step& step)
{
    if (Application::BeginDrawing())
        Pass(0.05);   // what is drawn into textures, such as the figures of stories, needs a frame for it
    Application::CaptureScreenshot(step.text);
}

// The same runner goes on, so a pressed finger, what is followed and the end of the program carry
// over.
void ScriptRunner::PlayFile(const Step& step) { Run(step.text); }

void ScriptRunner::End(const Step&)
{
    Pass(PATIENCE);
    if (!hasEnded)
        throw ScriptError("it still runs");
}

void ScriptRunner::RunGameStep(const Step& step) { GameSteps().at(step.what)(step.text); }
