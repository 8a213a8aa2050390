// What the cover shows on the way to each screen.
#pragma once

enum class eSystemId : int;
enum class eViewId : int;

struct TipsData {
    bool EnableTips = true;
    eSystemId TipsContentsId{};   // only comics of this feature; 0: of any
};

namespace TipsUtil {

TipsData GetTipsData(eViewId view);

}
