/*
 * Plays through the life of clans as the game's client does: requests go out through ApiManager,
 * and what comes back is read from ClanTempData and user(). The helpers that send answer an empty
 * string when the request went through and the text of the refusal otherwise, so the checks look
 * at that text. Steps within a test build on each other: Later moves the time, Be and SignUpAnew
 * change who is playing, and what was asked before decides what is allowed next.
 */
#include "server/TestClans.h"

// One player goes the whole way: turned away, kept waiting and refused, taken in, gone again,
// barred for a day and at last let into an open clan. The order matters, for a step starts from
// the status that the one before it left.
TEST_F(ClansOfServer, LetPlayersInAndGo)
{
    using enum eUserClanJoinStatus;
    EXPECT_EQ(NONE, Look()->UserStatus);
    // These three are turned down at once and leave nothing waiting, or the request to
    // IRON_THIMBLE below would be refused.
    EXPECT_THAT(Join(JUST_US), HasSubstr("takes nobody"));
    EXPECT_THAT(Join(99), HasSubstr("gone"));
    EXPECT_THAT(Join(IRON_THIMBLE, true), HasSubstr("taken its invitation back")) << "there never was one";

    // It takes only players who are further.
    EXPECT_EQ("", Join(IRON_THIMBLE));
    // One request that waits bars him from a second, even to a clan that takes him later on.
    EXPECT_THAT(Join(CRUMBS), HasSubstr("waiting"));
    EXPECT_EQ(REQUEST, Look()->UserStatus);
    EXPECT_FALSE(user()->IsInClan());
    Later(31);
    // Looking uses the news up: the first look answers REJECTION, the second SECESSION. Another
    // Look between the request and this line would swallow it.
    EXPECT_EQ(REJECTION, Look()->UserStatus);
    EXPECT_EQ(SECESSION, Look()->UserStatus) << "he is told once";

    EXPECT_EQ("", Join(CRUMBS));
    // Ten seconds are too few for an answer, and 10 + 21 = 31 are enough, so both sides of the
    // wait are checked.
    Later(10);
    EXPECT_EQ(REQUEST, Look()->UserStatus);
    Later(21);
    // Taken from one look, so that status, leader and members belong to the same answer.
    Shared<ClanTempData> crumbs = Look();
    EXPECT_EQ(JOINING, crumbs->UserStatus);
    EXPECT_EQ("Aunt Marlo", crumbs->InfoData->LeaderName);
    EXPECT_EQ(8, crumbs->MemberInfoList.Count());
    EXPECT_GT(crumbs->MemberInfoList[0]->TotalPower, 0);
    EXPECT_TRUE(crumbs->MemberInfoList[0]->FavoriteUnit);
    EXPECT_TRUE(Has(*crumbs, user()->UserInfo->ViewerId));
    EXPECT_THAT(Join(KITES), HasSubstr("in a clan already"));

    EXPECT_EQ("", Ask<ClanLeavePostParam>({CRUMBS}, &ApiManager::AddClanLeavePostParam));
    EXPECT_FALSE(user()->IsInClan());
    // Leaving bars him from founding a clan as well as from joining one. A full day later he is
    // free again.
    EXPECT_THAT(Join(KITES), HasSubstr("wait a little"));
    EXPECT_THAT(Found(eClanJoinCondition::EVERYONE), HasSubstr("wait a little"));
    Later(TimeUtil::DAY_SECOND);
    EXPECT_EQ("", Join(KITES));
    EXPECT_EQ(4, Look()->MemberInfoList.Count()) << "everyone is in at once";
}

