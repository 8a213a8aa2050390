// Players who meet in the clans of a server of their own: one plays at a time.
#pragma once

#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "data/ClanTempData.h"
#include "network/Certification.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "server/TestQuests.h"

struct Nothing {
    void Fields(FieldList&) {}
};

struct ClansOfServer : QuestsOfServer {
    using QuestsOfServer::QuestsOfServer;

    static constexpr int CRUMBS = 2, IRON_THIMBLE = 3, JUST_US = 4, KITES = 5;   // from the text of the people
    static constexpr int WREN = 90'000'031, HAZEL = 90'000'033;                 // in no clan

    // An installation of its own
    struct Account {
        // Filled from whoever is playing when the object is made. To come back to a player, make
        // one before another takes over.
        std::string udid = Toolbox::SavedataManager->GetString(eSaveKey::UDID);
        int viewerId = Certification::ViewerId(), shortUdid = Certification::ShortUdid();
    };
    Account SignUpAnew()
    {
        // Without the old ids the login makes a new player. The Account returned is built after it
        // and so holds the new ids.
        Certification::InitializeFileds();
        game.LogIn();
        Load();
        return {};
    }
    // Puts the ids of an earlier player back and logs in as him.
    void Be(const Account& account)
    {
        Toolbox::SavedataManager->SetString(eSaveKey::UDID, account.udid);
        Certification::SetViewerId(account.viewerId);
        Certification::SetShortUdid(account.shortUdid);
        // The session at hand is the other player's, so it is dropped before the login begins a
        // new one.
        Certification::SetSessionId("");
        game.LogIn();
        Load();
    }
    void Later(int64_t seconds)
    {
        // Brings the game's idea of the time up to date, as the new time is reckoned from it. The
        // order to the server names a full date, not a distance; the second Load lets the game
        // learn of it.
        Load();
        server.Obey("time " + DateTime(user()->NowUnixTime() + seconds).ToString("yyyy/MM/dd HH:mm:ss"));
        user()->TimeData.InitNextDayTime();   // or the new day would lead to the title
        Load();
    }

    template <class Request>
    std::string Ask(const Request& request, void (ApiManager::*add)(const Request&))
    {
        (ApiManager::Instance().Get()->*add)(request);
        // Sends what was added above. An empty string means that nothing was refused.
        return Exec();
    }
    std::string Join(int clanId, bool isInvited = false)
    {
        return Ask<ClanJoinPostParam>({clanId, isInvited}, &ApiManager::AddClanJoinPostParam);
    }
    std::string Found(eClanJoinCondition condition, const std::string& name = "Larks")
    {
        return Ask<ClanCreatePostParam>({name, "Early", condition, eClanActivityGuideline::GUIDELINE_1},
                                        &ApiManager::AddClanCreatePostParam);
    }
    std::string Promote(int viewerId, eClanRole role)
    {
        return Ask<ChangeRolePostParam>({{{viewerId, role}}}, &ApiManager::AddChangeRolePostParam);
    }
    Shared<ClanTempData> Look()
    {
        // Thrown away first, so that what is returned comes from the server's answer and not from
        // an earlier look or another player.
        ClanTempData::DeleteInstance();
        EXPECT_EQ("", Ask<ClanInfoPostParam>(ClanInfoPostParam::Of(0), &ApiManager::AddClanInfoPostParam));
        return ClanTempData::Instance();
    }
    Shared<MyProfileCardScore> CardScore()   // what the player's card can tell of him
    {
        Shared<MyProfileCardScore> score;
        // The callback only waits here; it runs during Exec(), while score still exists. If the
        // request is refused, score stays null.
        ApiManager::Instance()->AddProfileMakerGetMyProfilePostParam(
            {}, Bind(ApiManager::Instance(), [&score](const ProfileMakerGetMyProfileReceiveParam& answer) {
                score = answer.Score;
            }));
        EXPECT_EQ("", Exec());
        return score;
    }
    // Goes by the member list as it was at the last Look, so look again after a change.
    static bool Has(const ClanTempData& clan, int viewerId)
    {
        for (const Shared<ClanMemberInfo>& member : clan.MemberInfoList)
            if (member->ViewerId == viewerId)
                return true;
        return false;
    }
};
