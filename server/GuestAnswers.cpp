// Other players' rooms, and what the player gives to who lives in his own.
#include "data/LevelInfo.h"
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "data/UserRecords.h"
#include "data/eItemType.h"
#include "server/Guests.h"
#include "server/MasterBook.h"
#include "server/Rewards.h"

namespace {

// The part of a player's record that a gift needs. GiveGift reads it, changes a character in place
// and writes it back.
struct Friends {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
    List<UserChara> userCharaInfo;
};

}

FIELDS(Friends, unitList, userCharaInfo)

static RoomVisitReceiveParam VisitRoom(Visit& visit, const RoomVisitPostParam& request)
{
    // Making a Guests first adds the neighbours' likes that have fallen due, so the methods called
    // on it find them in the table.
    return Guests(visit).Enter(request.targetViewerId);
}

static RoomLikeReceiveParam LikeRoom(Visit& visit, const RoomLikePostParam& request)
{
    return Guests(visit).Like(request.targetViewerId);
}

static RoomLikeHistoryReceiveParam TellLikes(Visit& visit, const RoomLikeHistoryPostParam&)
{
    return Guests(visit).TakeLikes();
}

static RoomClanMemberReceiveParam TellClanMembers(Visit& visit, const RoomClanMemberPostParam&)
{
    RoomClanMemberReceiveParam answer;
    answer.ClanMembers = Guests(visit).ClanMembers();
    return answer;
}

// No gift is worth more than a level: the last of them only has to reach it.
static void RequireSense(MasterBook& book, const UserChara& character, int value, int count)
{
    // The total at which the next level begins. All gifts but the last must stay below it: at 300
    // with 400 next and gifts worth 30, four pass (300 + 90 = 390) and five don't (300 + 120 =
    // 420).
    int next = book.NumberOf("SELECT MIN(total_love) FROM love_chara WHERE total_love > ", character.CharaLove);
    if (count < 1 || (count > 1 && character.CharaLove + (count - 1) * value >= next))
        throw Refusal("This is too much at once.");
}

static RoomGiveGiftReceiveParam GiveGift(Visit& visit, const RoomGiveGiftPostParam& request)
{
    InventoryInfo gift{.Id = request.itemId, .Type = eInventoryType::Item, .Count = request.itemNum};
    MasterBook book;
    int value = book.NumberOf("SELECT value FROM item_data WHERE item_type = " +
                                  std::to_string(static_cast<int>(eItemType::Gift)) + " AND item_id = ",
                              request.itemId);
    if (value < 1)
        throw Refusal("This is no gift.");
    // The client sends the number it has on show. If that is out of date, nothing is changed.
    if (Rewards::StockOf(visit.player, gift) != request.currentItemNum)
        throw Refusal("What you have has changed in the meantime.");
    auto friends = visit.player.Read<Friends>();
    for (const Shared<UnitData>& unit : friends.unitList)
        for (UserChara& character : friends.userCharaInfo) {
            // The unit must be the player's own, and the bond belongs to its character, so both
            // records have to be found.
            if (unit->Id != request.unitId || character.CharaId != UnitUtility::GetCharaId(unit->Id))
                continue;
            // The refusals come before AddBond and Write, so a refused gift leaves the stored bond
            // as it was.
            RequireSense(book, character, value, request.itemNum);
            if (!Rewards::Take(visit.player, gift))
                throw Refusal("You haven't got so many of these.");
            RoomGiveGiftReceiveParam answer;
            // Noted now because AddBond changes the character, which is a reference into friends;
            // that is also why writing friends saves the new bond.
            int levelBefore = character.LoveLevel;
            book.AddBond(character, value * request.itemNum, unit->UnitRarity);
            visit.player.Write(friends);
            answer.LevelInfo = MakeShared<LevelInfo>();
            answer.LevelInfo->Love.Add(
                {.StartLevel = levelBefore, .Total = character.CharaLove, .CharaId = character.CharaId});
            // Read after Take, so the client learns what is left.
            gift.Stock = Rewards::StockOf(visit.player, gift);
            answer.UserGiftItemList.Add(gift);
            return answer;
        }
    throw Refusal("This character isn't with you.");
}

void AddGuestAnswers(Api& api)
{
    api.Add("room/visit", VisitRoom);
    api.Add("room/like", LikeRoom);
    api.Add("room/like_history", TellLikes);
    api.Add("room/clan_members", TellClanMembers);
    api.Add("room/give_gift", GiveGift);
}
