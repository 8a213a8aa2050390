/*
 * Names the fields of chosen and owned music, all optional.
 */
#include "data/MusicIdData.h"

FIELDS(MusicIdData, Optional(bgmKey), Optional(musicId))
FIELDS(MusicPurchasedData, Optional(MusicId), Optional(PurchasedTime))
