// Equipment is made out of other equipment. Parts that are missing are made on the way.
#include "outgame/equipment/EquipmentRequests.h"
#include "server/Api.h"
#include "server/MasterBook.h"

namespace {

struct Chest {
    void Fields(FieldList& list);

    ::UserGold userGold;
    List<InventoryInfo> userEquip;
};

struct Workshop {
    InventoryInfo& StockOf(int id);
    void Make(int id);
    void Use(int id, int count);
    void Pay();

    Chest chest;
    MasterBook book = {};
    List<int> changed = {};   // the ids of what was asked for
    int cost = 0;
};

}

FIELDS(Chest, userGold, userEquip)

InventoryInfo& Workshop::StockOf(int id)
{
    if (!changed.Contains(id))
        changed.Add(id);
    for (InventoryInfo& stock : chest.userEquip)
        if (stock.Id == id)
            return stock;
    chest.userEquip.Add({.Id = id, .Type = eInventoryType::Equip, .Stock = 0});
    return chest.userEquip.Last();
}

void Workshop::Make(int id)
{
    constexpr int PARTS = 10;
    Query recipe = book.master.Query("SELECT crafted_cost, " +
                                     MasterBook::Columns("condition_equipment_id_N, consume_num_N", PARTS) +
                                     " FROM equipment_craft WHERE equipment_id = " + std::to_string(id));
    if (!recipe.Step())
        throw Refusal("You don't have all that it takes.");
    cost += recipe.GetInt(0);
    for (int i = 1; i < 2 * PARTS; i += 2)
        if (int part = recipe.GetInt(i))
            Use(part, recipe.GetInt(i + 1));
}

void Workshop::Use(int id, int count)
{
    for (; count > 0; count--)
        if (StockOf(id).Stock > 0)
            StockOf(id).Stock--;
        else
            Make(id);
}

// The gold that was given to him goes first.
void Workshop::Pay()
{
    UserGold& purse = chest.userGold;
    if (purse.GoldIdFree + purse.GoldIdPay < cost)
        throw Refusal("You don't have enough gold.");
    int free = std::min(purse.GoldIdFree, cost);
    purse.GoldIdFree -= free;
    purse.GoldIdPay -= cost - free;
}

static EquipCraftReceiveParam Craft(Visit& visit, const EquipCraftPostParam& request)
{
    Workshop workshop{visit.player.Read<Chest>()};
    if (workshop.StockOf(request.equipId).Stock != request.currentEquipNum)
        throw Refusal("This has been made already.");
    workshop.Make(request.equipId);
    workshop.Pay();
    workshop.StockOf(request.equipId).Stock++;
    visit.player.Write(workshop.chest);

    EquipCraftReceiveParam answer;
    answer.UserGold = MakeShared<UserGold>(workshop.chest.userGold);
    for (int id : workshop.changed)
        answer.EquipList.Add(workshop.StockOf(id));
    return answer;
}

void AddCraftAnswers(Api& api) { api.Add("equipment/craft", Craft); }
