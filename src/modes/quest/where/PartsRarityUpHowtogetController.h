// Where something is found, in one list: the quests that drop it, then the shops that sell it.
#pragma once

#include "modes/quest/where/MaterialQuestList.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsRarityUpHowtogetController final : public CustomUIScrollContentController {
public:
    using Plate = MaterialQuestList::Plate;

    // What doesn't exist is left out. Who taps a shop is on his way there when `onShop` has been called.
    void InitHowtoget(const List<int>& quests, const List<eSystemId>& features, Action<int> onQuest,
                      Action<eSystemId> onShop);
    static List<Plate> CreatePlates(const List<int>& quests, const List<eSystemId>& features);

    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<SceneObject> alertCanNotItem;   // while the list is empty
    List<Plate> howtogetInfo;
    Action<int> callbackQuest, callbackSystem;
};
