#include "ui/widget/CustomUIScrollContent.h"

#include "engine/input/BoxCollider.h"
#include "engine/scene/Template.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/input/UISlider.h"
#include "engine/ui/scroll/UIDragScrollView.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapVariableContent.h"
#include "ui/widget/CustomUIScrollContentManager.h"

#include <algorithm>

// createPrefab is not among these: it comes through SetCreatePrefab, and until then SetUp shows
// nothing. The two optional parts are tested for null before they are used.
FIELDS(CustomUIScrollContent, curUIPanel, curUIWrapContent, curUIScrollView, Optional(curUIScrollBar),
       Optional(dragArea), contentSize, contentOffset)

bool CustomUIScrollContent::IsVertical() const
{
    return curUIScrollView->movement != UIScrollView::Movement::HORIZONTAL;
}

float CustomUIScrollContent::ViewLength() const
{
    return IsVertical() ? curUIPanel->ViewSize().y : curUIPanel->ViewSize().x;
}

// All lines together, with the gaps.
int CustomUIScrollContent::MeasureLines(const List<int>* lengths)
{
    // lineCount has to be set before this. Without lengths the total is lines times plate and gap,
    // such as 200 * (90 + 10) = 20000, and the gap after the last line is part of it.
    curUIWrapContent->itemSize = contentSize + contentOffset;
    if (!lengths)
        return lineCount * curUIWrapContent->itemSize;
    // Only the variable kind has the two lists; with any other wrap content this cast throws.
    auto& wrap = dynamic_cast<UIWrapVariableContent&>(*curUIWrapContent);
    wrap.ItemPosList.Clear();
    wrap.ItemSizeList.Clear();
    int direction = IsVertical() ? -1 : 1, total = 0;
    for (int length : *lengths) {
        float middle = static_cast<float>(total) + static_cast<float>(length - (*lengths)[0]) / 2;
        wrap.ItemPosList.Add(middle * static_cast<float>(direction));
        wrap.ItemSizeList.Add(length + contentOffset);
        total += length + contentOffset;
    }
    return total;
}

// Of lines with these lengths, so many can stand in the view at once, the first and the last one cut off. A single length
// is that of all.
static int MostLinesSeen(float view, const List<int>& lengths, int offset)
{
    // Of n lines only n - 2 must fit whole, with n - 1 gaps: a view of 300 with plates of 90 and
    // gaps of 10 gives 390 / 100 = 3.9, so 4. The bound of 1 keeps the divisor positive.
    if (lengths.Count() == 1)
        return static_cast<int>(std::ceil((view + static_cast<float>(lengths[0])) /
                                          static_cast<float>(std::max(lengths[0] + offset, 1))));
    // A window slides over the lines. `between` is the space from the end of its first line to the
    // start of its last, gaps included, and both can be seen only while that is less than the
    // view.
    int most = 0, first = 0, between = offset;   // the first line and the last
    for (int last = 0; last < lengths.Count(); last++) {
        if (last - 1 > first)
            between += lengths[last - 1] + offset;
        // The line that becomes the first no longer lies between the ends, so its length leaves
        // the sum. With lengths of 190, gaps of 10 and a view of 300, two lines between make 410,
        // too much, and one makes 210, so three are seen.
        while (first < last && static_cast<float>(between) >= view)
            if (++first < last)
                between -= lengths[first] + offset;
        most = std::max(most, last - first + 1);
    }
    return most;
}