// The player leads here and others come to him, by request and by invitation. Roles, a founder who
// comes back and the end of the clan follow, and all of it needs the clan founded at the start.
TEST_F(ClansOfServer, GrowUnderAPlayer)
{
    // The length of the name has two ends: one letter is too short, 21 are too many.
    EXPECT_THAT(Found(eClanJoinCondition::ONLY_INVITATION, "L"), HasSubstr("longer"));
    EXPECT_THAT(Found(eClanJoinCondition::ONLY_INVITATION, std::string(21, 'L')), HasSubstr("too long"));
    EXPECT_EQ("", Found(eClanJoinCondition::ONLY_INVITATION));
    // Copied, for the requests below have to name the clan even when somebody else is playing or
    // it has been dissolved.
    int clanId = user()->UserClan->ClanId;

    // Somebody hears of it. Others come when they are asked.
    Later(31);
    EXPECT_TRUE(Look()->HaveJoinRequest);
    EXPECT_EQ("", Ask<ClanJoinRequestListPostParam>({clanId, 0, 0}, &ApiManager::AddClanJoinRequestListPostParam));
    ASSERT_EQ(1, ClanTempData::Instance()->JoinRequestUserInfoList.Count());
    EXPECT_EQ("Wren", ClanTempData::Instance()->JoinRequestUserInfoList[0]->Name);
    EXPECT_EQ("", Ask<ClanJoinRequestAcceptPostParam>({WREN, clanId}, &ApiManager::AddClanJoinRequestAcceptPostParam));
    // The first acceptance has used up Wren's request, so the same one fails the second time.
    EXPECT_NE("", Ask<ClanJoinRequestAcceptPostParam>({WREN, clanId}, &ApiManager::AddClanJoinRequestAcceptPostParam));
    EXPECT_EQ("", Ask<ClanInvitePostParam>({HAZEL, "Come"}, &ApiManager::AddClanInvitePostParam));
    EXPECT_NE("", Ask<ClanInvitePostParam>({HAZEL, "Come"}, &ApiManager::AddClanInvitePostParam));
    // An invitation doesn't make Hazel a member yet. She comes in the 31 seconds that follow.
    EXPECT_FALSE(Has(*Look(), HAZEL));
    Later(31);
    EXPECT_TRUE(Has(*Look(), HAZEL));

    EXPECT_EQ("", Ask<ClanRemovePostParam>({clanId, WREN}, &ApiManager::AddClanRemovePostParam));
    // A clan keeps exactly one leader: the founder can neither raise another to his own role nor
    // put himself down to MEMBER.
    EXPECT_NE("", Promote(HAZEL, eClanRole::LEADER)) << "there would be two";
    EXPECT_NE("", Promote(user()->UserInfo->ViewerId, eClanRole::MEMBER)) << "there would be none";
    EXPECT_EQ("", Promote(HAZEL, eClanRole::SUB_LEADER));

    server.Write(user()->UserInfo->ViewerId, Nothing());   // it sleeps and wakes again
    Shared<ClanTempData> clan = Look();
    EXPECT_EQ(clanId, clan->InfoData->ClanId);
    // Wren has been expelled, so the founder and Hazel are left. Hazel stands at index 1 and must
    // still have the role given before the sleep.
    EXPECT_EQ(2, clan->MemberInfoList.Count());
    EXPECT_EQ(eClanRole::SUB_LEADER, clan->MemberInfoList[1]->Role);

    // An Account made without arguments remembers who is playing now, so it has to stand before
    // SignUpAnew, which puts a new player in his place.
    Account founder;
    SignUpAnew();
    EXPECT_EQ("", Join(clanId));
    // An hour is far more than the 31 seconds after which CRUMBS answers. A clan that a player
    // leads must still leave the request open.
    Later(3600);
    EXPECT_EQ(eUserClanJoinStatus::REQUEST, Look()->UserStatus) << "only the player decides";
    Be(founder);
    EXPECT_EQ("", Ask<ClanBreakUpPostParam>({clanId}, &ApiManager::AddClanBreakUpPostParam));
    EXPECT_EQ(eUserClanJoinStatus::SECESSION, Look()->UserStatus);
    // A dissolved clan is refused with the same word as number 99, which there never was.
    EXPECT_THAT(Join(clanId), HasSubstr("gone"));
}

