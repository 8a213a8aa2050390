/*
 * Declares the fields bgm_key and music_id of MusicIdData, both optional.
 */
#include "sound/MusicIdData.h"

FIELDS(MusicIdData, Optional(bgm_key), Optional(music_id))
