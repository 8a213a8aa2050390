// How others have cleared a floor of the tower, or its extra floor.
#pragma once

#include "data/TowerRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// What the dialog is opened with. All its fields are const, so neither the dialog nor its list can
// change them once it is made.
class ParamDialogTowerClearParty final : public ParamDialogCommonAbstract {
public:
    ParamDialogTowerClearParty(const List<TowerReplaySummary>& clears, int questId, bool isExtra,
                               const std::string& floorName);

    const List<TowerReplaySummary> ReplayDataList;
    const int QuestId;
    const bool IsExtra;
};

// The scroll view passes just an index when it wants a plate filled, so the controller has to hold
// the clears, the quest and the kind of floor itself. Initialize must be called before there is
// anything to show.
class PartsTowerClearPartyListController final : public CustomUIScrollContentController {
public:
    void Initialize(const ParamDialogTowerClearParty& param);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<TowerReplaySummary> questCaptureList;
    int questId = 0;
    bool isExtra = false;
};

// Of its two parts just one is visible after InitializeParam: the list, or the notice for an empty
// one.
class PartsDialogTowerClearParty final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    // One above the dialog, so that the list is sorted in front of it: a depth of 10 gives the
    // list 11.
    void SetDepth(int depth) override { scrollController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsTowerClearPartyListController> scrollController;
    Ref<SceneObject> alertObject;   // nobody has told yet
};

namespace Dialogs {

// The caller doesn't say which kind of floor it is, though the dialog's parameter needs to know,
// so questId alone has to tell.
void OpenTowerClearParty(const List<TowerReplaySummary>& clears, int questId);   // of a floor, or of an extra floor

}
