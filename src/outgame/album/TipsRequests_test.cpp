/*
 * Sends read comics and asks for the list, each against a prepared answer.
 */
#include "outgame/album/TipsRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, KeepReadComics)
{
    apiMgr->AddAddUserTipsPostParam({.tipsIdList = {3, 5}});
    Exchange<AddUserTipsReceiveParam>("tips/add_user_tips", R"({"tips_id_list": [3, 5]})", "{}");

    List<int> read;
    apiMgr->AddGetTipsListPostParam(
        {}, Bind(apiMgr, [&](const GetTipsListReceiveParam& answer) { read = answer.TipsIdList; }));
    // The callback fills the list during this exchange. Comic 1 was not sent above, so the result
    // can only come from the answer.
    Exchange<GetTipsListReceiveParam>("tips/get_tips_list", "{}", R"({"tips_id_list": [1, 3, 5]})");
    EXPECT_EQ((List{1, 3, 5}), read);
}
