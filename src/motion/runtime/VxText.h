// Shows a text in a motion:
//
//     player->GetText("TXT_txt_naviComment_00")->SetText(ConstText::Name(eTextId::LOGINBONUS_COMMENT_TODAY));
//
// A text may say in itself how it wants to be laid out: "<vxset an=ml ls=1.2 wrap=1>Left, with room between the lines".
#pragma once

#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxTextMesh.h"

class VxGlobalData;

// What a text can say in its settings
struct VxTextSetting {
    float lineSpace = 1;                            // ls=
    VxTextAnchor anchor = VxTextAnchor::MiddleCenter;        // an= upper, middle, lower; left, centre, right: ul uc ...
    VxTextAlignment alignment = VxTextAlignment::Center;     // al= l, c, r
    float tabSize = 40;                             // tab=
    Vector2 offset;                                 // poffx= poffy=
    Vector2 iconOffset;                             // ioffx= ioffy=
    float iconSizeOffset = 0;                       // ioffs=
    bool useFit = false, useWrap = false;           // fit= wrap=, 1 or 0
};

class VxText final : public VxObjectBase {
public:
    VxText(VxMotion& motion, SceneObject& gameObject, const VxTextParameter& parameter);

    const VxTextParameter& TextParameter() const { return *textParam; }
    Ref<VxTextMesh> MainTextMesh() const { return mainTextMesh; }

    const std::string& Text() const { return text; }
    const std::string& FixText() const { return fixText; }   // as shown: without settings, and with its line breaks
    void SetText(const std::string& value);
    int TextFontSize() const { return fontSize; }
    void SetTextFontSize(int value);
    VxFontStyle TextFontStyle() const { return fontStyle; }
    void SetTextFontStyle(VxFontStyle value);
    float TextLineSpace() const { return setting.lineSpace; }
    void SetTextLinespace(float value);
    VxTextAnchor TextAnchor() const { return setting.anchor; }
    void SetTextAnchor(VxTextAnchor value);
    VxTextAlignment TextAlignment() const { return setting.alignment; }
    void SetTextAlignment(VxTextAlignment value);
    void SetTextTabSize(float value);
    Color TextColor() const { return textColor; }
    void SetTextColor(Color value);
    void SetTextShadow(Color color, float offset, float angle);
    void SetTextOutline(Color color, float offset);
    bool UseWrap() const { return setting.useWrap; }
    void SetTextWrap(bool value);
    bool UseFit() const { return setting.useFit; }
    void SetTextFit(bool value);
    Vector2 TextOffset() const { return setting.offset; }
    void SetTextOffset(Vector2 value);
    void SetTextIconOffset(Vector2 value);
    void SetTextIconSizeOffset(float value);

    void CreateData() override;
    void FixData() override;
    void HideWithMotion() override;

private:
    void UpdateFirst() override;
    void SetGrayscaleBase(bool enable) override;
    void UpdateSortOrder() override;
    void UpdateSortLayer() override;
    void UpdateStencilRefBase() override;
    void UpdateColor() override;
    void UpdateTransform() override;

    template <class T>
    void Set(T& field, const T& value);
    void UpdateText();
    void UpdateIconSizeText(const VxTextSetting& current);
    VxTextMesh::Look LookOf(const VxTextSetting& current) const;
    void UpdateTextStyle(const VxTextSetting& current, const VxTextMesh::Look& look);
    void UpdateMaterial();

    const VxTextParameter* textParam;
    VxTextMesh* mainTextMesh;   // there until the end of the frame in which the asset is destroyed
    Shared<Material> material;
    List<Shared<Material>> iconMaterials;
    std::string text, fixText;
    int fontSize = 0;
    VxFontStyle fontStyle = VxFontStyle::Normal;
    VxTextSetting setting;
    Color textColor, shadowColor, outlineColor;
    float shadowOffset = 0, shadowAngle = 0, outlineOffset = 0;
};

namespace VxCommon {

// The first tag that begins like this; "" when there is none
std::string GetRichTextContent(const std::string& text, const std::string& prefix);
std::string RemoveStringFromText(const std::string& text, const std::string& prefix);
std::string GetTextValue(const std::string& tag, const std::string& key);   // "ls=": up to the next blank
void GetTextSetting(const std::string& text, VxTextSetting& setting);

// With line breaks where a line would be as wide as this or wider. Words stay whole, and no line begins or ends with a
// character that may not. `measure` answers how wide a text is.
std::string BreakLines(const std::string& text, float width, const VxGlobalData& rules,
                       const std::function<float(const std::string&)>& measure);

}
