/*
 * Shows newly opened areas, dungeons, stories or quests as cards in one dialog. The public
 * functions pass a kind, a title and ids to openReleaseContentCommon, which drops ids that have no
 * name, picks a dialog size by the number left and fills the parameter. InitializeParam then picks
 * one of three layouts by the same count, so the two choices have to change together. When nothing
 * is left to show, the close callback runs at once, so a chain of announcements goes on either
 * way.
 */
#include "outgame/release/PartsDialogReleaseContent.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/StoryUtility.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsReleaseContentPlate, plate)
FIELDS(PartsDialogReleaseContent, singleObject, singleContentObject1, doubleObject, doubleContentObject1,
       doubleContentObject2, multiObject, controller)

using ContentType = ReleaseContentPlate::ContentType;

ParamDialogReleaseContent::ParamDialogReleaseContent()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RELEASE_CONTENT)
{
}

void PartsDialogReleaseContent::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    parameter = given.As<ParamDialogReleaseContent>();
    if (!parameter)
        return;
    int count = parameter->Contents.Count();
    singleObject->SetActive(count == 1);
    doubleObject->SetActive(count == 2);
    // An empty list would leave all three layouts off and still reach the scroll branch below.
    // openReleaseContentCommon returns before it builds a parameter for one.
    multiObject->SetActive(count > 2);
    if (count == 1) {
        ShowPlate(contentPlate1, singleContentObject1, 0);
    } else if (count == 2) {
        ShowPlate(contentPlate1, doubleContentObject1, 0);
        ShowPlate(contentPlate2, doubleContentObject2, 1);
    } else {
        // The cards in the row get the callback of the centre button, just as ShowPlate gives it
        // to single cards.
        controller->Initialize(*parameter, parameter->center.callback);
    }
    TutorialManager::Instance()->SetTutorialBlockObject(false);
}

// Makes the card at the first call and fills the same one again afterwards.
void PartsDialogReleaseContent::ShowPlate(Ref<PartsReleaseContentPlate>& plate, Ref<SceneObject> place, int index)
{
    if (!plate)
        plate = resourceMgr->InstantiateAndGetComponent<PartsReleaseContentPlate>(eResourceId::PARTS_RELEASE_CONTENT_PLATE,
                                                                                 place);
    // Needed for a card that exists already: contentPlate1 serves the layout for one and the
    // layout for two, so it may still hang in the other place.
    plate->sceneObject->SetParentWithChangeLayer(place, false);
    plate->Initialize(parameter->Type, parameter->Contents[index], parameter->center.callback);
}

// The members are set before Create, because callbackContentSetData reads them for each card it
// has to fill.
void PartsReleaseContentListConroller::Initialize(const ParamDialogReleaseContent& param, Action<> onClose)
{
    type = param.Type;
    contentList = param.Contents;
    closeCallback = std::move(onClose);
    Create(eResourceId::PARTS_RELEASE_CONTENT_PLATE, contentList.Count(), true);
}

void PartsReleaseContentListConroller::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsReleaseContentPlate>(contents, dataIndex, contentList.Count(), [this](auto& plate, int index) {
        plate.Initialize(type, contentList[index], closeCallback);
    });
}

// An area can be open without a row of its own, but nobody can say its name.
static bool HasName(ContentType type, int id)
{
    const MasterDataManager& master = *MasterDataManager::Instance();
    switch (type) {
    case ContentType::AREA: return bool(master.masterQuestAreaData->Get(id));
    case ContentType::STORY: return bool(master.masterStoryDetail->Get(id));
    case ContentType::DUNGEON: return bool(master.masterDungeonAreaData->Get(id));
    case ContentType::TRAINING_QUEST: return bool(master.masterTrainingQuestData->Get(id));
    case ContentType::COOP_QUEST: return bool(master.masterCooperationQuestData->Get(id));
    // Kinds without a table above, such as UNIQUE_EQUIP_QUEST, pass unchecked, so their ids are
    // shown as they were given.
    default: return true;
    }
}

static void openReleaseContentCommon(ContentType type, eTextId title, List<int> ids, Action<> closeCallback)
{
    // Has to come before the count decides on the size. If 11001 has a row and 11999 has none,
    // {11001, 11999} becomes {11001} and the small dialog opens. The list is the function's own
    // copy, so the caller's keeps both.
    ids.RemoveAll([type](int id) { return !HasName(type, id); });
    // A leading 0 means that nothing is reserved: the release chain passes {0} when no dungeon
    // waits. IsEmpty is asked first, since the line above may have removed the last id.
    if (ids.IsEmpty() || ids[0] == 0)
        return closeCallback();
    auto param = MakeShared<ParamDialogReleaseContent>();
    param->SetTitle(title);
    param->Type = type;
    param->Contents = ids;
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(closeCallback));
    auto dialogs = DialogManager::Instance();
    // Small, middle and big belong to the layouts for one card, two cards and the row.
    if (ids.Count() == 1)
        dialogs->OpenSmallCommon(eDialogId::CONTENT_RELEASE_SMALL, param);
    else if (ids.Count() == 2)
        dialogs->OpenMiddleCommon(eDialogId::CONTENT_RELEASE_MIDDLE, param);
    else
        dialogs->OpenBigCommon(eDialogId::CONTENT_RELEASE_BIG, param);
}

void Dialogs::OpenReleaseArea(const List<int>& areaIds, Action<> closeCallback)
{
    openReleaseContentCommon(ContentType::AREA, eTextId::DIALOG_AREA_RELEASE_TITLE, areaIds, std::move(closeCallback));
}

void Dialogs::OpenReleaseDungeon(const List<int>& dungeonIds, Action<> closeCallback)
{
    openReleaseContentCommon(ContentType::DUNGEON, eTextId::DIALOG_CONTENT_RELEASE_TITLE, dungeonIds,
                             std::move(closeCallback));
}

void Dialogs::OpenReleaseStory(const List<int>& storyIds, Action<> closeCallback)
{
    StoryUtility::UpdateAllStoryStatusDictionary();   // the cards ask it
    openReleaseContentCommon(ContentType::STORY, eTextId::DIALOG_STORY_RELEASE_TITLE, storyIds, std::move(closeCallback));
}

void Dialogs::OpenFirstReleaseTrainingQuest(const List<int>& questIds, Action<> closeCallback)
{
    openReleaseContentCommon(ContentType::TRAINING_QUEST, eTextId::DIALOG_CONTENT_RELEASE_TITLE, questIds,
                             std::move(closeCallback));
}

void Dialogs::OpenFirstReleaseCoopQuest(const List<int>& questIds, Action<> closeCallback)
{
    openReleaseContentCommon(ContentType::COOP_QUEST, eTextId::DIALOG_CONTENT_RELEASE_TITLE, questIds,
                             std::move(closeCallback));
}

void Dialogs::OpenReleaseUniqueEquipQuest(const List<int>& questIds, Action<> closeCallback)
{
    openReleaseContentCommon(ContentType::UNIQUE_EQUIP_QUEST, eTextId::DIALOG_CONTENT_RELEASE_TITLE, questIds,
                             std::move(closeCallback));
}
