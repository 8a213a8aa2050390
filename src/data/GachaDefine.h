// The kinds of gacha, and of draws.
#pragma once

#include "engine/base/Fields.h"

// What the server is told of a draw
NAMED_ENUM(eGachaDrawType, INVALID_VALUE = -1, Free = 1, Payment, Ticket, Discount, CampaignSingle, Campaign10Shot,
           StartDash, Legend)

namespace GachaDefine {

constexpr int GACHA_TYPE_UP_LIMIT = 10000;   // each type has so many ids, from its own number on

// MAX also stands for none
NAMED_ENUM(eGachaType, NONE, NORMAL = 10000, PLATINUM = 20000, PICKUP = 30000, ANNIVERSARY = 40000, FESTIVAL = 50000,
           START_DASH = 60000, LEGEND = 70000, MAX = 80000)

// The buttons of a gacha. Limited is once a day: cheaper, or free. StartDash and Legend are ten draws, once only.
NAMED_ENUM(eGachaPullType, None, Limited, Single, Multi, StartDash, Legend)
constexpr int GACHA_PULL_MAX_COUNT = 10;

enum class eDummyDLBarState : int { Off, GetNewUnit };   // whether a loading bar builds up before somebody new comes

}
