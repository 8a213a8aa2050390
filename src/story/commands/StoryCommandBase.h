// Carries out one word of the story scripts. A player (the story's or the tutorial's) keeps one object for each word and
// runs it wherever the word stands: its fields keep their values from one place to the next.
//     player -> InitParam, ExecCommand ... now or some frames later: OnCompleteCommand -> the player goes on
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

class SceneObject;
class SoundManager;
class StoryManager;
class StoryPlayer;
class StoryStage;

class StoryCommandBase : public Object {
public:
    static constexpr int CALC_BASE_FPS = 60;   // times in frames, as scripts give them

    virtual void OnLoad() {}   // once, before it knows its player
    virtual void TutorialOnLoad() {}
    void SetStoryManager(StoryManager& manager);
    void SetTutorialStoryManager(StoryPlayer& manager);

    void SetCallback(Action<int> callback) { onComplete = std::move(callback); }
    bool IsSetCommandCompleteAction() const { return static_cast<bool>(onComplete); }

    void InitParam(const std::string& commandName, const List<std::string>& arguments, int commandIndex);

    // Without a callback the effect shows as usual, and nothing goes on afterwards.
    virtual void ExecCommand() { OnCompleteCommand(); }
    virtual void TutorialExecCommand() { OnCompleteCommand(); }   // many words have no effect there

    // It may run the next commands, this object again among them, before it returns: it comes last.
    virtual void OnCompleteCommand();

    // Asked when a tap or a finished command would lead on; true holds the story where it is.
    virtual bool OnTouchDelegate() { return true; }
    const Func<bool>& TouchDelegate() const { return touchDelegate; }   // the same one always: players know it by that

    // The arguments of a row. One that should be a number and is none counts as left out.
    static int IntOf(const List<std::string>& args, int position, int otherwise = 0);
    static float FloatOf(const List<std::string>& args, int position, float otherwise = 0);
    static List<std::string> NamesOf(const std::string& argument);   // "100101:100201"

protected:
    void HoldTouch();   // until it completes
    StoryStage& Stage() const;
    int TimeScale() const;
    Action<> Completion();                       // for whatever ends later; one that comes too late does nothing
    void After(float seconds, Action<> action);
    void CompleteSoon();                         // in some frames, when the last of several things has ended

    bool Has(int position) const { return position < args.Count(); }
    int Int(int position, int otherwise = 0) const { return IntOf(args, position, otherwise); }
    float Float(int position, float otherwise = 0) const { return FloatOf(args, position, otherwise); }
    bool IsTrue(int position) const;   // "true", in any letters
    List<std::string> Names(int position) const { return NamesOf(args[position]); }

    std::string name;
    List<std::string> args;
    int index = 0;
    Ref<StoryPlayer> player;
    Ref<StoryManager> storyManager;   // the same; null in the tutorial
    Ref<SoundManager> soundManager;

private:
    Action<int> onComplete;
    const Func<bool> touchDelegate = Bind(this, &StoryCommandBase::OnTouchDelegate);
};

// By the name of its class, as the table of commands has it; empty when there is none.
Shared<StoryCommandBase> CreateStoryCommand(const std::string& className);
