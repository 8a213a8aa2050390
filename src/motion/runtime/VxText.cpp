/*
 * Shows one text of a motion through a VxTextMesh on a child object. CreateData copies the asset's
 * values, and the setters change these copies and then run UpdateText, which redoes the whole
 * layout: tags, icon size, material, look, line breaks, scale and sort order. Colour, scale and
 * visibility follow separately through the update methods, each of which extends that of
 * VxObjectBase. Materials come from the manager and are shared with other texts, while the place
 * in the sort order comes from the root's counter.
 */
#include "motion/runtime/VxText.h"

#include "engine/app/Screen.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxMeshParameter.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"

FIELDS_ON(VxObjectParameterBase, VxTextParameter, Named("effect", textMeshType), text, Named("font", fontName), fontSize,
          fontStyle, lineSpace, Named("textAnchor", anchor), alignment, Named("wrap", useWrap), Named("fit", useFit),
          textColor, shadowColor, outlineColor, shadowOffset, shadowAngle, outlineOffset)

static constexpr char MAIN_NAME[] = "TextMain";

const char* VxTextParameter::Prefix() const { return VxCommon::TextPrefix; }

std::unique_ptr<VxObjectBase> VxTextParameter::CreateObject(VxMotion& motion, SceneObject& object) const
{
    // Without the shared settings there is no font to write with.
    if (!VxRootManager::Instance()->ExistGlobalData())
        return nullptr;
    return std::make_unique<VxText>(motion, object, *this);
}

VxText::VxText(VxMotion& motion, SceneObject& gameObject, const VxTextParameter& parameter)
    : VxObjectBase(motion, gameObject, parameter), textParam(&parameter)
{
    // The mesh has an object of its own, so that placing and shrinking the text in its box does
    // not collide with the animated scale, which UpdateTransform writes to gameObject.
    mainTextMesh = SceneObject::Create(MAIN_NAME, offsetObject)->AddComponent<VxTextMesh>().Get();
}

void VxText::CreateData()
{
    VxObjectBase::CreateData();
    text = textParam->text;
    fontSize = textParam->fontSize;
    fontStyle = textParam->fontStyle;
    setting = {};
    setting.lineSpace = textParam->lineSpace;
    setting.anchor = textParam->anchor;
    setting.alignment = textParam->alignment;
    setting.useFit = textParam->useFit;
    setting.useWrap = textParam->useWrap;
    // The alpha of the asset's three colours is replaced by 1. Colours given to the setters later
    // keep theirs.
    textColor = textParam->textColor.WithAlpha(1);
    shadowColor = textParam->shadowColor.WithAlpha(1);
    outlineColor = textParam->outlineColor.WithAlpha(1);
    bool hasShadow = textParam->textMeshType == VxTextMeshTypes::Shadow ||
                     textParam->textMeshType == VxTextMeshTypes::ShadowAndOutline;
    // An offset of 0 stands for no shadow, and likewise for no outline below, so a setter can add
    // either to a text whose effect lacks it.
    shadowOffset = hasShadow ? textParam->shadowOffset : 0;
    shadowAngle = textParam->shadowAngle;
    // Counts Outline and every kind declared after it as outlined, so the order of the enum
    // matters.
    outlineOffset = textParam->textMeshType >= VxTextMeshTypes::Outline ? textParam->outlineOffset : 0;
    mainTextMesh->sceneObject->layer = offsetObject->layer;

    // Counts first and then takes the last of the places it has reserved: with an interval of 3
    // and a count of 4, the text gets 7, and 5 and 6 stay free below it.
    root->CountUpSortOrder(root->SortOrderInterval());
    sortOrderIndex = root->SortOrderCount();
    sortOrderIndexForDrawTextLater = 0;
}

void VxText::FixData()
{
    VxObjectBase::FixData();
    // The first layout. CreateData itself only sets values.
    UpdateText();
}

void VxText::UpdateFirst()
{
    VxObjectBase::UpdateFirst();
    if (visibleInHierarchy && colorChanged)
        mainTextMesh->SetColor(currentColor);
    // While the root initializes, everything counts as visible; without the second condition the
    // text would show before its first update is complete.
    mainTextMesh->SetShown(visibleInHierarchy && !root->IsInitializing());
}

void VxText::UpdateColor()
{
    // Starts from the base values at each update, so that what is applied to the current ones does
    // not add up from frame to frame.
    currentColor = baseColor;
    currentColorOffset = baseColorOffset;
    VxObjectBase::UpdateColor();
}

void VxText::UpdateTransform()
{
    VxObjectBase::UpdateTransform();
    if (scaleChanged)
        gameObject->SetLocalScale(currentScale);
}

