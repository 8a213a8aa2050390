/*
 * Shows the memories of the tower and of events as one scrolling list of plates of several kinds.
 * Each state of the page clears the list, adds its plates from top to bottom and ends with
 * ShowItems, which passes on their number and heights. The plates are then filled through
 * callbackContentSetData, and their taps come back through answers to the methods that build the
 * next state. Initialize has to come first, since it sets the memories, the unlock flags and these
 * answers.
 */
#include "outgame/album/memory/PartsMemoryExtraPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/CustomEasing.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterEventStoryData.h"
#include "engine/base/Text.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "story/menus/StoryLists.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMemoryExtraPlateHeader, button, label, icon, openIcon, Optional(backButton))
FIELDS(PartsMemoryExtraPlate, typeObjects, header, lockHeader, memoryPlates, logoPlates)
FIELDS(PartsMemoryLogoPlate, thumbnail, plateButton)

using enum ExtraPlateItemData::ePlateType;
using enum ExtraPlateItemData::eHeaderCategory;
using enum ExtraPlateItemData::eHeaderType;

// In the order of ePlateType: a header is 87 high, a row of memories 162, a spacer 10. A new type
// needs its height at the same place here.
static constexpr int ITEM_SIZE[] = {87, 112, 162, 200, 25, 10};   // by type
static constexpr int LOGO_ONE_ROW_ITEM_NUM = 4;

void PartsMemoryExtraPlateHeader::SetUp(const ExtraPlateItemData& item, const std::string& eventTitle,
                                        Action<> onTapped, Action<> onBack)
{
    constexpr float OPEN_DEGREE_Z = -90;
    bool isTower = item.HeaderCategory == TOWER, hasBackButton = item.HeaderType == BACK_BUTTON;
    icon->SetSpriteName(isTower ? "icon_21" : "icon_20");
    eTextId name = isTower ? eTextId::TOWER : eTextId::STORY_EVENT;
    // Only the header of a single event shows eventTitle; the one above the banners has a general
    // name.
    label->SetText(item.HeaderCategory == STORY_EVENT ? eventTitle : ConstText::Name(name));
    // A locked header is disabled but still answers a tap, with the notice that is set as
    // onDisabledClick.
    button->SetEnabled(item.PlateType != LOCK_HEADER);
    // With a back button, the header itself takes no taps and only that button leads away.
    button->SetCollider(!hasBackButton);
    button->onClick = {onTapped};
    button->onDisabledClick = {Bind(this, [isTower] {
        ViewManager::Instance()->OpenNoticeWindow(isTower ? eTextId::MENU_ALBUM_TOWER_LOCK_MESSAGE
                                                          : eTextId::MENU_ALBUM_STORY_EVENT_LOCK_MESSAGE);
    })};
    openIcon->SetActive(!hasBackButton && item.PlateType != LOCK_HEADER);
    openIcon->SetLocalRotation(Quaternion::Euler({0, 0, item.HeaderType == OPEN ? OPEN_DEGREE_Z : 0}));
    if (!backButton)
        return;
    backButton->SetActive(hasBackButton);
    backButton->onClick = {onBack};
}

void PartsMemoryLogoPlate::SetupPlateData(int eventId, Action<int> onTapped)
{
    thumbnail->SetMainTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(
        eResourceId::RIZUZUZ_EVENT_BANNER_NEW_VER142, eventId));
    plateButton->onClick = {Bind(this, [onTapped, eventId] { onTapped(eventId); })};
}

void PartsMemoryExtraPlate::SetUp(const ExtraPlateItemData& item, const std::string& eventTitle, const Answers& answers)
{
    // Also switches the other types off, so that a plate shows just one of its objects.
    for (int i = 0; i < typeObjects.Count(); i++)
        typeObjects[i]->SetActive(i == static_cast<int>(item.PlateType));
    if (item.PlateType == HEADER || item.PlateType == LOCK_HEADER)
        (item.PlateType == HEADER ? header : lockHeader)
            ->SetUp(item, eventTitle,
                    Bind(this, [onHeader = answers.onHeader, category = item.HeaderCategory] { onHeader(category); }),
                    answers.onBack);
    if (item.PlateType == MEMORY_ITEMS)
        FillMemoryPlates(memoryPlates, item.MemoryItemList, 0, answers.onMemory);
    // Banners beyond the end of a short row are hidden, and no event is looked up for them.
    for (int i = 0; item.PlateType == EVENT_LOGOS && i < logoPlates.Count(); i++) {
        logoPlates[i]->SetActive(i < item.EventLogoIdList.Count());
        if (i < item.EventLogoIdList.Count())
            logoPlates[i]->SetupPlateData(item.EventLogoIdList[i], answers.onEvent);
    }
}

