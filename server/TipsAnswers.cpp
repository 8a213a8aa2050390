// The comics that a player has read while the game loaded: he finds them again on any device.
#include "outgame/album/TipsRequests.h"
#include "server/Api.h"
#include "server/Tips.h"

namespace {

struct Comics {
    void Fields(FieldList& list);

    List<int> tipsIdList;
};

}

FIELDS(Comics, Optional(tipsIdList))

void Tips::Remember(Player& player, const List<int>& newlyRead)
{
    auto comics = player.Read<Comics>();
    for (int id : newlyRead)
        comics.tipsIdList.AddIfNoContains(id);
    player.Write(comics);
}

static void AddTips(Visit& visit, const AddUserTipsPostParam& request) { Tips::Remember(visit.player, request.tipsIdList); }

static GetTipsListReceiveParam ListTips(Visit& visit, const GetTipsListPostParam&)
{
    GetTipsListReceiveParam answer;
    answer.TipsIdList = visit.player.Read<Comics>().tipsIdList;
    return answer;
}

void AddTipsAnswers(Api& api)
{
    api.Add("tips/add_user_tips", AddTips);
    api.Add("tips/get_tips_list", ListTips);
}
