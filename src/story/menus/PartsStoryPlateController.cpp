/*
 * Turns a list of ids into a scrolling list of plates. Show stores what the plates need and
 * creates the items; callbackContentSetData later fills each plate from that state by its index
 * and records its button under its id.
 */
#include "story/menus/PartsStoryPlateController.h"

#include "data/StoryDefine.h"
#include "resource/ResourceId.h"
#include "ui/screen/TweenPatternSetting.h"

void PartsStoryPlateController::Show(StoryPlateType type, const List<int>& newIds, Action<> onPushPlate, int lockedGroupId)
{
    // These fields have to be set before CreateVariable, because the filling callback reads them.
    plateType = type;
    ids = newIds;
    callBack = std::move(onPushPlate);
    lockStoryGroupId = lockedGroupId;
    buttons.Clear();
    List<int> heights;
    // Each item has its own height, since the alert's differs from a plate's. heights must stay
    // parallel to ids.
    for (int id : ids)
        heights.Add(id == PartsStoryPlate::ALERT_ID ? StoryDefine::SCROLL_LIST_ALERT_OBJECT_HEIGHT
                                                  : StoryDefine::SCROLL_LIST_STORY_PLATE_HEIGHT);
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_STORY_PLATE, ids.Count(), heights, true);
}

void PartsStoryPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsStoryPlate>(contents, dataIndex, ids.Count(), [this](PartsStoryPlate& plate, int index) {
        // Has to come before SetData, which already compares it with the id.
        plate.MainChapterLockGroupId = lockStoryGroupId;
        plate.SetData(plateType, ids[index], callBack);
        buttons.Set(ids[index], plate.Button());
        TweenPatternSetting::CreateStepwise(plate, index);
    });
}
