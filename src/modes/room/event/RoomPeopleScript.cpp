/*
 * Adds the script step and the print called people. RunStep splits a line into words and either
 * replaces the global random generator or calls Use, which finds an open place at the item, puts
 * the unit there and starts the animation. Whatever can't be read or done ends in a ScriptError.
 */
#include "modes/room/event/RoomPeopleScript.h"

#include "core/util/Random.h"
#include "engine/app/ScriptRunner.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/item/RoomItemManager.h"

#include <sstream>

static std::string PrintPeople(const std::string&)
{
    std::ostringstream text;
    if (auto people = RoomCharacterManager::Instance())
        people->ForEachAllAsc([&](RoomCharacter& chara) {
            // Nothing is written yet for the first one, so commas stand only between people.
            text << (text.tellp() > 0 ? ", " : "") << chara.UnitId() << " " << NameOf(chara.State()) << " " << chara.Pos.x
                 << " " << chara.Pos.y;
            if (Ref<RoomItemBase> item = chara.UseItem())
                text << " with " << item->ItemID();
        });
    return text.str();
}

static void Use(int unitId, int itemId)
{
    auto map = RoomMapDataManager::Instance();
    for (RoomPos cell : map->SearchNoSetItemPosList())
        for (const auto& place : map->GetRoomMapAnimeData(cell).AnimeDataList()) {
            Ref<RoomItemBase> item = RoomItemManager::Instance()->GetRoomItem(place.itemIndex);
            // A place whose flag is set is passed over, and the search goes on to other places
            // with the same item id.
            if (item->ItemID() != itemId || item->IsAnimeFlag(place.itemAnimePosNo))
                continue;
            for (Ref<RoomCharacter> chara : RoomCharacterManager::Instance()->CharacterList())
                if (chara->UnitId() == unitId) {
                    chara->ForceWaitAI(true);
                    // This frees the cell he leaves, so it has to come before SetPosFloor changes
                    // Pos.
                    map->WaitOn(chara->Pos);
                    chara->SetPosFloor(cell);
                    return chara->ChangeItemAnime(place.itemIndex, place.itemAnimePosNo, cell, place.itemAnimeReverse);
                }
            // Reached only when a place was found but no character has this unit id.
            throw ScriptError("nobody with this number is here");
        }
    throw ScriptError("nobody can use that now");
}

static void RunStep(const std::string& text)
{
    std::istringstream words(text);
    std::string verb;
    int unitId = 0, number = 0;
    words >> verb;
    // A missing or unreadable number makes the condition false, so the line ends in the error
    // below.
    if (verb == "seed" && words >> number)
        Random::Global() = Random(number);
    else if (verb == "use" && words >> unitId >> number)
        Use(unitId, number);
    else
        throw ScriptError("people can: seed NUMBER, use UNIT ITEM");
}

void AddPeopleSteps()
{
    ScriptRunner::AddStep("people", &RunStep);
    ScriptRunner::AddPrint("people", &PrintPeople);
}
