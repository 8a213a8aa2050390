// What a story showed at its pages, and the way back there.
#include "core/text/TextId.h"
#include "engine/base/Format.h"
#include "engine/ui/tween/TweenPosition.h"
#include "player/TempData.h"
#include "story/commands/BackgroundCommands.h"
#include "story/commands/ExpressionCommands.h"
#include "story/commands/TextCommands.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryMenu.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"
#include "ui/widget/CustomUILabel.h"

using enum CommandNumber;

// Fills the page from what the command objects last held and not from the rows of the script, so
// it must run while those still describe the screen. SetupStage then adds the characters and the
// text.
void StoryHistoryInformation::SetupCurrentInfo()
{
    auto manager = StoryManager::Instance();
    auto& scene = *manager->StoryScene;
    BgId = manager->Command<StoryCommandBackground>("background")->BgId();
    auto color = manager->Command<StoryCommandBackgroundColor>("bg_color");
    BgColor = {color->Red(), color->Green(), color->Blue(), color->Alpha()};
    BgType = manager->BgType;
    auto still = manager->Command<StoryCommandStill>("still");
    StillId = still->StillId();
    StillType = still->StillType();
    StillBeginOffset = still->BeginOffset();
    StillScale = still->StillScale();
    StillUnitIDList = still->UnitList();
    EyeOpenFlag = manager->Command<StoryCommandEyeOpen>("eye_open")->EyeOpenFlagStr();
    MouthOpenFlag = manager->Command<StoryCommandMouthOpen>("mouth_open")->MouthOpenFlagStr();
    SetupStage(scene);
}

// The characters and the text
void StoryHistoryInformation::SetupStage(StoryStage& stage)
{
    for (const char* position : AdvDefine::CHARACTER_POS_ARRAY) {
        auto character = stage.GetCharacterWithPos(position);
        character->HistoryReturnCharacterNameCheck();
        CharacterInfoDic.Set(position, setCharacterInfo(*character));
    }
    auto print = stage.Player().Command<StoryCommandPrint>("print");
    // Whether the double text is on is read from its label's object, as the print command doesn't
    // tell it here.
    TextInfo = {print->NameText(), print->Text(), stage.TextLabel()->FontSize(), stage.DoubleLabel()->sceneObject->IsActive()};
}

StoryHistoryInformation::CharacterInfo StoryHistoryInformation::setCharacterInfo(const StoryCharacter& character)
{
    // While a tween is enabled its end point is saved, so a page taken in mid-move is built again
    // with the character already arrived. Otherwise the tween's end may be an old one, and the
    // present position counts.
    auto move = character.GetComponent<TweenPosition>();
    return {.CharaId = character.UnitId(),
            .FaceId = character.FaceId(),
            .IsUnface = character.IsUnface,
            .BrightnessColor = character.BrightnessColor,
            .SkeletonType = character.SkeletonType(),
            .LocalPosition = move && move->IsEnabled() ? move->to : character.sceneObject->LocalPosition(),
            .Visible = character.IsVisible(),
            .Focus = character.IsFocus(),
            .IsEyeClose = character.IsEyeClose};
}

// Builds the page by running the background, still and window commands aside with arguments
// written as text, just as a script row would hold them. The labels and the characters are set
// directly.
void StoryManager::ResetSceneForHistoryInfo(const StoryHistoryInformation& page)
{
    if (page.BgType == StoryHistoryInformation::eBackgroundType::BACK_GROUND_COLOR) {
        const auto& [red, green, blue, alpha] = page.BgColor;
        RunAside("bg_color", {Format("{0}", red), Format("{0}", green), Format("{0}", blue), Format("{0}", alpha)});
    } else {
        RunAside("background", {std::to_string(page.BgId)});
    }
    // A page without a still must end the one that may be showing now, so 0 becomes "end" and is
    // not passed as a number.
    RunAside("still", {page.StillId == 0 ? "end" : std::to_string(page.StillId)});

    auto show = [](CustomUILabel& label, const std::string& text) {
        if (text.empty())
            label.SetText(eTextId::NONE);
        else
            label.SetText(text);
    };
    show(*StoryScene->TextLabel(), page.TextInfo.Text);
    show(*StoryScene->NameLabel(), page.TextInfo.NameText);
    StoryScene->TextLabel()->SetFontSize(page.TextInfo.FontSize);
    StoryScene->SetDoubleLabelVisible(page.TextInfo.DoubleText);
    RunAside("change_window", {"1"});
    StoryScene->SituationTelop()->SetActive(false);
    for (const char* position : AdvDefine::CHARACTER_POS_ARRAY)
        if (auto character = StoryScene->GetCharacterWithPos(position); character->UnitId() != 0)
            ResetCharacter(*character, page.CharacterInfoDic[position]);
}

