// What a request sends: the fields of its own record, packed as soon as it is queued, and who the player is.
#pragma once

#include "engine/base/Fields.h"

class PostParams {
public:
    PostParams() = default;
    template <class Record>
        requires(!std::is_same_v<Record, PostParams>)
    PostParams(const Record& record)
    {
        if constexpr (requires(Record& any, FieldList& list) { any.Fields(list); })   // some have no fields
            PackFields(FieldsOf<Record>(), &record);
    }

    std::string viewer_id;
    std::string Pack() const;

private:
    void PackFields(const FieldTable& table, const void* record);

    std::string fields;
    int fieldCount = 0;
};
