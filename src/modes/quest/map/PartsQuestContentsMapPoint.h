// The way from an area's map to another feature, open once a certain quest has been cleared.
#pragma once

#include "modes/quest/map/PartsMapPoint.h"

class CustomUILabel;
namespace Master {
struct ContentMapData;
}

class PartsQuestContentsMapPoint final : public PartsMapPoint {
public:
    // Null where there is none. The first handler gets the feature, the other one the quest that opens it.
    void Initialize(Ref<const Master::ContentMapData> content, Action<int> onTap, Action<int> onTapDisabled);
    bool IsSetContentMapData() const { return bool(contentMapData); }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> contentNameLabel;
    Ref<const Master::ContentMapData> contentMapData;
};
