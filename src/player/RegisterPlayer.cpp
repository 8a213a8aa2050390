/*
 * Gives scripts the player's state as JSON under the name player. PrintPlayer copies it from
 * UserData into a PlayerReport, whose field list then decides what is written. It only reads, so
 * printing leaves the player as he was.
 */
#include "player/RegisterPlayer.h"

#include "data/DeckRecords.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Json.h"
#include "player/UserData.h"

// What `print player` tells: all that the server keeps for him. What his units can do has a print of its own.
struct PlayerReport {
    void Fields(FieldList& list);

    ::UserInfo UserInfo;
    int paidJewel = 0, freeJewel = 0;
    int64_t gold = 0;
    List<UserItemParameter> items;
    List<UserEquipParameterIdCount> equipment;
    List<UnitData> units;
    List<UserChara> characters;
    List<DeckListData> parties;
    List<UserQuestInfo> quests;
    List<int> readStories, releases, music;
    int towerFloor = 0;
};
// A member appears in the print only if it is named here as well as filled in PrintPlayer.
FIELDS(PlayerReport, UserInfo, paidJewel, freeJewel, gold, items, equipment, units, characters, parties, quests, readStories, releases,
       music, towerFloor)

static std::string PrintPlayer(const std::string&)
{
    auto user = UserData::Instance();
    // Before the first load there is no player, and the script gets an empty object instead of an
    // error.
    if (!user || !user->UserInfo)
        return "{}";
    PlayerReport report;
    report.UserInfo = *user->UserInfo;
    report.paidJewel = user->PaidJewel();
    report.freeJewel = user->FreeJewel();
    report.gold = user->TotalGold();
    // Things that are used up are printed too, with stock 0, because their entries remain.
    user->InventoryForEach(eInventoryType::Item,
                           [&](const InventoryData& item) { report.items.Add({item.Id, item.Stock}); });
    user->InventoryForEach(eInventoryType::Equip,
                           [&](const InventoryData& piece) { report.equipment.Add({piece.Id, piece.Stock}); });
    for (const auto& [id, unit] : user->UnitParameterDictionary) {
        // A copy, since the next lines blank out two of its values, which the player's own unit
        // must keep.
        UnitData data = *unit->UniqueData;
        data.BonusParam = nullptr;   // the game works out these
        data.Power = -1;
        report.units.Add(data);
    }
    for (const auto& [id, character] : user->CharaParameterDictionary)
        report.characters.Add(*character);
    // Goes by the named party types and leaves out those without a registered party, so a missing
    // type means that none was set.
    for (const auto& [name, type] : NamesOf(ePartyType()).All())
        if (user->IsPartyRegistered(ePartyType(type)))
            report.parties.Add({static_cast<int>(type), user->FindPartyUnitIdArray(ePartyType(type))});
    for (const auto& [id, quest] : user->QuestMapParameterDictionary)
        report.quests.Add(quest);
    for (int storyId : user->ViewingStoryIdList)
        report.readStories.Add(storyId);
    for (eSystemId release : user->ReleaseContentIds)
        report.releases.Add(static_cast<int>(release));
    for (const auto& [id, bought] : user->JukeboxPurchasedDic)
        report.music.Add(id);
    report.towerFloor = user->ClearedTowerFloorNum;
    return ToJson(report);
}

// Only the function is registered here. It looks for the player when a script prints, so this may
// run before there is one.
void RegisterPlayer() { ScriptRunner::AddPrint("player", &PrintPlayer); }
