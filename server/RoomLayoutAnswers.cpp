// Layouts that players save of their floors. They name kinds of furniture; only what he has, and what would fit, is saved.
#include "core/time/DateTime.h"
#include "server/House.h"
#include "server/Profiles.h"

namespace {

// Stored per player by Read and Write. The list may be shorter than what players are shown, since
// LayoutsOf fills it up after each reading.
struct SavedLayouts {
    void Fields(FieldList& list);

    List<RoomMysetElement> mysetList;
};

}

FIELDS(SavedLayouts, Optional(mysetList))

static SavedLayouts LayoutsOf(const Visit& visit)
{
    constexpr int PLACES = 10;
    auto layouts = visit.player.Read<SavedLayouts>();
    // Fills up in memory only; a caller that changes something writes the whole list. With three
    // places stored, the next one gets mysetIndex 4, so a place's number is its position plus 1.
    while (layouts.mysetList.Count() < PLACES) {
        RoomMysetElement empty;
        empty.mysetIndex = layouts.mysetList.Count() + 1;
        // An empty place still has a layout object, and only its floorLayout is null. ForgetLayout
        // relies on this when it looks inside without a check.
        empty.mysetLayout = MakeShared<RoomWholeLayoutForMyset>();
        layouts.mysetList.Add(empty);
    }
    return layouts;
}

static RoomMysetElement& PlaceIn(SavedLayouts& layouts, int index)
{
    // Numbers count from 1, so 1 to 10 pass while 0 and 11 are refused. The result refers into the
    // caller's list, which must outlive it and be written afterwards.
    if (index < 1 || index > layouts.mysetList.Count())
        throw Refusal("There is no such place for a layout.");
    return layouts.mysetList[index - 1];
}

static RoomMysetListReceiveParam ListLayouts(Visit& visit, const RoomMysetListPostParam&)
{
    RoomMysetListReceiveParam answer;
    answer.MysetList = LayoutsOf(visit).mysetList;
    return answer;
}

static RoomMysetSaveReceiveParam SaveLayout(Visit& visit, const RoomMysetSavePostParam& request)
{
    if (!request.floorLayout)
        throw Refusal("There is no layout.");
    // Throws before anything is changed, so a refused layout leaves the stored one as it was.
    House(visit).RequireThatHeHas(*request.floorLayout, request.backgroundTheme);
    SavedLayouts layouts = LayoutsOf(visit);
    RoomMysetElement& place = PlaceIn(layouts, request.mysetIndex);
    place.mysetUpdateTime = DateTime(visit.time).ToString("yyyy-MM-dd HH:mm:ss");
    // Replaces the layout whole but leaves mysetName alone, so a name given earlier survives.
    place.mysetLayout = MakeShared<RoomWholeLayoutForMyset>();
    place.mysetLayout->backgroundTheme = request.backgroundTheme;
    place.mysetLayout->floorLayout = request.floorLayout;
    visit.player.Write(layouts);
    RoomMysetSaveReceiveParam answer;
    answer.MysetUpdateTime = place.mysetUpdateTime;
    return answer;
}

static void RenameLayout(Visit& visit, const RoomMysetRenamePostParam& request)
{
    Profiles::CheckName(request.newName);
    SavedLayouts layouts = LayoutsOf(visit);
    PlaceIn(layouts, request.mysetIndex).mysetName = request.newName;
    visit.player.Write(layouts);
}

// Its name stays.
static void ForgetLayout(Visit& visit, const RoomMysetDeletePostParam& request)
{
    SavedLayouts layouts = LayoutsOf(visit);
    RoomMysetElement& place = PlaceIn(layouts, request.mysetIndex);
    // Only a saved floor counts, so a place that merely has a name is refused too.
    if (!place.mysetLayout->floorLayout)
        throw Refusal("There is nothing to forget.");
    place.mysetLayout = MakeShared<RoomWholeLayoutForMyset>();
    place.mysetUpdateTime.clear();
    visit.player.Write(layouts);
}

void AddRoomLayoutAnswers(Api& api)
{
    api.Add("room/get_myset_list", ListLayouts);
    api.Add("room/save_myset", SaveLayout);
    api.Add("room/rename_myset", RenameLayout);
    api.Add("room/delete_myset", ForgetLayout);
}
