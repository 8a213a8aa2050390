// What the law asks of the people behind the game.
#include "data/player/UserRecords.h"
#include "outgame/support/BirthTask.h"
#include "server/Api.h"

namespace {

struct WhoWasBorn {
    void Fields(FieldList& list);
    ::UserInfo userInfo;
};

}

FIELDS(WhoWasBorn, userInfo)

static void UpdateBirth(Visit& visit, const UpdateBirthPostParams& request)
{
    auto profile = visit.player.Read<WhoWasBorn>();
    profile.userInfo.UserBirth = request.userBirth;
    visit.player.Write(profile);
}

void AddSupportAnswers(Api& api) { api.Add("payment/update_birth", UpdateBirth); }