// Everything but where the view stands; answers false when there is nothing to show yet. Nothing is filled meanwhile.
bool CustomUIScrollContent::SetUp(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill)
{
    // isFirstCreate stays set here, so the first call that brings items still starts at the
    // beginning. A count of 0 after that goes on, and FitPlates then removes all plates.
    if (!createPrefab || (count == 0 && isFirstCreate)) {
        ShowScrollBar(0);
        return false;
    }
    callbackContentSetData = std::move(fill);
    if (UIPanel* above = curUIPanel->Panel()) {
        curUIPanel->SetSortingOrder(above->SortingOrder());
        curUIPanel->SetDepth(above->Depth() + 1);
    }
    // The columns are read from the template, before any plate is made. One without a manager
    // counts as a single column.
    Ref<CustomUIScrollContentManager> original = createPrefab->GetComponent<CustomUIScrollContentManager>();
    columnNum = original ? std::max(original->GetContentNum(), 1) : 1;
    // Rounds up so that a partly used last line counts: 7 items in 3 columns make (7 + 2) / 3 = 3
    // lines.
    lineCount = (count + columnNum - 1) / columnNum;

    // Whoever calls SetUp has to bind FillPlate again, or plates would come round with old items.
    curUIWrapContent->onInitializeItem = nullptr;
    curUIScrollView->DisableSpring();
    auto length = static_cast<float>(MeasureLines(lengths));
    float full = std::max(ViewLength(), IsVertical() ? defaultClipSize.y : defaultClipSize.x);   // it may be shorter now
    FitPlates(std::min(lineCount, MostLinesSeen(full, lengths ? *lengths : List<int>{contentSize}, contentOffset)));

    int last = std::max(lineCount - 1, 0);
    curUIWrapContent->minIndex = IsVertical() ? -last : 0;
    curUIWrapContent->maxIndex = IsVertical() ? 0 : last;
    curUIWrapContent->SetEnabled(last > 0);   // one line alone would count as endless

    Vector3 start = curUIWrapContent->sceneObject->LocalPosition();
    float half = curUIWrapContent->SizeOf(0) / 2;
    Rect view = curUIScrollView->View();
    curUIScrollView->SetBounds(IsVertical() ? Rect{view.x, start.y + half - length, view.width, length}
                                            : Rect{start.x - half, view.y, length, view.height});
    // The gap behind the last line need not fit: three plates of 90 with gaps of 10 measure 300,
    // but count as 290 here.
    ShowScrollBar(length - static_cast<float>(contentOffset));
    return true;
}

// Plates go from the end, so the keys of contentDic still match the places in gameObjList for
// those that stay. The dictionary entry goes first because its key comes from the current count.
void CustomUIScrollContent::FitPlates(int count)
{
    while (gameObjList.Count() > count) {
        contentDic.Remove(gameObjList.Count() - 1);
        if (auto plate = gameObjList.Last())
            plate->sceneObject->Destroy();
        gameObjList.RemoveAt(gameObjList.Count() - 1);
    }
    while (gameObjList.Count() < count)
        AddPlate();
    for (Ref<CustomUIScrollContentManager> plate : gameObjList)
        plate->Reposition();
}

// Init has to run before the contents are stored, as it may be what finds or loads them. The key
// is the count before the plate is added, which is its place in gameObjList.
void CustomUIScrollContent::AddPlate()
{
    Ref<SceneObject> parent = curUIWrapContent->sceneObject;
    Ref<SceneObject> plate = SceneObject::Instantiate(*createPrefab, parent);
    plate->ChangeChildObjectLayer(parent->layer);
    plate->SetActive(true);
    Ref<CustomUIScrollContentManager> manager = plate->GetComponent<CustomUIScrollContentManager>();
    if (!manager)
        manager = plate->AddComponent<CustomUIScrollContentManager>();
    manager->Init();
    contentDic.Set(gameObjList.Count(), manager->ContentArray());
    gameObjList.Add(manager);
}

// A list that fits stands still.
void CustomUIScrollContent::ShowScrollBar(float length)
{
    // A list exactly as long as the view still counts as fitting.
    bool isLonger = length > ViewLength();
    curUIScrollView->SetEnabled(isLonger);
    if (curUIScrollBar)
        curUIScrollBar->SetActive(isLonger);
}

// Also false for a list without a bar, however long it is.
bool CustomUIScrollContent::IsActiveScrollBar() const
{
    return curUIScrollBar && curUIScrollBar->sceneObject->IsActiveSelf();
}

// Whatever can be touched on a plate lets drags scroll the list, also what a filling brought.
static void PassDragsOn(SceneObject& plate)
{
    // This runs again with each filling, so an object that already has a UIDragScrollView gets no
    // second one. Sliders are left out, as they need the drag themselves.
    for (Ref<Collider> collider : plate.GetComponentsInChildren<Collider>(true)) {
        SceneObject& object = *collider->sceneObject;
        if (!object.GetComponent<UIDragScrollView>() && !object.GetComponent<UISlider>())
            object.AddComponent<UIDragScrollView>();
    }
}

// The sign of the line is dropped: line -3 with 3 columns starts at item 9. The callback gets a
// list object of its own, not the entry in contentDic, which goes when plates are removed.
void CustomUIScrollContent::FillPlate(SceneObject& plate, int index, int line)
{
    if (const ScrollContents* contents = contentDic.TryGet(index))
        callbackContentSetData(ScrollContents(*contents), std::abs(line) * columnNum);
    PassDragsOn(plate);
}

void CustomUIScrollContent::FillAllPlates()
{
    curUIWrapContent->onInitializeItem = Bind(this, &CustomUIScrollContent::FillPlate);
    curUIWrapContent->UpdateItems();
}

