/*
 * Checks that the settings of both cards survive the way from the server and back, and that a
 * setting tells only of real changes. The exchange tests queue a request whose callback rebuilds a
 * local card, then give Exchange the path, the expected body and the answer. Cards that were
 * stored are changed and posted again, so the second body shows what the setting kept. The tests
 * without a stored card put the favorite into the user data first, because the constructors look
 * for it there.
 */
#include "TestExchange.h"
#include "outgame/profilecard/ClanProfileSetting.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "outgame/profilecard/ProfileSetting.h"

using enum ProfileSetting::eLayout;
using eDisplay = ProfileSetting::eDisplay;

// Clan 5 makes ClanExist true, and the two emblems are the ones counted in releaseEmblemList.
static const std::string SCORE = R"("score": {"total_power": 23456, "clan_battle_id": 1001, "clan_battle_score": 9,
    "arena_rank": 12, "grand_arena_rank": 0, "tower_cleared_floor_num": 31, "tower_cleared_ex_quest_count": 2,
    "clan_id": 5, "emblem_id_list": [10000001, 10000004]})";

TEST_F(Exchanges, KeepTheProfileCard)
{
    MyProfileSetting card;
    auto take =
        Bind(apiMgr, [&](const ProfileMakerGetMyProfileReceiveParam& answer) { card = MyProfileSetting(answer); });
    // The callback replaces the card when the exchange below brings the answer, so the checks
    // after it see what the constructor made of the JSON.
    apiMgr->AddProfileMakerGetMyProfilePostParam({}, take);
    Exchange<ProfileMakerGetMyProfileReceiveParam>(
        "profile_maker/get_my_profile", "{}",
        R"({"profile": {"unit_id": 100201, "skin": 2, "emblem_id": 10000004, "background": 3, "comment": "Hi!",
            "disp_status": {"viewer_id": false, "level": true, "power": true, "clan_battle": false, "arena": true,
                            "grand_arena": true, "tower": true}}, )" +
            SCORE + "}");
    EXPECT_EQ(100201, card.GetLayoutStatus(CHARA));
    // The stored 2 is no eState, and StateOf turns whatever isn't 1 into STILL, which is 3.
    EXPECT_EQ(3, card.GetLayoutStatus(SKIN)) << "only 1 is a character who moves";
    EXPECT_FALSE(card.GetDisplayStatus(eDisplay::PLAYER_ID));
    EXPECT_TRUE(card.GetDisplayStatus(eDisplay::TOWER));
    EXPECT_EQ(31, card.score.TowerClearedFloorNum);
    EXPECT_TRUE(card.score.ClanExist);
    EXPECT_EQ(2, card.releaseEmblemList.Count());

    card.SetLayoutStatus(BASE, 8);
    card.SetDisplayStatus(eDisplay::ARENA, false);
    // Against the answer only background (3 to 8) and arena (true to false) were changed by hand.
    // Skin goes out as 3 although 2 came in, because it was turned when the answer was taken over.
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
    // Score has to be there, as the constructor reads it in either case. Profile stays empty,
    // which is what leads to the favorite.
    answer.Score = MakeShared<MyProfileCardScore>();
    MyProfileSetting card(answer);
    EXPECT_EQ(100601, card.GetLayoutStatus(CHARA));
    EXPECT_EQ(1, card.GetLayoutStatus(BASE));
    // Without an emblem in the user data the card gets 0.
    EXPECT_EQ(0, card.GetLayoutStatus(EMBLEM));
    // Nothing sets this flag here; a new setting starts with every fact shown.
    EXPECT_TRUE(card.GetDisplayStatus(eDisplay::CLAN_BATTLE));
    EXPECT_NE("", card.Comment());
}

// Only the drawn copy has actions; the edited one changes silently and is then taken over.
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
    // Layouts are told first, then facts, then the comment, which gives the order of the text
    // below. Layouts and facts that are alike in both add nothing to it.
    drawn.SetAllParam(edited);
    EXPECT_EQ("base 4 - Hello", told);
    EXPECT_FALSE(drawn.CheckDiff(edited));
    // Both are alike by now, so a second time leaves the text as it was.
    drawn.SetAllParam(edited);
    EXPECT_EQ("base 4 - Hello", told);
}

static const std::string CLAN = R"("clan": {"clan_name": "Owls", "clan_battle_id": 1004, "period": 2, "rank": 12,
    "grade_rank": 3, "level": 40, "member_num": 9, "join_condition": 1, "activity": 4})";

// The same way there and back as for the player's card, with the clan's own facts and a second
// text, the invite comment.
TEST_F(Exchanges, KeepTheClansCard)
{
    ClanProfileSetting card;
    apiMgr->AddProfileMakerGetClanProfilePostParam(
        {}, Bind(apiMgr, [&](const ProfileMakerGetClanProfileReceiveParam& answer) { card = ClanProfileSetting(answer); }));
    Exchange<ProfileMakerGetClanProfileReceiveParam>(
        "profile_maker/get_clan_profile", "{}",
        R"({"profile": {"unit_id": 100201, "skin": 2, "background": 3, "disp_status": {"level": false, "member": true},
            "invite_comment": "Bakers", "comment": "Hi!"}, )" +
            CLAN + "}");
    EXPECT_EQ(3, card.GetLayoutStatus(SKIN));
    // The flag that travels as "level" is this one, and it is false in the answer.
    EXPECT_FALSE(card.GetDisplayStatus(ClanProfileSetting::AVERAGE_PLAYER_LEVEL));
    EXPECT_EQ(12, card.clan.Rank);

    ClanProfileSetting edited;
    // Takes over everything, so that the later difference can come from the one text alone. The
    // post is made from this copy, which also shows that unit, design and flags came along.
    edited.SetAllParam(card);
    EXPECT_FALSE(card.CheckDiff(edited));
    edited.SetApplicationRequire("Cooks");
    // The invite comment counts as a difference of its own, with all else alike.
    EXPECT_TRUE(card.CheckDiff(edited));
    apiMgr->AddProfileMakerSetClanProfilePostParam({MakeShared<ClanProfileCardSetting>(edited.CreatePostParam())});
    Exchange<ProfileMakerSetClanProfileReceiveParam>(
        "profile_maker/set_clan_profile",
        R"({"profile": {"unit_id": 100201, "skin": 3, "background": 3, "disp_status": {"level": false, "member": true},
            "invite_comment": "Cooks", "comment": "Hi!"}})",
        "{}");
}

TEST_F(Exchanges, BeginTheClansCardWithTheFavorite)
{
    user->UserInfo->FavoriteUnitId = 100601;
    ProfileMakerGetClanProfileReceiveParam answer;
    // As with the player's score, the clan's facts are given although no card is stored.
    answer.Clan = MakeShared<ClanProfileCardClanInfo>();
    ClanProfileSetting card(answer);
    EXPECT_EQ(100601, card.GetLayoutStatus(CHARA));
    // The answer holds no flags, so this one is shown from the start.
    EXPECT_TRUE(card.GetDisplayStatus(ClanProfileSetting::MEMBER_NUM));
    EXPECT_NE("", card.Comment());
}
