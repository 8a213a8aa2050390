// All emblems that the player can know of: which he has, how the others are earned, and which he wears.
#pragma once

#include "data/master/emblem/MasterEmblemData.h"
#include "outgame/emblem/SortDefine.h"
#include "ui/screen/ViewBase.h"

// Holds the screen's state between the server's answers and the player's taps. StartView only
// begins the work: Begin completes it when the answer arrives and reports the view as started. The
// selected and current ids are kept apart, so an emblem can be looked at without being worn.
class CustomUIButton;
class CustomUILabel;
class PartsEmblemListScrollController;
class PartsOrderButton;
class PartsEmblemSortButton;
class UITexture;
struct EmblemTempData;
struct EmblemTopReceiveParam;

class ViewEmblem final : public ViewBase {
public:
    void StartView() override;
    // Nothing has to be wound down, so the end is reported at once.
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void SetUpButtons();
    void Begin(const EmblemTopReceiveParam& answer);
    void ShowList();
    void ShowCurrentEmblem(int emblemId);
    void ShowSelectedEmblem(int emblemId);
    void onClickEmblem(int emblemId);
    void onClickChange();
    void onClickChangeDisabled();
    void OnChanged();
    void OnDestroy() override;

    Ref<PartsEmblemListScrollController> emblemList;
    Ref<CustomUILabel> achievementLabel;
    Ref<PartsEmblemSortButton> filterButton;
    Ref<PartsOrderButton> orderButton;
    Ref<UITexture> currentEmblemTexture, selectedEmblemTexture;
    Ref<CustomUILabel> currentEmblemName, selectedEmblemName, howToGetLabel;
    Ref<CustomUIButton> changeButton;

    Shared<EmblemTempData> tempData;   // has the player's emblems
    // Set in Begin and passed to the list again after a change, without another request.
    List<MasterEmblemData::Row> allEmblemList;
    // 0 means no emblem.
    int currentEmblemId = 0, selectedEmblemId = 0;
};
