/*
 * Packs a request's fields once and later joins those bytes with the player's id in a single map.
 */
#include "network/PostParams.h"

#include "engine/net/MessagePack.h"

void PostParams::PackFields(const FieldTable& table, const void* record)
{
    Packer packer;
    packer.Fields(table, record);
    fields = std::move(packer.bytes);
    fieldCount = static_cast<int>(table.fields.size());
}

std::string PostParams::Pack() const
{
    Packer packer;
    // One entry more for viewer_id: 3 fields announce a map of 4.
    packer.Map(fieldCount + 1);
    packer.Raw(fields);
    packer.Text("viewer_id");
    packer.Text(viewer_id);
    return std::move(packer.bytes);
}
