/*
 * Defines both emblem calls and lists the fields they carry.
 */
#include "outgame/emblem/EmblemRequests.h"

#include "network/Api.h"

FIELDS(EmblemTopReceiveParam, UserEmblemList)
FIELDS(EmblemChangePostParam, emblemId)

DEFINE_API(EmblemTop)
DEFINE_API(EmblemChange)
