// A picture on a widget in one of four ways. Sprites and textures are these.
#pragma once

#include "engine/ui/UIWidget.h"

class UIPicture : public UIWidget {
public:
    // How it takes the widget's size. SLICED: its borders keep their width; without any it stretches as a whole.
    // SIMPLE: stretches as a whole. TILED: repeats in its own size. FILLED: only the part that fillAmount says is there.
    NAMED_ENUM_IN_CLASS(Type, SLICED, SIMPLE, TILED, FILLED)

    NAMED_ENUM_IN_CLASS(Flip, NOTHING, HORIZONTALLY, VERTICALLY, BOTH)

    // From the left, from the bottom, clockwise from the top.
    NAMED_ENUM_IN_CLASS(FillDirection, HORIZONTAL, VERTICAL, RADIAL)

    Type GetType() const { return type; }
    void SetType(Type value);
    Flip GetFlip() const { return flip; }
    void SetFlip(Flip value);

    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value);   // 0 to 1
    void SetFillDirection(FillDirection value);
    void SetFillInverted(bool value);   // from the other side

    void Fields(FieldList& list) override;

protected:
    // What is shown: its part of the texture, and sizes in units.
    struct Picture {
        Rect uv;   // x and y belong to the upper left corner
        Vector2 size;
        float left = 0, bottom = 0, right = 0, top = 0;   // the borders
    };
    void Fill(std::vector<Vertex>& vertices, Picture picture) const;

    template <class T>
    void Set(T& field, T value);

    Type type = Type::SLICED;
    Flip flip = Flip::NOTHING;
    FillDirection fillDirection = FillDirection::HORIZONTAL;
    float fillAmount = 1;
    bool fillInverted = false;

private:
    void AddQuad(std::vector<Vertex>& vertices, Rect place, Rect uv) const;
    void FillSliced(std::vector<Vertex>& vertices, const Picture& picture) const;
    void FillTiled(std::vector<Vertex>& vertices, const Picture& picture) const;
    void FillPart(std::vector<Vertex>& vertices, Rect uv) const;
    void FillRadial(std::vector<Vertex>& vertices, Rect uv) const;
};
