/*
 * Keeps the accounts of outside services and the sign-ins under way in two tables. SignIn makes a
 * word for an account, Recognise ties it to the first player who brings it in time and answers the
 * account's id, and UseUp ends it. Link and PlayerOf deal with whose account it is; a viewer_id of
 * 0 means nobody's.
 */
#include "server/OutsideAccounts.h"

#include "core/util/Cryptographer.h"

// Can run again on a filled database: a person who is already there keeps id and link, and the
// newly made id is dropped.
void OutsideAccounts::MakeTables(DBProxy& database)
{
    database.Exec(R"(CREATE TABLE IF NOT EXISTS outside_account (
        service INTEGER, person TEXT, id TEXT, viewer_id INTEGER DEFAULT 0, PRIMARY KEY (service, person));)");
    database.Exec(R"(CREATE TABLE IF NOT EXISTS outside_sign_in (
        word TEXT PRIMARY KEY, service INTEGER, id TEXT, viewer_id INTEGER DEFAULT 0, ends INTEGER);)");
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

// A word made at second 1000 ends at 1600. Its row stays for a day after that, since Recognise can
// still need it; older ones are cleared here.
std::string OutsideAccounts::SignIn(ACCOUNT_TYPE service, const std::string& id, int64_t time)
{
    constexpr int MINUTE = 60, DAY = 24 * 60 * MINUTE;
    Do("DELETE FROM outside_sign_in WHERE ends < ?", {time - DAY});
    std::string word = Cryptographer::generateGuid();
    Do("INSERT INTO outside_sign_in (word, service, id, ends) VALUES (?, ?, ?, ?)",
       {word, static_cast<int>(service), id, time + 10 * MINUTE});
    return word;
}

std::string OutsideAccounts::Recognise(ACCOUNT_TYPE service, const std::string& word, int viewerId, int64_t time)
{
    // Claims the word for this player if nobody has it and it hasn't ended. A second player
    // changes nothing here and finds nothing below.
    Do("UPDATE outside_sign_in SET viewer_id = ? WHERE word = ? AND viewer_id = 0 AND ends >= ?",
       {viewerId, word, time});
    // After its end a word still works for its player if the account is linked to him, so a
    // request repeated after linking gets the same id. Otherwise the answer is empty.
    PreparedQuery known = Ask(R"(
        SELECT id FROM outside_sign_in AS this WHERE word = ? AND service = ? AND viewer_id = ? AND (ends >= ? OR EXISTS
            (SELECT 1 FROM outside_account WHERE id = this.id AND viewer_id = this.viewer_id)))",
                              {word, static_cast<int>(service), viewerId, time});
    return known.Step() ? known.GetText(0) : "";
}

// The row isn't deleted, so that a repeated request can still be recognised. With the end at 0,
// the next SignIn clears it.
void OutsideAccounts::UseUp(const std::string& word)
{
    Do("UPDATE outside_sign_in SET ends = 0 WHERE word = ?", {word});
}

int OutsideAccounts::PlayerOf(ACCOUNT_TYPE service, const std::string& id)
{
    return NumberOf("SELECT viewer_id FROM outside_account WHERE service = ? AND id = ?",
                    {static_cast<int>(service), id});
}

// Replaces whichever player was linked before; an unknown id changes no row.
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
