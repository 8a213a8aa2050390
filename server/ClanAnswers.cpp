// Finding, joining and running a clan.
#include "data/CurrencyRecords.h"
#include "data/UnitDataForView.h"
#include "outgame/clan/ClanRequests.h"
#include "server/ClanBattle.h"
#include "server/ClanHelpEquipment.h"
#include "server/ClanHelpSupport.h"
#include "server/Clans.h"
#include "server/Household.h"
#include "server/MasterBook.h"
#include "server/People.h"
#include "server/Rewards.h"

namespace {

// Names just the part of the player's record that TellClan reads, the equipment in stock.
struct Stock {
    void Fields(FieldList& list);
    List<InventoryInfo> userEquip;
};
// Likewise for the clan part, of which only the time of the latest request is used.
struct Requested {
    void Fields(FieldList& list);
    ::UserClan userClan;
};

}

FIELDS(Stock, userEquip)
FIELDS(Requested, userClan)

static List<Shared<ClanMemberInfo>> MembersOf(Clans& clans, int clanId)
{
    List<Shared<ClanMemberInfo>> members;
    // Looks up the role of each member anew, so a list made after a change of roles shows the new
    // ones.
    for (int viewerId : clans.MembersOf(clanId))
        members.Add(MakeShared<ClanMemberInfo>(clans.Describe(viewerId, clans.RoleOf(viewerId))));
    return members;
}

// His own clan, or the one whose answer he waits for
static ClanInfoReceiveParam TellClan(Visit& visit, const ClanInfoPostParam& request)
{
    Clans clans(visit);
    // Nothing below uses this object. It is made for what its making does, so it must not be
    // dropped as superfluous.
    LentUnits units(visit);   // what they have earned until now
    ClanInfoReceiveParam answer;
    answer.ClanStatus = clans.TakeStatus();
    // Both are 0 if there is none. His own clan goes before one that he has only asked.
    int clanId = clans.ClanOf(visit.player.viewerId), asked = clans.AskedBy(visit.player.viewerId);
    if (clanId || asked) {
        answer.Clan = MakeShared<ClanData>();
        answer.Clan->Detail = clans.Describe(clanId ? clanId : asked);
        answer.Clan->Members = MembersOf(clans, clanId ? clanId : asked);
        ClanBattle battle(visit);
        // Must come before the ranks are read below: the list shares the Detail of the answer, so
        // what is filled in there shows up here.
        battle.AddRanks({answer.Clan->Detail});
        answer.ClanPoint = battle.Points();
        answer.RemainingCount = battle.ChallengesLeft();
        answer.CurrentPeriodRanking = answer.Clan->Detail->CurrentPeriodRanking;
        answer.LastTotalRanking = answer.GradeRank = answer.Clan->Detail->GradeRank;
    }
    // Relies on the order of the roles: sub-leaders and whoever ranks above them learn of
    // requests. Only the first page, up to now, is looked at.
    if (clans.RoleOf(visit.player.viewerId) >= eClanRole::SUB_LEADER)
        answer.HaveJoinRequest = clans.RequestsTo(clanId, 0, visit.time).Count();
    answer.LatestRequestTime = visit.player.Read<Requested>().userClan.LatestRequestTime;
    // Somebody who still waits for an answer sees the clan above, but has no part in its equipment
    // requests.
    if (clanId) {
        EquipmentRequests requests(visit, clanId);
        answer.IsEquipRequestFinishChecked = requests.Describe(requests.LatestOwn()).IsFinishChecked;
    }
    // The likes are taken only for a member, and the count is stored within the condition. The
    // purse is told only if there were new likes.
    if (clanId && (answer.UnreadLikedCount = clans.TakeLikes()) > 0)
        answer.UserGold = Household(visit).Purse();
    // The list of equipment can be long, so it is sent only if the client asks for it.
    if (request.getUserEquip)
        for (const InventoryInfo& piece : visit.player.Read<Stock>().userEquip)
            answer.UserEquip.Add({piece.Id, piece.Stock});
    return answer;
}

