// How a story goes from page to page, and how its characters speak.
#include "sound/SoundManager.h"
#include "story/commands/FlowCommands.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/TextCommands.h"
#include "story/player/StoryPlayer.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryStage.h"

#include <algorithm>

using enum CommandNumber;

void StoryPlayer::FeedPage(bool isSave, bool playEffect)
{
    if (CheckFeedPage())
        CompletePage(isSave, playEffect);
    else
        TurnPage();
}

void StoryPlayer::TurnPage()
{
    if (IsTapTaken())
        return;
    bool isPageEnd = currentCommandIndex > 0 && currentCommandIndex < storyCommandList.Count() - 1 &&
                     storyCommandList[currentCommandIndex].Number == TOUCH;
    if (isPageEnd) {
        auto sound = SoundManager::Instance();
        if (!IsAutoPlay())
            sound->PlaySe(eSE::SYS_WINDOW_CLOSE);
        for (const auto& character : Stage().GetActiveCharacter(true)) {
            character->EndEffect();
            character->EndEmotion();
        }
        sound->StopStory();
        Stage().StoryCharacterEndTalkAnimation();
        OnPageTurned();
    }
    ExecNextCommand();
}

// Where the reader must do something, or the story goes elsewhere: a tap leads up to there and no farther.
static bool EndsPage(CommandNumber number)
{
    constexpr CommandNumber ROWS[] = {TOUCH,     BUSTUP,          CHOICE,          GOTO,           MOVIE,    MOVIE_STAY, BATTLE,
                                      MINI_GAME, NAME_EDIT,       TUTORIAL_REWARD, SEASONAL_REWARD, TOUCH_TO_START, AUTO_END,
                                      TRIAL_END};
    return std::find(std::begin(ROWS), std::end(ROWS), number) != std::end(ROWS);
}

void StoryPlayer::CompletePage(bool isSave, bool playEffect)
{
    if (auto wait = Command<StoryCommandWait>("wait"); wait->IsWait()) {
        wait->SetCallback(nullptr);   // the story doesn't go on by it
        wait->OnCompleteWait();
        wait->SetCallback(completed);
    }
    SkipCharaMove();
    if (storyCommandList[currentCommandIndex].Number != TOUCH)
        currentCommandIndex++;
    for (; IsInList(currentCommandIndex) && !EndsPage(storyCommandList[currentCommandIndex].Number); currentCommandIndex++) {
        FinishTypeWrite(false);
        if (isSave)
            saveLog(currentCommandIndex, IsTutorial());
        RunForPageEnd(storyCommandList[currentCommandIndex], playEffect);
    }
    FinishTypeWrite(true);
    ExecCurrentCommand();
}

void StoryPlayer::RunForPageEnd(const CommandStruct& row, bool playEffect)
{
    List<std::string> args = row.Args;
    auto run = [&] { RunAside(row.Name, args, currentCommandIndex); };
    auto setTimeToZero = [&](int place) {
        if (args.Count() == place + 1)
            args[place] = "0";
    };
    switch (row.Number) {
    case WAIT:
        return;
    case IN_L:
    case IN_R:
    case OUT_L:
    case OUT_R:
        run();
        SkipCharaMove();
        Release(row.Name);
        return;
    case FADEIN:
    case FADEOUT:
        setTimeToZero(1);
        run();
        Release(row.Name);
        return;
    case PAN:
        run();
        SkipStillPan();
        Release(row.Name);
        return;
    case CHANGE:
        setTimeToZero(2);
        run();
        return;
    default:
        if (row.Category == CommandCategory::System || (row.Category == CommandCategory::Effect && playEffect))
            run();
    }
}

void StoryPlayer::Release(const std::string& word) { RemoveTouchDelegate(Handler(word).TouchDelegate()); }

void StoryPlayer::FinishTypeWrite(bool isCallback)
{
    if (IsTypeWriting())
        Command<StoryCommandPrint>("print")->FinishTypeWrite(isCallback);
}

void StoryPlayer::SkipCharaMove()
{
    for (const auto& character : Stage().GetActiveCharacter(false))
        character->SkipMove();
}

void StoryPlayer::LipSync(const std::string& lipsyncName)
{
    if (const StoryLipSyncData* voice = FindLipSync(lipsyncName))
        Stage().SkeletonLipSync(voice->LipsyncDataDetail, NowTalkUnitID, voice->IsEnable);
}

void StoryPlayer::MultiLipsync(const List<int>& unitIds)
{
    const StoryLipSyncData* voice = FindLipSync(Command<StoryCommandVo>("vo")->LipSyncName());
    if (voice && voice->IsEnable)
        Stage().MultiLipSync(voice->LipsyncDataDetail, unitIds);
}
