// For now most words do nothing but complete.
#include "story/commands/StoryCommands.h"

#include "engine/base/Text.h"
#include "story/commands/BackgroundCommands.h"
#include "story/commands/CharacterCommands.h"
#include "story/commands/EffectCommands.h"
#include "story/commands/ExpressionCommands.h"
#include "story/commands/FlowCommands.h"
#include "story/commands/MovieCommands.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/TextCommands.h"

#include <unordered_map>

Shared<StoryCommandBase> CreateStoryCommand(const std::string& className)
{
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandBackground),   STORY_COMMAND(StoryCommandBackgroundColor),
        STORY_COMMAND(StoryCommandStill),        STORY_COMMAND(StoryCommandStillUnit),
        STORY_COMMAND(StoryCommandBustup),       STORY_COMMAND(StoryCommandCharacterFull),
        STORY_COMMAND(StoryCommandEyeOpen),      STORY_COMMAND(StoryCommandMouthOpen),
        STORY_COMMAND(StoryCommandWait),         STORY_COMMAND(StoryCommandBattle),
        STORY_COMMAND(StoryCommandTutorialReward), STORY_COMMAND(StoryCommandMovie),
        STORY_COMMAND(StoryCommandMovieStay),    STORY_COMMAND(StoryCommandBgm),
        STORY_COMMAND(StoryCommandVo),           STORY_COMMAND(StoryCommandPrint),
        STORY_COMMAND(StoryCommandChangeWindow), STORY_COMMAND(StoryCommandPlayerNameEdit)};
    for (auto& [name, create] : classes)
        if (className == name)
            return create();
    return MakeShared<StoryCommandBase>();
}

static int NumberAt0(const List<std::string>& args, int otherwise = 0)
{
    return args.IsEmpty() ? otherwise : ParseInt(args[0]).value_or(otherwise);
}

Color StoryCommandBackgroundColor::GetBackgroundColor(const List<std::string>&) { return BLACK; }
int StoryCommandStill::GetStillId(const List<std::string>& args) { return NumberAt0(args, -1); }
List<int> StoryCommandStill::GetStillUnitIdList(const List<std::string>&) { return {}; }
bool StoryCommandBustup::GetDispBustUpFlag(const List<std::string>& args) { return args.Count() > 1 && args[1] == "1"; }
int StoryCommandCharacterFull::GetCharacterId(const List<std::string>& args) { return NumberAt0(args); }
int StoryCommandCharacterShadow::GetCharacterId(const List<std::string>& args) { return NumberAt0(args); }
int StoryCommandParticleEffect::GetEffectId(const List<std::string>& args) { return NumberAt0(args, -1); }
int StoryCommandParticleEffectEnv::GetEffectId(const List<std::string>& args) { return NumberAt0(args, -1); }
int StoryCommandTransition::GetEffectId(const List<std::string>& args) { return NumberAt0(args, -1); }
int StoryCommandTag::GetTagId(const List<std::string>& args) { return NumberAt0(args); }
int StoryCommandWaitToken::GetWaitCount(const List<std::string>& args) { return NumberAt0(args); }
void StoryCommandWait::OnCompleteWait() { isWait = false; }
void StoryCommandBattle::ChangeBattleScene() {}
int64_t StoryCommandMovie::GetMovieId(const List<std::string>& args) { return ParseLong(args[0]).value_or(0); }
std::string StoryCommandMovie::GetSubTitleBundleFilename(const List<std::string>&) { return {}; }
void StoryCommandMovie::MoviePlayEndCallBack() { OnCompleteCommand(); }
std::string StoryCommandBgm::GetBgmId(const List<std::string>& args) { return args[0]; }
std::string StoryCommandJingle::GetJingleId(const List<std::string>& args) { return args[0]; }
bool StoryCommandPrint::IsTypeWriting() const { return false; }
void StoryCommandPrint::FinishTypeWrite(bool) {}
void StoryCommandPrint::OnCompleteTypewrite() {}
