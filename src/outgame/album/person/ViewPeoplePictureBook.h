// The book of people: whom the player has met, by guild or by the first letter. A tap opens somebody's page.
#pragma once

#include "ui/screen/ViewBase.h"

class PartsStoryGroupPlateController;
class TabObject;

class ViewPeoplePictureBook final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void buttonChange(int tab);
    void onClickPlate(int charaId);

    Ref<TabObject> tabButtons;   // a StoryDefine::CharacterStorySort each
    Ref<PartsStoryGroupPlateController> peopleBookListController;

    List<int> albumViewedIdList;   // the units whose pages he has opened, on this device
};
