/*
 * Checks how many gifts the confirmation allows at most, and how the gauge stands after that many.
 * Each row sets the bond, the level and the stock on the same character, then asks a fresh dialog
 * parameter for its numbers. The stock limits the count only while the next level is out of reach.
 */
#include "TestPlayingGame.h"
#include "modes/room/gift/PartsDialogRoomGiftConfirm.h"
#include "player/UserData.h"

#include <gtest/gtest.h>

TEST(RoomGifts, AreEnoughForTheNextLevelOfABondAndNoMore)
{
    PlayingGame game;
    constexpr int JOSS = 100201, PARCEL = 50001;   // worth 30 points
    auto user = UserData::Instance();
    UserChara& joss = *user->CharaParameterDictionary[1002];
    // With 30 points a gift, the second row goes from 300 to 420: three would give 390, short of
    // the level's end at 400, and the fourth leaves 20 of the next 275. In the third, two gifts
    // lead from 640 to 700, past 675, and the gauge stays full at 275. In the last, one gift gives
    // 705, which is 30 beyond 675.
    const struct {
        const char* what;
        int love, level, owned;
        int most, current, next;   // and how the gauge stands after so many
        bool reachNext, reachLevelMax;
    } CASES[] = {
        {"the level's end is far", 300, 2, 2, 2, 185, 225, false, false},
        {"it is passed a little", 300, 2, 12, 4, 20, 275, true, false},
        {"the next level is his last one", 640, 3, 12, 2, 275, 275, true, true},
        {"he has reached it", 675, 4, 12, 1, 30, 325, false, false},
    };
    for (const auto& [what, love, level, owned, most, current, next, reachNext, reachLevelMax] : CASES) {
        joss.CharaLove = love;
        joss.LoveLevel = level;
        user->UpdateUserInventory(eInventoryType::Item,
                                  {.Id = PARCEL, .Type = eInventoryType::Item, .Stock = owned});
        ParamDialogRoomGiftConfirm gift(PARCEL, JOSS);
        EXPECT_EQ(most, gift.calcMaxTransaction()) << what;
        auto progress = gift.calcProgressParam(gift.calcTotal(most));
        EXPECT_EQ(current, progress.current) << what;
        EXPECT_EQ(next, progress.next) << what;
        EXPECT_EQ(reachNext, progress.reachNext) << what;
        EXPECT_EQ(reachLevelMax, progress.reachLevelMax) << what;
        // Level 4 is the highest in this table, so only the last row may say so.
        EXPECT_EQ(level == 4, gift.IsCurrentLevelMax()) << what;
    }
}
