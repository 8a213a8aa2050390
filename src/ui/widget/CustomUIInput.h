// The text field of every screen. It lets twice the allowed length be typed and cuts it when the text is submitted, and it
// takes back texts with characters that names and messages may not contain.
#pragma once

#include "engine/base/Format.h"
#include "engine/ui/input/UIInput.h"

class CustomUIInput : public UIInput {
public:
    void SetCharacterLimit(int characters);
    void SetLabelText(const std::string& text);   // what an empty field shows
    template <class First, class... Rest>
    void SetLabelText(const std::string& format, const First& first, const Rest&... rest)
    {
        SetLabelText(Format(format, first, rest...));
    }
    void SetOnSelectCallback(Action<bool> callback) { onSelectCallback = std::move(callback); }

    void InactiveKeyboard();

    void Submit() override;
    void OnSelect(bool isSelected) override;
    void Fields(FieldList& list) override;

protected:
    void Wake() override;

private:
    void baseSubmit();
    void baseSubmit2();

    bool showProhibitedErrorDialog = true;
    Action<bool> onSelectCallback;
    int finalCharacterLimit = 0;   // 0: none
    std::string beforeText;        // the last one that was accepted
};
