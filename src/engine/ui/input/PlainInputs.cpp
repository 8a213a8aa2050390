// The look of buttons, switches, bars and text fields in a template that nobody has drawn yet.
#include "engine/input/BoxCollider.h"
#include "engine/ui/Plain.h"
#include "engine/ui/input/UIButton.h"
#include "engine/ui/input/UIInput.h"
#include "engine/ui/input/UISlider.h"
#include "engine/ui/input/UIToggle.h"

static constexpr Vector2 BUTTON_SIZE{190, 56}, TOGGLE_SIZE{230, 54}, BOX_SIZE{40, 40}, BAR_SIZE{230, 20},
    THUMB_SIZE{36, 36}, FIELD_SIZE{300, 52};

static void AddTouchArea(SceneObject& object, Vector2 size) { object.AddComponent<BoxCollider>()->size = size; }

Vector2 UIButton::MakePlain(const std::string& fieldName)
{
    // The touch area lies on the button's own object, where SetEnabled looks for the collider to
    // switch.
    AddTouchArea(*sceneObject, BUTTON_SIZE);
    tweenTarget = Plain::AddPlate(*sceneObject, BUTTON_SIZE, "button_white_m");
    // The text gets 154 x 40 of the plate, and stands 2 above the middle.
    Plain::AddText(*sceneObject, fieldName, BUTTON_SIZE - Vector2{36, 16})->sceneObject->SetLocalPosition({0, 2});
    return BUTTON_SIZE;
}

Vector2 UIToggle::MakePlain(const std::string& fieldName)
{
    // The box's middle: (40 - 230) / 2 + 10 = -85. Its left edge is then at -105, 10 inside the
    // plate's edge at -115.
    Vector2 box{(BOX_SIZE.x - TOGGLE_SIZE.x) / 2 + 10, 0};
    AddTouchArea(*sceneObject, TOGGLE_SIZE);
    Plain::AddPlate(*sceneObject, TOGGLE_SIZE);
    Plain::AddPlate(*sceneObject, BOX_SIZE, "check_box")->sceneObject->SetLocalPosition(box);
    Ref<UISprite> mark = Plain::AddPlate(*sceneObject, BOX_SIZE, "check_mark");
    mark->sceneObject->SetLocalPosition(box);
    // Only the mark is handed to the switch; the empty box is kept nowhere.
    activeSprite = mark;
    // 160 wide around 25, it reaches from -55 to 105: 10 away from the box and 10 from the plate's
    // right edge.
    Plain::AddText(*sceneObject, fieldName, TOGGLE_SIZE - Vector2{70, 8})->sceneObject->SetLocalPosition({25, 0});
    return TOGGLE_SIZE;
}

Vector2 UIProgressBar::MakePlain(const std::string& fieldName)
{
    // The bar, 20 high, covers -21 to -1 and the name, 24 high, 1 to 25, so they don't overlap.
    constexpr Vector2 SIZE{260, 60}, BAR{0, -11}, NAME{0, 13};
    Plain::AddPlate(*sceneObject, SIZE);
    Plain::AddPlate(*sceneObject, BAR_SIZE, "bar_track")->sceneObject->SetLocalPosition(BAR);
    // 224 x 14, which leaves a rim of 3 of the track all around.
    foreground = Plain::AddPlate(*sceneObject, BAR_SIZE - Vector2{6, 6}, "bar_fill");
    foreground->sceneObject->SetLocalPosition(BAR);
    Plain::AddText(*sceneObject, fieldName, {BAR_SIZE.x, 24})->sceneObject->SetLocalPosition(NAME);
    return SIZE;
}

Vector2 UISlider::MakePlain(const std::string& fieldName)
{
    // The bar comes first: it sets the foreground, and its size becomes the touch area, so the
    // whole plate takes the finger and not just the thumb.
    Vector2 size = UIProgressBar::MakePlain(fieldName);
    thumb = Plain::AddPlate(*sceneObject, THUMB_SIZE, "slider_thumb")->sceneObject;
    AddTouchArea(*sceneObject, size);
    return size;
}

Vector2 UIInput::MakePlain(const std::string& fieldName)
{
    AddTouchArea(*sceneObject, FIELD_SIZE);
    Plain::AddPlate(*sceneObject, FIELD_SIZE, "text_field");
    // The label is 276 x 40 and shows the field's name until the input writes to it.
    label = Plain::AddText(*sceneObject, fieldName, FIELD_SIZE - Vector2{24, 12});
    return FIELD_SIZE;
}
