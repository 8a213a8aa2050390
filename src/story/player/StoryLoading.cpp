// How a story is made ready: its rows, everything that they show and play, and what is known of them before they run.
#include "core/Toolbox.h"
#include "core/dispatch/Answer.h"
#include "data/TutorialDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/text/Unicode.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "resource/AssetDefine.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/StoryUtility.h"
#include "rules/TutorialState.h"
#include "sound/audio/AudioManager.h"
#include "sound/movie/MovieManager.h"
#include "sound/movie/QuendoMovieManager.h"
#include "story/battle/StoryBattleData.h"
#include "story/commands/BackgroundCommands.h"
#include "story/commands/CharacterCommands.h"
#include "story/commands/EffectCommands.h"
#include "story/commands/ExpressionCommands.h"
#include "story/commands/FlowCommands.h"
#include "story/commands/MovieCommands.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/TextCommands.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/script/Parser.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/LoadingManager.h"

#include <cmath>

using enum CommandNumber;

static constexpr char COMMON_SOUNDS[] = "se_adv_step";
// The length of one frame at 30 per second, about 0.033 seconds. It is handed on for records of
// the new method; the others get 0.
static constexpr float LIPSYNC_FRAME = 1.f / 30;

// Read in one go when the main story begins
static constexpr int PROLOGUE = TutorialDefine::STORY_TUTORIAL_INTERUDE_STORY_ID,
                     AFTER_PROLOGUE = TutorialDefine::STORY_TUTORIAL_STORY_ID;

static std::string VoiceSheetOf(int storyId) { return Format(AdvDefine::STORY_VOICE_CUE_SHEET_NAME, storyId); }

// Tells whether the special story is to be put into this one: the remainder of its id must be the
// target number, its group must be a character's, and InsertSpecialStory in the save data must
// still be false. An id that the master data doesn't know gives false before its group is read.
static bool isLoadSpecialStory(int storyId)
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    return story && storyId % StoryDefine::STORY_GROUP_ID_DIGIT == StoryDefine::INSERT_STORY_TARGET_NUMBER &&
           StoryUtility::GetStoryDetailType(story->story_group_id) == StoryDefine::StoryDetailType::CHARACTER &&
           !SaveDataManager::Instance()->InsertSpecialStory();
}

// Failures end here: they are logged, shown in the reset dialog, and turned into an empty result.
// Callers test the optional and need no catch of their own.
static std::optional<List<CommandStruct>> ReadScript(int storyId)
{
    try {
        auto resources = ResourceManager::Instance();
        resources->LoadAssetBundleImmediately(eBundleId::STORYDATA_SCRIPTS, storyId);
        return Parser::ConvertBinaryToCommandList(
            resources->LoadResourceImmediately<FileAsset>(eResourceId::STORY_DATA, storyId)->bytes);
    } catch (const std::exception& error) {
        Log::Error(Format("the story {0} can't be read: {1}", storyId, error.what()));
        Toolbox::AssetManager->HandleExceptionToResetDialog(AssetDefine::eExceptionCode::LOAD_STORY_DATA_ERROR);
        return {};
    }
}

std::optional<List<CommandStruct>> StoryPlayer::loadStoryDataImmidately(int storyId)
{
    auto rows = ReadScript(storyId);
    return rows ? std::optional(commandListFilter(std::move(*rows))) : std::nullopt;
}

// Besides returning the rows it stores the lip-sync times, the special story's apart from those of
// any other story. Two ordinary stories share storyLipsyncData, so the one loaded last stays
// there. Missing times don't make the load fail.
std::optional<List<CommandStruct>> StoryPlayer::loadStoryAndLipsyncDataMain(int storyId)
{
    auto rows = loadStoryDataImmidately(storyId);
    constexpr bool IS_MISSING_FINE = false;
    auto times = ResourceManager::Instance()->LoadResourceImmediately<LipSyncData>(eResourceId::STORY_LIPSYNC_DATA,
                                                                                   storyId, IS_MISSING_FINE);
    if (times)
        (storyId == StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID ? insertStoryLipsyncData : storyLipsyncData) = times;
    return rows;
}