void CustomUIScrollContent::ForceItemUpdate() { curUIWrapContent->UpdateItems(); }

// Turns the signed line of a vertical list into a count from 0.
int CustomUIScrollContent::LineOf(const CustomUIScrollContentManager& plate) const
{
    return std::abs(curUIWrapContent->LineOf(*plate.sceneObject));
}

void CustomUIScrollContent::Reset(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill, bool resetPos)
{
    if (!SetUp(count, lengths, std::move(fill)))
        return;
    // The exchange stands first so that the flag is cleared even when resetPos is set; the other
    // way round, the && could skip it.
    if (!std::exchange(isFirstCreate, false) && !resetPos) {
        curUIWrapContent->ShiftChildren(0);   // the lines may have other lengths now
        curUIWrapContent->onInitializeItem = Bind(this, &CustomUIScrollContent::FillPlate);
        curUIWrapContent->Restart();
        // A list that became shorter may end before the place where the view stood, so the view is
        // pulled back.
        curUIScrollView->RestrictWithinBounds(true);
        return;
    }
    // No callback is bound during these three steps, so each plate is filled once, at the end, and
    // not on the way.
    curUIWrapContent->Restart();
    curUIScrollView->ResetPosition();
    curUIWrapContent->ResetChildPositions();
    FillAllPlates();
}

// Moves the list by the length of the lines that came or went at the front, and shifts the plates
// by as many lines. When ten lines of 100 come before a vertical list, `added` is -10, their place
// -1000, and the list moves up by 1000. A first call has no place to keep and goes to Reset.
void CustomUIScrollContent::KeepInPlace(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill)
{
    int before = lineCount;
    if (isFirstCreate) {
        Reset(count, lengths, std::move(fill), true);
        return;
    }
    int direction = IsVertical() ? -1 : 1, removed = before - (count + columnNum - 1) / columnNum;
    // Lines that go must be measured here, with the old lengths, which SetUp overwrites. Lines
    // that come can only be measured after it.
    float gone = removed > 0 ? curUIWrapContent->PlaceOf(removed * direction) : 0;
    if (!SetUp(count, lengths, std::move(fill)))
        return;
    int added = (lineCount - before) * direction;
    float way = removed > 0 ? -gone : curUIWrapContent->PlaceOf(added);
    curUIWrapContent->ShiftChildren(added);
    curUIWrapContent->onInitializeItem = Bind(this, &CustomUIScrollContent::FillPlate);
    curUIScrollView->MoveRelative(IsVertical() ? Vector2{0, -way} : Vector2{-way, 0});
    curUIWrapContent->Restart();
}

void CustomUIScrollContent::JumpTo(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill, int line,
                                   eIndexPos position)
{
    if (!SetUp(count, lengths, std::move(fill)))
        return;
    isFirstCreate = false;
    bool isVertical = IsVertical();
    // A line past the end becomes the last one: 40 in a list of 30 gives 29, or -29 when vertical.
    line = std::clamp(line, 0, std::max(lineCount - 1, 0)) * (isVertical ? -1 : 1);
    Vector3 start = curUIWrapContent->sceneObject->LocalPosition();
    Rect view = curUIScrollView->View();
    float middle = curUIWrapContent->PlaceOf(line) + (isVertical ? start.y : start.x);
    float low = isVertical ? view.y : view.x, length = isVertical ? view.height : view.width;
    float room = (length - curUIWrapContent->SizeOf(line)) / 2;   // from the line in the middle of the view to its end
    // y grows upwards and x to the right, so TOP is the high end of a vertical view but the low
    // end, the left, of a horizontal one. BOTTOM is the opposite end in both.
    float aside = position == eIndexPos::CENTER ? 0 : (position == eIndexPos::TOP) == isVertical ? room : -room;
    // For a vertical view from -150 to 150 and a line of size 100 with its middle at -900, `room`
    // is 100. TOP then wants the middle at 100, so the list moves up by 1000.
    float way = low + length / 2 + aside - middle;

    // Momentum left from an earlier drag would carry the list away from the line.
    curUIScrollView->currentMomentum = {};
    curUIScrollView->MoveRelative(isVertical ? Vector2{0, way} : Vector2{way, 0});
    curUIWrapContent->ShiftChildren(0);   // the lines may have other lengths now
    curUIWrapContent->Restart();
    // Near the ends the bounds win over the wanted position. Filling waits for this, since it can
    // change which lines are seen.
    curUIScrollView->RestrictWithinBounds(true);
    FillAllPlates();
}

void CustomUIScrollContent::Init(int maxContentNum, CALLBACK_CONTENT_SETDATA setContentSetData, bool resetPos)
{
    Reset(maxContentNum, nullptr, std::move(setContentSetData), resetPos);
}

