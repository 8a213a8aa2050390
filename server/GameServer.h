// The other end of the game's network, for one machine: it answers the requests and has the files to download. It
// listens on 127.0.0.1 only, on threads of its own, until it is destroyed.
//
//     GameServer server({.dataFolder = folder.path});
//     LaunchSettings::Set("api-server", server.Url());
//     server.Obey("fault load/index status=500");
#pragma once

#include <memory>
#include <string>

class GameServer {
public:
    struct Options {
        std::string dataFolder;        // its players
        int port = 0;                  // 0: any free one
        bool isControllable = false;   // takes orders by POST /control, too
        int players = 1;               // programs that play scripts together
    };
    explicit GameServer(const Options& options);
    ~GameServer();
    GameServer(const GameServer&) = delete;

    std::string Url() const;   // "http://127.0.0.1:41234/"
    void EndTurns(int player);   // its program has ended

    // What tests want of it; a mistake is a std::invalid_argument.
    //     fault WHERE ...            see Faults.h
    //     calm                       no more faults
    //     time 2018/04/01 12:59:50   it is this time now
    //     change a/FILE.kesp         gives a file to download other content
    //     company 3 joins            somebody whom nobody plays comes into the newest lobby: see Company.h
    //     tutorial 60                who signs up from now on is in this step of the first tutorial
    //     quest 11018001             and has mastered all quests before this one
    //     clan 2                     and belongs to this clan
    //     piece user_gold {...}      begins with this instead of what lies in content/player/user_gold.json
    //     draw 100701 100101         the next draws bring these units
    //     turn 2 12.5                answers once it is the turn of this player, whose clock says so
    void Obey(const std::string& order);

private:
    struct Running;
    std::unique_ptr<Running> running;
};
