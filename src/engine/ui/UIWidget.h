// Whatever a panel draws: sprites, pictures, texts, figures. A subclass says what it looks like by appending quads.
// Setting a value that is there already costs nothing.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/ui/UIRect.h"

#include <array>

class Texture;

class UIWidget : public UIRect {
public:
    UIWidget();
    ~UIWidget() override;

    // In whole units. The pivot is the point of the rectangle that stays on the object when the size changes.
    int Width() const { return width; }
    int Height() const { return height; }
    void SetWidth(int value) { SetSize(value, height); }
    void SetHeight(int value) { SetSize(width, value); }
    virtual void SetSize(int width, int height);
    Pivot GetPivot() const { return pivot; }
    virtual void SetPivot(Pivot value);

    // A higher one lies in front within the panel. Equal ones lie as they were created.
    int Depth() const { return depth; }
    virtual void SetDepth(int value);

    // The alpha is a part of the colour. Colours are not inherited, alphas are: see FinalAlpha.
    Color GetColor() const { return color; }
    virtual void SetColor(Color value);
    float Alpha() const override { return color.a; }
    void SetAlpha(float alpha) override { SetColor(color.WithAlpha(alpha)); }

    bool IsVisible() const;   // takes part, and isn't faded out: only then can it be touched

    Rect LocalRect() const override;
    std::array<Vector3, 4> LocalCorners() const;   // lower left, upper left, upper right, lower right
    std::array<Vector3, 4> WorldCorners() const;
    void SetRect(Rect inParent);   // moves and sizes it; seen from the object's parent

    virtual void MakePixelPerfect() {}   // takes the natural size of what it shows

    virtual Ref<Texture> MainTexture() const { return nullptr; }
    virtual Ref<Material> GetMaterial() const { return nullptr; }

    void MarkAsChanged() { hasNewShape = true; }   // it is filled again before the next frame is drawn

    void TakeSize(Vector2 value) override { SetSize(static_cast<int>(value.x), static_cast<int>(value.y)); }
    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    // Appends four vertices for each quad (lower left, upper left, upper right, lower right) in the widget's own units.
    // The widget's colour is to be applied here, but not its alpha: that follows by itself.
    virtual void OnFill(std::vector<Vertex>&) {}
    virtual Ref<Material> MaterialToDraw() { return GetMaterial(); }   // asked after each OnFill

    // Letters are drawn in this size. It follows the widget's scale once that has come to rest.
    float PixelsPerUnit() const { return pixelsPerUnit; }

    void OnEnable() override;
    void OnDisable() override;

    // At rest its corners stand on whole pixels, so edges and letters are sharp. Not for what changes all the time.
    bool isSharp = true;

    int width = 100;
    int height = 100;
    Pivot pivot = Pivot::CENTER;
    int depth = 0;
    Color color = WHITE;

private:
    friend class UIPanel;

    // What its panel remembers of it.
    UIPanel* drawnBy = nullptr;
    int slot = -1;     // in the panel's list, or in that of the widgets that have no panel yet
    uint32_t serial;   // as created
    int place = -1;
    bool hasNewShape = true;
    bool isMoving = false;
    bool isUpright = true;
    float pixelsPerUnit = 1;
    float drawnAlpha = 0;
    Matrix4 toPanel;
    std::vector<Vertex> shape;
    Ref<Material> drawnMaterial;
    int run = 0, firstVertex = 0, vertexCount = 0;   // where it was written to
};
