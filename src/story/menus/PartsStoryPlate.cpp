/*
 * Fills one plate of a story list from master data and the player's reading status, and answers
 * its taps. SetData chooses between the alert, a chapter through ShowChapter and a story through
 * ShowStory. The last two may end in ShowLock, which disables the button and gives it a handler
 * that explains the lock. An open plate leaves its choice in TempData and then runs the callback,
 * while a locked one opens a dialog with the conditions. Both handlers work from the selectId that
 * SetData stored.
 */
#include "story/menus/PartsStoryPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/eCurrencyId.h"
#include "data/eInventoryType.h"
#include "data/eItemType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/input/BoxCollider.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/dungeon/DungeonUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "story/StoryReading.h"
#include "story/menus/StoryLists.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRewardParam, jewelSprite, iconTexture, numLabel)
FIELDS(PartsStoryPlate, plateButton, textArert, plate, storyImg, mainStoryTopTitleObject, mainStoryTitleLabel,
       mainStoryDetailLabel, titleObject, storyMainTitleLabel, storySubTitleLabel, storyLockObject, newIcon,
       firstViewingObject, statusUpIconObject, rewardParams)

static constexpr int UNVIEWED = static_cast<int>(eStoryStatus::UNVIEWED);
// A story in state VIEWING has been read, one in state UNVIEWED can be but hasn't been. Whatever
// lies below UNVIEWED hasn't been reached.
static constexpr int VIEWING = static_cast<int>(eStoryStatus::VIEWING);

// Cuts rawTitle at its first underscore, which belongs to neither half. "Chapter 1_A Loose End"
// has it at 9, so the halves are characters 0 to 8 and those from 10 on. An unknown group gives
// two empty strings.
std::pair<std::string, std::string> ChapterTitle(int storyGroupId)
{
    auto group = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    if (!group)
        return {};
    const std::string& title = group->rawTitle;
    // Without an underscore find gives npos, which min turns into the title's length. The whole
    // title is then the first half, and the second min keeps substr from starting past the end,
    // which would throw.
    size_t end = std::min(title.find('_'), title.size());
    return {title.substr(0, end), title.substr(std::min(end + 1, title.size()))};
}

// A plate can be filled again with another id, so marks and locks of the last one are reset before
// the new content goes in. For a chapter MainChapterLockGroupId has to be set beforehand, because
// ShowChapter compares it with the id.
void PartsStoryPlate::SetData(StoryPlateType type, int id, Action<> callback)
{
    plateType = type;
    selectId = id;
    callBack = std::move(callback);
    plateButton->onClick = {Bind(this, &PartsStoryPlate::onPushPlate)};
    textArert->SetActive(id == ALERT_ID);
    plate->SetActive(id != ALERT_ID);
    // The alert takes no taps. The next real id switches the collider on again.
    plateButton->CurBoxCollider()->SetEnabled(id != ALERT_ID);
    newIcon->SetActive(false);
    storyLockObject->SetActive(false);
    if (id == ALERT_ID)
        return;

    bool isChapter = type == StoryPlateType::MAIN_CHAPTER;
    mainStoryTopTitleObject->SetActive(isChapter);
    titleObject->SetActive(!isChapter);
    firstViewingObject->SetActive(false);
    // Undoes the ShowLock of an earlier filling; a new lock disables the button again further on.
    plateButton->SetEnabled(true);
    if (isChapter)
        return ShowChapter();
    // ShowStory takes references, so it is called only when both the row and the status exist.
    // onPushDisablePlate counts on this check.
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(id);
    const UserStory* status = StoryUtility::StatusOfStory(id);
    if (story && status)
        ShowStory(*story, *status);
}

// Tries the areas in turn for one that names the story in either field. The first match wins, and
// null means that no area tells it.
static const Master::DungeonAreaData* DungeonOf(const Master::StoryDetail& story)
{
    for (auto dungeon : MasterDataManager::Instance()->masterDungeonAreaData->dictionary())
        if (dungeon->ContentReleaseStoryId == story.story_id || dungeon->InitialClearStoryId == story.story_id)
            return dungeon.Get();
    return nullptr;
}

// Stories of dungeons have no numbers: one is told on the way in, one after the first clear.
static std::string EpisodeOf(const Master::StoryDetail& story)
{
    // Stories outside the dungeon group, and one that no area names, are labelled with the number
    // from their title instead.
    const Master::DungeonAreaData* dungeon =
        story.story_group_id == StoryDefine::EXTRA_STORY_CHECK_DUNGEON_CONTENTS_ID ? DungeonOf(story) : nullptr;
    if (!dungeon)
        return StoryUtility::GetStoryNumberText(story.title);
    bool isWayIn = dungeon->ContentReleaseStoryId == story.story_id;
    eTextId difficulty =
        DungeonUtility::GetDungeonDifficultyTextId(DungeonUtility::GetDungeonDifficulty(dungeon->DungeonAreaId));
    return ConstText::Name(difficulty) + " - " +
           ConstText::Name(isWayIn ? eTextId::CONTENTS_RELEASE : eTextId::FIRST_CLEAR);
}

