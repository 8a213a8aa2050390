/*
 * Carries out what a player does with his characters and stocks: feeding, equipping, raising,
 * crafting and selling. The stocks, gold and units in owned are changed directly, while the lists
 * of used and returned things note what the answer has to tell. Nearly all spending of things goes
 * through Take, and Need and Make call each other until a piece is found or made from parts.
 * RequireUsed and HeldPiece look at those notes, so they make sense only after the spending.
 * Refusals can come after something was taken; then what is in owned must not be written.
 */
#include "server/Household.h"

#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "outgame/unit/GrowthRequests.h"
#include "rules/UnitGrowth.h"
#include "server/Rewards.h"

using UnitUtility::SkillAt;

FIELDS(Household::Possessions, userInfo, userGold, unitList, itemList, materialList, userEquip)

UnitData& Household::UnitOf(int unitId)
{
    for (UnitData& unit : owned.unitList)
        if (unit.Id == unitId)
            return unit;
    throw Refusal("You don't have this character.");
}

Shared<UnitData> Household::AsItIsNow(const UnitData& unit)
{
    // Only the copy gets this power; the unit in owned keeps its own.
    auto told = MakeShared<UnitData>(unit);
    told->Power = -1;
    return told;
}

// What is used up several times is told once, with what is left in the end.
bool Household::Take(List<InventoryInfo>& stocks, int id, int count, List<InventoryInfo>& used)
{
    // One entry must hold the whole count, else nothing is taken.
    for (InventoryInfo& stock : stocks)
        if (stock.Id == id && stock.Stock >= count) {
            stock.Stock -= count;
            // An older note is dropped and the new one put at the end, so Feed and Sell can read
            // it with Last. Taking 3 and then 2 of 10 leaves one note with a stock of 5.
            used.RemoveAll([id](const InventoryInfo& other) { return other.Id == id; });
            used.Add(stock);
            return true;
        }
    return false;
}

void Household::TakeItem(int id, int count)
{
    // A count below 1 is refused first, as a negative one would add to the stock. Items are tried
    // before materials, and a count is never split between them.
    if (count <= 0 || (!Take(owned.itemList, id, count, usedItems) && !Take(owned.materialList, id, count, usedItems)))
        throw Refusal("You don't have that many.");
}

void Household::TakeEquipment(int id, int count)
{
    if (count <= 0 || !Take(owned.userEquip, id, count, usedEquipment))
        throw Refusal("You don't have that many.");
}

List<InventoryInfo> Household::Used() const
{
    List<InventoryInfo> used = usedItems;
    used.AddRange(usedEquipment);
    return used;
}

void Household::PayGold(int price)
{
    UserGold& purse = owned.userGold;
    if (purse.GoldIdFree + purse.GoldIdPay < price)
        throw Refusal("You haven't got enough gold for this.");
    // Free gold goes first: with 300 free and 200 paid, a price of 450 leaves 0 and 50.
    int free = std::min(purse.GoldIdFree, price);
    purse.GoldIdFree -= free;
    purse.GoldIdPay -= price - free;
}

void Household::Feed(UnitData& unit, const List<ItemInfo>& sweets)
{
    int exp = 0;
    for (const ItemInfo& sweet : sweets) {
        int each = book.NumberOf("SELECT value FROM item_data WHERE item_type = 1 AND item_id = ", sweet.ItemId);
        TakeItem(sweet.ItemId, sweet.ItemNum);
        // The stock left and the amount used must give what the game showed: 7 left and 3 used fit
        // a shown 10. A sweet listed twice must show the lower stock the second time.
        if (each == 0 || usedItems.Last().Stock + sweet.ItemNum != sweet.CurrentNum)
            throw Refusal("Your sweets have changed in the meantime.");
        exp += each * sweet.ItemNum;
    }
    book.AddExperience(unit, exp, owned.userInfo.TeamLevel);
}

// What he holds is always used before anything is made.
void Household::Need(int id)
{
    // Only held parts are counted. If 2 of a part are needed, 1 is held and the other is made from
    // 3 scraps, the counts are 1 part and 3 scraps.
    if (Take(owned.userEquip, id, 1, usedEquipment) || Take(owned.itemList, id, 1, usedItems) ||
        Take(owned.materialList, id, 1, usedItems))
        usedParts.Set(id, usedParts.Get(id, 0) + 1);
    else
        Make(id);
}

void Household::PayFor(const Query& recipe)
{
    PayGold(recipe.GetInt(0));
    // After the price come pairs of id and count, and an id of 0 is an empty place. Parts are
    // asked for one by one, since some may be held and others have to be made.
    for (int i = 1; i < 2 * PARTS; i += 2)
        for (int count = recipe.GetInt(i) != 0 ? recipe.GetInt(i + 1) : 0; count > 0; count--)
            Need(recipe.GetInt(i));
}

