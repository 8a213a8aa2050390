/*
 * Plays whole meetings against a real Lobby, with lambdas in place of connections and the time
 * passed in as a number, so nothing has to wait. Join() and Say() send what a client would; what
 * the lobby answers is parsed and kept for each member, as short signs in heard and in full in
 * last. The tests then compare the signs, whose order matters, or look into the last message.
 * Connections are numbered in the order they are made, and the tests name them by these numbers
 * when they cut one.
 */
#include "server/CoopQuest.h"
#include "server/Lobby.h"
#include "server/MasterBook.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using nlohmann::json;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int HOST = 1, ANN = 2, BO = 3, CY = 4;
constexpr int64_t START = 1'000'000, RESUME_TIMEOUT = 60;

// What each member hears, as "uri viewer": refusals have an exclamation mark.
struct Meeting : testing::Test {
    Lobby lobby{8, {.questId = 41001001}, Person(HOST), START, RESUME_TIMEOUT};
    std::map<int, std::vector<std::string>> heard;
    std::map<int, json> last;
    int connections = 0;

    static LobbyMember Person(int viewerId)
    {
        LobbyMember person;
        person.user.ViewerId = person.party.ViewerId = viewerId;
        person.user.UserName = "P" + std::to_string(viewerId);
        person.party.Party.Resize(1);
        person.party.Party[0].UnitId = 100101 + viewerId;
        return person;
    }
    void Connect(int viewerId)
    {
        // The number counts on over all members: after Meet({HOST, ANN, BO}) they have 1, 2 and 3,
        // and whoever connects next gets 4. An added Connect() therefore shifts the numbers in
        // later Disconnect() calls.
        EXPECT_TRUE(lobby.Connect(viewerId, ++connections, [this, viewerId](const char*, const std::string& text) {
            json message = last[viewerId] = json::parse(text);
            std::string sign = message.value("result_code", 1) == 1 ? "" : "!";
            heard[viewerId].push_back(sign + message["uri"].dump() + " " + message["viewer_id"].dump());
        }));
    }
    void Join(int viewerId)
    {
        // The order is that of a real arrival: he must be expected before he can connect, and
        // admitted before his 1101 is accepted.
        lobby.Expect(Person(viewerId));
        Connect(viewerId);
        lobby.Admit(viewerId);
        Say(viewerId, 1101);
    }
    void Say(int viewerId, int uri, json more = json::object(), int64_t later = 1)
    {
        more["uri"] = uri;
        more["viewer_id"] = HOST;   // whatever he claims
        lobby.Hear(viewerId, more.dump(), START + later);
    }
    // The viewer id doubles as the frame, so in a promotion BO with 3 is ahead of ANN with 2.
    void AllReady(int state, std::initializer_list<int> members)
    {
        for (int viewerId : members)
            Say(viewerId, 3001, {{"ready_state", state}, {"frame", viewerId}});
    }
    // Empties the list as it reads, so the next call gives just what has come since. The full
    // message in last stays.
    std::vector<std::string> Hear(int viewerId) { return std::exchange(heard[viewerId], {}); }
    void Forget() { heard.clear(); }

    void Meet(std::initializer_list<int> members)
    {
        for (int viewerId : members)
            Join(viewerId);
        Forget();
    }
};

}

TEST_F(Meeting, TellsEverybodyWhoComesAndGoes)
{
    Join(HOST);
    EXPECT_THAT(Hear(HOST), ElementsAre("1302 1", "1101 1", "1201 1", "1203 1"));
    Join(ANN);
    EXPECT_THAT(Hear(ANN), ElementsAre("1302 2", "1101 2", "1201 2", "1203 2"));
    EXPECT_THAT(Hear(HOST), ElementsAre("1101 2"));
    EXPECT_EQ(json({{1, 1, "P1"}, {2, 2, "P2"}}), [&] {
        json members;
        for (const json& member : last[HOST]["party"])
            members.push_back({member["viewer_id"], member["type"], member["user_name"]});
        return members;
    }());
    EXPECT_EQ(100103, last[HOST]["all_party"][1]["party"][0]["unit_id"]);

    Join(BO);
    Join(CY);
    EXPECT_THAT(Hear(CY), ElementsAre("1302 4", "!1101 4")) << "three are enough";
    Forget();
    Say(ANN, 1102);
    EXPECT_THAT(Hear(ANN), ElementsAre("1102 2"));
    EXPECT_THAT(Hear(BO), ElementsAre("1102 2"));
    EXPECT_EQ(2u, last[BO]["party"].size());
    EXPECT_FALSE(lobby.Find(ANN)) << "who comes back needs the server's leave";
    // A guest who loses his connection before the quest is out at once, while the host gets some
    // time to come back.
    lobby.Disconnect(BO, 3, START);
    EXPECT_THAT(Hear(HOST), ElementsAre("1102 2", "1102 3"));
}

