// The forms of one character side by side. Places stay empty for those that the player doesn't have.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentController.h"

class UnitIcon;

class PartsCharacterAlbumContentObject final : public CustomUIScrollContentObject {
public:
    void SetData(int unitId, const Action<int>& callback, const Action<int>& longPress);

private:
    Ref<UnitIcon> unitIcon;
};

class PartsCharacterAlbumInfoController final : public CustomUIScrollContentController {
public:
    void Initialize(int charaId, Action<int> callback, Action<int> longPressCallback);
    int FormCount() const { return unitIdList.Count(); }

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<int> unitIdList;
    Action<int> iconCallback, iconLongPress;
};
