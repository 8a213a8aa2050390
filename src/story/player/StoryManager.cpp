/*
 * Ties the row-by-row player to the screen, the sound and the menu. Init has to come first, since
 * it finds the screen parts that the other methods use. StartStory then begins at row 0 or, with a
 * later saved index, has RebuildScene replay what shaped the screen. execCommand runs a row and
 * then logs it, and ends the story once the index leaves the list. Choices jump to a tag, and the
 * chosen tags are kept so that a rebuilt log leaves out the branches not taken.
 */
#include "story/player/StoryManager.h"

#include "engine/animator/Animator.h"
#include "engine/base/Text.h"
#include "engine/ui/UISprite.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "story/commands/FlowCommands.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/TextCommands.h"
#include "story/player/StoryChoiceController.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryMenu.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

using enum CommandNumber;

StoryManager::StoryManager() : movieManager(MovieManager::Instance()), soundManager(SoundManager::Instance()) {}
StoryManager::~StoryManager() = default;

StoryStage& StoryManager::Stage() const { return *StoryScene; }

void StoryManager::Init()
{
    StoryPlayer::Init();
    for (int i = 0; i < dataConfig.GetCommandConfigListCount(); i++)
        addCommandClass(dataConfig.GetCommandName(i));

    auto parts = StoryFindHelper::Instance();
    arrowIcon = parts->ArrowSprite();
    SetArrowIconVisible(false);
    textFrame = parts->TextFrameObj();
    SetTextFrameVisible(false);
    storyMenu = parts->StoryMenu();
    // Read before the menu is moved, because SetStoryMenuOutOfScreen puts it back to this height.
    defaultMenuPosY = storyMenu->sceneObject->LocalPosition().y;
    TextFrameAnimator = textFrame->GetComponent<Animator>();
    StoryScene = parts->StoryScene();
    StoryScene->StopAutoPlay();
    storyMenu->Init();
    SetStoryMenuVisible(false);

    TextFrameState = AdvDefine::eTextFrameState::FADE_OUT;
    storyTemp = &TempData::Instance()->StoryTemp;
    IsDispMainStill = false;
    for (bool isMain : {true, false}) {   // they went with the screen before a battle
        UnitIdListClear(isMain);
        GetStillSkeletonDictionary(isMain).Clear();
    }
    IgnoreStopBgmChannel = -1;
    FadeStopTargetChannel = -1;
    FadeStopRemoveCueSheetName.clear();
    IsBattleCommand = IsMiniGameCommand = false;
    IsBackLogVoicePlaying = false;
    StorySkipChangeTextSizeToMovieCommand = false;
    StorySkipChangeTextSize = AdvDefine::DEFAULT_FONT_SIZE;
}

void StoryManager::PrepareHandler(StoryCommandBase& handler)
{
    // OnLoad runs before the manager is handed over, so a handler's OnLoad must not count on it.
    handler.OnLoad();
    handler.SetStoryManager(*this);
}

void StoryManager::ExecHandler(StoryCommandBase& handler) { handler.ExecCommand(); }

// From row to row

void StoryManager::execCommand(int index)
{
    // Running past the last row is the normal end: onExit restores the movie voice, then the scene
    // closes. Nothing is run or logged for such an index.
    if (!IsInList(index)) {
        onExit();
        StoryScene->EndStory();
        return;
    }
    // The cover is settled before the row runs, so the row already starts with the right
    // background.
    setHideScreen(storyCommandList[index].Number);
    Run(storyCommandList[index], index);
    saveLog(index, false);
    if (!ExecCommandLogList.IsEmpty())
        storyMenu->SetLogButtonEnabled(true);
}

// Movie rows put the cover up only if no unit stands on the main still. AUTO_END puts it up in the
// adventure view and elsewhere leaves it as it is. Other rows take it away.
void StoryManager::setHideScreen(CommandNumber number)
{
    auto cover = StoryScene->HideScreenObject();
    if (number == MOVIE || number == MOVIE_STAY)
        cover->SetActive(stillUnitIDList.IsEmpty());
    else if (number != AUTO_END)
        cover->SetActive(false);
    else if (ViewManager::Instance()->CurrentViewId() == eViewId::STORY_ADVENTURE)
        cover->SetActive(true);
}

