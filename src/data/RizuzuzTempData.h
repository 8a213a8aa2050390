// What the screens of story events hand to each other.
#pragma once

#include "data/EventStatus.h"
#include "data/SystemIdDefine.h"

struct RizuzuzTempData {
    void InitEventStatus(const List<Shared<EventStatus>>& statuses)
    {
        EventStatusList.Clear();
        for (const Shared<EventStatus>& status : statuses)
            if (status->EventType == eEventType::RIZUZUZ)
                EventStatusList.Add(status);
    }

    List<Shared<EventStatus>> EventStatusList;
    int SelectedEventId = 0;
    SystemIdDefine::AreaType SelectedAreaType = SystemIdDefine::AreaType::RIZUZUZ_NORMAL;
    int SelectedQuizId = -1;
    int PlayerUnitId = 0;   // who walks on its map; 0: the player's favourite
    int TutorialAdvId = 0;    // which of the event's stories explains something next
    int TutorialAreaId = 0;   // the new area that is explained
    bool IsOpenStoryDialog = false;    // the event's top is to open its stories
    bool IsGachaIndexAccess = false;   // the event's boxes were looked at today
};
