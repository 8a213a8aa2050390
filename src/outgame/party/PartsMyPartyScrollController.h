// The saved parties of one tab.
#pragma once

#include "outgame/party/MyPartyDefine.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsCommonMyPartyPlate;

class PartsMyPartyScrollController final : public CustomUIScrollContentController {
public:
    // Must be set before SetMyPartyData is called, as every plate that is filled goes through it.
    Action<PartsCommonMyPartyPlate&, const Shared<UserMyParty>&> fillPlate;

    void SetMyPartyData(const List<Shared<UserMyParty>>& parties, bool isReset);   // isReset: from the top

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // A plate's data index is an index into this list.
    List<Shared<UserMyParty>> dispMyparty;
};
