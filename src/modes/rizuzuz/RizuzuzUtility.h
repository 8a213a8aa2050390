// Rules of story events.
#pragma once

#include "modes/rizuzuz/RizuzuzDefine.h"

enum class eEventPeriod : int;
enum class eSystemId : int;

namespace Master {
struct NaviComment;
}

namespace RizuzuzUtility {

std::string CreateRizuzuzQuestName(int questId);

eEventPeriod CalcEventPeriod(int eventId);   // by the clock, whatever the server last said

bool IsEventSystemId(eSystemId systemId);     // a part of story events
bool IsReleasedContent(eSystemId systemId);   // of the chosen event: whether that part is open

// What explains the chosen event: one page for each text of these kinds. The ids number the pictures of the pages. False
// when there is none.
bool GetHowToPlayTextArray(const List<RizuzuzDefine::DescriptionType>& selected, List<int>& resIds,
                           List<std::string>& textArray);

// Whether the event's guide may say this now.
bool CheckNaviComment(const Master::NaviComment& comment);

}
