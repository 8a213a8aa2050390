// A line of text that the player types. It is submitted when it loses the focus, for which the return key is one way.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/Handlers.h"
#include "engine/ui/input/TouchReceiver.h"

class UILabel;
class UIWidget;

class UIInput : public Component, public TouchReceiver {
public:
    NAMED_ENUM_IN_CLASS(Validation,
        NONE,
        INTEGER,
        FLOAT,
        ALPHANUMERIC,
        USERNAME,   // small letters and digits; large ones become small
        NAME,       // letters of any language, with single spaces and apostrophes between them
        FILENAME    // nothing that has a meaning in a path
    )

    Ref<UILabel> label;          // what it says while the field is empty is the hint
    Validation validation = Validation::NONE;
    int characterLimit = 0;      // in UTF-16 units; 0 is none

    bool isSecret = false;       // dots stand for what was typed

    // Both may read and set the value: what a handler changes isn't reported again.
    List<Action<>> onChange;     // also after a change by code
    List<Action<>> onSubmit;
    static UIInput* Current();   // whose handlers are running, or null

    const std::string& Value() const { return value; }
    void SetValue(const std::string& text, bool notify = true);   // the limit and the validation are for typing
    virtual void Submit();

    bool IsSelected() const { return isSelected; }
    void SetSelected(bool selected);

    void OnSelect(bool selected) override;
    void OnClick() override;

    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void Start() override;
    void Update() override;
    void OnDisable() override;

private:
    void Run(const List<Action<>>& handlers);
    void ReadTypedText();
    void Insert(std::string_view text);
    void Edit(const std::string& text, size_t newCaret);
    void PressKeys();
    void ShowText();
    void ShowMarks();

    std::string value, composing;
    size_t caret = 0;            // in bytes
    bool isSelected = false;
    bool isShowingHint = true;
    std::string hint;
    Ref<UIWidget> caretMark, composingMark;
    float blinkSeconds = 0;
    int readFrame = 0;
};