TEST_F(Meeting, IsOverWhenItsHostOrItsTimeIs)
{
    Meet({HOST, ANN});
    lobby.Disconnect(HOST, 1, START + 10);   // his game was minimised
    // One second short of the timeout, so nobody is told anything yet.
    lobby.PassTime(START + 10 + RESUME_TIMEOUT - 1);
    EXPECT_THAT(Hear(ANN), IsEmpty());
    Connect(HOST);
    Say(HOST, 1301);
    EXPECT_THAT(Hear(HOST), ElementsAre("1302 1", "1301 1"));
    // Far beyond the first timeout: his return has stopped that clock, and the lobby's own 1800
    // seconds aren't over.
    lobby.PassTime(START + 1000);
    EXPECT_FALSE(lobby.IsOver());

    lobby.Disconnect(HOST, 3, START + 1000);
    lobby.PassTime(START + 1000 + RESUME_TIMEOUT);
    EXPECT_THAT(Hear(ANN), ElementsAre("1004 1"));
    EXPECT_TRUE(lobby.IsOver());
    EXPECT_FALSE(lobby.Connect(HOST, 9, nullptr));

    // The host ends the lobby by breaking it up as well as by leaving. Each way needs a lobby of
    // its own, as the first one leaves it over.
    for (int uri : {1004, 1102}) {
        Lobby another(9, {}, Person(HOST), START, RESUME_TIMEOUT);
        another.Connect(HOST, 1, [](const char*, const std::string&) {});
        another.Admit(HOST);
        another.Hear(HOST, R"({"uri":1101})", START);
        another.Hear(HOST, json({{"uri", uri}}).dump(), START);
        EXPECT_TRUE(another.IsOver()) << uri;
    }
    Lobby old(10, {}, Person(HOST), START, RESUME_TIMEOUT);
    // This host has never connected, and still the lobby outlasts the 60 seconds; it ends at 1800,
    // not at 1799.
    old.PassTime(START + Lobby::OPEN_SECONDS - 1);
    EXPECT_FALSE(old.IsOver());
    old.PassTime(START + Lobby::OPEN_SECONDS);
    EXPECT_TRUE(old.IsOver());
}

TEST_F(Meeting, LetsEverybodyDoOnlyWhatIsHis)
{
    lobby.Expect(Person(CY));
    Connect(CY);   // but nobody has let him in
    Meet({HOST, ANN});
    // Besides senders without the right, the host himself is refused: for an order with a stranger
    // (77), with somebody twice or with no list at all, for a missing flag, for reports and a
    // burst that don't fit the state, and for numbers that nobody may send.
    for (auto [sender, uri, more] : std::initializer_list<std::tuple<int, int, json>>{
             {CY, 1101, {}},
             {CY, 4001, {{"message_id", 1}, {"create_time", 5}}},
             {ANN, 1004, {}},
             {ANN, 1003, {{"speed_flag", 0}}},
             {ANN, 2003, {{"order", {2, 1}}}},
             {ANN, 3004, {}},
             {ANN, 2004, {}},
             {HOST, 2003, {{"order", {1, 2, 77}}}},
             {HOST, 2003, {{"order", {1, 1}}}},
             {HOST, 2003, {{"order", "all"}}},
             {HOST, 1003, {}},
             {HOST, 3001, {{"ready_state", 2}, {"frame", 0}}},
             {HOST, 3001, {{"ready_state", 99}, {"frame", 0}}},
             {HOST, 3006, {{"unit_id", 100102}, {"unit_owner_id", HOST}}},
             {HOST, 1202, {}},
             {HOST, -5, {}}}) {
        Say(sender, uri, more.is_null() ? json::object() : more);
        EXPECT_THAT(Hear(sender), ElementsAre("!" + std::to_string(uri) + " " + std::to_string(sender)));
        EXPECT_EQ(6, last[sender]["client_behavior"]) << "he stays";
    }
    for (const char* nonsense : {"", "{", "7", "[]", R"({"uri":"x"})", R"({"uri":null})", "{}"})
        lobby.Hear(ANN, nonsense, START);
    // One refusal for each of the seven texts, so broken input neither throws nor goes unanswered.
    EXPECT_EQ(7u, Hear(ANN).size());
    EXPECT_THAT(Hear(HOST), IsEmpty()) << "nobody else hears of it";

    Say(HOST, 2003, {{"order", {2, 1}}});
    EXPECT_EQ(json({2, 1}), last[ANN]["order"]);
    Say(HOST, 1003, {{"speed_flag", 0}});
    EXPECT_EQ(0, last[ANN]["speed_flag"]);
    Say(ANN, 4001, {{"message_id", 12}, {"create_time", 5}});
    EXPECT_EQ(12, last[HOST]["message_id"]);
    EXPECT_EQ(ANN, last[HOST]["viewer_id"]);
}