void PartsMemoryExtraPlateController::Initialize(const List<MemoryGroup>& tower, const List<MemoryGroup>& events,
                                                 MemoryTapped onTapped)
{
    auto user = UserData::Instance();
    // Without this, a second Initialize would add the tower's memories again.
    towerMemories.Clear();
    for (const MemoryGroup& season : tower)
        towerMemories.AddRange(season.Items);
    storyEvents = events;
    isUnlockedTower = StoryLists::IsTowerListed() &&
                      user->CheckStoryTypeAlreadyUnlock(StoryDefine::StoryDetailType::TOWER);
    isUnlockedStoryEvent = user->CheckEventStoryAlreadyUnlock();
    // In the order of the fields of Answers: header, back, event, memory. Back goes from a single
    // event to the banners, not to the closed page.
    answers = {Bind(this, &PartsMemoryExtraPlateController::onClickHeaderButton),
               Bind(this, &PartsMemoryExtraPlateController::createStoryEventLogoOpenScrollContents),
               Bind(this, &PartsMemoryExtraPlateController::createStoryEventOpenScrollContents), std::move(onTapped)};
    createClosedScrollContents();
}

void PartsMemoryExtraPlateController::onClickHeaderButton(eHeaderCategory category)
{
    // A tap on the header of an open section falls through to the last branch and closes it.
    // Opening one section closes the other, as each state is built from nothing. The header of a
    // single event does nothing here.
    if (category == TOWER && !isOpenedTower)
        createTowerOpenScrollContents();
    else if (category == STORY_EVENT_LOGO && !isOpenedStoryEvent)
        createStoryEventLogoOpenScrollContents();
    else if (category != STORY_EVENT)
        createClosedScrollContents();
}

void PartsMemoryExtraPlateController::createClosedScrollContents()
{
    isOpenedTower = isOpenedStoryEvent = false;
    clearItemDataList();
    addCloseHeader(STORY_EVENT_LOGO);
    addCloseHeader(TOWER);
    ShowItems();
}

void PartsMemoryExtraPlateController::createTowerOpenScrollContents()
{
    isOpenedTower = true;
    isOpenedStoryEvent = false;
    clearItemDataList();
    addCloseHeader(STORY_EVENT_LOGO);
    // Taken from the list, because the header above adds one plate if it is locked and two if not:
    // the tower's header is then at 1 or at 2.
    int towerHeader = itemDataList.Count();
    addOpenHeader(TOWER);
    addMemories(towerMemories);
    addFooter();
    ShowItems();
    scrolling = StartRoutine(scrollToIndexPos(towerHeader));
}

// A repeated event shows the first one's banner.
static int EventOf(const MemoryGroup& group)
{
    auto row = MasterDataManager::Instance()->masterEventStoryData->Get(group.StoryGroupId);
    return row ? RizuzuzUtility::GetOriginalEventId(row->value) : 0;
}

void PartsMemoryExtraPlateController::createStoryEventLogoOpenScrollContents()
{
    isOpenedTower = false;
    isOpenedStoryEvent = true;
    clearItemDataList();
    addOpenHeader(STORY_EVENT_LOGO);
    // Six events make two rows, one of four banners and one of two.
    for (int first = 0; first < storyEvents.Count(); first += LOGO_ONE_ROW_ITEM_NUM) {
        ExtraPlateItemData row{.PlateType = EVENT_LOGOS};
        for (int i = first; i < std::min(first + LOGO_ONE_ROW_ITEM_NUM, storyEvents.Count()); i++)
            row.EventLogoIdList.Add(EventOf(storyEvents[i]));
        addItemData(row);
    }
    addFooter();
    addCloseHeader(TOWER);
    ShowItems();
}

