// Draws the widgets below it, in order of their depth, in as few runs as possible; can cut them to a region.
#pragma once

#include "engine/base/Callback.h"
#include "engine/render/Drawable.h"
#include "engine/ui/UIRect.h"

class UIWidget;

class UIPanel : public UIRect {
public:
    UIPanel();
    ~UIPanel() override;

    // Brings what is drawn up to date: once a frame, before the cameras.
    static void UpdateAll();
    static const std::vector<UIPanel*>& All();   // those that take part

    // What lies in front, also of figures, effects and movies: a higher sorting layer, then order, then depth, then a
    // smaller z.
    int Depth() const { return depth; }
    int SortingOrder() const { return sortingOrder; }
    int SortingLayer() const { return sortingLayer; }
    virtual void SetDepth(int value) { depth = value; }
    virtual void SetSortingOrder(int value) { sortingOrder = value; }
    void SetSortingLayer(int value) { sortingLayer = value; }

    float Alpha() const override { return alpha; }
    void SetAlpha(float value) override;

    // The region to which the content is cut, seen from the panel's own object. The offset moves it: a list scrolls by
    // moving the panel one way and the offset the other. Soft borders lie inside the region.
    bool IsClipping() const { return clipping; }
    void SetClipping(bool on);
    Vector2 ClipCenter() const { return clipCenter; }
    Vector2 ClipSize() const { return clipSize; }
    void SetClipRegion(Vector2 center, Vector2 size);
    Vector2 ClipOffset() const { return clipOffset; }
    void SetClipOffset(Vector2 value);
    Vector2 ClipSoftness() const { return clipSoftness; }
    void SetClipSoftness(Vector2 value) { clipSoftness = value; }
    Action<> onClipMove;   // the region was moved or resized; whoever jumps takes this off meanwhile

    Vector2 ViewSize() const;               // of the region; without one, of the screen
    Rect LocalRect() const override;        // the same, where it lies
    bool Shows(Vector3 worldPoint) const;   // false where it or a panel above it cuts its content away
    const ClipRegion* Clip() const;         // for figures and effects that are cut like its widgets; may be null

    void Refresh();   // fills every widget again and shows all changes at once, not just before the next frame

    void Fields(FieldList& list) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class UIWidget;

    // A row of widgets that are drawn at once.
    struct Run {
        Drawable drawable;
        int first = 0, last = 0;   // widgets
        bool isStale = true;
    };

    static void Enter(UIWidget& widget);
    static void Leave(UIWidget& widget);
    static void PlaceNewcomers();

    UIPanel* AsPanel() override { return this; }
    void MarkAllAsChanged();
    void FindChanges();
    void FollowObject();
    void Draw();
    void Examine(UIWidget& widget);
    bool FollowWidget(UIWidget& widget) const;
    void Fill(UIWidget& widget);
    void Sort();
    void Write(Run& run) const;
    void Write(const UIWidget& widget, Vertex* vertices) const;
    static void WriteAlpha(const UIWidget& widget, Vertex* vertices);

    int depth = 0;
    int sortingOrder = 0;
    int sortingLayer = 0;
    float alpha = 1;
    bool clipping = false;
    Vector2 clipCenter, clipSize{400, 300}, clipOffset, clipSoftness;

    std::vector<UIWidget*> widgets;   // in drawing order; null where one has left
    std::vector<UIWidget*> changed;
    std::vector<std::unique_ptr<Run>> runs;
    bool isUnsorted = false;
    int alphaChange = -1, structureChange = -1;   // the last ones that were drawn

    int place = -1;
    bool isMoving = false;
    bool isUpright = false;   // so that its content can be put on whole pixels
    Vector2 pixelsPerUnit;
    Matrix4 toWorld;   // as drawn
    mutable ClipRegion clip;
};