TEST_F(Meeting, GoesOnWhenAllAreReady)
{
    Meet({HOST});
    AllReady(0, {HOST});
    EXPECT_THAT(Hear(HOST), ElementsAre("3001 1")) << "alone he can't start";
    Meet({ANN, BO});
    AllReady(0, {ANN});
    Say(ANN, 3003);
    AllReady(0, {HOST, BO});
    // ANN took her report back, so the other two don't start the quest; there is no 3002 until she
    // reports again.
    EXPECT_THAT(Hear(HOST), ElementsAre("3001 2", "3003 2", "3001 1", "3001 3"));
    AllReady(0, {ANN});
    EXPECT_THAT(Hear(BO), testing::Contains("3002 1"));
    EXPECT_EQ(json({{"lobby_id", 8}, {"ready_state", 0}, {"admin_viewer_id", HOST}, {"uri", 3002}, {"result_code", 1},
                    {"viewer_id", HOST}}),
              last[BO]);

    // Whoever leaves keeps nobody waiting.
    AllReady(1, {HOST, ANN});
    Forget();
    // BO's was the one report lacking. His leaving has to check the rest again, or the other two
    // would wait for good.
    lobby.Disconnect(BO, 3, START);
    EXPECT_THAT(Hear(ANN), ElementsAre("1102 3", "3002 1"));

    // A new admin is who has come farthest.
    AllReady(2, {HOST, ANN});
    lobby.Disconnect(HOST, 1, START);
    Forget();
    AllReady(5, {ANN});
    EXPECT_EQ(ANN, last[ANN]["admin_viewer_id"]);
    Say(ANN, 3004);
    EXPECT_THAT(Hear(ANN), ElementsAre("3001 2", "3002 2", "3004 2"));

    // He comes back into the wave, where the admin's battle stands.
    lobby.quest = std::make_shared<CoopQuest>(41001001, List<CoopMemberUnit>(), 7);
    Connect(BO);
    // The way back takes two messages: BO's wish goes to the admin as 3102, and the frame in her
    // answer, 77, comes to BO as resume_frame.
    Say(BO, 3101);
    EXPECT_THAT(Hear(ANN), ElementsAre("3102 3"));
    Say(ANN, 3102, {{"resume_viewer_id", BO}, {"frame", 77}, {"accept_wave", 1}, {"accept_battle_user", ANN}});
    EXPECT_THAT(Hear(BO), ElementsAre("1302 3", "3101 3"));
    EXPECT_EQ(77, last[BO]["resume_frame"]);
    EXPECT_EQ(2u, last[ANN]["party"].size());
    lobby.Expect(Person(CY));
    Connect(CY);
    Say(CY, 3101);
    EXPECT_THAT(Hear(CY), ElementsAre("1302 4", "!3101 4")) << "nobody has ever let him in";
}

TEST_F(Meeting, PassesTheTurnOnWhenItsOwnerLeavesBeforeTheWave)
{
    Meet({HOST, ANN, BO});
    for (int state : {0, 1})
        AllReady(state, {HOST, ANN, BO});
    // The turns go ANN, HOST, BO, unlike the order in which they joined, so the first to fight
    // isn't the host.
    List<CoopMemberUnit> members;
    for (int viewerId : {ANN, HOST, BO})
        members.Add({viewerId, {*MasterBook().Newcomer(100101, 3, 0)}});
    lobby.quest = std::make_shared<CoopQuest>(41001001, members, 7);
    AllReady(2, {HOST, BO});
    // HOST and BO have both reported, so without ANN the wave could start. But the turn was hers:
    // it passes to HOST and the reports are cleared, which is why the last message is still 1102.
    lobby.Disconnect(ANN, 2, START);
    EXPECT_EQ(HOST, lobby.quest->PlayingViewerId());
    EXPECT_EQ(1102, last[BO]["uri"]) << "they have another battle to load first";
    AllReady(2, {HOST, BO});
    EXPECT_EQ(3002, last[BO]["uri"]);
    // As the admin leaves, ChooseAdmin() takes isStarting back; while it was set, the turn would
    // have stayed with him.
    lobby.Disconnect(HOST, 1, START);
    EXPECT_EQ(BO, lobby.quest->PlayingViewerId()) << "the sign hasn't been given yet";
}

