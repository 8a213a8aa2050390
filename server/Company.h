// Members of lobbies whom nobody plays, for tests and scripts with a single client. They are people of this server, by
// their number in content/people/people.json, and do what a client would do for them. Once all have set out they do what
// everybody waits for by themselves, but never report for the others. An order is one of
//     3 opens 41001001   a lobby for this quest, for everybody
//     3 invites 41001001 his clan to one
//     3 joins            the newest lobby, as for the next ones
//     3 is ready
//     3 waits            he isn't ready any more
//     3 helps            in the battle, with the next of his party
//     3 says Hello       a number is a stamp
//     3 leaves           or closes the lobby, if it is his
//     3 is lost          his connection ends
#pragma once

#include <cstdint>
#include <string>

class Api;
class Downloads;
struct Lobbies;

void OrderCompany(const std::string& order, Api& api, Lobbies& lobbies, const Downloads& downloads, int64_t time);
