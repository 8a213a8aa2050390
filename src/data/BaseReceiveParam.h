// What all answers to the game's requests have in common.
#pragma once

#include "engine/base/Fields.h"

struct Notification;

struct BaseReceiveParam {
    // Brings the answer into the player's state, before the callback gets it. What changes something has its own.
    void Apply() {}

    int ResultCode = 1;   // or one that this API's own screen answers
    Shared<::Notification> Notification;   // news from the clan and others, with any answer
};

// FIELDS of a record of which a server may leave out any.
#define OPTIONAL_FIELDS(Class, ...)                                                                                    \
    void Class::Fields(FieldList& list)                                                                                \
    {                                                                                                                  \
        list.Add(#__VA_ARGS__, {__VA_ARGS__});                                                                         \
        for (FieldTable::Field& field : list.table.fields)                                                             \
            field.isOptional = true;                                                                                   \
    }
