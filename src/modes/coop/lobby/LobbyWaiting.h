// What the members of a lobby are waiting for, in a line that each of them can read at a glance.
#pragma once

#include "data/CoopPartyRecords.h"

std::string TellWhatToWaitFor(const List<PartyUserInfo>& members, int viewerId);   // whoever reads it