TEST_F(Meeting, AgreesOnTheFrameOfOneBurstAtATime)
{
    Meet({HOST, ANN});
    for (int state : {0, 1, 2})
        AllReady(state, {HOST, ANN});
    json own = {{"unit_id", 100103}, {"unit_owner_id", ANN}}, others = {{"unit_id", 100102}, {"unit_owner_id", HOST}};
    Say(ANN, 3006, own);
    EXPECT_EQ(604, last[ANN]["result_code"]) << "the wave hasn't begun";
    Say(HOST, 3004);
    Say(ANN, 3006, others);
    EXPECT_EQ(500, last[ANN]["result_code"]) << "it isn't his";
    Say(ANN, 3006, own);
    EXPECT_EQ(100103, last[HOST]["unit_id"]);
    // The unit is his own this time; he is refused because ANN's burst is still open.
    Say(HOST, 3006, others);
    EXPECT_EQ(605, last[HOST]["result_code"]);

    // Takes the unit by value, so own and others stay without a frame for the next use.
    auto frame = [](json unit, int at) { return unit["frame"] = at, unit; };
    // If this one counted, the agreed frame would be 999 instead of 50.
    Say(HOST, 3007, frame(others, 999));   // of another burst
    Say(HOST, 3007, frame(own, 50));
    Say(ANN, 3007, frame(own, 40));
    EXPECT_EQ(3008, last[ANN]["uri"]);
    EXPECT_EQ(50, last[ANN]["frame"]) << "all can still reach it";

    Say(HOST, 3006, others);
    Say(HOST, 3007, frame(others, 60));
    // HOST has answered and ANN hasn't; once she is gone, his answer is enough.
    lobby.Disconnect(ANN, 2, START);
    EXPECT_EQ(3008, last[HOST]["uri"]) << "nobody waits for who has gone";
}

TEST_F(Meeting, ChoosesAnotherAdminForWhatIsUnderWay)
{
    Meet({HOST, ANN, BO});
    for (int state : {0, 1})
        AllReady(state, {HOST, ANN, BO});
    lobby.quest = std::make_shared<CoopQuest>(41001001, List<CoopMemberUnit>(), 7);
    AllReady(2, {ANN});
    Forget();
    lobby.Disconnect(HOST, 1, START);
    // Since a promotion is under way this is dropped, and ANN hears no 3001 from him.
    AllReady(2, {BO});   // he hasn't heard of it yet
    EXPECT_THAT(Hear(ANN), ElementsAre("1102 1"));

    // Who comes back waits until they have chosen, and isn't chosen himself.
    lobby.ExpectBack(HOST);
    Connect(HOST);
    // He queues, as nobody is let in during a promotion. Not being in yet, he isn't waited for
    // either, so the reports of ANN and BO suffice.
    Say(HOST, 3101);
    AllReady(5, {ANN});
    EXPECT_THAT(Hear(ANN), ElementsAre("3001 2"));
    AllReady(5, {BO});
    // The choice comes first, with frame 3 against 2, and then the new admin is asked about HOST
    // at once.
    EXPECT_THAT(Hear(BO), ElementsAre("1102 1", "3001 2", "3001 3", "3002 3", "3102 1")) << "he was ahead";
    Say(BO, 3102, {{"resume_viewer_id", HOST}, {"frame", 0}, {"accept_wave", 1}, {"accept_battle_user", ANN}});
    EXPECT_EQ(BO, last[HOST]["admin_viewer_id"]);
    AllReady(2, {ANN, BO});
    Forget();
    // Let back in, he counts again: the reports of the other two weren't enough without his.
    AllReady(2, {HOST});
    EXPECT_THAT(Hear(ANN), ElementsAre("3001 1", "3002 3"));

    // Between the sign that all are ready and the admin's start nobody is let in: he would wait alone.
    lobby.Disconnect(HOST, 4, START);
    Connect(HOST);
    Forget();
    Say(HOST, 3101);
    EXPECT_THAT(Hear(BO), IsEmpty());
    // The sign ends the starting phase, so the wish held back until now reaches the admin right
    // behind the 3004.
    Say(BO, 3004);
    EXPECT_THAT(Hear(BO), ElementsAre("3004 3", "3102 1"));

    // All are gone, and one comes back: he reports from now on.
    for (auto [viewerId, connection] : {std::pair(HOST, 5), {ANN, 2}, {BO, 3}})
        lobby.Disconnect(viewerId, connection, START);
    Connect(ANN);
    Say(ANN, 3101);
    EXPECT_EQ(ANN, last[ANN]["admin_viewer_id"]);
    EXPECT_EQ(0, last[ANN]["resume_frame"]);
}