// itemSizeList has one length for each line, not for each item. It is read during the call and not
// kept.
void CustomUIScrollContent::InitVariable(int maxContentNum, const List<int>& itemSizeList,
                                         CALLBACK_CONTENT_SETDATA setContentSetData, bool resetPos)
{
    Reset(maxContentNum, &itemSizeList, std::move(setContentSetData), resetPos);
}

void CustomUIScrollContent::InitFront(int maxContentNum, CALLBACK_CONTENT_SETDATA setContentSetData)
{
    KeepInPlace(maxContentNum, nullptr, std::move(setContentSetData));
}

void CustomUIScrollContent::InitFrontVariable(int maxContentNum, const List<int>& itemSizeList,
                                              CALLBACK_CONTENT_SETDATA setContentSetData)
{
    KeepInPlace(maxContentNum, &itemSizeList, std::move(setContentSetData));
}

void CustomUIScrollContent::InitIndex(int maxContentNum, CALLBACK_CONTENT_SETDATA setContentSetData, int index,
                                      eIndexPos position)
{
    JumpTo(maxContentNum, nullptr, std::move(setContentSetData), index, position);
}

void CustomUIScrollContent::InitIndexVariable(int maxContentNum, const List<int>& itemSizeList,
                                              CALLBACK_CONTENT_SETDATA setContentSetData, int index, eIndexPos position)
{
    JumpTo(maxContentNum, &itemSizeList, std::move(setContentSetData), index, position);
}

// The drag area covers the view, the bar stands at its end.
void CustomUIScrollContent::SetRegion(Vector2 center, Vector2 size)
{
    constexpr float SCROLLBAR_MARGIN = 24, BAR_GAP = 10;
    curUIPanel->SetClipRegion(center, size);
    if (dragArea) {
        dragArea->center = center;
        dragArea->size = size;
    }
    if (!curUIScrollBar)
        return;
    bool isVertical = IsVertical();
    // A vertical bar stands to the right of the view, a horizontal one below it.
    Vector2 place = isVertical ? Vector2{center.x + size.x / 2 + BAR_GAP, center.y}
                               : Vector2{center.x, center.y - size.y / 2 - BAR_GAP};
    curUIScrollBar->sceneObject->SetLocalPosition(place);
    Rect full = curUIScrollBar->FullRect();
    float& length = isVertical ? full.height : full.width;
    // The bar is centred on its own origin: a view of 200 gives a length of 176, from -88 to 88.
    length = (isVertical ? size.y : size.x) - SCROLLBAR_MARGIN;
    (isVertical ? full.y : full.x) = -length / 2;
    curUIScrollBar->SetFullRect(full);
    if (curUIScrollBar->background)
        curUIScrollBar->background->SetRect(full);
}

void CustomUIScrollContent::TakeSize(Vector2 size) { SetRegion(curUIPanel->ClipCenter(), size); }

// A working list, so that a screen without a template shows what it holds.
Vector2 CustomUIScrollContent::MakePlain(const std::string&)
{
    constexpr Vector2 SIZE{600, 300};
    auto list = SceneObject::Instantiate(*Template::Load("common/SCROLL_LIST"), sceneObject);
    auto made = list->GetComponent<CustomUIScrollContent>();
    made->TakeSize(SIZE);
    curUIPanel = made->curUIPanel;
    curUIWrapContent = made->curUIWrapContent;
    curUIScrollView = made->curUIScrollView;
    curUIScrollBar = made->curUIScrollBar;
    dragArea = made->dragArea;
    // Only the borrowed list component goes. The objects with its parts stay, and this list drives
    // them from now on.
    SceneObject::Destroy(*made);
    return SIZE + Vector2{40, 0};
}

void CustomUIScrollContent::SetScrollViewSizeOffset(int offset)
{
    curUIScrollView->View();   // the region has its final place from then on
    // The first region is recorded once, with a zero size meaning not yet. Later offsets start
    // from it again and so do not add up.
    if (defaultClipSize == Vector2()) {
        defaultClipCenter = curUIPanel->ClipCenter();
        defaultClipSize = curUIPanel->ClipSize();
    }
    auto longer = static_cast<float>(offset);
    Vector2 added = IsVertical() ? Vector2{0, longer} : Vector2{longer, 0};
    // Moving the centre by half the change holds the top of a vertical view: with -100, a view
    // from -150 to 150 becomes one from -50 to 150.
    SetRegion(defaultClipCenter - added * 0.5f, defaultClipSize + added);
}