// Downloads in passes, since the rows must be read before it is known what they need: first the
// scripts and the battle timeline, then the scripts of stories told in the battle, and at last the
// assets that all those rows name. The steps in between merely add to the queue, and downloadExec
// empties it.
Routine StoryPlayer::AssetBundleDownloadCoroutine(Ref<Component> view)
{
    constexpr int SPECIAL_STORY = StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID;
    auto download = DownloadManager::Instance();
    int storyId = storyTemp->StoryID;
    bool isVoiceWanted = storyTemp->VoiceDownload();
    isDownloadShown = false;
    download->AddDownloadSe(COMMON_SOUNDS);
    download->AddDownload(eResourceId::STORY_BACKLOG_UNIT_ICON, MOB_ICON_KEY_ID);
    download->AddDownload(eBundleId::STORYDATA_SCRIPTS, storyId);
    // Decided once and kept in storyTemp, because the merging of the rows below and the choice of
    // voice sheets in setDetailFromStoryData both go by it.
    storyTemp->IsInsertSpecialStory = isLoadSpecialStory(storyId);
    if (storyTemp->IsInsertSpecialStory)
        download->AddDownload(eBundleId::STORYDATA_SCRIPTS, SPECIAL_STORY);
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    // A story that the master data doesn't know counts as one without a quest, and the battle
    // steps are left out.
    int questId = story ? story->story_quest_id : 0;
    if (questId != 0)
        download->AddDownload(eResourceId::STORY_BATTLE_TIMELINE, questId);
    co_await downloadExec();

    if (questId != 0)
        co_await DownloadBattleStories(questId);
    // The following story is read before this one on purpose: both write storyLipsyncData, and the
    // times of the story about to run must be the later ones.
    if (TutorialState::IsMainStoryTutorial() && storyId == PROLOGUE)
        if (auto next = loadStoryAndLipsyncDataMain(AFTER_PROLOGUE))
            addDownloadAssetFromStoryData(AFTER_PROLOGUE, isVoiceWanted, *next);

    auto rows = loadStoryAndLipsyncDataMain(storyId);
    if (rows && storyTemp->IsInsertSpecialStory) {
        auto inserted = loadStoryAndLipsyncDataMain(SPECIAL_STORY);
        // If the inserted story can't be read, the whole load fails, as the rows without it would
        // be incomplete. The check below treats both failures alike.
        rows = inserted ? std::optional(WithInsertedStory(*rows, *inserted)) : std::nullopt;
        // The voice rows of the merged list are all counted to the outer story's sheet, so the
        // inserted story's own sheet is queued here.
        if (isVoiceWanted)
            download->AddDownloadVoice(VoiceSheetOf(SPECIAL_STORY), true);
    }
    if (!rows) {   // the player knows by now, and the game starts over
        view->SetActive(false);
        co_return;
    }
    storyCommandList = std::move(*rows);
    // This works on storyCommandList itself, so the rows must have been moved there before. It
    // gets its own copy of isVoiceWanted: a NOVOICE row changes nothing in the download that
    // follows.
    setDetailFromStoryData(storyId, isVoiceWanted);
    addDownloadAssetFromStoryData(storyId, isVoiceWanted, storyCommandList);
    co_await downloadExec();
    if (isDownloadShown)
        LoadingManager::Instance()->SetActiveStatusOnLoadingBar(false);
    isDownloadShown = false;
}

// In a story's battle others may be told.
Routine StoryPlayer::DownloadBattleStories(int questId)
{
    constexpr bool IS_MISSING_FINE = false;
    auto timeline = ResourceManager::Instance()->LoadResourceImmediately<StoryBattleData>(
        eResourceId::STORY_BATTLE_TIMELINE, questId, IS_MISSING_FINE);
    if (!timeline)
        co_return;
    List<int> storyIds;
    for (const auto& entry : timeline->TimeLineData)
        if (entry.dataType == eStoryBattleDataType::ADV)
            storyIds.Add(entry.Id);
    // All scripts are queued before the wait, so they come in one download, and they are read
    // after it. The assets found in them stay in the queue for the caller's next downloadExec.
    for (int storyId : storyIds)
        DownloadManager::Instance()->AddDownload(eBundleId::STORYDATA_SCRIPTS, storyId);
    co_await downloadExec();
    // Read without lip-sync times, which would otherwise take the place of the main story's in
    // storyLipsyncData.
    for (int storyId : storyIds)
        if (auto rows = loadStoryDataImmidately(storyId))
            addDownloadAssetFromStoryData(storyId, storyTemp->VoiceDownload(), *rows);
}

