// Plays a script: drives the program as a person does, who looks at the screen, touches it and types. One step a line:
//     wait WHAT               until it is there and can be touched, at most 60 seconds; each step that names something
//                             begins so
//     tap WHAT
//     hold WHAT SECONDS
//     press WHAT              stays there until the next release
//     release
//     drag WHAT DX DY         from its middle, in units (1280 x 720 fit on the screen), y upwards; lets go while moving
//     pinch WHAT FROM TO      two fingers around its middle, so far apart at first and at last
//     type WHAT TEXT          taps it first
//     back                    the back key
//     expect WHAT TEXT        waits until it shows this text
//     print WHAT              its text; the game adds names for more than that
//     until WHAT NAME ...     taps the named things in turn, as far as they are there, until WHAT is; says what it taps.
//                             For who can't know what stands in the way
//     await NAME TEXT         waits until what the game prints under this name has the text in it, at most 10 minutes
//     follow PRINT            from now on prints this again whenever it has changed, for whoever kills the program and wants
//                             to know how far it came
//     pass SECONDS
//     picture FILE            saves the screen as a PNG file
//     play FILE               the steps of another script
//     end                     waits until the program has ended by itself; nothing can follow
// ScriptNames.h tells how WHAT is written. A line that begins with "#" is a comment. The game adds steps of its own.
#pragma once

#include "engine/app/ScriptNames.h"

// Names the step and the reason.
struct ScriptError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class ScriptRunner {
public:
    // The function runs one frame of the current world, and answers false when the program has ended.
    explicit ScriptRunner(std::function<bool()> runFrame) : runFrame(std::move(runFrame)) {}

    // Throws a ScriptError when a step can't be done, or when the program logged an error meanwhile.
    void Run(const std::string& path);
    void Play(const std::string& name, const std::string& script);

    // The function gets the rest of the line, if there is any, and throws when it can't do it.
    static void AddStep(const std::string& name, void (*run)(const std::string& text));
    // `print NAME` prints what the function answers now. It gets the rest of the line.
    static void AddPrint(const std::string& name, std::string (*text)(const std::string& arguments));
    static void LookNow();   // what a script follows may have changed; otherwise it looks once a second

private:
    struct Step;
    struct Verb;
    static const Verb VERBS[];
    static const Verb GAME_STEP;
    static Step Read(const std::string& line);

    // Answers why a thing is not ready for a step, or nothing.
    using Check = std::function<std::string(const ScriptNames::Found&)>;
    Ref<SceneObject> WaitUntil(const Step& step, const Check& problemOf);

    // Waits until it can be touched, and answers where.
    Vector2 Reach(const Step& step);
    void TapAt(Vector2 place);
    void Pass(double seconds);

    void Wait(const Step& step);
    void Tap(const Step& step);
    void Hold(const Step& step);
    void Press(const Step& step);
    void Release(const Step& step);
    struct Way {
        Vector2 from, to;
    };
    void MoveFingers(std::initializer_list<Way> ways);   // each finger its own
    void Drag(const Step& step);
    void Pinch(const Step& step);
    void Type(const Step& step);
    void Back(const Step& step);
    void Expect(const Step& step);
    void Print(const Step& step);
    void Await(const Step& step);
    void Until(const Step& step);
    void Follow(const Step& step);
    void PassSeconds(const Step& step);
    void TakePicture(const Step& step);
    void PlayFile(const Step& step);
    void End(const Step& step);
    void RunGameStep(const Step& step);

    std::function<bool()> runFrame;
    std::vector<std::string> files;   // that are being played, each by the one before
    Vector2 pressed;                  // where
    bool hasEnded = false;
};
