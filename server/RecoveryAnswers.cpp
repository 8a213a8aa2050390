// What jewels buy besides: stamina and the tries of a day, which quests have taken, more storage, and time; and fighters.
#include "data/CurrencyRecords.h"
#include "data/RoomRecords.h"
#include "data/ShopRecords.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "modes/room/data/RoomRequests.h"
#include "outgame/shop/ShopRequests.h"
#include "server/Adventurer.h"
#include "server/Api.h"
#include "server/ClanBattle.h"
#include "server/House.h"
#include "server/Rewards.h"

namespace {

// The purse and the shop's offers. The handlers change what they have read and hand it back with
// Write() once the checks are passed.
struct Customer {
    void Fields(FieldList& list);

    ::UserJewel userJewel;
    ::Shop shop;
};

// The purse lies beside the size of the storage, so that the price and the new size are written
// together.
struct StorageOfPlayer {
    void Fields(FieldList& list);

    ::UserJewel userJewel;
    int maxStorageNum = 0;
};

// The rules for the room's storage and for raising furniture faster, as they stand in the player's
// records.
struct StorageRules {
    void Fields(FieldList& list);

    InitSettingParameter iniSetting;
};

}

FIELDS(Customer, userJewel, shop)
FIELDS(StorageOfPlayer, userJewel, maxStorageNum)
FIELDS(StorageRules, iniSetting)

// Who was shown other jewels than he has doesn't know yet what he has bought: the same request may have come twice.
static void Pay(UserJewel& purse, int price, int shown)
{
    // Say he has 100 jewels and buys for 40. If the request comes again, it still shows 100 while
    // he has 60, and it is refused instead of being paid twice. Paid and free jewels are counted
    // together.
    if (purse.Jewel + purse.FreeJewel != shown)
        throw Refusal("Your jewels have changed in the meantime.");
    Rewards::PayJewels(purse, price);
}

static ShopRecoverStaminaReceiveParam RecoverStaminaFor(Visit& visit, const ShopRecoverStaminaPostParam& request)
{
    auto customer = visit.player.Read<Customer>();
    Adventurer player(visit.player, visit.time);
    // A reference into customer, so the count raised below is stored by Write(customer) and goes
    // out with the answer.
    RecoverStamina& offer = *customer.shop.RecoverStamina;
    // Both limits depend on the level of the team, so they are looked up by the name of their
    // column.
    auto ofLevel = [&](const std::string& column) {
        return player.book.NumberOf("SELECT " + column + " FROM experience_team WHERE team_level = ",
                                    player.User().TeamLevel);
    };
    if (offer.ExecCount >= ofLevel("recover_stamina_count"))
        throw Refusal("You can't buy any more stamina today.");
    // What wouldn't fit isn't cut off. With 950 held, 120 on offer and a limit of 1000 the
    // purchase is refused, and he keeps his jewels.
    if (player.User().UserStamina + offer.Recovery > ofLevel("over_limit_stamina"))
        throw Refusal("You can't hold any more stamina.");
    // Pay() comes before the count and the stamina change, so a refusal leaves both untouched.
    Pay(customer.userJewel, offer.Cost, request.currentCurrencyNum);
    offer.ExecCount++;
    player.GainStamina(offer.Recovery);
    player.Save();
    visit.player.Write(customer);

    ShopRecoverStaminaReceiveParam answer;
    answer.RecoverStamina = customer.shop.RecoverStamina;
    answer.UserJewel = MakeShared<UserJewel>(customer.userJewel);
    answer.UserInfo = Rewards::StaminaOf(player.User());
    return answer;
}

// Sells further tries for one quest. The count of purchases lies in the quest's record, which the
// Adventurer saves, and the jewels in customer, so both have to be written.
static QuestRecoverChallengeReceiveParam RecoverTries(Visit& visit, const QuestRecoverChallengePostParam& request)
{
    auto customer = visit.player.Read<Customer>();
    Adventurer player(visit.player, visit.time);
    const RecoverChallengeCountSetting* offer = player.RecoveryOf(request.questId);
    if (!offer || !player.IsOpen(request.questId))
        throw Refusal("There is nothing to recover here.");
    // A reference into the record: raising it below is what player.Save() stores.
    int& recovered = player.RecordOf(request.questId).DailyRecoveryCount;
    // A maximum of 0 means that there is no limit.
    if (offer->RecoveryMaxCount != 0 && recovered >= offer->RecoveryMaxCount)
        throw Refusal("You can't buy any more tries today.");
    // The price goes by how many were bought before: the first purchase asks CostOf(0), the second
    // CostOf(1). So the count may be raised only after paying.
    Pay(customer.userJewel, offer->CostOf(recovered), request.currentCurrencyNum);
    recovered++;
    player.Save();
    visit.player.Write(customer);

    QuestRecoverChallengeReceiveParam answer;
    answer.UserJewel = MakeShared<UserJewel>(customer.userJewel);
    answer.UserQuest = {request.questId, recovered};
    return answer;
}

