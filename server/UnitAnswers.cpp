// Units grow by what they are given, and by what they wear.
#include "data/UnitData.h"
#include "data/UserRecords.h"
#include "outgame/unit/GrowthRequests.h"
#include "server/Api.h"
#include "server/Lessons.h"
#include "server/MasterBook.h"

namespace {

struct Household {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<UnitData> unitList;
    List<InventoryInfo> itemList, userEquip;
};

}

FIELDS(Household, userInfo, unitList, itemList, userEquip)

static UnitData& UnitOf(Household& player, int unitId)
{
    for (UnitData& unit : player.unitList)
        if (unit.Id == unitId)
            return unit;
    throw Refusal("You don't have this character.");
}

static InventoryInfo Take(List<InventoryInfo>& stocks, int id, int count)
{
    for (InventoryInfo& stock : stocks)
        if (stock.Id == id && count > 0 && stock.Stock >= count) {
            stock.Stock -= count;
            return stock;
        }
    throw Refusal("You don't have that many.");
}

// As it is now. The game works out its power.
template <class Answer>
static void Tell(UnitData& unit, Answer& answer)
{
    unit.Power = -1;
    answer.UnitData = MakeShared<UnitData>(unit);
}

// No unit rises above the player: what is too much for that is lost.
static UseExpItemReceiveParam UseExpItem(Visit& visit, const UseExpItemPostParam& request)
{
    MasterBook book;
    auto player = visit.player.Read<Household>();
    UnitData& unit = UnitOf(player, request.unitId);
    UseExpItemReceiveParam answer;
    int exp = 0;
    for (const ItemInfo& item : request.itemList) {
        answer.ItemData.Add(Take(player.itemList, item.ItemId, item.ItemNum));
        exp +=
            item.ItemNum * book.NumberOf("SELECT value FROM item_data WHERE item_type = 1 AND item_id = ", item.ItemId);
    }
    book.AddExperience(unit, exp, player.userInfo.TeamLevel);
    Tell(unit, answer);
    visit.player.Write(player);
    return answer;
}

static UnitEquipReceiveParam Equip(Visit& visit, const UnitEquipPostParam& request)
{
    auto player = visit.player.Read<Household>();
    UnitData& unit = UnitOf(player, request.unitId);
    EquipSlot& slot = unit.EquipSlot[request.equipSlotNum - 1];
    int level = MasterBook().NumberOf("SELECT require_level FROM equipment_data WHERE equipment_id = ", slot.Id);
    if (slot.IsSlot || unit.UnitLevel < level)
        throw Refusal("This can't be put on now.");
    UnitEquipReceiveParam answer;
    answer.EquipData = Take(player.userEquip, slot.Id, 1);
    slot.IsSlot = true;
    Tell(unit, answer);
    visit.player.Write(player);
    return answer;
}

TutorialUnitEquip Lessons::PutOn(Visit& visit, int unitId, int slot)
{
    UnitEquipReceiveParam answer = Equip(visit, {.unitId = unitId, .equipSlotNum = slot + 1});
    return {answer.UnitData, MakeShared<InventoryInfo>(answer.EquipData)};
}

// Some ranks bring a skill.
static void LearnSkill(UnitData& unit, MasterBook& book)
{
    for (auto [place, column] : {std::pair(eSkillLocationCategory::MAIN_SKILL_2, "main_skill_2"),
                                 {eSkillLocationCategory::EX_SKILL_1, "ex_skill_1"}}) {
        int number = static_cast<int>(place);
        int skill = book.NumberOf(std::string("SELECT ") + column + " FROM unit_skill_data WHERE unit_id = ", unit.Id);
        if (skill == 0 ||
            unit.PromotionLevel !=
                book.NumberOf("SELECT promotion_level FROM unlock_skill_data WHERE unlock_skill = ", number))
            continue;
        bool isMain = place == eSkillLocationCategory::MAIN_SKILL_2;
        (isMain ? unit.MainSkill : unit.ExSkill).Add({skill, 1, number});
    }
}

// What it wore stays behind.
static UnitPromotionReceiveParam Promote(Visit& visit, const UnitPromotionPostParam& request)
{
    MasterBook book;
    auto player = visit.player.Read<Household>();
    UnitData& unit = UnitOf(player, request.unitId);
    for (const EquipSlot& slot : unit.EquipSlot)
        if (!slot.IsSlot)
            throw Refusal("All pieces must be worn first.");
    unit.EquipSlot = book.EquipmentOf(unit.Id, ++unit.PromotionLevel);
    if (unit.EquipSlot.IsEmpty())
        throw Refusal("There is no higher rank.");
    LearnSkill(unit, book);
    UnitPromotionReceiveParam answer;
    Tell(unit, answer);
    visit.player.Write(player);
    return answer;
}

void AddUnitAnswers(Api& api)
{
    api.Add("item/exp", UseExpItem);
    api.Add("unit/equip", Equip);
    api.Add("unit/promotion", Promote);
}