// Beginning, and going on

void StoryManager::StartStory()
{
    IsEndStory = false;
    PlayingStory = true;
    isSkipStory = false;
    currentCommandIndex = storyTemp->CurrentCommandIndex;
    StoryScene->StartStory();
    TouchDelegateListClear();
    StoryPlayer::StartStory();
    // Saved only at a fresh start. On a resume the movie voice may still be muted from the first
    // part, and saving that would lose the setting that onExit has to restore.
    if (currentCommandIndex == 0) {
        beforeMovieVoiceLevel = movieManager->VolumeVoiceLevel();
        beforeIsMuteVoice = movieManager->IsMuteVoice;
    }
    if (!storyTemp->VoiceDownload())
        movieManager->UpdateVolumeVoice(0, true);
    if (currentCommandIndex > 0)
        RebuildScene();

    SetStoryMenuVisible(true);
    storyMenu->SetLogButtonEnabled(!ExecCommandLogList.IsEmpty());
    for (const std::string& cueSheet : {VoiceCueSheetName, InsertStoryVoiceCueSheetName})
        if (!cueSheet.empty())
            soundManager->LoadStoryVoice(cueSheet);
    StoryScene->SetDoubleLabelVisible(false);
    StoryChoiceController::Instance()->ResetChoiceCount();
}

// What a screen must run again to look as it did
static bool IsForRebuilding(CommandNumber number)
{
    constexpr CommandNumber ROWS[] = {NOVOICE,  TITLE,     OUTLINE,  BGM,      BACKGROUND, PRINT, DOUBLE,
                                      TEXT_SIZE, WHITE_IN, WHITE_OUT, BLACK_IN, BLACK_OUT,  TAG};
    return std::find(std::begin(ROWS), std::end(ROWS), number) != std::end(ROWS);
}

// Works in two steps: the stored history of the last suitable page resets the scene, then the
// lasting rows between that page and the current one are run aside, in script order, to bring it
// up to date. Without a logged page or its history, the replay alone does the work.
void StoryManager::RebuildScene()
{
    int page = 0;
    if (int count = ExecCommandLogList.Count(); count > 0) {
        page = ExecCommandLogList.Last();
        // If the newest entry isn't a PRINT row, the one before it is taken: with 12, 30 and 41
        // logged and no PRINT at 41, the page is 30.
        if (count > 1 && storyCommandList[page].Number != PRINT)
            page = ExecCommandLogList[count - 2];
        if (const StoryHistoryInformation* history = historyInfoDictionary.TryGet(page))
            ResetSceneForHistoryInfo(*history);
    }

    bool wasRead = true;   // what stands after a tag that the reader didn't choose was not
    for (int i = 0; i < currentCommandIndex; i++) {
        const CommandStruct& row = storyCommandList[i];
        // These three apply to the whole story, so they are replayed from row 0. With page 30 and
        // current row 41, a TITLE at 2 runs again, but a BGM at 10 doesn't, since rows before the
        // page are left to its history.
        bool isFromBefore = row.Number == TITLE || row.Number == OUTLINE || row.Number == NOVOICE;
        if (!IsForRebuilding(row.Number) || (i < page && !isFromBefore))
            continue;
        // Fades get fixed arguments in place of the script's own, one pair for the outs and one
        // for the ins.
        if (row.Number == BLACK_OUT || row.Number == WHITE_OUT)
            RunAside(row.Name, {"1", "0"});
        else if (row.Number == BLACK_IN || row.Number == WHITE_IN)
            RunAside(row.Name, {"0", "0"});
        else
            RunAside(row.Name, row.Args);
        // Decided before the tag itself is logged. If the reader chose tag 2, rows after tag 1 are
        // still replayed but stay out of the log until tag 2 comes.
        if (row.Number == TAG)
            wasRead = SelectGotoTagList.Contains(StoryCommandTag::GetTagId(row.Args));
        if (wasRead)
            saveLog(i, false);
    }

    StoryScene->TextLabel()->SetFontSize(AdvDefine::DEFAULT_FONT_SIZE);
    StoryScene->DoubleLabel()->SetFontSize(AdvDefine::DEFAULT_FONT_SIZE);
    SetTextFrameVisible(false);
    // Has to follow the replay, because it captures the scene as it stands now and files it under
    // the current row.
    if (storyTemp->IsSkip) {
        StoryHistoryInformation here;
        here.SetupCurrentInfo();
        historyInfoDictionary.Set(currentCommandIndex, here);
    }
    // Replayed rows may have left touch handlers behind; a tap should not reach a row that is long
    // past.
    TouchDelegateListClear();
}

