// What was said in the lobby, the oldest first. It is kept in CoopTempData; the rows look like those of a clan's chat.
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsClanChatTemplate;

enum class eRequestDirection : int { UP = 1, DOWN };   // to older messages, to newer ones

class PartsCoopChatListController final : public CustomUIScrollContentController, private ManagerReferences {
public:
    void Initialize(Action<> getPastChat);   // asked for when the oldest one is seen
    void PartsCoopChatListCreate(eRequestDirection direction, bool setBottom);   // messages have come
    void SetLowerEnd(int offset);   // the view becomes that much longer, and ends with the last one

private:
    void Wake() override { FindManagers(); }
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Layout(const List<int>& heights, eRequestDirection direction, bool setBottom);

    Ref<PartsClanChatTemplate> partsCoopChatForCalcSize;   // measures rows, and is never seen
    Action<> getPastChatCallback;
    bool canAdditionalRequest = false;
};