// One bar for all downloads of the story
Routine StoryPlayer::downloadExec()
{
    auto download = DownloadManager::Instance();
    // With an empty queue the bar is never raised, so a story that is already there shows none.
    if (!download->IsExistDownloadAssetBundle())
        co_return;
    // The first pass that has something to fetch raises the bar and resets its progress. Later
    // passes find the flag set and go on with the same bar, which the coroutine lowers at the end.
    if (!std::exchange(isDownloadShown, true)) {
        LoadingManager::Instance()->SetActiveStatusOnLoadingBar(true);
        auto& progress = Toolbox::AssetManager->ObserveManager;
        progress.download.SetLockStatus(false);
        progress.InitializeDownloadStatus();
    }
    Answer<> isThere;   // others may be under way before it
    download->ExecuteDownloadAssetBundle(isThere, false);
    co_await isThere;
}

// Copies the rows and puts the inserted ones in place of an INSERT_STORY row. Without such a row
// the list comes back unchanged and the two indexes keep their values.
List<CommandStruct> StoryPlayer::WithInsertedStory(const List<CommandStruct>& rows, const List<CommandStruct>& inserted)
{
    List<CommandStruct> all;
    for (const CommandStruct& row : rows) {
        if (row.Number != INSERT_STORY) {
            all.Add(row);
            continue;
        }
        // The start is the last row before the insertion, the end is the last inserted row. With
        // ten rows before it and five inserted, they are 9 and 14.
        StartInsertStoryIndex = all.Count() - 1;
        all.AddRange(inserted);
        EndInsertStoryIndex = all.Count() - 1;
    }
    return all;
}

// What is known before the story runs: where its tags are, its pages for the back log, how mouths move

static List<int> CharactersOf(const CommandStruct& row)
{
    // A bust-up can name several characters in one argument; the other two commands name one,
    // where 0 stands for nobody. Other rows give an empty list.
    if (row.Number == BUSTUP)
        return StoryManager::SplitCharaIds(StoryCommandBustup::GetCharacterId(row.Args));
    int characterId = row.Number == CHARA_FULL     ? StoryCommandCharacterFull::GetCharacterId(row.Args)
                      : row.Number == CHARA_SHADOW ? StoryCommandCharacterShadow::GetCharacterId(row.Args)
                                                   : 0;
    return characterId != 0 ? List<int>{characterId} : List<int>();
}

StoryLipSyncData StoryPlayer::FindLipSyncTimes(const std::string& lipsyncName)
{
    // The first seven characters of the name are read as a story id and decide which of the two
    // time tables is searched. If the table is missing or lacks the name, the result is empty.
    bool isOfThisStory = ParseInt(lipsyncName.substr(0, 7)) == storyTemp->StoryID;
    Ref<LipSyncData> times = isOfThisStory ? storyLipsyncData : insertStoryLipsyncData;
    for (int i = 0; times && i < times->Count(); i++)
        if (const auto& record = *times->GetRecord(i); record.voice_id == lipsyncName)
            return {StoryLipSyncData::FromTimes(record.time, record.is_new_method ? LIPSYNC_FRAME : 0), record.is_enable};
    return {};
}

// The n-th token of a line waits through the n-th pause of its voice. False without such a pause.
static bool TurnTokenIntoWait(List<CommandStruct>& rows, int index, const StoryLipSyncData& voice, int count)
{
    int pauses = 0;
    for (const StoryLipSyncDataDetail& detail : voice.LipsyncDataDetail) {
        // The counter moves on at silences alone, as the first test cuts off the second for
        // anything else. A count of 0 takes the first silence, 1 the second.
        if (detail.State != StoryLipSyncDataDetail::eLipsyncState::SILENCE || pauses++ != count)
            continue;
        // Waits are counted in frames at 30 per second: a pause of 0.5 seconds becomes 15.
        int frames = static_cast<int>(std::lround(detail.PlayTime * 30));
        // Directly after a PRINT the wait is made longer by a share for its letters, counted in
        // UTF-16 units.
        if (index > 0 && rows[index - 1].Number == PRINT) {
            int letters = Utf16Length(StoryCommandPrint::GetMainText(rows[index - 1].Args));
            frames += letters / AdvDefine::TYPEWRITE_SPEED * 30;
        }
        // The row is replaced and none is added, so the indexes in tagDictionary and in the logs
        // still fit.
        rows[index] = {"wait", {std::to_string(frames)}, CommandCategory::System, WAIT};
        return true;
    }
    return false;
}

