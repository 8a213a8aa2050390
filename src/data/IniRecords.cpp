/*
 * Names the fields of both id and value pairs.
 */
#include "data/IniRecords.h"

FIELDS(IniPair, Key, Val)
FIELDS(MessageIni, MessageId, Message)
