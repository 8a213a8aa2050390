// Who plays on this server, and what each one has.
#pragma once

#include "data/UserRecords.h"
#include "engine/app/LaunchSettings.h"
#include "engine/database/DBProxy.h"
#include "engine/net/MessagePack.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>

// Records pack an enumeration as a map of one number. The game takes either, but a server gives numbers.
std::string WithPlainEnums(const std::string& packed);
nlohmann::json ReadPlain(const std::string& packed);   // the same, to work on

// What a player has is kept piece by piece, under the keys by which the game is told of it: "user_info". As long as
// nothing changed a piece, it is the sample player's, content/player/user_info.json, who has played for some days. Whoever
// begins with the prologue is given those of content/newcomer/. Any record whose fields bear such
// keys serves to read and write them:
//
//     auto profile = player.Read<Profile>();
//     profile.userInfo.TeamLevel++;
//     player.Write(profile);
class Player {
public:
    int viewerId = 0;   // 0 before the sign-up
    int shortUdid = 0;
    std::string udid;
    std::string sid;   // his session

    template <class Record>
    Record Read() const
    {
        Record record;
        Packed(Pack<Record>()).Read(record);
        return record;
    }
    template <class Record>
    void Write(const Record& record)
    {
        WritePieces(::Pack(record));
    }

    // The pieces that a record would take, ready to be sent.
    template <class Record>
    std::string Pack() const
    {
        return PackPieces(FieldsOf<Record>());
    }

private:
    friend class Players;

    std::string PackPieces(const FieldTable& fields) const;
    void WritePieces(const std::string& packed);

    DBProxy* database = nullptr;
};

// The piece that most answers need
struct Profile {
    void Fields(FieldList& list);
    UserInfo userInfo;
};

class Players {
public:
    static constexpr int FIRST_VIEWER_ID = 100'000'001;   // of who signs up; below it are People

    explicit Players(const std::string& file);

    std::optional<Player> FindByUdid(const std::string& udid);
    std::optional<Player> FindByShortUdid(int shortUdid);
    std::optional<Player> FindByViewerId(int viewerId);

    Player SignUp(const std::string& udid);   // who never got the answer and asks again stays who he is
    void BeginWith(const std::string& key, const std::string& value);   // a piece in place of the sample player's
    void BeginSession(Player& player);
    void ExchangeDevices(const Player& one, const Player& other);   // each plays on with the other's data

    static inline LaunchSetting<int> firstStep{
        "tutorial", 100, "where new players of the own server begin: 0 with the prologue, 20 to 60 with their first quests, "
                       "100 after some days of play"};
    static inline LaunchSetting<int> firstQuest{
        "quest", 0, "new players of the own server have mastered all quests before this one; 0: a few of the first island"};
    static inline LaunchSetting<int> firstClan{
        "clan", 0, "new players of the own server belong to this clan of content/people/clans.json; 0: to none"};

    DBProxy database;

private:
    std::optional<Player> Find(const std::string& condition, const std::string& value);
    void GiveNewcomersPieces(int viewerId);
};
