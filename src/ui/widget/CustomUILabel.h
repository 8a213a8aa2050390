// The label of every screen: shows constant texts by their ids, formats numbers, and remembers its own colour.
#pragma once

#include "engine/base/Format.h"
#include "engine/ui/UILabel.h"

#include <optional>

enum class eTextId : int;
enum class eColorGradation : int;
enum class eResourceId : int;

class CustomUILabel : public UILabel {
public:
    CustomUILabel();

    NAMED_ENUM_IN_CLASS(eFontType, PREIN_DYNAMIC, PREIN_BITMAP_18, PREIN_BITMAP_21, PREIN_BITMAP_26, PREIN_BITMAP_28,
                        PREIN_BITMAP_32)

    // The text as it stands, also with braces in it. Coloured spans in it turn the label white, so that they show as
    // they are.
    void SetText(const std::string& value) override;

    // "{0}/{1}" with its arguments; a constant text with none or some.
    template <class First, class... Rest>
    void SetText(const std::string& format, const First& first, const Rest&... rest)
    {
        SetText(Format(format, first, rest...));
    }
    template <class... Args>
    void SetText(eTextId id, const Args&... arguments)
    {
        SetTextById(id, {FormatArgument(arguments)...});
    }

    void SetTextNum(int number) { SetText(std::to_string(number)); }
    void SetTextNum(int number, eColorGradation gradation);
    void SetTextCurrency(int64_t amount);   // 1,234,567
    void SetTextCurrency(int64_t amount, eColorGradation gradation);

    eTextId CurTextId() const { return curTextId; }
    const std::string& StrTextId() const { return strTextId; }

    void SetTextColor(Color value);   // remembered
    void ResetColor() { SetColor(originalColor); }

    // Without them [ff0000] and the like are taken out of every text. What was taken out does not come back.
    void SetIsUseColorCode(bool use);

    static eResourceId GetFontType(eFontType type);
    void SetPreinFont();   // the one that its template names

    void SwitchText(bool showId);   // shows where the text comes from, and back

    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void Wake() override;
    void Start() override;

private:
    void SetTextById(eTextId id, const FormatArguments& arguments);
    void Assign(const std::string& value);

    std::string strTextId = "NONE";   // the name of the text that it shows at first, unless it was given another by then
    bool isCorrectIllegalCharacters = false;   // no line begins with "。" or ends with "「"
    bool isUseColorCode = true;
    eFontType fontType = eFontType::PREIN_DYNAMIC;

    eTextId curTextId;
    bool isInit = false;
    Color originalColor = WHITE;
    std::optional<std::string> textBeforeSwitch;
};
