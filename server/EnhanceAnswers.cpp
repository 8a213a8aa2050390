// What a unit wears gets better. Materials bring points, and each costs gold; what is too much for the top is lost, and
// free. Or jewels pay for all that is missing.
#include "outgame/equipment/EnhanceRequests.h"
#include "outgame/shop/ShopRequests.h"
#include "player/InitSettingParameter.h"
#include "rules/EquipSettings.h"
#include "server/Household.h"
#include "server/Market.h"
#include "server/Rewards.h"

namespace {

struct Prices {
    void Fields(FieldList& list);

    InitSettingParameter iniSetting;
};

// Read apart from the Household, so EnhanceToTop has to write it back itself.
struct JewelPurse {
    void Fields(FieldList& list);

    ::UserJewel userJewel;
};

// The points from one level to the next, and what each of them costs
struct Step {
    // A step covers the points above from, up to and including to. With 20 points for the first
    // level and 40 for the second, the steps are 0 to 20 and 20 to 60.
    int level, from, to, goldPerPoint;
};

// A worn piece, and how far it can go now
struct Piece {
    Piece(UnitData& unit, int slotNumber, bool isUnique, const EquipStrSetting& prices);

    // Without steps the answer is 0, which makes Add refuse. The last step has to be the highest,
    // which the ORDER BY of both queries sees to.
    int PointsToTop() const { return steps.IsEmpty() ? 0 : steps.Last().to - slot.EnhancementPt; }
    int CostOf(int64_t points) const;
    void Add(int64_t points);

    // book and slot have to stand before grade: members are initialised in the order of their
    // declaration, and the query for grade needs both.
    MasterBook book;
    // Refers into the unit's own list, so what Add changes here is changed in the unit that is
    // saved later.
    EquipSlot& slot;
    int grade;
    List<Step> steps;
};

}

FIELDS(Prices, iniSetting)
FIELDS(JewelPurse, userJewel)

static EquipSlot& SlotOf(List<EquipSlot>& slots, int number)
{
    // Slot numbers count from 1, so number 1 is slots[0]. The range is checked before the list is
    // touched.
    if (number < 1 || number > slots.Count() || !slots[number - 1].IsSlot)
        throw Refusal("Nothing is worn there.");
    return slots[number - 1];
}

// The lowest grade isn't worth it. Unique equipment goes as far as its rank allows.
Piece::Piece(UnitData& unit, int slotNumber, bool isUnique, const EquipStrSetting& prices)
    : slot(SlotOf(isUnique ? unit.UniqueEquipSlot : unit.EquipSlot, slotNumber)),
      grade(isUnique ? 0 : book.NumberOf("SELECT promotion_level FROM equipment_data WHERE equipment_id = ", slot.Id))
{
    // No steps are loaded then, so PointsToTop gives 0 and Add refuses.
    if (!isUnique && grade < 2)
        return;
    // Both questions give the same four columns: level, points in all, points of this step, gold
    // per point. Ordinary equipment has one price for its grade, put in as a constant; unique
    // equipment has a price in each row. A rank below 1 counts as 1.
    std::string question =
        isUnique ? "SELECT enhance_level, total_point, needed_point, needed_mana FROM unique_equipment_enhance_data"
                   " WHERE equip_slot = " +
                       std::to_string(slotNumber) + " AND rank <= " + std::to_string(std::max(slot.Rank, 1)) +
                       " ORDER BY enhance_level"
                 : "SELECT equipment_enhance_level, total_point, needed_point, " +
                       std::to_string(prices.GoldPerPoint(grade)) +
                       " FROM equipment_enhance_data WHERE promotion_level = " + std::to_string(grade) +
                       " ORDER BY equipment_enhance_level";
    Query rows = book.master.Query(question);
    while (rows.Step())
        steps.Add({rows.GetInt(0), rows.GetInt(1) - rows.GetInt(2), rows.GetInt(1), rows.GetInt(3)});
}

int Piece::CostOf(int64_t points) const
{
    // What is beyond the top is cut off while the number still has 64 bits, so the cast to int
    // can't overflow.
    int cost = 0, end = slot.EnhancementPt + static_cast<int>(std::min<int64_t>(points, PointsToTop()));
    // Each step charges for its overlap with the points to come. From 0 to 25, with steps 0 to 20
    // and 20 to 60 at 200 gold, that is 20 x 200 + 5 x 200 = 5000. Steps already behind or not yet
    // reached give 0.
    for (const Step& step : steps)
        cost += step.goldPerPoint * std::max(0, std::min(end, step.to) - std::max(slot.EnhancementPt, step.from));
    return cost;
}

void Piece::Add(int64_t points)
{
    if (PointsToTop() <= 0)
        throw Refusal("It can't be enhanced any further.");
    slot.EnhancementPt += static_cast<int>(std::min<int64_t>(points, PointsToTop()));
    // The level only rises: a piece that has a higher level than its points account for keeps it.
    for (const Step& step : steps)
        if (step.to <= slot.EnhancementPt)
            slot.EnhancementLevel = std::max(slot.EnhancementLevel, step.level);
}

static bool IsEquipment(const InventoryInfoPost& good) { return good.type == static_cast<int>(eInventoryType::Equip); }

static int PointsOf(MasterBook& book, const InventoryInfoPost& material)
{
    return IsEquipment(material)
               ? book.NumberOf("SELECT equipment_enhance_point FROM equipment_data WHERE equipment_id = ", material.id)
               : book.NumberOf("SELECT value FROM item_data WHERE item_type IN (3, 99) AND item_id = ", material.id);
}

