// Accounts of other services, which this server plays: a few made-up people have one each. A player links his game data
// to an account, and finds it by that on another device.
//
// Nobody outside learns an account's id. Whoever signs in gets a word that can't be guessed, and the game shows that
// instead: it serves the first player who does, for one change, and not for long.
#pragma once

#include "network/QuendoNetworkDefine.h"
#include "server/ServerTables.h"

class OutsideAccounts : ServerTables {
public:
    using ACCOUNT_TYPE = QuendoNetworkDefine::ACCOUNT_TYPE;

    static void MakeTables(DBProxy& database);
    explicit OutsideAccounts(DBProxy& database) : ServerTables(database) {}

    struct Account {
        std::string person, id;
    };
    List<Account> At(ACCOUNT_TYPE service);

    // The word for this sign-in
    std::string SignIn(ACCOUNT_TYPE service, const std::string& id, int64_t time);
    // The account's id; empty when the word isn't his, or not any more. Whoever has linked his data may go on asking.
    std::string Recognise(ACCOUNT_TYPE service, const std::string& word, int viewerId, int64_t time);
    void UseUp(const std::string& word);

    int PlayerOf(ACCOUNT_TYPE service, const std::string& id);   // whose data is linked to it; 0: nobody's
    void Link(ACCOUNT_TYPE service, const std::string& id, int viewerId);   // 0: to nobody
    List<ACCOUNT_TYPE> LinkedTo(int viewerId);
};
