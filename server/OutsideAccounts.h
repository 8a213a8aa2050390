// Accounts of other services, which this server plays: a few made-up people have one each. A player links his game data
// to an account, and finds it by that on another device.
//
// Whoever knows an account's id gets the data. So they can't be guessed, and no page, message or log shows them.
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

    bool IsThere(ACCOUNT_TYPE service, const std::string& id);
    int PlayerOf(ACCOUNT_TYPE service, const std::string& id);   // whose data is linked to it; 0: nobody's
    void Link(ACCOUNT_TYPE service, const std::string& id, int viewerId);   // 0: to nobody
    List<ACCOUNT_TYPE> LinkedTo(int viewerId);
};
