// The parties that the player saves under names, in tabs of ten.
#pragma once

#include "data/UserRecords.h"

namespace MyPartyDefine {

constexpr int MY_PARTY_MAX_TAB = 5;
constexpr int MY_PARTY_MAX_LIST = 10;

}

struct MyPartyInfo {
    Shared<UserMyPartyTab> Tab;
    List<Shared<UserMyParty>> Party;   // all ten, in their order; the blank ones, too
};
