// The names of the themes of rooms, from the lines of a CSV text. They have no table in the database.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/Format.h"
#include "engine/base/List.h"
#include "engine/base/Text.h"

class MasterRoomItemTheme {
public:
    struct RoomItemTheme {
        int id = 0;
        std::string name;
    };
    Dictionary<int, RoomItemTheme> dictionary;   // by their place, from 0

    explicit MasterRoomItemTheme(const List<List<std::string>>& rows)
    {
        for (const List<std::string>& row : rows) {
            auto id = ParseInt(row[0]);
            if (!id)
                throw FormatError("a theme's id is no number: " + row[0]);
            dictionary.Add(dictionary.Count(), {*id, row[1]});
        }
    }
};
