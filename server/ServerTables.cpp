/*
 * Every call becomes one prepared query whose values are bound as text in the order given, and the
 * callers of Ask differ only in how far they step: once for a number or an order, to the end for a
 * list.
 */
#include "server/ServerTables.h"

PreparedQuery ServerTables::Ask(const std::string& question, std::initializer_list<Value> values)
{
    PreparedQuery query = database.PreparedQuery(question);
    // Places in a query count from 1, not from 0.
    int place = 1;
    for (const Value& value : values)
        query.BindText(place++, value.text);
    return query;
}

int ServerTables::NumberOf(const std::string& question, std::initializer_list<Value> values)
{
    PreparedQuery row = Ask(question, values);
    return row.Step() ? row.GetInt(0) : 0;
}

List<int> ServerTables::NumbersOf(const std::string& question, std::initializer_list<Value> values)
{
    List<int> numbers;
    PreparedQuery rows = Ask(question, values);
    while (rows.Step())
        numbers.Add(rows.GetInt(0));
    return numbers;
}

void ServerTables::Do(const std::string& order, std::initializer_list<Value> values) { Ask(order, values).Step(); }