static OtherClanInfoReceiveParam TellOtherClan(Visit& visit, const OtherClanInfoPostParam& request)
{
    Clans clans(visit);
    OtherClanInfoReceiveParam answer;
    answer.Clan = MakeShared<OtherClanData>();
    answer.Clan->Detail = clans.Describe(request.clanId);
    answer.Clan->Members = MembersOf(clans, request.clanId);
    answer.Clan->InviteId = clans.InvitationFrom(request.clanId);
    // Fills in the ranks through the shared Detail, after Describe has made it.
    ClanBattle(visit).AddRanks({answer.Clan->Detail});
    return answer;
}

static ClanCreateReceiveParam Found(Visit& visit, const ClanCreatePostParam& request)
{
    ClanCreateReceiveParam answer;
    answer.ClanId =
        Clans(visit).Found({request.clanName, request.description, request.joinCondition, request.activity});
    // Whoever founds a clan belongs to it at once, so there is no request to wait for. If Found
    // throws, no answer is sent.
    answer.ClanStatus = eUserClanJoinStatus::JOINING;
    return answer;
}

static ClanUpdateReceiveParam Change(Visit& visit, const ClanUpdatePostParam& request)
{
    Clans clans(visit);
    // Require checks the role and returns the id of his own clan. The client therefore never says
    // which clan is to be changed, here and in the other handlers for leaders and sub-leaders.
    int clanId = clans.Require(eClanRole::LEADER);
    clans.Change(clanId, {request.clanName, request.description, request.joinCondition, request.activity});
    ClanUpdateReceiveParam answer;
    answer.Clan = clans.Describe(clanId);
    return answer;
}

static ClanBreakUpReceiveParam Dissolve(Visit& visit, const ClanBreakUpPostParam&)
{
    Clans clans(visit);
    ClanBreakUpReceiveParam answer;
    // Require is an argument of the call, so the role is checked before anything is dissolved.
    answer.AddPresentCount = clans.Dissolve(clans.Require(eClanRole::LEADER));
    return answer;
}

static ClanLeaveReceiveParam Leave(Visit& visit, const ClanLeavePostParam&)
{
    ClanLeaveReceiveParam answer;
    answer.AddPresentCount = Clans(visit).Leave();
    return answer;
}

static ClanJoinReceiveParam Join(Visit& visit, const ClanJoinPostParam& request)
{
    ClanJoinReceiveParam answer;
    // The status tells the client whether he is in or has to wait, so it comes from Ask and isn't
    // set here.
    answer.ClanStatus = Clans(visit).Ask(request.clanId, request.fromInvite != 0);
    return answer;
}

static void TakeBack(Visit& visit, const ClanJoinRequestCancelPostParam& request)
{
    Clans(visit).TakeBack(request.clanId);
}

static void Expel(Visit& visit, const ClanRemovePostParam& request)
{
    Clans clans(visit);
    // The first argument is the leader's own clan, the second whom the client named.
    clans.Expel(clans.Require(eClanRole::LEADER), request.removeViewerId);
}

static ClanSearchReceiveParam Search(Visit& visit, const ClanSearchPostParam& request)
{
    Clans clans(visit);
    ClanSearchReceiveParam answer;
    Clans::Texts sought{request.clanName, "", request.joinCondition, request.activity};
    for (int clanId : clans.Search(sought, request.memberConditionRange))
        answer.List.Add(clans.Describe(clanId));
    // One call for the whole list, after all clans have been added, so that the ranks are worked
    // out together.
    ClanBattle(visit).AddRanks(answer.List);
    return answer;
}

static ClanSearchUserReceiveParam SearchPlayers(Visit& visit, const ClanSearchUserPostParam& request)
{
    Clans clans(visit);
    // Only the check matters here, as the players sought belong to no clan and the id isn't
    // needed.
    clans.Require(eClanRole::SUB_LEADER);
    MasterBook book;
    // Reads one end of the range of levels. The column is put into the statement as it stands, so
    // pass only fixed names, as below, and never a text from the request.
    auto end = [&](const std::string& column) {
        return book.NumberOf("SELECT " + column + " FROM clan_invite_level_group WHERE level_group_id = ",
                             request.levelGroupId);
    };
    ClanSearchUserReceiveParam answer;
    for (int viewerId : clans.FreePlayers(end("team_level_from"), end("team_level_to")))
        answer.SearchUserList.Add(MakeShared<ClanMemberInfo>(clans.Describe(viewerId, eClanRole::INVALID_VALUE)));
    return answer;
}