// Each row is one search and the clans that it must find. An empty name or a NONE leaves that
// filter out, so the first row finds them all, even JUST_US, which takes nobody.
TEST_F(ClansOfServer, AreFoundByWhatTheyAre)
{
    using enum eClanJoinCondition;
    using Size = eClanSearchMemberRange;
    using Activity = eClanActivityGuideline;
    // The type of the rows comes from the first one, which is why that one alone spells out its
    // pair and the others get by with braces.
    for (const auto& [request, expected] : {
             std::pair(ClanSearchPostParam{"", CONDITION_NONE, Size::CONDITION_NONE, Activity::GUIDELINE_NONE},
                       List<int>{1, CRUMBS, IRON_THIMBLE, KITES, 6, JUST_US}),
             {{"oWLs", CONDITION_NONE, Size::CONDITION_NONE, Activity::GUIDELINE_NONE}, {1}},
             {{"", EVERYONE, Size::UP_TO_TEN, Activity::GUIDELINE_NONE}, {1, KITES}},
             {{"", CONDITION_NONE, Size::UP_TO_TWENTY, Activity::GUIDELINE_NONE}, {}},
             {{"", ONLY_INVITATION, Size::CONDITION_NONE, Activity::GUIDELINE_5}, {IRON_THIMBLE}},
             {{"' OR 1=1 --", CONDITION_NONE, Size::CONDITION_NONE, Activity::GUIDELINE_NONE}, {}}}) {
        // The name is matched without regard to case, as oWLs shows, and as mere text: the row
        // with the quote must find nothing, whereas as a piece of SQL it would find everything.
        EXPECT_EQ("", Ask<ClanSearchPostParam>(request, &ApiManager::AddClanSearchPostParam));
        List<int> found;
        for (const Shared<ClanInfo>& clan : ClanTempData::Instance()->ClanInfoList)
            found.Add(clan->ClanId);
        // Lists are compared in order, so clans that come back in another order fail as well.
        EXPECT_EQ(expected, found) << request.clanName;
    }
}

// The clan is closed to everybody, and still its invitation lets the guest in.
TEST_F(ClansOfServer, TakeInWhomTheyInvite)
{
    Account guest;
    SignUpAnew();
    ASSERT_EQ("", Found(eClanJoinCondition::DISABLE));
    int clanId = user()->UserClan->ClanId;
    EXPECT_EQ("", Ask<ClanInvitePostParam>({guest.viewerId, "Come"}, &ApiManager::AddClanInvitePostParam));
    Be(guest);
    EXPECT_EQ("", Ask<UserInviteClanListPostParam>({0}, &ApiManager::AddUserInviteClanListPostParam));
    EXPECT_TRUE(user()->HaveClanInvitation);
    std::string message;
    for (const Shared<InviteClanDetail>& invitation : ClanTempData::Instance()->InviteClanList)
        if (invitation->ClanId == clanId)   // others may want him, too
            message = invitation->InviteMessage;
    EXPECT_EQ("Come", message);
    // Same player, same clan, and the invitation lies there both times; what differs is whether he
    // refers to it. The refused attempt mustn't use it up, or the next line would fail.
    EXPECT_THAT(Join(clanId), HasSubstr("takes nobody"));
    EXPECT_EQ("", Join(clanId, true));
    EXPECT_EQ(2, Look()->MemberInfoList.Count());
}

