// A player's party in a row of icons, those who stand in front first.
#pragma once

#include "data/CoopPartyRecords.h"
#include "engine/scene/Component.h"

class UnitIcon;

void ShowCoopParty(List<Ref<UnitIcon>>& icons, const List<Ref<SceneObject>>& places, const List<UserCoopUnitParam>& units,
                   bool isOther);