// Pays for a piece but puts none into the stock. Craft adds it there, while Need uses it up at
// once.
void Household::Make(int equipmentId)
{
    Query recipe = book.master.Query("SELECT crafted_cost, " +
                                     MasterBook::Columns("condition_equipment_id_N, consume_num_N", PARTS) +
                                     " FROM equipment_craft JOIN equipment_data USING (equipment_id)"
                                     " WHERE craft_flg = 1 AND equipment_id = " +
                                     std::to_string(equipmentId));
    if (!recipe.Step())
        throw Refusal("A piece is missing that can't be made.");
    PayFor(recipe);
}

void Household::RequireUsed(const List<UserEquipParameterIdCount>& pieces, const List<UserEquipParameterIdCount>& items)
{
    // What was shown is subtracted from what was used, and each id must end at 0. Too few, too
    // many or a part that wasn't used are all refused.
    Dictionary<int, int> left = usedParts;
    for (const List<UserEquipParameterIdCount>* shown : {&pieces, &items})
        for (const UserEquipParameterIdCount& part : *shown)
            left.Set(part.id, left.Get(part.id, 0) - part.count);
    for (const auto& [id, count] : left)
        if (count != 0)
            throw Refusal("What this takes has changed in the meantime.");
}

static InventoryInfo& StockIn(List<InventoryInfo>& stocks, int id, eInventoryType type)
{
    for (InventoryInfo& stock : stocks)
        if (stock.Id == id)
            return stock;
    // What he never had gets an entry with nothing in it. The reference should be used before
    // another entry is added.
    stocks.Add({.Id = id, .Type = type, .Stock = 0});
    return stocks.Last();
}

InventoryInfo& Household::StockOf(int equipmentId) { return StockIn(owned.userEquip, equipmentId, eInventoryType::Equip); }

void Household::Craft(int equipmentId, int held)
{
    InventoryInfo& stock = StockOf(equipmentId);
    // If the request comes twice, the stock is already one higher than the game showed, and the
    // second one is refused.
    if (stock.Stock != held)
        throw Refusal("This has been made already.");
    if (Rewards::RoomFor(player, stock) < 1)
        throw Refusal("You can't hold any more of this.");
    // The reference to the stock outlasts this, because Take changes entries in place and adds
    // none to the stocks.
    Make(equipmentId);
    stock.Stock++;
    usedEquipment.Add(stock);
}

void Household::PutOn(UnitData& unit, int slotNumber)
{
    if (slotNumber < 1 || slotNumber > unit.EquipSlot.Count())
        throw Refusal("There is no such place for equipment.");
    EquipSlot& slot = unit.EquipSlot[slotNumber - 1];
    int level = book.NumberOf("SELECT require_level FROM equipment_data WHERE equipment_id = ", slot.Id);
    if (slot.IsSlot || level == 0 || unit.UnitLevel < level)
        throw Refusal("This can't be put on now.");
    // A piece that has to be made is worn directly and never enters the stock.
    Need(slot.Id);
    slot.IsSlot = true;
}

InventoryInfo Household::HeldPiece(int equipmentId) const
{
    // For use after PutOn: a single note with this id means that the piece itself came from the
    // stock. If it was made, there are other notes or none.
    if (usedEquipment.Count() != 1 || usedEquipment[0].Id != equipmentId)
        throw Refusal("You don't have this piece.");
    return usedEquipment[0];
}

// No skill rises above its unit.
void Household::RaiseSkills(UnitData& unit, const List<SkillLevelUpDetail>& steps)
{
    for (const SkillLevelUpDetail& step : steps) {
        SkillLevelInfo* skill = SkillAt(unit, step.location);
        // The level shown must be the present one, so a repeated request is refused. A unit of
        // level 20 can raise a skill of level 17 by 3 at most.
        if (!skill || skill->SkillLevel != step.currentLevel || step.step < 1 ||
            step.step > unit.UnitLevel - skill->SkillLevel)
            throw Refusal("This skill can't be raised like that.");
        for (int i = 0; i < step.step; i++)
            PayGold(book.NumberOf("SELECT cost FROM skill_cost WHERE target_level = ", ++skill->SkillLevel));
    }
}

// A passive skill of another figure of the same character, in one place at a time
void Household::LendSkill(UnitData& unit, int place, const UnitData& owner, int ownersPlace)
{
    int number = place - static_cast<int>(eSkillLocationCategory::FREE_SKILL_1);   // from 0
    // Three places, each opening one rank after the one before.
    bool isOpen = number >= 0 && number <= 2 &&
                  unit.PromotionLevel >= static_cast<int>(UnitDefine::FreeSkillReleaseLevel::FREE_SKILL_1) + number;
    bool isTwin = owner.Id != unit.Id && UnitUtility::GetCharaId(owner.Id) == UnitUtility::GetCharaId(unit.Id);
    for (const SkillLevelInfo& skill : owner.ExSkill)
        if (isOpen && isTwin && skill.SlotNumber == ownersPlace) {
            // Clears the place and also removes the same skill from any other place. The owner is
            // another unit, so its list isn't touched while it is read.
            unit.FreeSkill.RemoveAll(
                [&](const SkillLevelInfo& old) { return old.SlotNumber == place || old.SkillId == skill.SkillId; });
            unit.FreeSkill.Add({skill.SkillId, skill.SkillLevel, place});
            return;
        }
    throw Refusal("This skill can't be used there.");
}