static ClanJoinRequestListReceiveParam ListRequests(Visit& visit, const ClanJoinRequestListPostParam& request)
{
    Clans clans(visit);
    int clanId = clans.Require(eClanRole::SUB_LEADER);
    ClanJoinRequestListReceiveParam answer;
    // The first request brings 0 and gets the present time back. If the client sends that along
    // for the following pages, all of them are cut off at the same moment, and requests that
    // arrive meanwhile don't shift the rows.
    answer.OldestTime = request.oldestTime ? request.oldestTime : visit.time;
    for (int viewerId : clans.RequestsTo(clanId, request.page, answer.OldestTime)) {
        People::Portrait person = People::PortraitOf(*visit.players.FindByViewerId(viewerId));
        auto row = MakeShared<JoinRequestUserInfo>();
        row->ViewerId = viewerId;
        row->Name = person.user.UserName;
        row->Level = person.user.TeamLevel;
        row->Comment = person.user.UserComment;
        row->FavoriteUnit = person.favorite;
        row->Emblem = person.user.Emblem;
        answer.List.Add(row);
    }
    return answer;
}

static void Accept(Visit& visit, const ClanJoinRequestAcceptPostParam& request)
{
    Clans clans(visit);
    // Sub-leaders may accept and refuse, while expelling takes the leader.
    clans.Accept(clans.Require(eClanRole::SUB_LEADER), request.requestViewerId);
}

static void Refuse(Visit& visit, const ClanJoinRequestRejectPostParam& request)
{
    Clans clans(visit);
    clans.Refuse(clans.Require(eClanRole::SUB_LEADER), request.requestViewerId);
}

static ChangeRoleReceiveParam ChangeRoles(Visit& visit, const ChangeRolePostParam& request)
{
    Clans clans(visit);
    int clanId = clans.Require(eClanRole::LEADER);
    // Collects all changes first and hands them over in one call, so that Clans can judge them
    // together, such as when one leader follows another.
    List<Clans::Role> roles;
    for (const RoleInfo& role : request.roleInfo)
        roles.Add({role.viewerId, role.roleId});
    clans.Change(clanId, roles);
    ChangeRoleReceiveParam answer;
    // Read again after the change, so the client gets the roles as they are now.
    answer.Members = MembersOf(clans, clanId);
    return answer;
}

static ClanLikeReceiveParam Like(Visit& visit, const ClanLikePostParam& request)
{
    ClanLikeReceiveParam answer;
    // Like returns what StaminaOf turns into the form that the client expects.
    answer.StaminaInfo = Rewards::StaminaOf(Clans(visit).Like(request.targetViewerId));
    return answer;
}

// Has no answer of its own: the client learns from a refusal that he is in no clan.
static void CheckExists(Visit& visit, const CheckExistClanPostParam&) { Clans(visit).Require(eClanRole::MEMBER); }

// Handlers with an answer and those that return nothing are added alike. The paths are what the
// client asks for and must match its requests.
void AddClanAnswers(Api& api)
{
    api.Add("clan/info", TellClan);
    api.Add("clan/others_info", TellOtherClan);
    api.Add("clan/create", Found);
    api.Add("clan/update", Change);
    api.Add("clan/breakup", Dissolve);
    api.Add("clan/leave", Leave);
    api.Add("clan/join", Join);
    api.Add("clan/join_request_cancel", TakeBack);
    api.Add("clan/remove", Expel);
    api.Add("clan/search_clan", Search);
    api.Add("clan/search_user", SearchPlayers);
    api.Add("clan/join_request_list", ListRequests);
    api.Add("clan/join_request_accept", Accept);
    api.Add("clan/join_request_reject", Refuse);
    api.Add("clan/change_role", ChangeRoles);
    api.Add("clan/like", Like);
    api.Add("clan/check_exist_clan", CheckExists);
}