// Is reached from a banner, so isOpenedStoryEvent is still true and stays so. The tower's header
// is left out while a single event is shown.
void PartsMemoryExtraPlateController::createStoryEventOpenScrollContents(int eventId)
{
    clearItemDataList();
    addOpenHeader(STORY_EVENT, true);
    int rowsBefore = itemDataList.Count();
    selectedEventTitle = "";
    // An event and its repeats have the same original id, so their memories are shown together
    // under the title of the first that has one. Each group starts on a new row.
    for (const MemoryGroup& group : storyEvents)
        if (EventOf(group) == eventId) {
            if (selectedEventTitle.empty())
                selectedEventTitle = group.Title;
            addMemories(group.Items);
        }
    // Header and spacer make rowsBefore 2. Up to five memories of one group fill a single row,
    // which makes 3 plates, and an empty row is added; seven fill two rows and need none.
    if (itemDataList.Count() == rowsBefore + 1)
        addItemData({.PlateType = MEMORY_ITEMS});   // a sheet of paper isn't that short
    addFooter();
    ShowItems();
}

// Moves the bar so that the plate at index comes to the top. The bar's value is the height above
// that plate, divided by what doesn't fit into the view. With 112 above, 568 in all and a view of
// 400, it goes to 112 / 168, about 0.67.
Routine PartsMemoryExtraPlateController::scrollToIndexPos(int index)
{
    constexpr float SCROLL_TIME = 0.3f;
    float before = 0, all = 0;
    for (int i = 0; i < itemSizeList.Count(); i++) {
        all += static_cast<float>(itemSizeList[i]);
        if (i < index)
            before = all;
    }
    float room = all - curUIScrollContent->CurUIPanel()->ViewSize().y;
    Ref<UIScrollBar> bar = curUIScrollContent->CurUIScrollBar();
    // Everything fits into the view, so there is nothing to scroll and nothing to divide by.
    if (room <= 0)
        co_return;
    // A plate near the end can't reach the top, so the bar stops at 1: 112 above with only 68 to
    // scroll would give 1.65.
    CustomEasing way(CustomEasing::eType::outQuart, bar->Value(), std::min(before / room, 1.0f), SCROLL_TIME);
    while (way.IsMoving()) {
        bar->SetValue(way.GetCurVal(World::Current().DeltaTime()));
        co_await NextFrame();
    }
}

void PartsMemoryExtraPlateController::addCloseHeader(eHeaderCategory category)
{
    bool isUnlocked = category == TOWER ? isUnlockedTower : isUnlockedStoryEvent;
    addItemData({.PlateType = isUnlocked ? HEADER : LOCK_HEADER, .HeaderCategory = category});
    // A locked header stands without a footer.
    if (isUnlocked)
        addItemData({.PlateType = FOOTER});
}

void PartsMemoryExtraPlateController::addOpenHeader(eHeaderCategory category, bool useBackButton)
{
    addItemData({.PlateType = HEADER, .HeaderCategory = category, .HeaderType = useBackButton ? BACK_BUTTON : OPEN});
    addItemData({.PlateType = SPACER});
}

void PartsMemoryExtraPlateController::addMemories(const List<MemoryItemData>& items)
{
    for (int i = 0; i < items.Count(); i++) {
        // Every fifth memory starts a row: seven make one of five and one of two, and an empty
        // list makes none. The line below fills the row added last, so no other plate may come in
        // between.
        if (i % MemoryLists::ONE_ROW_ITEM_NUM == 0)
            addItemData({.PlateType = MEMORY_ITEMS});
        itemDataList.Last().MemoryItemList.Add(items[i]);
    }
}

void PartsMemoryExtraPlateController::addFooter()
{
    addItemData({.PlateType = SPACER});
    addItemData({.PlateType = FOOTER});
}

// Plates are added only here, which keeps both lists equally long; a plate without its height
// would shift those of all that follow.
void PartsMemoryExtraPlateController::addItemData(const ExtraPlateItemData& item)
{
    itemDataList.Add(item);
    itemSizeList.Add(ITEM_SIZE[static_cast<int>(item.PlateType)]);
}

void PartsMemoryExtraPlateController::clearItemDataList()
{
    // A movement still under way was reckoned from the old heights and would go on pulling the bar
    // of the new list.
    StopRoutine(scrolling);
    itemDataList.Clear();
    itemSizeList.Clear();
}

void PartsMemoryExtraPlateController::ShowItems()
{
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_MEMORY_EXTRA_PLATE, itemDataList.Count(), itemSizeList, true);
}

// Each plate gets selectedEventTitle, but only the header of a single event uses it, so an old
// title doesn't show in the other states.
void PartsMemoryExtraPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMemoryExtraPlate>(contents, dataIndex, itemDataList.Count(), [this](auto& plate, int index) {
        plate.SetUp(itemDataList[index], selectedEventTitle, answers);
    });
}