void StoryManager::ResetCharacter(StoryCharacter& character, const StoryHistoryInformation::CharacterInfo& info)
{
    // Another character in the place means that it is emptied and set up anew. The same one keeps
    // its place and gets just its face, and with IsUnface not even that, since
    // StoryCharacterSetUnFace follows.
    if (character.UnitId() != info.CharaId) {
        character.EmptyPlace();
        character.StoryCharacterSetUp(info.CharaId, info.FaceId, false, info.SkeletonType);
    } else if (!info.IsUnface) {
        character.StoryCharacterSetFace(info.FaceId);
    }
    if (info.IsUnface)
        character.StoryCharacterSetUnFace();
    // This comes after the set-up, so that the saved position and visibility have the last word
    // over it.
    character.sceneObject->SetLocalPosition(info.LocalPosition);
    character.SetVisible(info.Visible);
    character.EndEffect();
    character.EndEmotion();
    // The bust-up shows the one who is talking, so the faces of the others leave it alone.
    if (info.CharaId == NowTalkUnitID)
        StoryScene->ChangeBustUpFaceSkeleton(info.FaceId);
}

// Going back a page: the one before is built again, and run to its end.
void StoryManager::BackPrevCommand()
{
    if (ExecCommandLogList.IsEmpty())
        return;
    StoryScene->SetTouchEnabled(false);
    if (CheckFeedPage())
        FeedPage(false, true);
    StoryScene->StopShake();
    // What is still running is ended first, so that no old effect or move works on the page that
    // is built below.
    for (const auto& character : StoryScene->GetActiveCharacter(false)) {
        character->EndEffect();
        character->EndEmotion();
        character->SkipMove();
    }

    int count = ExecCommandLogList.Count();
    auto isAddedByLog = [&](int place) { return logCommandSaveIndexList.Contains(ExecCommandLogList[place]); };
    // The last entry is the page being left, so five entries give target 3. If either of the last
    // two was added by a log row, one more is passed over, which gives 2. A result below 0 leads
    // to BackToStart.
    int target = count < 2 ? -1 : isAddedByLog(count - 1) || isAddedByLog(count - 2) ? count - 3 : count - 2;
    // Not all logged rows have a saved page, so the search goes further back to one that has. It
    // stops at 0 without testing that entry, which is why the condition below asks again.
    while (target > 0 && !historyInfoDictionary.ContainsKey(ExecCommandLogList[target]))
        target--;
    if (target < 0 || !historyInfoDictionary.ContainsKey(ExecCommandLogList[target])) {
        BackToStart();
        return;
    }
    TouchDelegateListClear();
    FinishTypeWrite(false);
    // The index must be taken before the Resize below, which cuts off the target along with all
    // that came after it.
    currentCommandIndex = ExecCommandLogList[target];
    ResetSceneForHistoryInfo(historyInfoDictionary[currentCommandIndex]);
    ExecCommandLogList.Resize(target);
    SetTouchEnabled(true);
    // At a TOUCH row the page as built is already complete, and nothing has to run.
    if (storyCommandList[currentCommandIndex].Number == TOUCH)
        return;
    ExecCurrentCommand();
    // The row was no TOUCH before ExecCurrentCommand, so this asks whether running it has moved
    // currentCommandIndex on to one. If not, the page is fed forward.
    if (storyCommandList[currentCommandIndex].Number != TOUCH)
        FeedPage(true, false);
}

void StoryManager::BackToStart()
{
    for (const auto& character : StoryScene->GetActiveCharacter(true))
        character->EmptyPlace();

    int resumed = storyTemp->CurrentCommandIndex;
    // After a skip the story goes back to the row where it was resumed and not to row 0, provided
    // that this row isn't ahead of the current one and its page was saved.
    bool isFromSkip = storyTemp->IsSkip && resumed <= currentCommandIndex && historyInfoDictionary.ContainsKey(resumed);
    if (isFromSkip) {
        // A copy, because the dictionary is cleared two lines below and a reference into it would
        // not outlive that. The page is then put back as the sole entry.
        StoryHistoryInformation page = historyInfoDictionary[resumed];
        ResetSceneForHistoryInfo(page);
        historyInfoDictionary.Clear();
        historyInfoDictionary.Add(resumed, page);
    }
    ExecCommandLogList.Clear();
    SetTextFrameVisible(false);
    NowTalkUnitID = AdvDefine::INVALID_TALK_UNIT_ID;
    StoryScene->DeleteBustUp();
    // Set this late because isFromSkip compares the resumed row with the old index.
    currentCommandIndex = isFromSkip ? resumed : 0;
    storyMenu->SetLogButtonEnabled(false);
    TouchDelegateListClear();
    SetTouchEnabled(true);
    ExecCurrentCommand();
}
