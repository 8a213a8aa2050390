// Asks and changes the server's own tables. Values are bound, whatever they hold.
#pragma once

#include "engine/base/List.h"
#include "engine/database/DBProxy.h"

#include <initializer_list>

class ServerTables {
protected:
    explicit ServerTables(DBProxy& database) : database(database) {}

    // Numbers turn into text here, so a query gets nothing but text. The constructors are implicit
    // so that a call can mix both kinds in one braced list, as in {8, name}.
    struct Value {
        Value(int64_t number) : text(std::to_string(number)) {}
        Value(int number) : text(std::to_string(number)) {}
        Value(const std::string& text) : text(text) {}
        std::string text;
    };
    PreparedQuery Ask(const std::string& question, std::initializer_list<Value> values);
    int NumberOf(const std::string& question, std::initializer_list<Value> values);   // 0: no answer
    List<int> NumbersOf(const std::string& question, std::initializer_list<Value> values);
    void Do(const std::string& order, std::initializer_list<Value> values);

private:
    // Only referred to, so it must outlive this object.
    DBProxy& database;
};
