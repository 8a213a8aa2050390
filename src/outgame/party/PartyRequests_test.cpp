/*
 * Checks the requests about parties and lent units from both ends: the JSON that a post param
 * turns into, and what the answer leaves behind in the temp data. A test queues a request on
 * apiMgr, then Exchange is given the path, the expected body and the answer to play back. The deck
 * and my-party requests get an empty answer, so their check is the body sent. The support lists go
 * on to read the singleton that the receive param's Apply fills.
 */
#include "TestExchange.h"
#include "core/SingletonTree.h"
#include "data/DungeonTempData.h"
#include "data/SekaiTempData.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/MyPartyRequests.h"
#include "outgame/party/SupportRequests.h"

// A declaration is enough, as the class serves only as the template argument that picks the
// singleton tree.
class TowerTask;

TEST_F(Exchanges, KeepParties)
{
    // The values go by position: deck number first, then five unit slots. An empty slot is sent as
    // 0, not left out.
    apiMgr->AddDeckUpdatePostParam({4, 100101, 100201, 100301, 0, 0});
    Exchange<DeckUpdateReceiveParam>("deck/update",
                                     R"({"deck_number": 4, "unit_id_1": 100101, "unit_id_2": 100201,
                                         "unit_id_3": 100301, "unit_id_4": 0, "unit_id_5": 0})",
                                     "{}");
    // Here the units travel as an array of whatever length was given, so deck 8 sends one id
    // without padding.
    apiMgr->AddDeckUpdateListPostParam({{{7, {100101, 100201}}, {8, {100301}}}});
    Exchange<DeckUpdateListReceiveParam>("deck/update_list",
                                         R"({"deck_list": [{"deck_number": 7, "unit_list": [100101, 100201]},
                                                           {"deck_number": 8, "unit_list": [100301]}]})",
                                         "{}");
    apiMgr->AddProfileFavoriteUnitPostParam({100101});
    Exchange<ProfileFavoriteUnitReceiveParam>("profile/favorite_unit", R"({"unit_id": 100101})", "{}");
    // The order is tab, party, label type, name, then the five unit slots.
    apiMgr->AddSetMyPartyPostParam({1, 3, 2, "Best", 100101, 100201, 0, 0, 0});
    Exchange<SetMyPartyReceiveParam>(
        "my_party/set_party",
        R"({"tab_number": 1, "party_number": 3, "party_label_type": 2, "party_name": "Best",
                                         "unit_id_1": 100101, "unit_id_2": 100201, "unit_id_3": 0, "unit_id_4": 0,
                                         "unit_id_5": 0})",
        "{}");
    apiMgr->AddSetMyPartyTabPostParam({2, "Arena"});
    Exchange<SetMyPartyTabReceiveParam>("my_party/set_tab", R"({"tab_number": 2, "tab_name": "Arena"})", "{}");
}

TEST_F(Exchanges, TellWhomTheClanLends)
{
    // The object is left open on purpose: every use below appends the fields of its own mode and
    // the closing brace.
    const std::string OWNER =
        R"({"owner_viewer_id": 5, "owner_name": "Bo", "current_support_unit": 1, "unit_data": )" + UNIT;

    apiMgr->AddDungeonClanDispatchUnitListPostParam({31001});
    Exchange<DungeonClanDispatchUnitListReceiveParam>(
        "dungeon/clan_dispatch_unit_list", R"({"dungeon_area_id": 31001})",
        R"({"dispatch_unit_list": [)" + OWNER + R"(, "enable": 1, "hp": 900, "energy": 500}]})");
    // Index 0 exists only if the level in UNIT reaches the dungeon's border, because Apply drops
    // weaker units before storing.
    EXPECT_EQ(900, DungeonTempData::Instance()->DispatchUnitList[0]->Hp);

    apiMgr->AddClanBattleSupportUnitListPostParam({77});
    Exchange<ClanBattleSupportUnitListReceiveParam>("clan_battle/support_unit_list", R"({"clan_id": 77})",
                                                    R"({"support_unit_list": [)" + OWNER +
                                                        R"(, "remaining_count": 2}]})");
    EXPECT_EQ(2, ClanBattleTempData::Instance()->SupportUnitList[0]->RemainingCount);

    apiMgr->AddSekaiSupportUnitListPostParam({77});
    Exchange<SekaiSupportUnitListReceiveParam>("sekai/support_unit_list", R"({"clan_id": 77})",
                                               R"({"support_unit_list": [)" + OWNER + R"(, "remaining_count": 2}]})");
    // Apply replaces the answered count of 2 with 1, so the check is on a field that passes
    // through unchanged.
    EXPECT_EQ("Bo", SekaiTempData::Instance()->SupportUnitList[0]->OwnerName);

    // Apply looks the tower data up again through the same tree, so this reference has to name the
    // very instance it fills.
    auto& tower = *CreateSingletonTree<TowerTask>().Get<TowerTempData>();
    apiMgr->AddTowerSupportUnitListPostParam({});
    Exchange<TowerSupportUnitListReceiveParam>("tower/support_unit_list", "{}",
                                               R"({"support_unit_list": [)" + OWNER +
                                                   R"(, "enable": 1, "hp": 900, "energy": 500}]})");
    EXPECT_EQ(500, tower.DispatchUnitList[0]->Energy);
    apiMgr->AddTowerExSupportUnitListPostParam({});
    Exchange<TowerExSupportUnitListReceiveParam>("tower/ex_support_unit_list", "{}",
                                                 R"({"support_unit_list": [)" + OWNER + R"(, "enable": 1}]})");
    // The answer has the same support_unit_list key as the plain tower request, but it lands in a
    // list of its own.
    EXPECT_EQ(1, tower.ExDispatchUnitList[0]->Enable);
}
