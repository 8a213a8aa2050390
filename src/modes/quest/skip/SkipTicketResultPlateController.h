// The results of skipped runs, plate by plate: each comes with a blow in the scene above, and the list moves on. At its
// end stands all of it together.
#pragma once

#include "modes/quest/skip/SkipPlate.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsSkipTicketResultPlate;

class SkipTicketResultPlateController final : public CustomUIScrollContentController {
public:
    // The scene that the plates wait for, and what they tell whoever shows them.
    struct Listeners {
        Action<int> onPlate;        // this one begins; the runs come first
        Func<bool> isScenePlaying;  // its last blow
        Action<> onScrolled;
        Action<> onEnd;
    };
    void Init(float playSpeed, const Listeners& given);
    void StartAnimation();
    void SkipToEnd();   // shows the last plate at once

    const List<SkipPlate>& Plates() const { return plates; }

    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    Routine Present();
    Routine ScrollTo(int plate);
    float ScrollValueOf(int plate) const;
    Ref<PartsSkipTicketResultPlate> FindPlate(int plate) const;
    void End();

    Ref<SceneObject> dragArea;

    List<SkipPlate> plates;
    Listeners listeners;
    float speed = 1;
    int animeItemCount = 0;   // plates that have appeared
    float scrollValue = 0;
    Routine presentation;
};
