/*
 * Links a command to its player, reads its arguments and reports its end. A run starts with
 * InitParam, whose index marks it, and finishes in OnCompleteCommand, directly or through
 * Completion().
 */
#include "story/commands/StoryCommandBase.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "sound/SoundManager.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryStage.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/WaitComponent.h"

#include <algorithm>
#include <strings.h>

void StoryCommandBase::SetStoryManager(StoryManager& manager)
{
    player = storyManager = &manager;
    soundManager = SoundManager::Instance();
}

void StoryCommandBase::SetTutorialStoryManager(StoryPlayer& manager)
{
    // storyManager is left null, so commands that run in the tutorial must use player or check
    // first.
    player = &manager;
    soundManager = SoundManager::Instance();
}

void StoryCommandBase::InitParam(const std::string& commandName, const List<std::string>& arguments, int commandIndex)
{
    name = commandName;
    args = arguments;
    index = commandIndex;
}

void StoryCommandBase::OnCompleteCommand()
{
    // The hold goes before the callback, which may run this object again. Removed afterwards, the
    // hold of that new run would be lost.
    player->RemoveTouchDelegate(touchDelegate);
    onComplete(index);
}

void StoryCommandBase::HoldTouch() { player->SetTouchDelegate(touchDelegate); }
StoryStage& StoryCommandBase::Stage() const { return player->Stage(); }
int StoryCommandBase::TimeScale() const { return Stage().CommandTimeScale(); }

Action<> StoryCommandBase::Completion()
{
    // The index is taken when this is called. Made in row 12 and called once the object is at row
    // 20, it does nothing.
    return Bind(this, [this, run = index] {
        if (run == index)
            OnCompleteCommand();
    });
}

void StoryCommandBase::After(float seconds, Action<> action)
{
    // The action runs as given, without Completion's check of the index.
    Stage().Host().StartRoutine(Timer(seconds, std::move(action)));
}

void StoryCommandBase::CompleteSoon()
{
    WaitComponent::Wait(Stage().Host().sceneObject, 1, Completion());
}

static void ReportNoNumber(const std::string& text)
{
    Log::Warning(Format("A story script has \"{0}\" where a number belongs.", text));
}

int StoryCommandBase::IntOf(const List<std::string>& args, int position, int otherwise)
{
    // An argument left out is normal and gives the default silently; only text that is no number
    // is reported.
    if (position >= args.Count())
        return otherwise;
    auto number = ParseInt(args[position]);
    if (!number)
        ReportNoNumber(args[position]);
    return number.value_or(otherwise);
}

float StoryCommandBase::FloatOf(const List<std::string>& args, int position, float otherwise)
{
    if (position >= args.Count())
        return otherwise;
    auto number = ParseFloat(args[position]);
    if (!number)
        ReportNoNumber(args[position]);
    return number.value_or(otherwise);
}

// There is no default: the argument must exist.
bool StoryCommandBase::IsTrue(int position) const { return strcasecmp(args[position].c_str(), "true") == 0; }

List<std::string> StoryCommandBase::NamesOf(const std::string& argument)
{
    List<std::string> names;
    // "a:b" gives "a" and "b". Because of the <=, "a:" gives "a" and an empty name, and empty text
    // gives one empty name.
    for (size_t begin = 0; begin <= argument.size();) {
        size_t end = std::min(argument.find(AdvDefine::COMMAND_PARAM_SEPARATE_SYMBOL, begin), argument.size());
        names.Add(argument.substr(begin, end - begin));
        begin = end + 1;
    }
    return names;
}
