#include "TestExchange.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "outgame/profilecard/ProfileSetting.h"

using enum ProfileSetting::eLayout;
using eDisplay = ProfileSetting::eDisplay;

static const std::string SCORE = R"("score": {"total_power": 23456, "clan_battle_id": 1001, "clan_battle_score": 9,
    "arena_rank": 12, "grand_arena_rank": 0, "tower_cleared_floor_num": 31, "tower_cleared_ex_quest_count": 2,
    "clan_id": 5, "emblem_id_list": [10000001, 10000004]})";

TEST_F(Exchanges, KeepTheProfileCard)
{
    MyProfileSetting card;
    auto take =
        Bind(apiMgr, [&](const ProfileMakerGetMyProfileReceiveParam& answer) { card = MyProfileSetting(answer); });
    apiMgr->AddProfileMakerGetMyProfilePostParam({}, take);
    Exchange<ProfileMakerGetMyProfileReceiveParam>(
        "profile_maker/get_my_profile", "{}",
        R"({"profile": {"unit_id": 100201, "skin": 2, "emblem_id": 10000004, "background": 3, "comment": "Hi!",
            "disp_status": {"viewer_id": false, "level": true, "power": true, "clan_battle": false, "arena": true,
                            "grand_arena": true, "tower": true}}, )" +
            SCORE + "}");
    EXPECT_EQ(100201, card.GetLayoutStatus(CHARA));
    EXPECT_EQ(3, card.GetLayoutStatus(SKIN)) << "only 1 is a character who moves";
    EXPECT_FALSE(card.GetDisplayStatus(eDisplay::PLAYER_ID));
    EXPECT_TRUE(card.GetDisplayStatus(eDisplay::TOWER));
    EXPECT_EQ(31, card.score.TowerClearedFloorNum);
    EXPECT_TRUE(card.score.ClanExist);
    EXPECT_EQ(2, card.releaseEmblemList.Count());

    card.SetLayoutStatus(BASE, 8);
    card.SetDisplayStatus(eDisplay::ARENA, false);
    apiMgr->AddProfileMakerSetMyProfilePostParam({MakeShared<MyProfileCardSetting>(card.CreatePostParam())});
    Exchange<ProfileMakerSetMyProfileReceiveParam>(
        "profile_maker/set_my_profile",
        R"({"profile": {"unit_id": 100201, "skin": 3, "emblem_id": 10000004, "background": 8, "comment": "Hi!",
            "disp_status": {"viewer_id": false, "level": true, "power": true, "clan_battle": false, "arena": false,
                            "grand_arena": true, "tower": true}}})",
        "{}");
}

// Whoever has saved none yet begins with what others see of him.
TEST_F(Exchanges, BeginTheProfileCardWithTheFavorite)
{
    user->UserInfo->FavoriteUnitId = 100601;
    user->UserInfo->Emblem = nullptr;
    ProfileMakerGetMyProfileReceiveParam answer;
    answer.Score = MakeShared<MyProfileCardScore>();
    MyProfileSetting card(answer);
    EXPECT_EQ(100601, card.GetLayoutStatus(CHARA));
    EXPECT_EQ(1, card.GetLayoutStatus(BASE));
    EXPECT_EQ(0, card.GetLayoutStatus(EMBLEM));
    EXPECT_TRUE(card.GetDisplayStatus(eDisplay::CLAN_BATTLE));
    EXPECT_NE("", card.Comment());
}

TEST(ProfileSettings, TellOnlyWhatChanges)
{
    Object owner;
    MyProfileSetting drawn, edited;
    std::string told;
    drawn.SetSwitchLayoutAction(BASE, Bind(&owner, [&](int base) { told += "base " + std::to_string(base) + " "; }));
    drawn.SetSwitchDisplayAction(eDisplay::ARENA, Bind(&owner, [&](bool isShown) { told += isShown ? "+ " : "- "; }));
    drawn.CommentDisplayAction = Bind(&owner, [&](const std::string& comment) { told += comment; });
    edited.SetLayoutStatus(BASE, 4);
    edited.SetDisplayStatus(eDisplay::ARENA, false);
    edited.SetComment("Hello");
    EXPECT_TRUE(drawn.CheckDiff(edited));
    drawn.SetAllParam(edited);
    EXPECT_EQ("base 4 - Hello", told);
    EXPECT_FALSE(drawn.CheckDiff(edited));
    drawn.SetAllParam(edited);
    EXPECT_EQ("base 4 - Hello", told);
}