static QuestRecoverChallengeReceiveParam RecoverTriesOfEvent(Visit& visit, const RizuzuzRecoverChallengePostParam& request)
{
    // The event's quests are sold by the same rules; only the request has another type.
    return RecoverTries(visit, {request.questId, request.currentCurrencyNum});
}

static RoomExtendStorageReceiveParam ExtendStorage(Visit& visit, const RoomExtendStoragePostParam& request)
{
    auto storage = visit.player.Read<StorageOfPlayer>();
    const RoomSetting room = *visit.player.Read<StorageRules>().iniSetting.RoomSetting;
    // The size that the client knows does here what the shown jewels do in Pay(): a request that
    // comes twice still names the old size and is refused.
    if (storage.maxStorageNum != request.storageNum)
        throw Refusal("Your storage has changed in the meantime.");
    if (storage.maxStorageNum >= room.MaxRoomStorageNum)
        throw Refusal("Your storage can't grow any more.");
    Rewards::PayJewels(storage.userJewel, room.ExtensionRoomStorageCost);
    // The last step may be shorter than the others: with 295 places, 10 for sale and 300 at most,
    // it becomes 300, at the full price.
    storage.maxStorageNum = std::min(room.MaxRoomStorageNum, storage.maxStorageNum + room.ExtensionRoomStorageNum);
    visit.player.Write(storage);

    RoomExtendStorageReceiveParam answer;
    answer.MaxStorageNum = storage.maxStorageNum;
    answer.UserJewel = MakeShared<UserJewel>(storage.userJewel);
    return answer;
}

// Whoever has fought for his clan today may fight again.
static ClanBattleResetHpReceiveParam RestFighters(Visit& visit, const ClanBattleResetHpPostParam& request)
{
    auto customer = visit.player.Read<Customer>();
    // RestFighters() returns the price, so it has done its part before Pay() compares the jewels.
    Pay(customer.userJewel, ClanBattle(visit).RestFighters(), request.currentCurrencyNum);
    visit.player.Write(customer);
    ClanBattleResetHpReceiveParam answer;
    answer.UserJewel = MakeShared<UserJewel>(customer.userJewel);
    return answer;
}

// Furniture is raised at once. Each jewel saves some time, and one is paid for what is left over.
static RoomLevelUpShorteningReceiveParam ShortenLevelUp(Visit& visit, const RoomLevelUpShorteningPostParam& request)
{
    House house(visit);
    auto storage = visit.player.Read<StorageOfPlayer>();
    const RoomSetting room = *visit.player.Read<StorageRules>().iniSetting.RoomSetting;
    // A whole division. ShorteningTime must not be less than UseJewel, or this would be 0 and the
    // division below would fail.
    int64_t secondsForJewel = room.ShorteningTime / room.UseJewel;
    // With 300 seconds for a jewel and 1499 left, 4 jewels cover 1200 seconds and one more the
    // rest, which makes 5. The time must be asked for before EndLevelUp() finishes the work.
    Rewards::PayJewels(storage.userJewel,
                       static_cast<int>(house.TimeToLevel(request.serialId) / secondsForJewel) + 1);
    RoomLevelUpShorteningReceiveParam answer;
    answer.UserRoomItem = MakeShared<RoomUserItem>(house.EndLevelUp(request.serialId, true));
    // The furniture and the purse are kept apart, so each needs its own writing.
    house.Save();
    visit.player.Write(storage);
    answer.UserJewel = MakeShared<UserJewel>(storage.userJewel);
    return answer;
}

void AddRecoveryAnswers(Api& api)
{
    api.Add("clan_battle/reset_hp", RestFighters);
    api.Add("room/level_up_shortening", ShortenLevelUp);
    api.Add("room/extend_storage", ExtendStorage);
    api.Add("quest/recover_challenge", RecoverTries);
    api.Add("event/rizuzuz/recover_challenge", RecoverTriesOfEvent);
    api.Add("shop/recover_stamina", RecoverStaminaFor);
}