void VxText::HideWithMotion()
{
    VxObjectBase::HideWithMotion();
    mainTextMesh->SetShown(false);
}

// Texts that lie above everything else do so in steps.
void VxText::UpdateSortOrder()
{
    VxObjectBase::UpdateSortOrder();
    int step = VxRootManager::Instance()->Settings().textSortOderRoundValue;
    // Rounds up to the next step: with a step of 100, 230 becomes 300. An exact multiple moves up
    // as well, from 200 to 300.
    if (root->DrawTextLater() && step > 0)
        sortOrder += step - sortOrder % step;
    // An unknown layer gives -1, which becomes 0, the first layer.
    mainTextMesh->SetOrder(std::max(VxRootManager::Instance()->GetSortingLayerIndex(sortLayerName), 0), sortOrder);
}

void VxText::UpdateSortLayer()
{
    VxObjectBase::UpdateSortLayer();
    // Uses the order as UpdateSortOrder left it, rounding included.
    mainTextMesh->SetOrder(std::max(VxRootManager::Instance()->GetSortingLayerIndex(sortLayerName), 0), sortOrder);
}

// Stencil reference and grayscale are part of what a shared material is chosen by, so a change
// means fetching another one instead of writing to the present one, which other texts may use.
void VxText::UpdateStencilRefBase() { UpdateMaterial(); }
void VxText::SetGrayscaleBase(bool) { UpdateMaterial(); }

void VxText::UpdateMaterial()
{
    Ref<VxRootManager> manager = VxRootManager::Instance();
    // Grayscale takes precedence over the blend mode.
    VxShaderTypes type = isGrayscale ? VxShaderTypes::Grayscale : VxCommon::GetShaderTypeFromBlend(blendModeType);
    material = manager->GetFontMaterial(textParam->fontName, type, stencilRef);
    mainTextMesh->SetMaterial(material.Get());
    // The mesh gets plain references, so this list is what keeps the icon materials alive after
    // the manager has cleared its table.
    iconMaterials.Clear();
    List<Ref<Material>> icons;
    for (const VxFontIconParameter& icon : manager->Settings().fontIconParameterList) {
        iconMaterials.Add(manager->GetFontIconMaterial(icon.colorTexture, type, stencilRef));
        // An icon without a material is added as null, so positions still match those in
        // fontIconParameterList.
        icons.Add(iconMaterials.Last().Get());
    }
    mainTextMesh->SetIconMaterials(icons);
}

void VxText::UpdateText()
{
    // Settings from tags in the text go into a copy. The values of the setters stay untouched and
    // apply again once a text without such tags is set.
    VxTextSetting current = setting;
    VxCommon::GetTextSetting(text, current);
    fixText = VxCommon::RemoveStringFromText(text, "<vxset");
    UpdateIconSizeText(current);
    UpdateMaterial();
    // The look has to be ready before UpdateTextStyle, which measures with it, and SetText has to
    // follow that, because line breaks are written into fixText.
    VxTextMesh::Look look = LookOf(current);
    UpdateTextStyle(current, look);
    mainTextMesh->SetText(fixText, look);
    UpdateSortOrder();
}

static const VxFontSizeParameter& CorrectionsFor(const VxTextParameter& parameter)
{
    static const VxFontSizeParameter none;
    // Sought by the font size in the asset, not by one set later through SetTextFontSize.
    const VxFontLocalizeParameter* font = VxRootManager::Instance()->Settings().GetFontLocalizeParam(parameter.fontName);
    const VxFontSizeParameter* found = font ? font->GetFontSizeParameter(parameter.fontSize) : nullptr;
    return found ? *found : none;
}

// Of the first icon in the text
void VxText::UpdateIconSizeText(const VxTextSetting& current)
{
    float change = current.iconSizeOffset + CorrectionsFor(*textParam).iconSizeOffset;
    std::string tag = VxCommon::GetRichTextContent(fixText, "<quad");
    if (change == 0 || tag.empty())
        return;
    // With a change of 4, a size of 20 in the tag becomes 24. A tag without a size starts from the
    // font size and gets the result inserted before its closing "/>" or ">".
    std::string size = VxCommon::GetTextValue(tag, "size=");
    float number = size.empty() ? static_cast<float>(fontSize) : std::strtof(size.c_str(), nullptr);
    std::string changed = Format("size={0}", number + change), wanted = tag;
    if (size.empty())
        wanted.insert(wanted.size() - (wanted.ends_with("/>") ? 2 : 1), " " + changed);
    else
        wanted.replace(wanted.find("size="), 5 + size.size(), changed);
    fixText = ReplaceAll(fixText, tag, wanted);
}