// Goes through the rows once and gathers a page until a TOUCH closes it and sends it to the log.
// On the way it notes tags, voices, icons and special commands, and rewrites the list in two
// cases: tokens become waits, and LOG rows move ahead of a tap.
void StoryPlayer::setDetailFromStoryData(int storyId, bool isVoiceWanted)
{
    constexpr const char* UNKNOWN_SPEAKER = "101";
    currentCommandIndex = 0;
    storyLipSyncDictionary.Clear();
    tagDictionary.Clear();
    allLogDictionary.Clear();
    LogIconIdList.Clear();
    logCommandSaveIndexList.Clear();
    NoVoice = !isVoiceWanted;

    // Larger than any index, so that std::min takes the first text row of a page. With 200 rows
    // and text at 40 and 43, the page gets 40 and keeps it.
    const int NO_PAGE = storyCommandList.Count();
    StoryLogInfo page{.CommandIndex = NO_PAGE};
    std::string lipsyncName;
    int lastLog = -1, token = AdvDefine::TOKEN_COMMAND_DEFAULT_INDEX;
    for (int i = 0; i < storyCommandList.Count(); i++) {
        const CommandStruct row = storyCommandList[i];   // a copy: tokens and logs change the list
        const List<std::string>& args = row.Args;
        switch (row.Number) {
        case PRINT:
        case DOUBLE:
            // Texts of several rows on one page are joined, while the name is that of the last
            // such row.
            page.Name = StoryCommandPrint::GetName(args);
            page.Text += StoryCommandPrint::GetMainText(args);
            page.CommandIndex = std::min(page.CommandIndex, i);
            break;
        case TAG:
            tagDictionary.Add(StoryCommandTag::GetTagId(args), i);
            break;
        case TOUCH:
            // A page without a speaker's name isn't logged, but it is reset all the same. The
            // voice effect is carried over, since it holds until the next VOICE_EFFECT row.
            if (!page.Name.empty()) {
                addLog(page);
                lastLog = page.CommandIndex;
            }
            page = {.CommandIndex = NO_PAGE, .CharaID = UNKNOWN_SPEAKER, .VoEffectValue = page.VoEffectValue};
            break;
        case VO:
            page.PlayVoiceName = StoryCommandVo::GetVoiceName(args);
            lipsyncName = StoryCommandVo::GetLipSyncName(args);
            if (isVoiceWanted) {
                VoiceCueSheetName = VoiceSheetOf(storyId);
                if (storyTemp->IsInsertSpecialStory)
                    InsertStoryVoiceCueSheetName = VoiceSheetOf(StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID);
            }
            storyLipSyncDictionary.Set(lipsyncName, FindLipSyncTimes(lipsyncName));
            // Pauses are counted within one voice, so a new voice starts the count again.
            token = AdvDefine::TOKEN_COMMAND_DEFAULT_INDEX;
            break;
        case LOG:
            // A LOG row has no page index of its own and takes the one after the last logged:
            // after a page at 40 it gets 41, a second one 42. Before any page the first gets 0.
            // BackPrevCommand knows these entries by logCommandSaveIndexList.
            lastLog++;
            addLog({lastLog, args[0], args[1], args[2], args.Count() > 3 ? args[3] : "", page.VoEffectValue});
            logCommandSaveIndexList.Add(lastLog);
            // The TOUCH now stands at i and was already handled, so it isn't seen twice. A further
            // LOG behind it is swapped as well: TOUCH, LOG, LOG ends as LOG, LOG, TOUCH.
            if (i > 0 && storyCommandList[i - 1].Number == TOUCH)   // it belongs to the page before the tap
                std::swap(storyCommandList[i - 1], storyCommandList[i]);
            break;
        case NOVOICE:
            // From this row on no voice sheet name is set, while names set by earlier rows stay.
            isVoiceWanted = false;
            break;
        case BATTLE:
            IsBattleCommand = true;
            break;
        case BUSTUP:
            page.CharaID = StoryCommandBustup::GetCharacterId(args);
            break;
        case WAIT_TOKEN:
            // A row may name its pause; without a number it takes the one after the last used.
            if (StoryCommandWaitToken::IsExistParameter(args))
                token = StoryCommandWaitToken::GetWaitCount(args);
            // The result is added as 0 or 1, so the count moves on when a pause was found.
            // Otherwise the row stays a WAIT_TOKEN.
            if (const StoryLipSyncData* voice = FindLipSync(lipsyncName))
                token += TurnTokenIntoWait(storyCommandList, i, *voice, token);
            break;
        case VOICE_EFFECT:
            // The argument is in tenths: 5 gives 0.5.
            page.VoEffectValue = StoryCommandBase::FloatOf(args, 0) * 0.1f;
            break;
        case MINI_GAME:
            // Once set it stays set, and a mini game that has been played doesn't set it.
            IsMiniGameCommand |= !IsPlayedMiniGame;
            break;
        default:
            break;
        }
        // Shadows are left out here just as they get no icon in the download. The MOB icon is
        // added after the loop, whatever the rows hold.
        if (row.Number == BUSTUP || row.Number == CHARA_FULL)
            LogIconIdList.AddRangeIfNoContains(CharactersOf(row));
    }
    LogIconIdList.AddIfNoContains(MOB_ICON_KEY_ID);
}

