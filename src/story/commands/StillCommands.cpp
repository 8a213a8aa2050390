// Stills: pictures that cover the scene.
#include "story/commands/BackgroundCommands.h"

#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterStill.h"
#include "engine/base/Text.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryScene.h"

// A first argument that is neither a number nor this word changes nothing; the row just completes.
static constexpr const char* NO_STILL = "end";

// No still is -1 here, whereas the field stillId uses 0 for it. "end" is no number, becomes 0 and
// then -1; "0" gives -1 too, and "1001" gives 1001.
int StoryCommandStill::GetStillId(const List<std::string>& args)
{
    int id = ParseInt(args[0]).value_or(0);
    return id == 0 ? -1 : id;
}

List<int> StoryCommandStill::GetStillUnitIdList(const List<std::string>& args)
{
    return MasterDataManager::Instance()->masterStill->GetStillUnitIDs(GetStillId(args));
}

void StoryCommandStill::ExecCommand()
{
    if (auto id = ParseInt(args[0])) {
        stillId = *id;
        stillType = Int(1);
        beginOffset = Float(2);
        stillScale = Float(3, 1);
        isEyeClose = Int(4) == 1;
        unitList = GetStillUnitIdList(args);
        // Flips with each numbered row, even when the same still is asked for again, but not with
        // "end".
        storyManager->IsDispMainStill = !storyManager->IsDispMainStill;   // one fades into the other
        storyManager->SetStillUnitIDList(unitList);
        storyManager->StoryScene->ChangeStill(stillId, stillType, beginOffset, stillScale, isEyeClose);
    } else if (args[0] == NO_STILL) {
        // Only the id and the offset return to 0. Type, scale, eye flag and unit list stay as the
        // last still set them.
        storyManager->StoryScene->ClearStill(true);
        stillId = 0;
        beginOffset = 0;
    }
    OnCompleteCommand();
}

// A still of its own beside that of StoryCommandStill, with its own id; "end" here calls for the
// clearing of this one only.
void StoryCommandStillUnit::ExecCommand()
{
    if (auto id = ParseInt(args[0])) {
        stillUnitId = *id;
        storyManager->StoryScene->ChangeClass2Still(stillUnitId);
    } else if (args[0] == NO_STILL) {
        storyManager->StoryScene->ClearClass2Still();
        stillUnitId = 0;
    }
    OnCompleteCommand();
}

namespace {

class StoryCommandStillPan final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Held before the slide starts, so that its completion has something to release.
        HoldTouch();
        storyManager->StoryScene->SlideStill(Float(0), Completion());
    }
};

class StoryCommandStillMove final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        // 15 frames are 0.5 seconds, and 0.25 at a time scale of 2. The default is already in
        // seconds and is divided by the scale too.
        float seconds = Has(2) ? Float(2) / 30 : AdvDefine::STILL_MOVE_TWEEN_DURATION;   // in frames of 1/30 s
        storyManager->StoryScene->MoveStill(Float(0), Float(1), seconds / TimeScale(), Completion());
    }
};

// Back to its place and size
class StoryCommandStillNormalize final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        storyManager->StoryScene->StillNormalize(Float(0), Completion());
    }
};

}

// The last three classes can be reached only through this table, being local to the file.
const StoryCommandClasses& StillCommands()
{
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandStill), STORY_COMMAND(StoryCommandStillPan), STORY_COMMAND(StoryCommandStillUnit),
        STORY_COMMAND(StoryCommandStillMove), STORY_COMMAND(StoryCommandStillNormalize)};
    return classes;
}
