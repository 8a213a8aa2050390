// Moves a player's data to another device: by his id and the link password that he has set, or by an account of another
// service that he has linked to it.
#include "outgame/account/SocialAccountTasks.h"
#include "server/Api.h"

namespace {

struct LinkPassword {
    void Fields(FieldList& list);
    std::string linkPassword;   // its digest; empty: there is none
};
struct MovedPlayer {
    void Fields(FieldList& list);
    int chainedViewerId;
};

}

FIELDS(LinkPassword, Optional(linkPassword))
FIELDS(MovedPlayer, chainedViewerId)

static void SetPassword(Visit& visit, const PublishTransitionCodePostParams& request)
{
    // Replaces whatever password was set before, so a device that still holds the old one is
    // refused by Move.
    visit.player.Write(LinkPassword{request.password});
}

// An empty result covers an unknown id, a request without a password and a wrong password alike.
// The test for an empty request matters on its own: a player who has set no password reads as
// empty, and two empty strings would match.
static std::optional<Player> Find(Visit& visit, const TransitionCodePostParams& request)
{
    auto player = visit.players.FindByViewerId(request.inputViewerId);
    if (!player || request.password.empty() || player->Read<LinkPassword>().linkPassword != request.password)
        return {};
    return player;
}

// The "now" fields describe the player who asks, the others the one found. If nobody was found,
// those stay as TransitionCodeAnswer sets them up; that is an answer, not a refusal.
static TransitionCodeAnswer Tell(Visit& visit, const std::optional<Player>& player)
{
    TransitionCodeAnswer answer;
    UserInfo now = visit.player.Read<Profile>().userInfo;
    answer.nowName = now.UserName;
    answer.nowTeamLevel = std::to_string(now.TeamLevel);
    answer.nowTutorialFlag = now.TutorialFlag;
    answer.nowFavoriteUnitId = now.FavoriteUnitId;
    if (player) {
        UserInfo found = player->Read<Profile>().userInfo;
        answer.chainedViewerId = player->viewerId;
        answer.name = found.UserName;
        answer.teamLevel = std::to_string(found.TeamLevel);
        answer.tutorialFlag = found.TutorialFlag;
        answer.favoriteUnitId = found.FavoriteUnitId;
    }
    return answer;
}

static TransitionCodeAnswer FindByPassword(Visit& visit, const TransitionCodePostParams& request)
{
    return Tell(visit, Find(visit, request));
}

// Searches again instead of relying on what FindByPassword told, since the password may have been
// replaced between the two requests. Finding nobody is a refusal here.
static MovedPlayer Move(Visit& visit, const TransitionCodePostParams& request)
{
    auto player = Find(visit, request);
    if (!player)
        throw Refusal("The link password has changed.");
    visit.players.ExchangeDevices(visit.player, *player);
    return {player->viewerId};
}

// The request's socialAccountId names a sign-in, not the account itself; Recognise turns it into
// the account's id. An empty id ends in a refusal, so callers use the result unchecked.
static std::string SignedInAs(Visit& visit, const SocialAccountPostParams& request)
{
    std::string id = OutsideAccounts(visit.players.database)
                         .Recognise(static_cast<OutsideAccounts::ACCOUNT_TYPE>(request.socialAccountType),
                                    request.socialAccountId, visit.player.viewerId, visit.time);
    if (id.empty())
        throw Refusal("This sign-in isn't valid any more. Please sign in again.");
    return id;
}

// The sign-in isn't used up here, which leaves it to UpdateAccount. An account that leads to no
// player gives an answer with only the asking player's fields filled.
static TransitionCodeAnswer FindByAccount(Visit& visit, const SocialAccountPostParams& request)
{
    OutsideAccounts accounts(visit.players.database);
    auto service = static_cast<OutsideAccounts::ACCOUNT_TYPE>(request.socialAccountType);
    return Tell(visit, visit.players.FindByViewerId(accounts.PlayerOf(service, SignedInAs(visit, request))));
}

static UpdateSocialAccountAnswer UpdateAccount(Visit& visit, const UpdateSocialAccountPostParams& request)
{
    using enum QuendoNetworkDefine::CONNECT_TYPE;
    OutsideAccounts accounts(visit.players.database);
    auto service = static_cast<OutsideAccounts::ACCOUNT_TYPE>(request.socialAccountType);
    const std::string id = SignedInAs(visit, request);
    auto wish = static_cast<QuendoNetworkDefine::CONNECT_TYPE>(request.connectType);
    // Looked up anew, because the link may have changed since FindByAccount showed it. Empty means
    // that the account leads to nobody.
    auto owner = visit.players.FindByViewerId(accounts.PlayerOf(service, id));

    UpdateSocialAccountAnswer answer{"", wish, service};
    if (wish == SOCIAL_ACCOUNT_CONNECT) {
        // Linking his own account again passes both tests. Together they keep a player from taking
        // over an account that leads to someone else, and from linking a second one of the same
        // service before he has disconnected the first.
        if (owner && owner->viewerId != visit.player.viewerId)
            throw Refusal("This account is linked to other data by now.");
        if (!owner && accounts.LinkedTo(visit.player.viewerId).Contains(service))
            throw Refusal("Your data is linked to another account of this kind. Remove that link first.");
        accounts.Link(service, id, visit.player.viewerId);
    } else if (!owner)
        throw Refusal("This account isn't linked any more.");
    else if (wish == SOCIAL_ACCOUNT_DISCONNECT) {
        // The id 0 stands for nobody, so the link is gone. This also works on an account that
        // leads to another player's data.
        accounts.Link(service, id, 0);
        if (owner->viewerId != visit.player.viewerId)
            answer.socialAccountType = OutsideAccounts::ACCOUNT_TYPE::NONE;   // his own links are as before
    } else if (wish == SOCIAL_ACCOUNT_GAME_DATA_UPDATE && owner->viewerId != visit.player.viewerId) {
        // Needs an owner other than the asking player; with his own account the wish ends in the
        // last refusal.
        visit.players.ExchangeDevices(visit.player, *owner);
        answer.chainedViewerId = std::to_string(owner->viewerId);
    } else
        throw Refusal("This can't be done with an account.");
    // Comes last, so that only a wish that was carried out spends the sign-in: each refusal above
    // throws before it.
    accounts.UseUp(request.socialAccountId);
    return answer;
}

// The client tells it for the publisher's statistics.
static void NoteFailedSignIn(Visit&, const TVLLoginLogParams&) {}

bool HasLinkPassword(const Player& player) { return !player.Read<LinkPassword>().linkPassword.empty(); }

// The paths have no leading slash, as Decide cuts it off before it looks them up.
void AddAccountAnswers(Api& api)
{
    api.Add("account/publish_transition_code", SetPassword);
    api.Add("account/get_by_transition_code", FindByPassword);
    api.Add("account/chain_by_transition_code", Move);
    api.Add("account/get_by_social_account", FindByAccount);
    api.Add("account/chain_by_social_account", UpdateAccount);
    api.Add("log/tvl_login_log", NoteFailedSignIn);
}
