// The letters of a text, with its shadow and outline, and the icons among them. It understands <color=#rrggbb> or
// <color=red>, <size=30>, <b>, <i> and <quad material=1 size=24 x=0 y=0 width=1 height=1 />.
#pragma once

#include "engine/text/TextLayout.h"
#include "engine/ui/UIFont.h"
#include "motion/runtime/VxMeshRenderer.h"
#include "motion/runtime/VxTextParameter.h"

class VxTextMesh final : public VxMeshRenderer {
public:
    VxTextMesh();

    struct Look {
        Ref<UIFont> font;
        float size = 24, lineSpace = 1, tabSize = 40;
        VxTextAnchor anchor = VxTextAnchor::MiddleCenter;
        VxTextAlignment alignment = VxTextAlignment::Center;
        VxFontStyle style = VxFontStyle::Normal;
        Color color = WHITE;
        float outlineWidth = 0;        // 0: none
        Vector2 shadowPlace;           // from the text; (0, 0): none
        Color outlineColor, shadowColor;
        Vector2 iconOffset;
        float pixelsPerUnit = 1;
    };

    Vector2 Measure(const std::string& text, const Look& look);
    Vector2 PrintedSize() const { return layout.PrintedSize(); }   // of what was set or measured last
    void SetText(const std::string& text, const Look& look);
    void SetColor(Color color);   // multiplies everything
    void SetIconMaterials(const List<Ref<Material>>& materials) { iconMaterials = materials; }   // before the text
    void SetOrder(int layer, int order);

private:
    struct Icon {
        int offset = 0, material = 0;
        float size = 0;
        Rect uv{0, 0, 1, 1};   // from the lower left corner
        std::unique_ptr<Drawable> drawable;
    };

    void LateUpdate() override;
    std::string ReadMarkup(const std::string& text, const Look& look);
    void ReadIcon(const std::string& tag, const Look& look, int offset);
    TextStyle StyleOf(const Look& look) const;
    void Fill();
    void FillIcons();

    TextLayout layout;
    Look shown;
    Color tint = WHITE;
    std::vector<Icon> icons;
    List<Ref<Material>> iconMaterials;
    int glyphsCleared = 0;   // as often the letters' pictures had been thrown away when it took its own
};