// Number and rewards are filled in before the lock is checked, so a locked plate shows them too.
// Only its name and picture are replaced by unknown ones.
void PartsStoryPlate::ShowStory(const Master::StoryDetail& story, const UserStory& status)
{
    storyMainTitleLabel->SetText(EpisodeOf(story));
    // Rewards belong to the first reading, so a story in state VIEWING no longer shows them.
    // Outside the character list they appear only if the first reward's id is that of FreeJewel.
    bool isForReading = plateType == StoryPlateType::CHARACTER_DETAIL ||
                        story.GetRewardId(0) == static_cast<int>(eCurrencyId::FreeJewel);
    if (status.State != VIEWING && isForReading)
        ShowRewards(story);
    // An extra story can be in state UNVIEWED and still not be readable from this list, so
    // StoryLists decides there. For the other types the state is enough.
    bool isReadable = plateType == StoryPlateType::EXTRA_DETAIL ? StoryLists::IsExtraStoryReadable(selectId)
                                                                : status.State >= UNVIEWED;
    if (!isReadable) {
        storySubTitleLabel->SetText(eTextId::UNKNOWN_STORY_NAME);
        storyImg->SetMainTexture(ResourceIcons::LoadIconUnknownStoryImmediately());
        return ShowLock(Bind(this, &PartsStoryPlate::onPushDisablePlate));
    }
    newIcon->SetActive(status.State == UNVIEWED);
    storySubTitleLabel->SetText(story.sub_title);
    storyImg->SetMainTexture(ResourceIcons::LoadIconStoryImmediately(selectId));
}

// While the button is disabled, a tap goes to explain and onPushPlate doesn't run.
void PartsStoryPlate::ShowLock(Action<> explain)
{
    storyLockObject->SetActive(true);
    plateButton->onDisabledClick = {std::move(explain)};
    plateButton->SetEnabled(false);
}

// From the right: the first one stands in the last of the places that are needed.
void PartsStoryPlate::ShowRewards(const Master::StoryDetail& story)
{
    firstViewingObject->SetActive(true);
    statusUpIconObject->SetActive(bool(MasterDataManager::Instance()->masterCharaStoryStatus->Get(story.story_id)));
    // With 2 rewards and 3 places, place 0 takes reward 1 and place 1 takes reward 0. Place 2 is
    // switched off, and its reward of -1 is never looked up.
    int count = story.GetRewardCount();
    for (int i = 0; i < rewardParams.Count(); i++) {
        rewardParams[i]->SetActive(i < count);
        if (int reward = count - 1 - i; reward >= 0)
            rewardParams[i]->Show(story.GetRewardId(reward), static_cast<eInventoryType>(story.GetRewardType(reward)),
                                  story.GetRewardCount(reward));
    }
}

// Jewels use the sprite and need no texture. Both pictures are switched each time, since the place
// may have shown the other sort before.
void PartsRewardParam::Show(int id, eInventoryType type, int count)
{
    bool isJewel = type == eInventoryType::Jewel;
    jewelSprite->SetActive(isJewel);
    iconTexture->SetActive(!isJewel);
    // Material is recognised by the id and not by type. It is checked first, so that it gets the
    // picture without a frame and not the general reward icon.
    bool isMemory = ResourceDefine::GetResourceTypeFromItemType(id) == static_cast<int>(eItemType::Material);
    if (isMemory)
        iconTexture->SetMainTexture(
            ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::MEMORY_PIECE_NO_FRAME, id));
    else if (!isJewel)
        iconTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(id, type));
    numLabel->SetTextNum(count);
}

