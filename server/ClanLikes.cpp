// Who likes whom in a clan. A like brings stamina to who gives it, and gold to who gets it.
#include "data/InventoryInfo.h"
#include "server/Adventurer.h"
#include "server/Clans.h"
#include "server/Days.h"
#include "server/People.h"
#include "server/Presents.h"
#include "server/Rewards.h"

// Such a like is stored at once with a time in the future. TakeLikes passes it over until that
// time has come.
static constexpr int SECONDS_TO_LIKE_BACK = 30;

// Counts the likes that the visiting player has given since the day began, not those he got.
int Clans::LikesToday(Visit& visit)
{
    PreparedQuery row =
        visit.players.database.PreparedQuery("SELECT COUNT(*) FROM clan_like WHERE viewer_id = ? AND time >= ?");
    row.BindText(1, std::to_string(visit.player.viewerId));
    row.BindText(2, std::to_string(BeginOfDay(visit.time)));
    return row.Step() ? row.GetInt(0) : 0;
}

// Only so many a day bring gold; the others count as told.
void Clans::AddLike(int from, int to, int64_t time)
{
    // Counted before the new row goes in, and for the day of that like. With a limit of 5, the
    // fifth finds 4 and brings gold; the sixth finds 5 and is stored as told already.
    int before = NumberOf("SELECT COUNT(*) FROM clan_like WHERE liked_id = ? AND time >= ?", {to, BeginOfDay(time)});
    Do("INSERT INTO clan_like VALUES (?, ?, ?, ?)", {from, to, time, before >= setting.DailyBeLikedRewardLimit});
}

// All refusals come before the first change, so a refused like leaves neither a row nor stamina
// behind.
UserInfo Clans::Like(int viewerId)
{
    int clanId = Require(eClanRole::MEMBER);
    if (viewerId == self)
        throw Refusal("You can't give a like to yourself.");
    if (ClanOf(viewerId) != clanId)
        throw Refusal("This player isn't in your clan any more.");
    if (LikesToday(visit) >= setting.DailyLikeRewardLimit)
        throw Refusal("You have given all of today's likes.");
    AddLike(self, viewerId, visit.time);
    if (People::IsOneOfThem(viewerId))
        AddLike(viewerId, self, visit.time + SECONDS_TO_LIKE_BACK);

    Adventurer player(visit.player, visit.time);
    // Fills up to the limit of his level and no further. With a limit of 200, a reward of 10 and
    // 195 in hand he gets 5; with 210 in hand the difference is negative and he gets 0.
    int most = player.book.NumberOf("SELECT over_limit_stamina FROM experience_team WHERE team_level = ",
                                    player.User().TeamLevel);
    player.GainStamina(std::clamp(most - player.User().UserStamina, 0, setting.LikeReward));
    player.Save();
    return player.User();
}

int Clans::TakeLikes()
{
    int likes = NumberOf("SELECT COUNT(*) FROM clan_like WHERE liked_id = ? AND is_told = 0 AND time <= ?",
                         {self, visit.time});
    if (likes == 0)
        return 0;
    // The same bound on the time as in the count, so that a like dated ahead isn't marked before
    // it has been paid.
    Do("UPDATE clan_like SET is_told = 1 WHERE liked_id = ? AND time <= ?", {self, visit.time});
    InventoryInfo gold{.Type = eInventoryType::Gold};
    gold.Count = likes * setting.BeLikedReward;
    // The last value is the part of the gold that he has room for, at most the whole sum.
    Presents::Share(visit, gold, std::min(Rewards::RoomFor(visit.player, gold), gold.Count));
    return likes;
}