// Leaves for the previous scene, unlike the end reached in execCommand, which goes through the
// scene's EndStory.
void StoryManager::ExitStory()
{
    onExit();
    ReturnPrevScene();
}

void StoryManager::onExit()
{
    StoryPlayer::onExit();
    StoryScene->StoryCharacterEndTalkAnimation();
    movieManager->UpdateVolumeVoice(beforeMovieVoiceLevel, beforeIsMuteVoice);
}

// Turning pages

void StoryManager::OnPageTurned()
{
    // The fade takes 2 divided by the time scale: 2 at scale 1, 1 at scale 2. The flag stays up
    // until the fade reports its end.
    if (IsFadeStopBgm)
        soundManager->StopFadeBgm(FadeStopTargetChannel, 2.f / static_cast<float>(StoryScene->CommandTimeScale()),
                                  Bind(this, [this] { IsFadeStopBgm = false; }));
}

bool StoryManager::IsAutoPlay() const { return StoryScene->IsAutoPlay(); }
void StoryManager::SkipStillPan() { StoryScene->SkipStillPan(); }
void StoryManager::SetTouchEnabled(bool isEnable) { StoryScene->SetTouchEnabled(isEnable); }

// Looks ahead from the current row, itself included, to the next FACE row and goes by its first
// argument: above 0 means visible. With no such row left, the frame is hidden.
bool StoryManager::IsNameFrameVisible() const
{
    for (int i = currentCommandIndex; i < storyCommandList.Count(); i++)
        if (storyCommandList[i].Number == FACE)
            return StoryCommandBase::IntOf(storyCommandList[i].Args, 0) > 0;
    return false;
}

// Music

void StoryManager::BgmCommandRemoveCueSheetCheck(int channel)
{
    constexpr int ROWS_AHEAD = 9;
    FadeStopRemoveCueSheetName.clear();
    const AudioPlayback* playback = BgmAudioPlayBackDic.TryGet(channel);
    if (!playback)
        return;
    IsFadeStopBgm = true;
    FadeStopTargetChannel = channel;
    // From row 20 this looks at rows 21 to 29, or fewer near the end of the list. A match returns
    // with the name still empty: the music fades all the same, but its sheet isn't marked for
    // removal.
    for (int i = currentCommandIndex + 1; i <= currentCommandIndex + ROWS_AHEAD && IsInList(i); i++)
        if (storyCommandList[i].Number == BGM &&
            AdvUtility::SetCueSheetAndCueName(storyCommandList[i].Args[0]).cueSheet == playback->CueSheetName)
            return;   // it is needed again soon
    FadeStopRemoveCueSheetName = playback->CueSheetName;
}

// Choices

void StoryManager::AddChoiceButton(const std::string& label, int tag, int affectParam)
{
    storyMenu->ChangeAutoButton(false);
    StoryScene->SetEnableMask(true, AdvDefine::MASK_DEFAULT_SORT_ORDER);
    auto choices = StoryChoiceController::Instance();
    choices->OpenChoiceButton(label, tag, affectParam);
    // CHOICE rows in a row open together. With two at 10 and 11, the first adds its button and
    // moves on; the second finds no CHOICE after it and goes on to stop auto play and arrange the
    // buttons.
    if (IsInList(currentCommandIndex + 1) && storyCommandList[currentCommandIndex + 1].Number == CHOICE) {
        ExecNextCommand();
        return;
    }
    // Must be read before StopAutoPlay, or the fact that auto play was running would be lost.
    choices->AutoPlayContinuation = StoryScene->IsAutoPlay();
    StoryScene->StopAutoPlay();
    ReleaseMovieStayCommandAction();
    choices->AdjustChoiceButton();
}

