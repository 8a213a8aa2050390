// The player's state, as the title and home ask for it.
#include "outgame/home/HomeRequests.h"
#include "outgame/mission/MissionRequests.h"
#include "player/LoadRequests.h"
#include "server/ClanHelpEquipment.h"
#include "server/ClanHelpSupport.h"
#include "server/ClanBattle.h"
#include "server/Clans.h"
#include "server/Days.h"
#include "server/Dungeon.h"
#include "server/EventBook.h"
#include "server/Lobbies.h"
#include "server/LoginBonuses.h"
#include "server/MasterBook.h"
#include "server/Missions.h"
#include "server/Race.h"
#include "server/Raid.h"
#include "server/SeasonPacks.h"
#include "server/Stories.h"
#include "server/Tips.h"

#include <nlohmann/json.hpp>

// Packs the player's stored data in the shape of Answer, then lays over it what must be reckoned
// for this moment. The checks with requires are made when the template is built, so an answer gets
// only the pieces that it has fields for. Without news or bonuses their keys stay as they were
// packed.
template <class Answer>
static std::string Load(Visit& visit, const Notification* news = nullptr, const LoginBonusList* bonuses = nullptr)
{
    auto pieces = nlohmann::json::from_msgpack(visit.player.Pack<Answer>());
    if (bonuses)
        pieces["login_bonus_list"] = ReadPlain(Pack(*bonuses));
    pieces["daily_reset_time"] = NextDay(visit.time);
    if (pieces.contains("campaign_list")) {
        // Emptied first, so that campaigns from the stored data don't stay. It also makes the
        // answer carry an empty list, not null, when none is running; the lists below do the same.
        pieces["campaign_list"] = nlohmann::json::array();
        for (int id : MasterBook().CampaignsAt(visit.time))
            pieces["campaign_list"].push_back(id);
    }
    if constexpr (requires(Answer answer) { answer.ClanLikeCount; })
        pieces["clan_like_count"] = Clans::LikesToday(visit);
    if constexpr (requires(Answer answer) { answer.EventStatuses; }) {
        pieces["event_statuses"] = nlohmann::json::array();
        for (const EventStatus& event : EventBook::Running(visit.time))
            pieces["event_statuses"].push_back(ReadPlain(Pack(event)));
    }
    if constexpr (requires(Answer answer) { answer.DungeonInfo; }) {
        Dungeon dungeon(visit);
        DungeonInfo info{dungeon.AreaId(), dungeon.TriesLeft(), dungeon.OpenAreas()};
        pieces["dungeon_info"] = ReadPlain(Pack(info));
    }
    if constexpr (requires(Answer answer) { answer.UnlockStoryIds; }) {
        pieces["unlock_story_ids"] = nlohmann::json::array();
        for (int id : Stories::OpenOfEvents(visit))
            pieces["unlock_story_ids"].push_back(id);
    }
    // When there is no quest to return to, the key keeps what was packed above. The same goes for
    // the race.
    if constexpr (requires(Answer answer) { answer.CooperationQuestResume; })
        if (auto quest = Lobbies::QuestToReturnTo(visit))
            pieces["cooperation_quest_resume"] = nlohmann::json::from_msgpack(Pack(*quest));
    if constexpr (requires(Answer answer) { answer.Cf; })
        if (auto race = Race::Today(visit))
            pieces["cf"] = nlohmann::json::from_msgpack(Pack(*race));
    if (news)
        pieces["notification"] = nlohmann::json::from_msgpack(Pack(*news));
    std::string packed;
    nlohmann::json::to_msgpack(pieces, packed);
    return packed;
}

// The bonus comes first, so that its presents are counted in what follows.
template <class Answer>
static std::string LoadOfDay(Visit& visit)
{
    LoginBonusList bonuses = LoginBonuses::Today(visit);
    // Nothing names this object again: what it does happens as it is made or ends, and it lives
    // until Load has packed the answer.
    LentUnits units(visit);
    return Load<Answer>(visit, nullptr, &bonuses);
}

static std::string LoadIndex(Visit& visit, const LoadIndexPostParam&) { return LoadOfDay<LoadIndexReceiveParam>(visit); }

// Goes the same way as LoadIndex. Only the answer type differs, and with it the pieces that Load
// fills in.
static std::string LoadNextDay(Visit& visit, const LoadNextDayIndexPostParam&)
{
    return LoadOfDay<LoadNextDayIndexReceiveParam>(visit);
}

// All that may change the player's data comes before Load, because Load packs that data as it is
// then. A step put after it would be missing from this answer.
static std::string HomeIndex(Visit& visit, const HomeIndexPostParam& request)
{
    Tips::Remember(visit.player, request.tipsIdList);
    Clans::TellAtHome(visit);
    ClanBattle::TellAtHome(visit);
    Raid::TellAtHome(visit);
    EquipmentRequests::TellAtHome(visit, request.messageId);
    Notification news;
    SeasonPacks packs(visit);
    packs.RemindOnce();
    packs.Save();
    // Missions are counted after the packs are saved, here as in MissionIndex.
    news.Mission = Missions::Count(visit);
    return Load<HomeIndexReceiveParam>(visit, &news);
}

static std::string MissionIndex(Visit& visit, const MissionIndexPostParam&)
{
    SeasonPacks(visit).Save();
    // The result is dropped, since this answer is loaded without news.
    Missions::Count(visit);
    return Load<MissionIndexReceiveParam>(visit);
}

void AddLoadAnswers(Api& api)
{
    api.Add("home/index", HomeIndex);
    api.Add("load/index", LoadIndex);
    api.Add("load/next_day_index", LoadNextDay);
    api.Add("mission/index", MissionIndex);
}