// Its picture is that of the last story that he has reached.
void PartsStoryPlate::ShowChapter()
{
    // The locked chapter gives away neither title nor picture. Its tap leads to
    // onClickChapterLock, as the condition is that of a chapter and not of a single story.
    if (selectId == MainChapterLockGroupId) {
        mainStoryTitleLabel->SetText(eTextId::UNKNOWN_STORY_NAME);
        mainStoryDetailLabel->SetText("");
        storyImg->SetMainTexture(ResourceIcons::LoadIconUnknownStoryImmediately());
        return ShowLock(Bind(this, &PartsStoryPlate::onClickChapterLock));
    }
    auto master = MasterDataManager::Instance();
    auto [title, detail] = ChapterTitle(selectId);
    mainStoryTitleLabel->SetText(title);
    mainStoryDetailLabel->SetText(detail);
    int thumbnailId = 0;
    // Later stories overwrite earlier ones, so the picture depends on the order of the dictionary.
    // One unread story is enough for the new mark: with the states VIEWING, UNVIEWED and a lower
    // one, the second story gives the picture and the mark goes on.
    for (const auto& [storyId, status] : UserData::Instance()->MainStoryStatusDictionary) {
        auto story = master->masterStoryDetail->Get(storyId);
        if (!story || story->story_group_id != selectId || status.State < UNVIEWED)
            continue;
        thumbnailId = storyId;
        if (status.State == UNVIEWED)
            newIcon->SetActive(true);
    }
    // A chapter read to its end shows its own thumbnail. This has to follow the loop, which would
    // otherwise overwrite it.
    if (StoryUtility::IsGroupEndStoryViewed(StoryDefine::StoryDetailType::MAIN, selectId))
        thumbnailId = master->masterStoryData->Get(selectId)->thumbnail_id;
    // Still 0 when no story of the chapter has been reached.
    storyImg->SetMainTexture(thumbnailId == 0 ? ResourceIcons::LoadIconUnknownStoryImmediately()
                                              : ResourceIcons::LoadIconStoryImmediately(thumbnailId));
}

// SetData may turn the mark on, so this has to be called after it.
void PartsStoryPlate::SetUnreadStoryDialog() { newIcon->SetActive(false); }

// The choice is written before callBack runs, so that the callback finds it in TempData.
void PartsStoryPlate::onPushPlate()
{
    auto temp = TempData::Instance();
    auto choose = [&](eViewId returnView) {
        temp->SelectStoryID = selectId;
        temp->StoryTemp.ReturnViewId = returnView;
    };
    switch (plateType) {
    // A chapter sets just the category and leaves SelectStoryID alone, because no story has been
    // picked yet.
    case StoryPlateType::MAIN_CHAPTER:
        temp->SelectStoryCategoryID = selectId;
        break;
    case StoryPlateType::MAIN_DETAIL:
        choose(eViewId::STORY_MAIN_DETAIL);
        break;
    case StoryPlateType::CHARACTER_DETAIL:
        choose(eViewId::STORY_CHARACTER_DETAIL);
        break;
    case StoryPlateType::GUILD_DETAIL:
        choose(eViewId::STORY_GUILD_DETAIL);
        break;
    case StoryPlateType::EVENT_DETAIL:
    case StoryPlateType::TOWER_DETAIL:
    case StoryPlateType::EXTRA_DETAIL:
        // For these types the return leads to whichever view is open at the moment of the tap.
        choose(ViewManager::Instance()->CurrentViewId());
        break;
    // The chapter types of guild, event and tower write nothing to TempData; their tap is just the
    // callback.
    default:
        break;
    }
    callBack();
}

// Puts the messages into one small dialog. With a questId of 0 it can only be closed; another
// value adds a button to the quest map.
void Dialogs::OpenStoryLocks(const List<std::string>& messages, int questId)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::STORY_LOCK_HEADER);
    for (const std::string& message : messages)
        param->SetText(message, ParamDialogBulkConfirm::TablePos::CENTER);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    if (questId != 0)
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::MAIN_QUEST, Bind(ViewManager::Instance(), [questId] {
                                     // The newest quest is looked up when the button is pressed,
                                     // and the smaller id wins. With questId 12 and newest 9 the
                                     // map starts at 9, with newest 20 it starts at 12.
                                     int newest = QuestUtility::GetNewQuestId(SystemIdDefine::AreaType::NORMAL);
                                     TempData::Instance()->ViewQuestMapStartId = std::min(questId, newest);
                                     ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
                                 }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

static eTextId TitleOfKind(StoryDefine::StoryDetailType type)
{
    using enum StoryDefine::StoryDetailType;
    switch (type) {
    case CHARACTER:
        return eTextId::STORY_CHARACTER_TITTLE;
    case MAIN:
        return eTextId::STORY_MAIN_TITTLE;
    case GUILD:
        return eTextId::STORY_GUILD_TITTLE;
    case EXTRA:
        return eTextId::STORY_EXTRA_TITLE;
    case EVENT:
        return eTextId::STORY_EVENT_TITTLE;
    case TOWER:
        return eTextId::EXTRA_STORY_TOWER;
    default:
        return eTextId::NONE;
    }
}

// One line names the kind of story, the other its condition. Without a row or a status there is
// nothing to name, and the dialog opens with no message.
void Dialogs::OpenStoryUnlockConditionSmall(int storyId)
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    if (!story || !status)
        return OpenStoryLocks({});
    eTextId kind = TitleOfKind(StoryUtility::GetStoryDetailType(story->story_group_id));
    OpenStoryLocks({ConstText::Format(eTextId::STORY_LOCK_MESSAGE_TEXT_STYLE, ConstText::Name(kind)),
                    ConstText::Format(eTextId::JUKEBOX_RELEASE_TEXT, StoryUtility::GetStoryLockText(*story, *status))});
}

