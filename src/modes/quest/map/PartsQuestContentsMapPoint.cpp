/*
 * Fills a map point from one content row with its lock, icon, name and tap handlers. A null row is
 * stored too and the rest left alone, so IsSetContentMapData turns false.
 */
#include "modes/quest/map/PartsQuestContentsMapPoint.h"

#include "data/master/quest/MasterContentMapData.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsQuestContentsMapPoint, contentNameLabel)

void PartsQuestContentsMapPoint::Initialize(Ref<const Master::ContentMapData> content, Action<int> onTap,
                                            Action<int> onTapDisabled)
{
    contentMapData = content;
    if (!content)
        return;
    // Copied out, so that the handlers work on plain numbers when a tap comes later.
    int condition = content->condition_quest_id, systemId = content->system_id;
    auto record = UserData::Instance()->QuestMapParameterDictionary.TryGet(condition);
    // A quest without a record counts as not cleared.
    SetLocked(!record || record->ClearFlg <= 0);
    SetIcon(content->icon_id);
    contentNameLabel->SetText(content->name);
    questPointButton->onClick = {Bind(this, [onTap, systemId] { onTap(systemId); })};
    questPointButton->onDisabledClick = {Bind(this, [onTapDisabled, condition] { onTapDisabled(condition); })};
}
