// The notices of missions, as the view manager knows them. They are made in outgame/mission/PartsMissionNoticeWindow.h.
#pragma once

#include "engine/scene/Component.h"

class MissionNoticeWindowBase : public Component {
public:
    virtual void Open(bool isObeyView) = 0;   // some screens don't want news of missions
    virtual void CancelOpen() = 0;            // what is about to be shown waits for the next Open
};