void Household::LearnSkills(UnitData& unit)
{
    for (auto [place, column] : {std::pair(eSkillLocationCategory::MAIN_SKILL_1, "main_skill_1"),
                                 {eSkillLocationCategory::MAIN_SKILL_2, "main_skill_2"},
                                 {eSkillLocationCategory::EX_SKILL_1, "ex_skill_1"}}) {
        int number = static_cast<int>(place);
        int skill = book.NumberOf(std::string("SELECT ") + column + " FROM unit_skill_data WHERE unit_id = ", unit.Id);
        int rank = book.NumberOf("SELECT promotion_level FROM unlock_skill_data WHERE unlock_skill = ", number);
        // A place that is filled already is left alone, so calling this at each rank keeps the
        // levels of known skills.
        if (skill != 0 && rank != 0 && unit.PromotionLevel >= rank && !SkillAt(unit, number))
            (place == eSkillLocationCategory::EX_SKILL_1 ? unit.ExSkill : unit.MainSkill).Add({skill, 1, number});
    }
}

// As few as bring so much, the best ones first
void Household::ReturnThreads(int points)
{
    Query threads = book.master.Query("SELECT item_id, value FROM item_data WHERE item_type = 3 ORDER BY value DESC");
    while (threads.Step()) {
        // With threads worth 500, 100 and 20, 1260 points give 2, 2 and 3. What is less than the
        // smallest value is dropped.
        int count = points / threads.GetInt(1);
        if (count == 0)
            continue;
        points -= count * threads.GetInt(1);
        InventoryInfo& stock = StockIn(owned.itemList, threads.GetInt(0), eInventoryType::Item);
        stock.Stock += count;
        returnedItems.Add(stock);
        returnedItems.Last().Count = returnedItems.Last().Received = count;
    }
}

void Household::Promote(UnitData& unit)
{
    int enhancement = 0;
    for (const EquipSlot& slot : unit.EquipSlot) {
        if (!slot.IsSlot)
            throw Refusal("All pieces must be worn first.");
        enhancement += slot.EnhancementPt;
    }
    // Has to come before the slots are replaced, as the points are stored in them.
    ReturnThreads(enhancement);
    unit.EquipSlot = book.EquipmentOf(unit.Id, ++unit.PromotionLevel);
    if (unit.EquipSlot.IsEmpty())
        throw Refusal("There is no higher rank.");
    // Last, because it compares with the new rank.
    LearnSkills(unit);
}

void Household::AddStar(UnitData& unit)
{
    Query row = book.master.Query("SELECT unit_material_id, consume_num, consume_gold FROM unit_rarity WHERE unit_id = " +
                                  std::to_string(unit.Id) + " AND rarity = " + std::to_string(unit.UnitRarity + 1));
    if (!row.Step())
        throw Refusal("It has all its stars.");
    TakeItem(row.GetInt(0), row.GetInt(1));
    PayGold(row.GetInt(2));
    unit.UnitRarity++;
}

// Gold that he couldn't carry isn't lost: he keeps what he has.
InventoryInfo Household::Sell(eInventoryType type, int id, int count, int held)
{
    bool isEquipment = type == eInventoryType::Equip;
    int price = book.NumberOf(isEquipment ? "SELECT sale_price FROM equipment_data WHERE equipment_id = "
                                          : "SELECT price FROM item_data WHERE item_id = ",
                              id);
    // Also keeps the division below from a price of 0.
    if (price <= 0 || (!isEquipment && type != eInventoryType::Item))
        throw Refusal("Nobody buys this.");
    // Dividing the room keeps price * count within it: room for 1000 at a price of 300 allows 3.
    // Comparing the product instead could overflow.
    if (count > Rewards::RoomFor(player, {.Type = eInventoryType::Gold}) / price)
        throw Refusal("You can't carry that much gold.");
    List<InventoryInfo>& sold = isEquipment ? usedEquipment : usedItems;
    if (count <= 0 || !Take(isEquipment ? owned.userEquip : owned.itemList, id, count, sold))
        throw Refusal("You don't have that many.");
    if (sold.Last().Stock + count != held)
        throw Refusal("Your stock has changed in the meantime.");
    // Gold from sales is free gold, which PayGold spends first.
    owned.userGold.GoldIdFree += price * count;
    return sold.Last();
}