// What the rows show and play

static void AddIfSet(eResourceId id, int index)
{
    // -1 is the mark for no asset, and it must not reach the queue as an index.
    if (index != -1)
        DownloadManager::Instance()->AddDownload(id, index);
}

static bool IsStop(const CommandStruct& row) { return row.Args[0] == AdvDefine::STORY_COMMAND_BGM_STOP_CUE_NAME; }

namespace {

struct RowSound {
    SoundGroup group{};
    std::string cueSheet;   // empty: it plays none
};

}

// A VO row gives the sheet of the whole story and not one of its own, so storyId must be that of
// the story whose voices are meant. A row that stops the music gives an empty sheet, as do rows
// without sound.
static RowSound SoundOf(const CommandStruct& row, int storyId)
{
    switch (row.Number) {
    case BGM:
    case JINGLE:
        return {SoundGroup::Bgm, IsStop(row) ? "" : StoryCommandBgm::GetBgmId(row.Args)};
    case VO:
        return {SoundGroup::Voice, VoiceSheetOf(storyId)};
    case SE:
    case ENV:
        return {SoundGroup::Se, StoryCommandSe::GetSeId(row.Args)};
    default:
        return {};
    }
}

// Whatever is neither voice nor effect goes to the music, and so does the default group of a
// silent row. The caller must therefore sort out empty sheets first.
static void AddSound(const RowSound& sound)
{
    auto download = DownloadManager::Instance();
    if (sound.group == SoundGroup::Voice)
        download->AddDownloadVoice(sound.cueSheet, true);
    else if (sound.group == SoundGroup::Se)
        download->AddDownloadSe(sound.cueSheet);
    else
        download->AddDownloadBgm(sound.cueSheet);
}

