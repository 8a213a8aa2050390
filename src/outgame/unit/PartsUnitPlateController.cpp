/*
 * Shows the units as rows of plates in a scroll, with headings between them, and answers taps on
 * them. The tab and the two sort buttons each change one part of the shared order and then call
 * Sort, which builds all rows and heights anew. The scroll asks for the rows by index, and
 * callbackContentSetData fills them from the same list. Init has to run first, since it finds the
 * managers and reads the saved order.
 */
#include "outgame/unit/PartsUnitPlateController.h"

#include "core/text/TextId.h"
#include "data/TutorialDefine.h"
#include "data/UnitUtility.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/unit/UnitCollection.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/TutorialState.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/unit/PartsSortButton.h"
#include "ui/unit/UnitDialogs.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(CustomUIScrollContentController, PartsUnitPlateController, positionTab, orderButton, sortButton, myPartyButton)

static constexpr int ADD_TITLE_PLATE_HEIGHT = 30, ONLY_PLATE_HEIGHT = 184;
// Indexed by the number of the tab, so it must keep the order of the tabs.
static constexpr eUnitBattlePos TAB_POSITIONS[] = {eUnitBattlePos::ALL, eUnitBattlePos::FRONT, eUnitBattlePos::MIDDLE,
                                                   eUnitBattlePos::BACK};

void PartsUnitPlateController::Init()
{
    FindManagers();
    // Type and direction come from the save data, but the position starts at ALL, to agree with
    // tab 0 selected below.
    order = {eUnitBattlePos::ALL, saveDataMgr->ViewUnitTopSortType(), saveDataMgr->ViewUnitTopSortOrder()};
    positionTab->SetSelectedTab(0);
    positionTab->SetTabButtonCallback(Bind(this, &PartsUnitPlateController::onClickPositionTab));
    orderButton->Button()->onClick = {Bind(this, &PartsUnitPlateController::onOrderButton)};
    sortButton->Button()->onClick = {Bind(this, &PartsUnitPlateController::onSortButton)};
    myPartyButton->onClick = {&Dialogs::OpenDialogMyPartyListEdit};
    Sort();
}

void PartsUnitPlateController::Sort()
{
    sortButton->ChangeObject(order.type);
    orderButton->ChangeObject(order.order);
    UnitCollection::Lists lists = UnitCollection::Sorted(order);
    sortUnitParamList.Clear();
    AddRows(lists.first);
    // The heading stands only if somebody follows it. AddRows opens a new row for its first unit,
    // so locked units never share a row with the others, even if the last one has places left.
    if (!lists.locked.IsEmpty())
        sortUnitParamList.Add({eTextId::UNIT_LIST_LOCK_CHARA_TITLE, {}});
    AddRows(lists.locked);
    List<int> heights;
    // One height for each row, in the same order, since the scroll knows the rows by index alone.
    for (const Row& row : sortUnitParamList)
        heights.Add(row.title != eTextId::NONE ? ADD_TITLE_PLATE_HEIGHT : ONLY_PLATE_HEIGHT);
    CreateIndexVariable(eResourceId::SCROLL_ITEM_PARTS_UNIT_PLATES, heights.Count(), heights, FirstShownRow(),
                        eIndexPos::TOP);
}

// The first tutorial leads to one of its own units, wherever she stands.
int PartsUnitPlateController::FirstShownRow() const
{
    // Outside the first tutorial, or if her unit is in no row, the list starts at the top.
    if (TutorialState::IsStartTutorial())
        for (int i = 0; i < sortUnitParamList.Count(); i++)
            for (const auto& unit : sortUnitParamList[i].units)
                if (unit.unitId == TutorialDefine::TUTORIAL_PARTY_MEMBER_1)
                    return i;
    return 0;
}

void PartsUnitPlateController::AddRows(const List<UnitListPlates::Unit>& units)
{
    for (int i = 0; i < units.Count(); i++) {
        // Unit number PLATE_MAX opens the second row and takes its place 0. Places left over in
        // the last row keep what an empty Row holds.
        if (i % UnitListPlates::PLATE_MAX == 0)
            sortUnitParamList.Add({eTextId::NONE, {}});
        sortUnitParamList[sortUnitParamList.Count() - 1].units[i % UnitListPlates::PLATE_MAX] = units[i];
    }
}

void PartsUnitPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<UnitListPlates>(contents, dataIndex, sortUnitParamList.Count(), [this](UnitListPlates& line, int index) {
        const Row& row = sortUnitParamList[index];
        // A heading has no units, so neither the plates nor the tutorial search may follow.
        if (row.title != eTextId::NONE)
            return line.Initialize(row.title);
        line.Initialize(row.units, index, order.type, Bind(this, &PartsUnitPlateController::onUnitPlateClicked),
                        Bind(this, &PartsUnitPlateController::onUngetUnitPlateClicked));
        // Only after Initialize, because the search asks the line for the plate of a unit that has
        // just been put there.
        FindTutorialUnit(line, row);
    });
}

// A later tutorial leads to whoever can come.
void PartsUnitPlateController::FindTutorialUnit(const UnitListPlates& line, const Row& row)
{
    // In the first tutorial the button is taken again whenever her row is filled. Otherwise the
    // first unlocked unit that is found stays, since a button already set ends the search. Places
    // with unit 0 are passed over.
    bool isFirst = TutorialState::IsStartTutorial();
    for (const auto& [unitId, type] : row.units)
        if (isFirst ? unitId == TutorialDefine::TUTORIAL_PARTY_MEMBER_1
                    : !tutorialUnitButton && unitId != 0 && UserData::Instance()->IsUnlockUnit(unitId))
            tutorialUnitButton = line.GetTutorialUnitPlate(unitId);
}

void PartsUnitPlateController::onClickPositionTab(int tab)
{
    // Unlike type and direction, the position is not saved.
    order.position = TAB_POSITIONS[tab];
    Sort();
}

void PartsUnitPlateController::onOrderButton()
{
    order.order = UnitSort::Opposite(order.order);
    saveDataMgr->SetViewUnitTopSortOrder(order.order);
    Sort();
}

void PartsUnitPlateController::onSortButton()
{
    // The priority that the dialog also reports is not used here.
    Dialogs::OpenUnitSort(order.type, UnitSort::SortTypes(),
                          Bind(this, [this](UnitSort::eSortType type, UnitSort::ePriorityType) {
                              order.type = type;
                              saveDataMgr->SetViewUnitTopSortType(type);
                              Sort();
                          }));
}

void PartsUnitPlateController::onUnitPlateClicked(int unitId)
{
    // Set before the view changes, so that the choice is already there when the next screen
    // starts.
    TempData::Instance()->SelectedUnitId = unitId;
    viewMgr->ChangeView(eViewId::UNIT_DETAIL);
}

void PartsUnitPlateController::onUngetUnitPlateClicked(int unitId, UnitPlateType type)
{
    Action<> refresh = Bind(this, &PartsUnitPlateController::Sort);
    // Stays empty for plates of any type but these two, and the dialog opens all the same. Sort is
    // handed on as the refresh, because a unit who has come belongs in another place of the list.
    Action<int> onOk;
    if (type == UnitPlateType::UNIT_GET)
        onOk = Bind(this, [refresh](int id) { UnitCollection::Welcome(id, refresh); });
    else if (type == UnitPlateType::CLASS_GET)
        onOk = Bind(this, [refresh](int id) { UnitCollection::WelcomeNewForm(id, refresh); });
    Dialogs::OpenUnitReleaseDialog(unitId, onOk, refresh);
}