void StoryManager::SelectChoice(int tag)
{
    StoryChoiceController::Instance()->CloseChoiceButtons();
    TouchDelegateListClear();
    GotoTag(tag);
    // RebuildScene reads this list to decide which rows after a tag belong in the log.
    SelectGotoTagList.Add(tag);
}

void StoryManager::CompleteInvisibleChoiceButton(bool isAutoPlayContinuation)
{
    StoryScene->SetEnableMask(false, AdvDefine::MASK_DEFAULT_SORT_ORDER);
    if (isAutoPlayContinuation)
        StoryScene->StartAutoPlay();
    ExecCurrentCommand();
}

// Menu and window

void StoryManager::SetSkipButtonEnabled(bool isEnable) { storyMenu->SetSkipButtonEnabled(isEnable); }
void StoryManager::SetStoryMenuVisible(bool isVisible) { storyMenu->SetActive(isVisible); }

void StoryManager::SetStoryMenuOutOfScreen(bool isOut)
{
    Vector3 position = storyMenu->sceneObject->LocalPosition();
    // The constant is taken as the height itself, not added to the default one, so repeated calls
    // don't push the menu further.
    position.y = isOut ? AdvDefine::STORY_MENU_OUT_OF_SCREEN_ADD_POS : defaultMenuPosY;
    storyMenu->sceneObject->SetLocalPosition(position);
}

void StoryManager::SetWindowVisible(bool isVisible)
{
    IsWindowVisible = isVisible;
    if (isVisible)
        NowTalkUnitID = AdvDefine::INVALID_TALK_UNIT_ID;   // it comes back with the next text
    else
        StoryScene->SetTextWindowDisp(true);
}

// Back log

List<int> StoryManager::SplitCharaIds(const std::string& charaIds)
{
    List<int> ids;
    for (const std::string& id : StoryCommandBase::NamesOf(charaIds))
        ids.Add(ParseInt(id).value_or(0));
    return ids;
}

List<Ref<Texture>> StoryManager::CreateBackLogIconTextureList(const std::string& charaIds) const
{
    List<Ref<Texture>> icons;
    // Ids without an icon are dropped, so the result can be shorter than the id list and positions
    // in the two need not match.
    for (int id : SplitCharaIds(charaIds))
        icons.AddIfNonNull(StoryScene->GetBackLogIconTexture(id));
    return icons;
}

// Name, movie, battle

void StoryManager::OpenPlayerNameRegistrationDialog()
{
    StoryScene->OpenPlayerNameRegistrationDialog(Bind(this, &StoryManager::FinishPlayerNameRegistration));
}

void StoryManager::FinishPlayerNameRegistration()
{
    // The command that opened the dialog is completed here, once the dialog reports back.
    Command<StoryCommandPlayerNameEdit>("name_dialog")->OnCompleteCommand();
}

void StoryManager::ReleaseMovieStayCommandAction()
{
    // The id is cleared as it is read, so a second call does nothing. The movie is stopped only if
    // it is paused; one that still runs is left alone.
    int64_t movieId = std::exchange(StayCommandMovieID, 0);
    if (movieId != 0 && movieManager->IsPause(eMovieType::STORY, movieId))
        movieManager->Stop(eMovieType::STORY, movieId);
}

void StoryManager::ChangeBattleScene()
{
    // During a skip the current row need not be the battle row, so the name is checked only in
    // normal play.
    if (isSkipStory || GetCurrentCommandName() == "battle")
        Command<StoryCommandBattle>("battle")->ChangeBattleScene();
}

void StoryManager::MovieProceesDrawChange(bool isDraw) { StoryScene->MovieProceesDrawChange(isDraw); }
void StoryManager::OpenStoryStartTouch(Action<> callback) { StoryScene->OpenStoryStartTouch(callback); }

void StoryManager::PlayChangeSceneEffect(Action<> callback, int effectId, float pauseTime)
{
    StoryScene->PlayChangeSceneEffect(callback, effectId, pauseTime);
}

void StoryManager::ResumeChangeSceneEffect(Action<> callback) { StoryScene->ResumeChangeSceneEffect(callback); }