// Extra stories are told where they belong; this says where.
static List<std::string> LocksOf(const Master::StoryDetail& story)
{
    using namespace StoryDefine;
    // This is a copy, because the room case below clears SpecialFlag and the player's own status
    // must not change with it.
    UserStory status = *StoryUtility::StatusOfStory(story.story_id);
    List<std::string> locks = StoryUtility::CreateStoryLockInfoText(story, status, false);
    if (StoryUtility::GetStoryDetailType(story.story_group_id) != StoryDetailType::EXTRA)
        return locks;
    switch (story.story_group_id) {
    case EXTRA_STORY_CHECK_ROOM_ID:
        // An empty list would explain nothing, so the texts are made a second time with the flag
        // off.
        if (!locks.IsEmpty())
            return locks;
        status.SpecialFlag = false;   // its floor is open, and tells it to who goes there
        return StoryUtility::CreateStoryLockInfoText(story, status, false);
    case EXTRA_STORY_CHECK_DUNGEON_CONTENTS_ID:
        if (const Master::DungeonAreaData* dungeon = DungeonOf(story))
            return {ConstText::Format(dungeon->ContentReleaseStoryId == story.story_id
                                          ? eTextId::EXTRA_DETAIL_DUNGEON_CONTENTS_RELEASE_LOCK_TEXT
                                          : eTextId::EXTRA_DETAIL_DUNGEON_CONTENTS_FIRST_CLEAR_TEXT,
                                      dungeon->DungeonName)};
        return locks;
    case EXTRA_STORY_CHECK_ROBO_LLAMA_CONTENTS_ID: {
        // The condition told is that of the story before, found through pre_story_id. If that one
        // or its status is missing, the common texts are used.
        auto before = MasterDataManager::Instance()->masterStoryDetail->Get(story.pre_story_id);
        const UserStory* status = StoryUtility::StatusOfStory(story.pre_story_id);
        return before && status ? List<std::string>{StoryUtility::GetStoryLockText(*before, *status)} : locks;
    }
    default:
        // The remaining groups are told apart by requirement_id alone: NORMAL_ARENA has its own
        // text, and whatever else comes here gets the one for the grand arena.
        return {ConstText::Name(story.requirement_id == static_cast<int>(eSystemId::NORMAL_ARENA)
                                    ? eTextId::EXTRA_DETAIL_ARENA_LOCK_TEXT
                                    : eTextId::EXTRA_DETAIL_GRAND_ARENA_LOCK_TEXT)};
    }
}

// ShowStory binds this only after SetData has found a row and a status, so neither is checked
// again here or in LocksOf. Main stories have a dialog of their own.
void PartsStoryPlate::onPushDisablePlate()
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(selectId);
    if (StoryUtility::GetStoryDetailType(story->story_group_id) == StoryDefine::StoryDetailType::MAIN)
        Dialogs::OpenStoryUnlockCondition(selectId);
    else
        Dialogs::OpenStoryLocks(LocksOf(*story));
}

// The first chapter follows the prologue, whose picture is that of its last story.
static std::string StoryBefore(int chapter)
{
    using StoryDefine::PROLOGUE_STORY_CATEGORY_ID;
    auto master = MasterDataManager::Instance();
    auto stories = master->masterStoryDetail;
    // The prologue's story is named by its title, one of a later chapter by its sub_title. A
    // missing row gives an empty text either way.
    if (chapter == PROLOGUE_STORY_CATEGORY_ID + 1) {
        auto prologue = master->masterStoryData->Get(PROLOGUE_STORY_CATEGORY_ID);
        auto last = prologue ? stories->Get(prologue->thumbnail_id) : nullptr;
        return last ? last->title : "";
    }
    // Relies on own[0] being the chapter's first story, since its pre_story_id is what leads to
    // the end of the chapter before.
    auto own = stories->GetStoryGroupDataList(StoryDefine::StoryDetailType::MAIN, chapter);
    auto last = own.IsEmpty() ? nullptr : stories->Get(own[0]->pre_story_id);
    return last ? last->sub_title : "";
}

// One message takes the chapter's name, the area and number of the quest that unlocks it, and the
// story to be read before. No quest id goes to the dialog, so it offers no way to the map.
void PartsStoryPlate::onClickChapterLock()
{
    int questId = StoryUtility::SearchMainStoryUnlockQuestId(selectId);
    Dialogs::OpenStoryLocks({ConstText::Format(eTextId::STORY_TOP_CHAPTER_LOCK_CONDITION_TEXT, ChapterTitle(selectId).first,
                                 QuestDefine::QuestIdToAreaNumber(questId), QuestDefine::QuestIdToQuestNumber(questId),
                                 StoryBefore(selectId))});
}
