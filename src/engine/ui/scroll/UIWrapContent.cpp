/*
 * Lets a few children stand in for a long row of lines. Restart gathers the children and hooks
 * WrapContent to the panel's clip movement; from then on each call asks LowestLineToShow for the
 * window, moves children that fell outside it to its other end and has them filled for their new
 * lines.
 */
#include "engine/ui/scroll/UIWrapContent.h"

#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"

#include <algorithm>

FIELDS(UIWrapContent, itemSize, minIndex, maxIndex)

void UIWrapContent::Start()
{
    // Restart may have been called before Start; the children it gathered then stay as they are.
    if (children.IsEmpty())
        Restart();
}

UIScrollView& UIWrapContent::View() const
{
    if (!scrollView)
        scrollView = sceneObject->GetComponentInParent<UIScrollView>();
    return *scrollView;
}

// An unrestricted view counts as vertical too.
bool UIWrapContent::IsVertical() const { return View().movement != UIScrollView::Movement::HORIZONTAL; }

// Answers whether they are others than before.
bool UIWrapContent::FindChildren()
{
    List<Child> found;
    for (int i = 0; i < sceneObject->ChildCount(); i++)
        if (Ref<SceneObject> object = sceneObject->Child(i))
            found.Add({object, IsVertical() ? -found.Count() : found.Count()});
    bool areSame = found.Count() == children.Count();
    for (int i = 0; i < found.Count() && areSame; i++)
        areSame = found[i].object == children[i].object;
    // The new entries count as unfilled, so the next WrapContent fills them all. An unchanged list
    // keeps its lines and its filled marks.
    if (!areSame)
        children = std::move(found);
    return !areSame;
}

void UIWrapContent::Restart()
{
    if (FindChildren())
        for (int i = 0; i < children.Count(); i++)
            Place(i, children[i].line);
    View().GetComponent<UIPanel>()->onClipMove = Bind(this, &UIWrapContent::WrapContent);
    WrapContent();
}

void UIWrapContent::ForceChildPositions(int line)
{
    FindChildren();
    for (int i = 0; i < children.Count(); i++) {
        // Three vertical children from line -3 on get -3, -4 and -5.
        Place(i, line + (IsVertical() ? -i : i));
        Fill(i);
    }
}

void UIWrapContent::ShiftChildren(int lines)
{
    // Nothing is filled here; a child that now lies outside the window is moved and filled by the
    // next WrapContent.
    for (int i = 0; i < children.Count(); i++)
        Place(i, children[i].line + lines);
}

void UIWrapContent::UpdateItems()
{
    for (int i = 0; i < children.Count(); i++)
        Fill(i);
}

// The lowest of the lines to show: as many as there are children, around those that can be seen.
int UIWrapContent::LowestLineToShow()
{
    bool isVertical = IsVertical();
    Ref<UIPanel> panel = View().GetComponent<UIPanel>();
    Rect view = panel->LocalRect();
    Matrix4 toOwn = sceneObject->ToLocal() * panel->sceneObject->ToWorld();
    Vector3 low = toOwn.Point({view.x, view.y}), high = toOwn.Point({view.x + view.width, view.y + view.height});
    constexpr float EDGE = 0.5f;   // what only touches the view isn't seen
    // With 100 a line, a view from -350 to 50 gives -3 to 0; without EDGE the halves would round
    // outwards to -4 and 1.
    int first = LineAt((isVertical ? low.y : low.x) + EDGE), last = LineAt((isVertical ? high.y : high.x) - EDGE);

    int count = children.Count();
    float start = static_cast<float>(first + last + 1 - count) / 2;
    // Five children for lines -3 to 0 start at -3.5, so a vertical list takes -4 and the spare
    // child lies below the view.
    int lowest = static_cast<int>(isVertical ? std::floor(start) : std::ceil(start));   // one more after than before
    bool hasEnds = minIndex != maxIndex;
    // The edges hold only once the view reaches past an end of the lines.
    View().restrictWithinPanel = hasEnds && (first < minIndex || last > maxIndex);
    if (!hasEnds)
        return lowest;
    int highestStart = maxIndex - count + 1;
    // With fewer lines than children the order of min and max decides: either way the line read
    // first keeps its place and the spare children come after the last.
    return isVertical ? std::min(std::max(lowest, minIndex), highestStart)
                      : std::max(std::min(lowest, highestStart), minIndex);
}

// Each child moves by whole rounds, so that those of an endless row keep their order.
void UIWrapContent::WrapContent()
{
    if (children.IsEmpty())
        return;
    int lowest = LowestLineToShow();
    // A disabled list leaves its children where they are, so the content really ends with them,
    // whatever LowestLineToShow has just set.
    if (!IsEnabled())
        View().restrictWithinPanel = true;
    for (int i = 0; i < children.Count(); i++) {
        int count = children.Count(), line = children[i].line;
        int wanted = IsEnabled() ? lowest + ((line - lowest) % count + count) % count : line;
        if (wanted == line && children[i].isFilled)
            continue;
        Place(i, wanted);
        Fill(i);
    }
}

void UIWrapContent::Place(int index, int line)
{
    Child& child = children[index];
    child.line = line;
    if (child.object)
        child.object->SetLocalPosition(IsVertical() ? Vector3{0, PlaceOf(line)} : Vector3{PlaceOf(line), 0});
}

// Filling may change the list itself.
void UIWrapContent::Fill(int index)
{
    Child& child = children[index];
    // Marked before the call, because the handler may replace the list and `child` would then
    // refer to nothing.
    child.isFilled = true;
    if (child.object)
        onInitializeItem(*child.object, index, child.line);
}

int UIWrapContent::LineOf(const SceneObject& object) const
{
    for (const Child& child : children)
        if (child.object.Get() == &object)
            return child.line;
    // Also the answer for an object that isn't among the children, so 0 alone doesn't prove that
    // it is.
    return 0;
}
