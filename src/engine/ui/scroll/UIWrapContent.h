// Shows any number of lines with a few children: those that leave the view are moved to where it needs them, and
// whoever knows what the lines hold fills them anew. It stands below a scroll view.
//
// Lines count as places do: a list from left to right has the lines 0, 1, 2 and so on, one from top to bottom 0, -1,
// -2.
#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/UIRect.h"

class UIScrollView;

class UIWrapContent : public Component {
public:
    int itemSize = 100;               // from one line to the next
    int minIndex = 0, maxIndex = 0;   // the lines that there are; equal ones: it goes round for ever

    // Fills a child: the object, its number among the children, its line.
    Action<SceneObject&, int, int> onInitializeItem;

    void Restart();   // after children came or went; as long as none did, they stay as they are
    void ResetChildPositions() { ForceChildPositions(0); }
    void ForceChildPositions(int line);   // the first child there, the others after it
    void ShiftChildren(int lines);        // all of them, with what they show
    void WrapContent();
    void UpdateItems();   // fills all where they stand

    int LineOf(const SceneObject& child) const;   // of one of its children
    virtual float PlaceOf(int line) const { return static_cast<float>(line * itemSize); }   // the line's middle
    virtual float SizeOf(int) const { return static_cast<float>(itemSize); }

    void Fields(FieldList& list) override;

protected:
    virtual int LineAt(float place) const
    {
        return static_cast<int>(std::lround(place / static_cast<float>(itemSize)));
    }
    bool IsVertical() const;

private:
    struct Child {
        Ref<SceneObject> object;
        int line = 0;
        bool isFilled = false;
    };

    void Start() override;
    UIScrollView& View() const;
    bool FindChildren();
    int LowestLineToShow();
    void Place(int index, int line);
    void Fill(int index);

    mutable Ref<UIScrollView> scrollView;
    List<Child> children;
};
