#include "data/MusicIdData.h"

FIELDS(MusicIdData, Optional(bgm_key), Optional(music_id))
FIELDS(MusicPurchasedData, Optional(MusicId), Optional(PurchasedTime))
