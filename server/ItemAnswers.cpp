// What a player sells, and the books of all that he ever had.
#include "outgame/item/ItemRequests.h"
#include "server/Household.h"

// Household reads the player's records into a copy of its own. If the sale is refused, home goes
// away without Save and the stored records stay as they were.
static SellItemReceiveParam Sell(Visit& visit, const SellItemPostParam& request)
{
    Household home(visit);
    auto type = eInventoryType(request.itemType);
    // The count that the game showed goes along, so a request that comes twice no longer fits what
    // he holds.
    InventoryInfo left = home.Sell(type, request.itemId, request.itemNum, request.currentItemNum);
    SellItemReceiveParam answer;
    (type == eInventoryType::Equip ? answer.UserEquip : answer.ItemList).Add(left);
    home.Save();
    answer.UserGold = home.Purse();
    return answer;
}

// A stock of 0 is copied too: that is how the book still knows what he once had.
static void Write(List<InventoryInfoShort>& book, const List<InventoryInfo>& stocks)
{
    for (const InventoryInfo& stock : stocks)
        book.Add({.Id = stock.Id, .Stock = stock.Stock});
}

static PictureBookReceiveParam PictureBook(Visit& visit, const PictureBookPostParam& request)
{
    Household home(visit);
    PictureBookReceiveParam answer;
    if (request.mode != PictureBookPostParam::MODE_EQUIP_ONLY) {
        Write(answer.ItemList, home.Items());
        Write(answer.ItemList, home.Memories());
    }
    if (request.mode != PictureBookPostParam::MODE_EQUIP_NONE)
        Write(answer.UserEquip, home.Equipment());
    return answer;
}

void AddItemAnswers(Api& api)
{
    api.Add("item/sell", Sell);
    api.Add("picture_book/index", PictureBook);
}