// Whoever learns it with the thread for that pays nothing.
static bool IsForPractice(MasterBook& book, const InventoryInfoPost& material)
{
    return !IsEquipment(material) &&
           book.NumberOf("SELECT item_type = 99 FROM item_data WHERE item_id = ", material.id);
}

struct Gain {
    int64_t paid = 0, free = 0;
};

// Each material is told once, with all that is used of it.
static Gain Use(Household& home, MasterBook& book, const List<InventoryInfoPost>& materials)
{
    Gain gain;
    for (int i = 0; i < materials.Count(); i++) {
        const InventoryInfoPost& material = materials[i];
        // The same id may stand for an item and for a piece of equipment, so the type is compared
        // too.
        for (int before = 0; before < i; before++)
            if (materials[before].id == material.id && materials[before].type == material.type)
                throw Refusal("A material was chosen twice.");
        int each = PointsOf(book, material);
        if (each <= 0)
            throw Refusal("This enhances nothing.");
        if (IsEquipment(material))
            home.TakeEquipment(material.id, material.count);
        else
            home.TakeItem(material.id, material.count);
        (IsForPractice(book, material) ? gain.free : gain.paid) += int64_t(each) * material.count;
    }
    if (materials.IsEmpty())
        throw Refusal("No material was chosen.");
    return gain;
}

template <class Answer, class Request>
static Answer Enhance(Visit& visit, const Request& request, bool isUnique)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    Piece piece(unit, request.equipSlotNum, isUnique, *visit.player.Read<Prices>().iniSetting.EquipStr);
    // A request that comes twice still names the points from before the first one, and is refused
    // before it uses up any material.
    if (piece.slot.EnhancementPt != request.currentEnhancementPt)
        throw Refusal("This piece has been enhanced already.");
    Gain gain = Use(home, piece.book, request.itemList);
    // CostOf starts from the present points, so it has to come before Add. Paid points fill the
    // gap first: with 35 missing, 50 paid and 20 free points cost as much as 35.
    home.PayGold(piece.CostOf(gain.paid));
    piece.Add(gain.paid + gain.free);
    auto answer = home.Save<Answer>(unit);
    answer.ItemList = home.Used();
    return answer;
}

static EquipEnhanceReceiveParam EnhanceWorn(Visit& visit, const EquipEnhancePostParam& request)
{
    return Enhance<EquipEnhanceReceiveParam>(visit, request, false);
}

static UniqueEquipEnhanceReceiveParam EnhanceUnique(Visit& visit, const UniqueEquipEnhancePostParam& request)
{
    return Enhance<UniqueEquipEnhanceReceiveParam>(visit, request, true);
}

// What is missing is bought first, one after the other.
template <class Answer, class Request>
static Answer BuyAndEnhance(Visit& visit, const Request& request, bool isUnique)
{
    Market market(visit);
    ShopBuyReceiveParam bought;
    for (const ShopBuyInfo& good : request.buyItemList)
        market.Buy(eSystemId(good.systemId), {good.slotId}, good.currentCurrencyNum, bought);
    // Saved before Enhance makes its own Household, so that the goods are with the player by then.
    market.Save();
    return Enhance<Answer>(visit, request, isUnique);
}

static AutomaticEquipEnhanceReceiveParam BuyAndEnhanceWorn(Visit& visit, const AutomaticEquipEnhancePostParam& request)
{
    return BuyAndEnhance<AutomaticEquipEnhanceReceiveParam>(visit, request, false);
}

static AutomaticEquipEnhanceUniqueReceiveParam BuyAndEnhanceUnique(Visit& visit,
                                                                   const AutomaticEquipEnhanceUniquePostParam& request)
{
    return BuyAndEnhance<AutomaticEquipEnhanceUniqueReceiveParam>(visit, request, true);
}

static EquipEnhanceMaxReceiveParam EnhanceToTop(Visit& visit, const EquipEnhanceMaxPostParam& request)
{
    Household home(visit);
    auto purse = visit.player.Read<JewelPurse>();
    Shared<EquipStrSetting> prices = visit.player.Read<Prices>().iniSetting.EquipStr;
    UnitData& unit = home.UnitOf(request.unitId);
    Piece piece(unit, request.equipSlotNum, false, *prices);
    // Kept before Add, after which it would be 0. If nothing is missing, Add refuses and no jewels
    // are paid. With 10 of 60 points there, 50 are paid for: at 10 jewels each, 500.
    int points = piece.PointsToTop();
    piece.Add(points);
    Rewards::PayJewels(purse.userJewel, points * prices->JewelCostOf(piece.grade));
    auto answer = home.Save<EquipEnhanceMaxReceiveParam>(unit);
    visit.player.Write(purse);
    answer.UserJewel = MakeShared<UserJewel>(purse.userJewel);
    return answer;
}

void AddEnhanceAnswers(Api& api)
{
    api.Add("equipment/automatic_enhance", BuyAndEnhanceWorn);
    api.Add("equipment/automatic_enhance_unique", BuyAndEnhanceUnique);
    api.Add("equipment/enhance", EnhanceWorn);
    api.Add("equipment/enhance_max", EnhanceToTop);
    api.Add("equipment/enhance_unique", EnhanceUnique);
}
