/*
 * Passes item_detail through TextUtil::ReplaceNewLine at each call; the row itself stays as read.
 */
#include "data/master/room/MasterRoomItemDetail.h"

#include "core/text/TextUtil.h"

std::string Master::RoomItemDetail::name() const { return TextUtil::ReplaceNewLine(item_detail); }
