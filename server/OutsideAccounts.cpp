#include "server/OutsideAccounts.h"

#include "core/util/Cryptographer.h"

void OutsideAccounts::MakeTables(DBProxy& database)
{
    database.Exec(R"(CREATE TABLE IF NOT EXISTS outside_account (
        service INTEGER, person TEXT, id TEXT, viewer_id INTEGER DEFAULT 0, PRIMARY KEY (service, person));)");
    OutsideAccounts accounts(database);
    for (ACCOUNT_TYPE service : {ACCOUNT_TYPE::TAVERNEL, ACCOUNT_TYPE::SIGN_IN_WITH_APPLE})
        for (const std::string& person :
             {std::string("Ada Fenwick"), std::string("Ben Okafor"), std::string("Cleo Marsh")})
            accounts.Do("INSERT OR IGNORE INTO outside_account (service, person, id) VALUES (?, ?, ?)",
                        {static_cast<int>(service), person, Cryptographer::generateGuid()});
}

List<OutsideAccounts::Account> OutsideAccounts::At(ACCOUNT_TYPE service)
{
    PreparedQuery rows =
        Ask("SELECT person, id FROM outside_account WHERE service = ? ORDER BY person", {static_cast<int>(service)});
    List<Account> accounts;
    while (rows.Step())
        accounts.Add({rows.GetText(0), rows.GetText(1)});
    return accounts;
}

bool OutsideAccounts::IsThere(ACCOUNT_TYPE service, const std::string& id)
{
    return NumberOf("SELECT COUNT(*) FROM outside_account WHERE service = ? AND id = ?",
                    {static_cast<int>(service), id});
}

int OutsideAccounts::PlayerOf(ACCOUNT_TYPE service, const std::string& id)
{
    return NumberOf("SELECT viewer_id FROM outside_account WHERE service = ? AND id = ?",
                    {static_cast<int>(service), id});
}

void OutsideAccounts::Link(ACCOUNT_TYPE service, const std::string& id, int viewerId)
{
    Do("UPDATE outside_account SET viewer_id = ? WHERE service = ? AND id = ?",
       {viewerId, static_cast<int>(service), id});
}

List<OutsideAccounts::ACCOUNT_TYPE> OutsideAccounts::LinkedTo(int viewerId)
{
    List<ACCOUNT_TYPE> linked;
    for (int service :
         NumbersOf("SELECT service FROM outside_account WHERE viewer_id = ? ORDER BY service", {viewerId}))
        linked.Add(static_cast<ACCOUNT_TYPE>(service));
    return linked;
}
