// The look of buttons, switches, bars and text fields in a template that nobody has drawn yet.
#include "engine/input/BoxCollider.h"
#include "engine/ui/Plain.h"
#include "engine/ui/input/UIButton.h"
#include "engine/ui/input/UIInput.h"
#include "engine/ui/input/UISlider.h"
#include "engine/ui/input/UIToggle.h"

static constexpr Vector2 BUTTON_SIZE{190, 54}, TOGGLE_SIZE{230, 54}, BOX_SIZE{34, 34}, BAR_SIZE{230, 30},
    THUMB_SIZE{26, 46}, FIELD_SIZE{300, 54};
static constexpr Color BUTTON_COLOR{0.72f, 0.86f, 1, 1}, FILL_COLOR{0.35f, 0.65f, 0.95f, 1},
    TRACK_COLOR{0.8f, 0.84f, 0.9f, 1};

static void AddTouchArea(SceneObject& object, Vector2 size) { object.AddComponent<BoxCollider>()->size = size; }

Vector2 UIButton::MakePlain(const std::string& fieldName)
{
    AddTouchArea(*sceneObject, BUTTON_SIZE);
    tweenTarget = Plain::AddPlate(*sceneObject, BUTTON_SIZE, BUTTON_COLOR);
    Plain::AddText(*sceneObject, fieldName, BUTTON_SIZE - Vector2{20, 8});
    return BUTTON_SIZE;
}

Vector2 UIToggle::MakePlain(const std::string& fieldName)
{
    Vector2 box{(BOX_SIZE.x - TOGGLE_SIZE.x) / 2 + 10, 0};
    AddTouchArea(*sceneObject, TOGGLE_SIZE);
    Plain::AddPlate(*sceneObject, TOGGLE_SIZE);
    Plain::AddPlate(*sceneObject, BOX_SIZE, TRACK_COLOR)->sceneObject->SetLocalPosition(box);
    Ref<UISprite> mark = Plain::AddPlate(*sceneObject, BOX_SIZE * 0.7f, FILL_COLOR);
    mark->sceneObject->SetLocalPosition(box);
    activeSprite = mark;
    Plain::AddText(*sceneObject, fieldName, TOGGLE_SIZE - Vector2{70, 8})->sceneObject->SetLocalPosition({25, 0});
    return TOGGLE_SIZE;
}

Vector2 UIProgressBar::MakePlain(const std::string& fieldName)
{
    Plain::AddPlate(*sceneObject, BAR_SIZE, TRACK_COLOR);
    foreground = Plain::AddPlate(*sceneObject, BAR_SIZE - Vector2{8, 8}, FILL_COLOR);
    Plain::AddText(*sceneObject, fieldName, BAR_SIZE - Vector2{20, 4});
    return BAR_SIZE;
}

Vector2 UISlider::MakePlain(const std::string& fieldName)
{
    UIProgressBar::MakePlain(fieldName);
    thumb = Plain::AddPlate(*sceneObject, THUMB_SIZE)->sceneObject;
    Vector2 size{BAR_SIZE.x + THUMB_SIZE.x, THUMB_SIZE.y};
    AddTouchArea(*sceneObject, size);
    return size;
}

Vector2 UIInput::MakePlain(const std::string& fieldName)
{
    AddTouchArea(*sceneObject, FIELD_SIZE);
    Plain::AddPlate(*sceneObject, FIELD_SIZE);
    label = Plain::AddText(*sceneObject, fieldName, FIELD_SIZE - Vector2{24, 12});
    return FIELD_SIZE;
}