// The guest blocks a clan by the number of its invitation, finds the block in his list and in the
// clan's details, and the leader can't invite him again.
TEST_F(ClansOfServer, AreHeardNoMoreByWhoBlocksThem)
{
    Account guest;
    SignUpAnew();
    ASSERT_EQ("", Found(eClanJoinCondition::DISABLE));
    int clanId = user()->UserClan->ClanId;
    // Sends as whoever is playing when it is called, so the leader has to be back before it is
    // used again at the end.
    auto invite = [&] { return Ask<ClanInvitePostParam>({guest.viewerId, "Come"}, &ApiManager::AddClanInvitePostParam); };
    EXPECT_EQ("", invite());
    Account leader;
    Be(guest);
    ClanDetailReceiveParam clan;
    auto look = [&] {
        // The answer reaches clan through the callback while Exec runs, so clan must outlive the
        // call and is up to date only after look has returned.
        ApiManager::Instance()->AddClanDetailPostParam(
            {clanId, 0}, Bind(ApiManager::Instance(), [&](const ClanDetailReceiveParam& answer) { clan = answer; }));
        return Exec();
    };
    EXPECT_EQ("", look());
    EXPECT_EQ(leader.viewerId, clan.OwnerViewerId);
    EXPECT_EQ(1, clan.Member.Count());
    // The number of the invitation comes from the look before. Without that look there would be
    // nothing to name here.
    EXPECT_EQ("", Ask<ClanInviteBlockPostParam>({clan.InviteId}, &ApiManager::AddClanInviteBlockPostParam));
    EXPECT_EQ("", Ask<ClanBlockListPostParam>({0}, &ApiManager::AddClanBlockListPostParam));
    const List<BlockUserDetail>& blocked = ClanTempData::Instance()->BlockUserDetailList;
    ASSERT_EQ(1, blocked.Count());
    // Looks again, for clan still holds the answer from before the block.
    EXPECT_EQ("", look());
    EXPECT_EQ(blocked[0].BlockId, clan.BlockId);
    Be(leader);
    EXPECT_NE("", invite());
}

// Likes that the player gives bring him stamina up to a daily limit, and likes that he gets bring
// gold once.
TEST_F(ClansOfServer, CountLikes)
{
    auto like = [this](int viewerId) {
        return Ask<ClanLikePostParam>({KITES, viewerId}, &ApiManager::AddClanLikePostParam);
    };
    auto stamina = [] { return user()->UserInfo->UserStamina; };
    EXPECT_EQ("You are in no clan.", like(WREN));
    ASSERT_EQ("", Join(KITES));
    int fellow = Look()->MemberInfoList[0]->ViewerId;
    EXPECT_THAT(like(user()->UserInfo->ViewerId), HasSubstr("yourself"));
    EXPECT_THAT(like(WREN), HasSubstr("isn't in your clan"));

    // A copy, so that the numbers stay the same whatever later answers do to user().
    const ClanSetting setting = *user()->InitSettingParameter->ClanSetting;
    int staminaBefore = stamina(), likes = setting.DailyLikeRewardLimit;
    // All go to the same member, so the limit counts likes and not the members liked. With a limit
    // of 5 and a reward of 10, stamina would have to rise by 50 and the sixth like be refused.
    for (int i = 0; i < likes; i++)
        EXPECT_EQ("", like(fellow));
    EXPECT_THAT(like(fellow), HasSubstr("all of today's likes"));
    Load();
    EXPECT_EQ(likes, user()->DailyClanLikeCount);
    EXPECT_EQ(staminaBefore + likes * setting.LikeReward, stamina());

    // He is liked back, and the gold comes once.
    int64_t gold = user()->TotalGold();
    EXPECT_EQ(0, Look()->UnreadLikePresentCount);
    Later(31);
    // This look reports the likes and pays for them. The next one must answer 0, and the gold must
    // stay as it is even after Load.
    EXPECT_EQ(likes, Look()->UnreadLikePresentCount);
    EXPECT_EQ(gold + likes * setting.BeLikedReward, user()->TotalGold());
    EXPECT_EQ(0, Look()->UnreadLikePresentCount);
    Load();
    EXPECT_EQ(gold + likes * setting.BeLikedReward, user()->TotalGold());
    Later(TimeUtil::DAY_SECOND);
    EXPECT_EQ(0, user()->DailyClanLikeCount);
    EXPECT_EQ("", like(fellow));
}

