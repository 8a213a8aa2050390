/*
 * Gives widgets a plain look and returns the size they took. Each MakePlain first has SizeFor
 * measure the field's name with the shared font, then sets up the widget itself and, except for a
 * label, adds the name as a child object. A texture and a bare widget also get a plate as a child,
 * while a sprite becomes the plate itself.
 */
#include "engine/ui/Plain.h"

#include "engine/render/Atlas.h"
#include "engine/scene/Assets.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UITexture.h"

#include <algorithm>

static constexpr Vector2 PLATE_SIZE{110, 54}, PICTURE_SIZE{130, 96}, LABEL_SIZE{170, 32};
static constexpr int PLAIN_FONT_SIZE = 18;
static constexpr Color PLAIN_INK{0.235f, 0.25f, 0.305f, 1};

void Plain::MakePlate(UISprite& sprite, Vector2 size)
{
    sprite.SetAtlas(Assets::Load<Atlas>("common"));
    sprite.SetSpriteName("plate");
    sprite.SetSize(size.x, size.y);
}

Ref<UISprite> Plain::AddPlate(SceneObject& object, Vector2 size, const std::string& sprite)
{
    Ref<UISprite> plate = SceneObject::Create("Plate", &object)->AddComponent<UISprite>();
    MakePlate(*plate, size);
    // This replaces the name that MakePlate has just set, so a caller can choose another picture
    // from the same atlas.
    plate->SetSpriteName(sprite);
    return plate;
}

Ref<UILabel> Plain::AddText(SceneObject& object, const std::string& text, Vector2 size)
{
    Ref<UILabel> label = SceneObject::Create("Text", &object)->AddComponent<UILabel>();
    label->SetText(text);
    label->SetFontSize(PLAIN_FONT_SIZE);
    label->SetSize(size.x, size.y);
    label->SetColor(PLAIN_INK);
    return label;
}

// As wide as its name, and `size` at least.
static Vector2 SizeFor(const std::string& name, Vector2 size)
{
    // Room for both sides of the name together, 14 units each when the text is centred.
    constexpr float MARGIN = 28;
    static const TextStyle style{.size = PLAIN_FONT_SIZE};
    TextLayout layout(Letters::GetFont());
    layout.SetText(name, style, {});
    // A name 100.5 wide on a plate gives 128.5 and so 129, while one 40 wide keeps the plate's
    // 110. Whole numbers lose nothing when a label takes its size as integers.
    return {std::ceil(std::max(size.x, layout.PrintedSize().x + MARGIN)), size.y};
}

Vector2 UISprite::MakePlain(const std::string& fieldName)
{
    Vector2 size = SizeFor(fieldName, PLATE_SIZE);
    Plain::MakePlate(*this, size);
    Plain::AddText(*sceneObject, fieldName, size);
    return size;
}

// The plate lies behind the picture that the game may put here.
Vector2 UITexture::MakePlain(const std::string& fieldName)
{
    Vector2 size = SizeFor(fieldName, PICTURE_SIZE);
    SetSize(size.x, size.y);
    SetDepth(1);
    Plain::AddPlate(*sceneObject, size);
    Plain::AddText(*sceneObject, fieldName, size);
    return size;
}

Vector2 UILabel::MakePlain(const std::string& fieldName)
{
    Vector2 size = SizeFor(fieldName, LABEL_SIZE);
    // The label shows the name itself and needs no child for it.
    SetText(fieldName);
    SetFontSize(PLAIN_FONT_SIZE);
    SetSize(size.x, size.y);
    // The ink goes to the outline here, and the letters keep the label's own colour, unlike those
    // of AddText.
    SetEffect(TextEffect::OUTLINE);
    SetEffectColor(PLAIN_INK);
    return size;
}

// It shows nothing by itself: a plate marks the place.
Vector2 UIWidget::MakePlain(const std::string& fieldName)
{
    Vector2 size = SizeFor(fieldName, PLATE_SIZE);
    SetSize(size.x, size.y);
    Plain::AddPlate(*sceneObject, size);
    Plain::AddText(*sceneObject, fieldName, size);
    return size;
}
