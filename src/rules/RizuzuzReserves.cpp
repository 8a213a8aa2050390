/*
 * Keeps marks and lists of ids in SaveDataManager and resolves the ids through the master tables
 * when a screen asks for the next one. The event chosen in TempData decides whose marks are read
 * and which reserves are handed out, so it has to be set before they are asked for. Getting the
 * next reserve doesn't take it off the list: it comes again until the caller deletes it by its id.
 * Whatever changes a list also writes the save out.
 */
#include "rules/RizuzuzReserves.h"

#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "data/master/rizuzuz/MasterRizuzuzPresent.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"

using namespace RizuzuzUtility;

static RizuzuzTempData& Event() { return TempData::Instance()->RizuzuzTemp; }

bool RizuzuzUtility::CheckRizuzuzSave(eSaveType type)
{
    // An event either shares a single place with others or stands in a list. Marking another event
    // in the single place replaces this one, which then counts as unmarked.
    auto save = SaveDataManager::Instance();
    auto keys = RizuzuzDefine::SaveKeysOf(type);
    int eventId = Event().SelectedEventId;
    return RizuzuzDefine::HasPlaceForOne(eventId) ? save->GetRizuzuzSaveId(keys.ofOne) == eventId
                                                  : save->GetRizuzuzSaveIdList(keys.ofList).Contains(eventId);
}

void RizuzuzUtility::SetRizuzuzSave(eSaveType type) { SetRizuzuzSave(type, Event().SelectedEventId); }

void RizuzuzUtility::SetRizuzuzSave(eSaveType type, int eventId)
{
    auto save = SaveDataManager::Instance();
    auto keys = RizuzuzDefine::SaveKeysOf(type);
    // The list is set only if the id was new, so an event that is marked twice stands in it once.
    if (RizuzuzDefine::HasPlaceForOne(eventId))
        save->SetRizuzuzSaveId(keys.ofOne, eventId);
    else if (List<int> events = save->GetRizuzuzSaveIdList(keys.ofList); events.AddIfNoContains(eventId))
        save->SetRizuzuzSaveIdList(keys.ofList, events);
    save->Save();
}

void RizuzuzUtility::ResetRizuzuzSave(eSaveType type)
{
    auto save = SaveDataManager::Instance();
    auto keys = RizuzuzDefine::SaveKeysOf(type);
    // 0 stands for no event in the single place. In the list only the chosen event's id goes, and
    // the others keep their marks.
    if (RizuzuzDefine::HasPlaceForOne(Event().SelectedEventId))
        save->SetRizuzuzSaveId(keys.ofOne, 0);
    else if (List<int> events = save->GetRizuzuzSaveIdList(keys.ofList); events.Remove(Event().SelectedEventId))
        save->SetRizuzuzSaveIdList(keys.ofList, events);
    save->Save();
}

// Those of events that are over go, as do those that nobody knows any more.
template <class Table>
static auto NextOf(List<int>& ids, Table& table)
{
    // An id without a row has no event to ask about, so that is tested first. The loop below
    // relies on such ids being gone and reads the row without a test.
    ids.RemoveAll([&](int id) {
        auto row = table.Get(id);
        return !row || !Event().IsEventEnable(row->event_id);
    });
    // Reserves of other running events stay in the list but are passed over. With event 8 chosen
    // and ids reserved for events 7, 8 and 8, the second id is the one returned.
    for (int id : ids)
        if (auto row = table.Get(id); row->event_id == Event().SelectedEventId)
            return row;
    return typename Table::Row();
}

static MasterEventTopAdv& Scenes() { return *MasterDataManager::Instance()->masterEventTopAdv; }
static MasterRizuzuzPresent& Presents() { return *MasterDataManager::Instance()->masterRizuzuzPresent; }

static void StoreScenes(const List<int>& scenes)
{
    SaveDataManager::Instance()->SetEventRizuzuzTopAdvReserveList(scenes);
    SaveDataManager::Instance()->Save();
}

static void StorePresents(const List<int>& presents)
{
    SaveDataManager::Instance()->SetEventRizuzuzPresentReserveList(presents);
    SaveDataManager::Instance()->Save();
}

