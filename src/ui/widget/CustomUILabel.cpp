/*
 * Every text goes through SetText, which settles the label's colour, and then Assign, which
 * corrects line breaks and strips colour codes as the template asks. Texts given by id, number or
 * amount are first made into strings. Start shows the template's text only if none was set before,
 * and the colour found in Wake is the one to return to.
 */
#include "ui/widget/CustomUILabel.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "core/util/ColorUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/util/ExtensionMethods.h"

FIELDS_ON(UILabel, CustomUILabel, strTextId, isCorrectIllegalCharacters, isUseColorCode, fontType)

CustomUILabel::CustomUILabel() : curTextId(eTextId::NONE) {}

void CustomUILabel::Wake()
{
    SetPreinFont();
    UILabel::Wake();
    originalColor = GetColor();
}

void CustomUILabel::Start()
{
    if (isInit)
        return;
    // A name that cannot be parsed leaves the current id, which is NONE unless a text was set by
    // id.
    eTextId id = ParseEnum(strTextId, curTextId);
    if (id != eTextId::NONE)
        SetText(id);
}

static bool IsColoured(std::string_view text) { return text.find("[-]") != text.npos; }

void CustomUILabel::SetText(const std::string& value)
{
    // Keeps the current transparency, so a label that is fading does not jump.
    Color white = WHITE.WithAlpha(Alpha());
    if (isUseColorCode && IsColoured(value))
        SetColor(white);
    else if (IsColoured(Text()) && GetColor() == white)
        SetColor(originalColor.WithAlpha(Alpha()));
    if (value != Text())
        Assign(value);
    isInit = true;
}

void CustomUILabel::Assign(const std::string& value)
{
    UILabel::SetText(value);
    // The correction reads the label itself, so the text has to be in it already.
    if (isCorrectIllegalCharacters)
        UILabel::SetText(TextUtil::CorrectIllegalCharactersForUILabel(*this));
    if (!isUseColorCode)
        UILabel::SetText(TextUtil::DeleteColorCode(Text()));
}

void CustomUILabel::SetTextById(eTextId id, const FormatArguments& arguments)
{
    curTextId = id;
    SetText(arguments.empty() ? ConstText::Name(id) : ConstText::FormatWith(id, arguments));
}

void CustomUILabel::SetTextNum(int number, eColorGradation gradation)
{
    SetText(ColorUtil::EnchantCode(gradation, std::to_string(number)));
}

void CustomUILabel::SetTextCurrency(int64_t amount) { SetText(ToStringCurrency(amount)); }

void CustomUILabel::SetTextCurrency(int64_t amount, eColorGradation gradation)
{
    SetText(ColorUtil::EnchantCode(gradation, ToStringCurrency(amount)));
}

void CustomUILabel::SetTextColor(Color value)
{
    // Stored as well, so that the return from a coloured text leads to this colour and not to the
    // one from Wake.
    originalColor = value;
    SetColor(value);
}

void CustomUILabel::SetIsUseColorCode(bool use)
{
    isUseColorCode = use;
    // Passes a copy, because Assign replaces the label's text while it still uses its argument.
    Assign(std::string(Text()));
}

eResourceId CustomUILabel::GetFontType(eFontType type)
{
    switch (type) {
    case eFontType::PREIN_BITMAP_18: return eResourceId::PREIN_FONT_BMP_18;
    case eFontType::PREIN_BITMAP_21: return eResourceId::PREIN_FONT_BMP_21;
    case eFontType::PREIN_BITMAP_26: return eResourceId::PREIN_FONT_BMP_26;
    case eFontType::PREIN_BITMAP_28: return eResourceId::PREIN_FONT_BMP_28;
    case eFontType::PREIN_BITMAP_32: return eResourceId::PREIN_FONT_BMP_32;
    default: return eResourceId::PREIN_FONT;
    }
}

void CustomUILabel::SetPreinFont()
{
    if (fontType == eFontType::PREIN_DYNAMIC)
        return;   // every label has that one
    if (auto resources = ResourceManager::Instance())
        SetFont(resources->LoadResourceImmediately<UIFont>(GetFontType(fontType)));
}

void CustomUILabel::SwitchText(bool showId)
{
    if (showId) {
        textBeforeSwitch = Text();
        // Uses Assign, so neither the colour nor isInit changes. A label without an id shows "[N]"
        // before its text.
        Assign(curTextId == eTextId::NONE ? "[N]" + Text() : NameOf(curTextId));
    } else if (auto text = std::exchange(textBeforeSwitch, std::nullopt)) {
        Assign(*text);
    }
}

Vector2 CustomUILabel::MakePlain(const std::string& fieldName) { return UILabel::MakePlain(fieldName); }
