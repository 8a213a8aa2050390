/*
 * Plays one round of requests against prepared answers: the points at the top, the start, then the
 * finish. Each request is added with its callback first, and the Exchange after it names the path,
 * the body expected and the JSON to answer with, so the checks inside a callback run on the parsed
 * answer. The numbers carry on from one exchange to the next.
 */
#include "modes/pct/PctRequests.h"

#include "TestExchange.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, TellOfARoundOfTheGameOfTiming)
{
    List<PctUnitPointInfo> points;
    // The list is carried out of the callback by reference, so that the checks after the exchange
    // also prove that the callback ran.
    apiMgr->AddPctTopPostParam({}, Bind(apiMgr, [&points](const PctTopReceiveParam& answer) {
                                   EXPECT_EQ(1200, answer.PctPoint);
                                   points = answer.UnitPctPointList;
                               }));
    Exchange<PctTopReceiveParam>("pct/top", "{}", R"({"pct_point": 1200, "unit_pct_point_list":
        [{"unit_id": 100401, "pct_point": 900}, {"unit_id": 100901, "pct_point": 300}]})");
    // This one asserts, because the next check reads index 1 and a list left empty must stop the
    // test first.
    ASSERT_EQ(2, points.Count());
    EXPECT_EQ(300, points[1].PctPoint);

    apiMgr->AddPctStartPostParam({100401, 26001, 1}, Bind(apiMgr, [](const PctStartReceiveParam& answer) {
                                     EXPECT_EQ(77, answer.Seed);
                                     EXPECT_EQ(5, answer.PctPlayId);
                                 }));
    Exchange<PctStartReceiveParam>("pct/start", R"({"unit_id": 100401, "use_item_id": 26001, "use_item_count": 1})",
                                   R"({"seed": 77, "pct_play_id": 5})");

    // Kept from before the exchange: the answer brings presents as an increase of 2, not as a new
    // total.
    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddPctFinishPostParam({5, 480, 12, {{4, 3}, {3, 2}, {2, 1}, {1, 0}}, 7, 2, 1, 1},
                                  Bind(apiMgr, [](const PctFinishReceiveParam& answer) {
                                      EXPECT_EQ(2, answer.BonusList[0].BonusCount);
                                      EXPECT_EQ(676, answer.FinalPctPoint);
                                      // The totals follow from the first exchange: 1200 + 676 =
                                      // 1876 for all, 900 + 676 = 1576 for unit 100401.
                                      EXPECT_EQ(1876, answer.AfterPctPoint);
                                      EXPECT_EQ(1576, answer.AfterPctUnitPoint->PctPoint);
                                  }));
    Exchange<PctFinishReceiveParam>("pct/finish", R"({"pct_play_id": 5, "base_pct_point": 480, "max_combo_count": 12,
        "grade_list": [{"grade_type": 4, "grade_count": 3}, {"grade_type": 3, "grade_count": 2},
                       {"grade_type": 2, "grade_count": 1}, {"grade_type": 1, "grade_count": 0}],
        "barrage_count": 7, "fruits_count": 2, "special_item_count": 1, "fever_count": 1})",
                                    R"({"item_list": [{"id": 26001, "type": 2, "count": 1, "received": 1, "stock": 4}],
        "bonus_list": [{"bonus_type": 1, "bonus_count": 2, "add_point": 100}], "final_pct_point": 676,
        "after_pct_point": 1876, "after_pct_unit_point": {"unit_id": 100401, "pct_point": 1576}, "add_present_count": 2})");
    // Items come as a total, unlike presents: the stock of 4 counts here, not the count of 1.
    EXPECT_EQ(4, user->SearchPossession(eInventoryType::Item, 26001));
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
}
