/*
 * Looks up whether a view's cover has tips: three views have them off, others get the defaults of
 * TipsData.
 */
#include "ui/screen/TipsUtil.h"

#include "ui/screen/ViewDefine.h"

TipsData TipsUtil::GetTipsData(eViewId view)
{
    static const Dictionary<eViewId, TipsData> TIPS{
        {eViewId::BATTLE, {.EnableTips = false}},
        {eViewId::LOGING_BONUS, {.EnableTips = false}},
        {eViewId::ASSETS_DOWNLOAD, {.EnableTips = false}},
    };
    return TIPS.Get(view, {});
}