static int PriorityOf(int scene)
{
    // The place in this list is the rank: LOGIN gives 0 and BOSS_KILL_TOTAL 3, so a login scene
    // comes before one for the total of kills. An id without a row gives -1 and sorts to the
    // front.
    static const List<EventTopAdvType> ORDER{EventTopAdvType::LOGIN, EventTopAdvType::UNIT_UNLOCK,
                                             EventTopAdvType::BOSS_KILL_NUM, EventTopAdvType::BOSS_KILL_TOTAL};
    auto row = Scenes().Get(scene);
    return row ? ORDER.IndexOf(EventTopAdvType(row->type)) : -1;
}

void RizuzuzUtility::AddEventTopAdvReserve(EventTopAdvType type, int value1, int value2, int value3)
{
    const List<int> values{value1, value2, value3};
    // All three values must match together, so a parameter left at 0 finds only scenes that have 0
    // there.
    AddEventTopAdvReserve(type, [&](const Master::EventTopAdv& scene) { return scene.value == values; });
}

void RizuzuzUtility::AddEventTopAdvReserve(EventTopAdvType type,
                                           const std::function<bool(const Master::EventTopAdv&)>& isMeant)
{
    List<int> scenes = SaveDataManager::Instance()->EventRizuzuzTopAdvReserveList();
    int added = 0;
    // If several scenes fit, just the last one that isn't reserved yet is added; 0 means that none
    // was found.
    for (auto scene : Scenes().GetListWithEventIdAndType(Event().SelectedEventId, static_cast<int>(type)))
        if (isMeant(*scene) && !scenes.Contains(scene->event_top_adv_id))
            added = scene->event_top_adv_id;
    if (!added)
        return;
    if (type == EventTopAdvType::BOSS_KILL_TOTAL)   // only the newest of these is told
        scenes.RemoveAll([](int id) {
            // The event isn't compared, so reserves of this kind from other events go, too.
            auto row = Scenes().Get(id);
            return row && row->type == static_cast<int>(EventTopAdvType::BOSS_KILL_TOTAL);
        });
    scenes.Add(added);
    scenes.Sort([](int a, int b) { return PriorityOf(a) < PriorityOf(b); });
    StoreScenes(scenes);
}

Ref<const Master::EventTopAdv> RizuzuzUtility::GetNextEventTopAdv()
{
    const List<int> stored = SaveDataManager::Instance()->EventRizuzuzTopAdvReserveList();
    List<int> scenes = stored;
    auto next = NextOf(scenes, Scenes());
    // Looking for the next one may drop ids that are out of date; the save is written only if that
    // happened.
    if (scenes != stored)
        StoreScenes(scenes);
    return next;
}

void RizuzuzUtility::DeleteEventTopAdvReserve(int eventTopAdvId)
{
    List<int> scenes = SaveDataManager::Instance()->EventRizuzuzTopAdvReserveList();
    scenes.Remove(eventTopAdvId);
    StoreScenes(scenes);
}

void RizuzuzUtility::DeleteAllEventTopAdvReserves() { StoreScenes({}); }

void RizuzuzUtility::AddPresentReserve(int presentId)
{
    // Presents have no rank, unlike scenes, so they come in the order of the stored list.
    List<int> presents = SaveDataManager::Instance()->EventRizuzuzPresentReserveList();
    if (presents.AddIfNoContains(presentId))
        StorePresents(presents);
}

Ref<const Master::RizuzuzPresent> RizuzuzUtility::GetNextPresent()
{
    const List<int> stored = SaveDataManager::Instance()->EventRizuzuzPresentReserveList();
    List<int> presents = stored;
    auto next = NextOf(presents, Presents());
    if (presents != stored)
        StorePresents(presents);
    return next;
}

void RizuzuzUtility::DeletePresentReserve(int presentId)
{
    List<int> presents = SaveDataManager::Instance()->EventRizuzuzPresentReserveList();
    presents.Remove(presentId);
    StorePresents(presents);
}