// Tries each action as leader, sub-leader, member and stranger, and compares what is refused with
// the least role in the table.
TEST_F(ClansOfServer, AskWhoMayDoWhat)
{
    ASSERT_EQ("", Found(eClanJoinCondition::EVERYONE));
    int clanId = user()->UserClan->ClanId;
    // The declarations run from left to right: leader remembers the founder before SignUpAnew
    // makes the second player. The other way round both would be the newcomer.
    Account leader, subLeader = SignUpAnew();
    EXPECT_EQ("", Join(clanId));
    Account member = SignUpAnew();
    EXPECT_EQ("", Join(clanId));
    Account stranger = SignUpAnew();
    Be(leader);
    EXPECT_EQ("", Promote(subLeader.viewerId, eClanRole::SUB_LEADER));

    // Each asks for something that changes nothing.
    using enum eClanRole;
    struct Case {
        eClanRole least;
        std::function<std::string()> ask;
    };
    using Api = ApiManager;
    // A map runs through its names in alphabetical order and not as written here, so no case may
    // count on another.
    const std::map<std::string, Case> cases{
        {"change the clan", {LEADER, [&] {
             return Ask<ClanUpdatePostParam>({clanId, "Larks", "Early", eClanJoinCondition::EVERYONE,
                                              eClanActivityGuideline::GUIDELINE_1}, &Api::AddClanUpdatePostParam);
         }}},
        {"expel", {LEADER, [&] { return Ask<ClanRemovePostParam>({clanId, 1}, &Api::AddClanRemovePostParam); }}},
        {"give roles", {LEADER, [&] { return Ask<ChangeRolePostParam>({{}}, &Api::AddChangeRolePostParam); }}},
        {"see requests", {SUB_LEADER, [&] {
             return Ask<ClanJoinRequestListPostParam>({clanId, 0, 0}, &Api::AddClanJoinRequestListPostParam);
         }}},
        {"accept", {SUB_LEADER, [&] {
             return Ask<ClanJoinRequestAcceptPostParam>({1, clanId}, &Api::AddClanJoinRequestAcceptPostParam);
         }}},
        {"refuse", {SUB_LEADER, [&] {
             return Ask<ClanJoinRequestRejectPostParam>({1, clanId}, &Api::AddClanJoinRequestRejectPostParam);
         }}},
        {"look for players", {SUB_LEADER, [&] {
             return Ask<ClanSearchUserPostParam>({2}, &Api::AddClanSearchUserPostParam);
         }}},
        {"invite", {SUB_LEADER, [&] { return Ask<ClanInvitePostParam>({1, ""}, &Api::AddClanInvitePostParam); }}},
        {"take back an invitation", {SUB_LEADER, [&] {
             return Ask<ClanInviteCancelPostParam>({1}, &Api::AddClanInviteCancelPostParam);
         }}},
        {"see whom it invites", {SUB_LEADER, [&] {
             return Ask<ClanInvitedUserListPostParam>({clanId, 0, 0}, &Api::AddClanInvitedUserListPostParam);
         }}},
        {"exist", {MEMBER, [&] { return Ask<CheckExistClanPostParam>({}, &Api::AddCheckExistClanPostParam); }}},
    };
    // The comparison below needs the roles to rise from INVALID_VALUE over MEMBER and SUB_LEADER
    // to LEADER.
    for (const auto& [account, role] : {std::pair(leader, LEADER), {subLeader, SUB_LEADER}, {member, MEMBER},
                                        {stranger, INVALID_VALUE}}) {
        Be(account);
        for (const auto& [what, one] : cases) {
            std::string refusal = one.ask();
            // These two texts alone mean that the right is missing. Another refusal, say for a
            // request that doesn't exist, shows that he got past that check. If the wording of the
            // refusals changes, this must change too.
            bool mayNot = refusal.starts_with("Only ") || refusal == "You are in no clan.";
            EXPECT_EQ(role >= one.least, !mayNot) << what << " as " << NameOf(role) << ": " << refusal;
        }
        // The leader is left out, for he would succeed, and the clan is needed by the accounts
        // after him and by the count at the end.
        if (role != LEADER)
            EXPECT_NE("", Ask<ClanBreakUpPostParam>({clanId}, &Api::AddClanBreakUpPostParam));
    }
    Be(leader);
    // Leader, sub-leader and member: nothing that was tried above has brought anybody in or thrown
    // anybody out.
    EXPECT_EQ(3, Look()->MemberInfoList.Count());
}