// Only fills the download queue, so a downloadExec has to follow. Sounds are handled ahead of the
// switch, which deals with pictures, movies and characters, and with the sounds that emotions and
// effects bring along. Voices are passed over if they aren't wanted.
void StoryPlayer::addDownloadAssetFromStoryData(int storyId, bool isVoiceWanted, const List<CommandStruct>& rows)
{
    auto download = DownloadManager::Instance();
    for (const CommandStruct& row : rows) {
        const List<std::string>& args = row.Args;
        if (RowSound sound = SoundOf(row, storyId);
            !sound.cueSheet.empty() && (isVoiceWanted || sound.group != SoundGroup::Voice))
            AddSound(sound);
        switch (row.Number) {
        case EMOTION:
            download->AddDownloadSe(StoryCommandEmotion::GetSeId(args));
            break;
        case EFFECT:
            download->AddDownloadSe(StoryCommandParticleEffect::GetSeId(args));
            AddIfSet(eResourceId::STORY_PARTICLE_EFFECT, StoryCommandParticleEffect::GetEffectId(args));
            break;
        case EFFECT_ENV:
            AddIfSet(eResourceId::STORY_PARTICLE_EFFECT, StoryCommandParticleEffectEnv::GetEffectId(args));
            break;
        case TRANSITION:
            AddIfSet(eResourceId::STORY_PARTICLE_EFFECT, StoryCommandTransition::GetEffectId(args));
            break;
        case MOVIE:
        case MOVIE_STAY:
            download->AddDownloadMovie(eMovieType::STORY, StoryCommandMovie::GetMovieId(args));
            download->AddDownload(StoryCommandMovie::GetSubTitleBundleFilename(args));
            break;
        case STILL:
            // A row may show no still, which is -1 here. The skeletons are needed just for stills
            // that list units.
            if (int stillId = StoryCommandStill::GetStillId(args); stillId != -1) {
                download->AddDownload(eResourceId::STORY_STILL, stillId);
                if (!StoryCommandStill::GetStillUnitIdList(args).IsEmpty())
                    download->AddDownload(eBundleId::SKELETON_STILL, stillId);
            }
            break;
        case BUSTUP:
            // A bust-up that isn't displayed needs neither skeleton nor icon. A displayed one is
            // handled like a full character.
            if (!StoryCommandBustup::GetDispBustUpFlag(args))
                break;
            [[fallthrough]];
        case CHARA_FULL:
        case CHARA_SHADOW:
            for (int characterId : CharactersOf(row)) {
                download->AddDownload(eBundleId::SKELETON_STORY_FULL, characterId);
                if (row.Number != CHARA_SHADOW)
                    AddIfSet(eResourceId::STORY_BACKLOG_UNIT_ICON, characterId);
            }
            break;
        default:
            break;
        }
    }
    // Queued for any story, even if none of its rows has an effect.
    download->AddDownload(eBundleId::STORYDATA_PARTICLE_COMMON);
}

// How much a story has to download

static void AddCueSheetFiles(List<std::string>& names, SoundGroup group, const std::string& cueSheet)
{
    // A sheet counts as two files, Acb and Awb. Names already in the list aren't added again, so a
    // sheet that many rows use is counted once.
    bool isTemporary = group == SoundGroup::Voice;
    if (!cueSheet.empty())
        for (auto extension : {AudioManager::Extension::Acb, AudioManager::Extension::Awb})
            names.AddIfNoContains(AudioManager::GetFilePath(cueSheet, group, extension, isTemporary));
}

// Gathers the file names of movies and sounds from the script and has them measured in one call,
// with and without voice. Pictures and skeletons don't enter this sum. A script that can't be read
// counts as one without rows.
static StoryPlayer::DownloadSize SizeOf(int storyId)
{
    List<std::string> names;
    for (const CommandStruct& row : ReadScript(storyId).value_or(List<CommandStruct>())) {
        if (row.Number == MOVIE || row.Number == MOVIE_STAY)
            names.AddIfNoContains(Quendo::MovieManager::GetFilePath(
                MovieManager::GetMovieFileName(eMovieType::STORY, StoryCommandMovie::GetMovieId(row.Args)), false));
        RowSound sound = SoundOf(row, storyId);
        AddCueSheetFiles(names, sound.group, sound.cueSheet);
    }
    auto [withVoice, withoutVoice] = DownloadManager::GetDownloadVoiceOnOffSize(names);
    return {withVoice, withoutVoice};
}

StoryPlayer::DownloadSize StoryPlayer::GetDownloadAssetsSize(int storyId)
{
    DownloadSize size = SizeOf(storyId);
    // The same condition as in AssetBundleDownloadCoroutine, which reads the following story along
    // with the prologue. The two must change together, or the size shown won't match what is
    // fetched.
    if (storyId == PROLOGUE && TutorialState::IsMainStoryTutorial()) {
        DownloadSize next = SizeOf(AFTER_PROLOGUE);
        size.withVoice += next.withVoice;
        size.withoutVoice += next.withoutVoice;
    }
    return size;
}