VxTextMesh::Look VxText::LookOf(const VxTextSetting& current) const
{
    Ref<VxRootManager> manager = VxRootManager::Instance();
    const VxFontSizeParameter& corrections = CorrectionsFor(*textParam);
    // Negated, so that angles turn clockwise from the right: an offset of 2 at 90 degrees puts the
    // shadow at (0, -2), straight below.
    float angle = -shadowAngle / DEGREES_PER_RADIAN;
    return {
        .font = manager->Settings().GetFont(textParam->fontName),
        .size = static_cast<float>(fontSize + corrections.sizeOffset),
        .lineSpace = current.lineSpace + corrections.lineSpaceOffset,
        .tabSize = current.tabSize,
        .anchor = current.anchor,
        .alignment = current.alignment,
        .style = fontStyle,
        .color = textColor,
        .outlineWidth = outlineOffset,
        .shadowPlace = {shadowOffset * std::cos(angle), shadowOffset * std::sin(angle)},
        .outlineColor = outlineColor,
        .shadowColor = shadowColor,
        .iconOffset = current.iconOffset + corrections.iconOffset,
        .pixelsPerUnit =
            root->CurrentScreenScale() / root->Parameter()->baseCameraSize * static_cast<float>(Screen::Height()) / 2,
    };
}

// Breaks its lines, shrinks it, and puts it where its anchor belongs in the box.
void VxText::UpdateTextStyle(const VxTextSetting& current, const VxTextMesh::Look& look)
{
    const VxFontSizeParameter& corrections = CorrectionsFor(*textParam);
    Vector2 box = textParam->size;
    float scale = 1;
    // Wrapping comes before fitting, so only a line that is still too wide after the breaks
    // shrinks the text. A box without width does neither.
    if (box.x > 0 && current.useWrap)
        fixText = VxCommon::BreakLines(fixText, box.x, VxRootManager::Instance()->Settings(), [&](const std::string& part) {
            return mainTextMesh->Measure(part, look).x;
        });
    // A text 250 wide in a box of 200 gets a scale of 0.8, in both directions so that letters keep
    // their shape. The height of the box plays no part.
    if (float width = mainTextMesh->Measure(fixText, look).x; box.x > 0 && current.useFit && width > box.x)
        scale = box.x / width;

    // Anchors run in rows of three from the upper left: 5 gives column 2 and row 1, the middle of
    // the right edge. Positions count from the centre of the box, hence the halves.
    int column = static_cast<int>(current.anchor) % 3, row = static_cast<int>(current.anchor) / 3;
    float x[] = {corrections.leftAlignOffset - box.x / 2, corrections.centerAlignOffset,
                 corrections.rightAlignOffset + box.x / 2};
    float y[] = {corrections.upperAnchorOffset + box.y / 2, corrections.middleAnchorOffset,
                 corrections.lowerAnchorOffset - box.y / 2};
    mainTextMesh->sceneObject->SetLocalPosition(Vector2(x[column], y[row]) + current.offset);
    mainTextMesh->sceneObject->SetLocalScale({scale, scale, 1});
}

template <class T>
void VxText::Set(T& field, const T& value)
{
    // Setting the same value every frame costs no new layout.
    if (field == value)
        return;
    field = value;
    UpdateText();
}

void VxText::SetText(const std::string& value) { Set(text, value); }
void VxText::SetTextFontSize(int value) { Set(fontSize, value); }
void VxText::SetTextFontStyle(VxFontStyle value) { Set(fontStyle, value); }
void VxText::SetTextLinespace(float value) { Set(setting.lineSpace, value); }
void VxText::SetTextAnchor(VxTextAnchor value) { Set(setting.anchor, value); }
void VxText::SetTextAlignment(VxTextAlignment value) { Set(setting.alignment, value); }
void VxText::SetTextTabSize(float value) { Set(setting.tabSize, value); }
void VxText::SetTextColor(Color value) { Set(textColor, value); }
void VxText::SetTextWrap(bool value) { Set(setting.useWrap, value); }
void VxText::SetTextFit(bool value) { Set(setting.useFit, value); }
void VxText::SetTextOffset(Vector2 value) { Set(setting.offset, value); }
void VxText::SetTextIconOffset(Vector2 value) { Set(setting.iconOffset, value); }
void VxText::SetTextIconSizeOffset(float value) { Set(setting.iconSizeOffset, value); }

// Assigns all three values before a single layout; going through Set would lay the text out up to
// three times.
void VxText::SetTextShadow(Color color, float offset, float angle)
{
    shadowColor = color;
    shadowOffset = offset;
    shadowAngle = angle;
    UpdateText();
}

void VxText::SetTextOutline(Color color, float offset)
{
    outlineColor = color;
    outlineOffset = offset;
    UpdateText();
}
