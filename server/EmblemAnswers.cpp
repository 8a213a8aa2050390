// Which emblems a player has, and the one that he wears.
#include "outgame/emblem/EmblemRequests.h"
#include "server/Emblems.h"

namespace {

// What is read of a player here. Wear changes userInfo and writes it back together with the list,
// which it leaves as it was.
struct Wearer {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<UserEmblem> userEmblemList;
};

}

FIELDS(Wearer, userInfo, userEmblemList)

bool Emblems::IsOwned(const Player& player, int emblemId)
{
    for (const UserEmblem& emblem : player.Read<Wearer>().userEmblemList)
        if (emblem.EmblemId == emblemId)
            return true;
    return false;
}

static EmblemTopReceiveParam ShowEmblems(Visit& visit, const EmblemTopPostParam&)
{
    EmblemTopReceiveParam answer;
    answer.UserEmblemList = visit.player.Read<Wearer>().userEmblemList;
    return answer;
}

static void Wear(Visit& visit, const EmblemChangePostParam& request)
{
    // Ownership is checked before anything changes, so a refused request leaves the old emblem on.
    if (!Emblems::IsOwned(visit.player, request.emblemId))
        throw Refusal("You haven't earned this emblem.");
    // This is a copy; the new emblem counts only once Write has put it back.
    auto player = visit.player.Read<Wearer>();
    player.userInfo.Emblem = MakeShared<EmblemData>(request.emblemId, 0);
    visit.player.Write(player);
}

void AddEmblemAnswers(Api& api)
{
    api.Add("emblem/top", ShowEmblems);
    api.Add("emblem/change", Wear);
}
