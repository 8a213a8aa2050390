// A list of stories, or of chapters.
#pragma once

#include "engine/base/Callback.h"
#include "story/menus/PartsStoryPlate.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Shows one type of story plate at a time in a scrolling list. Show replaces the whole content,
// and GetPlateButton then finds the button of a plate by its story or group id once it has been
// filled.
class PartsStoryPlateController final : public CustomUIScrollContentController {
public:
    using StoryPlateType = PartsStoryPlate::StoryPlateType;

    void Show(StoryPlateType type, const List<int>& ids, Action<> onPushPlate, int lockedGroupId = 0);
    Ref<CustomUIButton> GetPlateButton(int id) const { return buttons.Get(id, nullptr); }   // null while it isn't seen

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    StoryPlateType plateType{};
    List<int> ids;
    Action<> callBack;
    int lockStoryGroupId = 0;
    Dictionary<int, Ref<CustomUIButton>> buttons;
};
