/*
 * Picks from the selected event's map rows those that fit the player's progress, and swaps sprites
 * for the event's own pictures. EventsOfType narrows the table to the selected event and one type,
 * and the lookups for scenes, units and battle backgrounds build on it. Nothing is kept between
 * calls, so the event has to be selected before any of them is asked.
 */
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "engine/render/Atlas.h"
#include "engine/ui/UISprite.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

using RizuzuzDefine::eMapEventType;

static List<Ref<const Master::RizuzuzMapEvent>> EventsOfType(eMapEventType type)
{
    List<Ref<const Master::RizuzuzMapEvent>> events;
    for (auto event : MasterDataManager::Instance()->masterRizuzuzMapEvent->GetListWithTargetEventId(
             RizuzuzUtility::SelectedEvent().SelectedEventId))
        if (event->event_type == static_cast<int>(type))
            events.Add(event);
    return events;
}

// Of those whose quest was cleared the latest. One without a quest is how it begins.
static Ref<const Master::RizuzuzMapEvent> SearchDefaultMapEvent(eMapEventType type)
{
    // A higher condition_id counts as later. With rows for 0, 101 and 102 and only quest 101
    // cleared, 102 is refused and 101 wins over 0, whatever their order in the table.
    Ref<const Master::RizuzuzMapEvent> latest;
    for (auto event : EventsOfType(type))
        if ((!latest || event->condition_id > latest->condition_id) &&
            (event->condition_id == 0 || RizuzuzUtility::IsClearQuest(event->condition_id)))
            latest = event;
    // A winning row whose param1 is 0 gives null instead of falling back to an earlier row, so it
    // ends the change which that one made.
    return latest && latest->param1 != 0 ? latest : nullptr;
}

Ref<const Master::RizuzuzMapEvent> RizuzuzUtility::SearchMoveMapEvent(AreaType area)
{
    if (area != AreaType::RIZUZUZ_HARD && area != AreaType::RIZUZUZ_NORMAL)
        return nullptr;
    bool isHard = area == AreaType::RIZUZUZ_HARD;
    // The plain type goes first. Its Always counterpart is asked only when that gives null, be it
    // for want of a row or for a param1 of 0.
    auto once = SearchDefaultMapEvent(isHard ? eMapEventType::MoveMapHard : eMapEventType::MoveMapNormal);
    return once ? once
                : SearchDefaultMapEvent(isHard ? eMapEventType::MoveMapHardAlways : eMapEventType::MoveMapNormalAlways);
}

Ref<const Master::RizuzuzMapEvent> RizuzuzUtility::SearchPlayerChangeMapEvent(AreaType area)
{
    return area == AreaType::RIZUZUZ_HARD     ? SearchDefaultMapEvent(eMapEventType::PlayerUnitChangeHard)
           : area == AreaType::RIZUZUZ_NORMAL ? SearchDefaultMapEvent(eMapEventType::PlayerUnitChangeNormal)
                                              : nullptr;
}

int RizuzuzUtility::GetChangeBattleBgId(int backgroundId)
{
    // The first match in table order wins. Its param2 is not looked up again, so replacements do
    // not chain.
    for (auto event : EventsOfType(eMapEventType::ChangeBattleBg))
        if (event->param1 == backgroundId && IsClearQuest(event->condition_id))
            return event->param2;
    return backgroundId;
}

List<int> RizuzuzUtility::GetChangeBattleBgIds(const List<int>& backgroundIds)
{
    List<int> changed;
    for (int id : backgroundIds)
        changed.Add(GetChangeBattleBgId(id));
    return changed;
}

void RizuzuzUtility::ReplaceAtlas(const List<Ref<UISprite>>& sprites, const List<Ref<CustomUILabel>>& labels)
{
    int eventId = SelectedEvent().SelectedEventId;
    if (sprites.IsEmpty() || !ResourceManager::IsExistResource(eResourceId::UI_ATLAS_EVENT_REPLACE, eventId))
        return;
    auto atlas =
        ResourceManager::Instance()->LoadResourceImmediately<Atlas>(eResourceId::UI_ATLAS_EVENT_REPLACE, eventId, false);
    for (int i = 0; i < sprites.Count(); i++) {
        std::string name = sprites[i]->sceneObject->name;
        if (!atlas || !atlas->Find(name))
            continue;
        sprites[i]->SetEnabled(true);
        sprites[i]->SetAtlas(atlas);
        sprites[i]->SetSpriteName(name);
        sprites[i]->MakePixelPerfect();
        // Labels belong to sprites by index, and their list may be the shorter one. A label stays
        // when its sprite found no picture in the atlas.
        if (i < labels.Count() && labels[i])
            labels[i]->SetEnabled(false);
    }
}
