// Moves a player's data to another device, by his id and the link password that he has set.
#include "outgame/account/TransitionCodeTasks.h"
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
    visit.player.Write(LinkPassword{request.password});
}

static std::optional<Player> Find(Visit& visit, const TransitionCodePostParams& request)
{
    auto player = visit.players.FindByViewerId(request.inputViewerId);
    if (!player || request.password.empty() || player->Read<LinkPassword>().linkPassword != request.password)
        return {};
    return player;
}

static TransitionCodeAnswer FindByPassword(Visit& visit, const TransitionCodePostParams& request)
{
    TransitionCodeAnswer answer;
    UserInfo now = visit.player.Read<Profile>().userInfo;
    answer.nowName = now.UserName;
    answer.nowTeamLevel = std::to_string(now.TeamLevel);
    answer.nowTutorialFlag = now.TutorialFlag;
    if (auto player = Find(visit, request)) {
        UserInfo found = player->Read<Profile>().userInfo;
        answer.chainedViewerId = player->viewerId;
        answer.name = found.UserName;
        answer.teamLevel = std::to_string(found.TeamLevel);
        answer.tutorialFlag = found.TutorialFlag;
    }
    return answer;
}

static MovedPlayer Move(Visit& visit, const TransitionCodePostParams& request)
{
    auto player = Find(visit, request);
    if (!player)
        throw Refusal("The link password has changed.");
    visit.players.ExchangeDevices(visit.player, *player);
    return {player->viewerId};
}

bool HasLinkPassword(const Player& player) { return !player.Read<LinkPassword>().linkPassword.empty(); }

void AddAccountAnswers(Api& api)
{
    api.Add("account/publish_transition_code", SetPassword);
    api.Add("account/get_by_transition_code", FindByPassword);
    api.Add("account/chain_by_transition_code", Move);
}
