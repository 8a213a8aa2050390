/*
 * Plays sequences of touches and compares the place of each party afterwards; the choice must be
 * complete exactly when no 0 is left.
 */
#include "modes/coop/lobby/BattleOrderChoice.h"

#include <gtest/gtest.h>

TEST(BattleOrderChoice, FollowsTheFingerAndPlacesTheLastOneByItself)
{
    struct Case {
        List<int> touched, orders;
    };
    for (const Case& one : {
             Case{{}, {0, 0, 0}},
             Case{{1}, {0, 1, 0}},
             Case{{1, 0}, {2, 1, 3}},
             Case{{1, 0, 1}, {1, 0, 2}},        // out again: the others move up
             Case{{1, 0, 1, 1}, {1, 3, 2}},
             Case{{1}, {2, 1}},
             Case{{0}, {1}},
             Case{{0, 0}, {1}},                 // whoever is alone stays the first
         }) {
        // The expected orders also set the number of parties, so both lists have the same length.
        BattleOrderChoice choice(one.orders.Count());
        for (int party : one.touched)
            choice.Touch(party);
        for (int i = 0; i < one.orders.Count(); i++)
            EXPECT_EQ(one.orders[i], choice.OrderOf(i));
        EXPECT_EQ(!one.orders.Contains(0), choice.IsComplete());
    }
    BattleOrderChoice choice(3);
    choice.Touch(2);
    choice.Touch(0);
    // The places are {2, 3, 1} here, party 1 having followed by itself; read by place, that gives
    // 2, 0, 1.
    EXPECT_EQ((List<int>{2, 0, 1}), choice.Parties());
}
