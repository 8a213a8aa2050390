/*
 * Turns the loaded settings into tables that text drawing can ask quickly. Initialize sorts the
 * size bands and decodes the letter lists, and UpdateFontTable then picks one variant of each font
 * for a language. GetFont and GetFontLocalizeParam answer only from what that last call stored.
 * The stored variants are pointers into fontParameterList, so after a change to that list the
 * table has to be built again.
 */
#include "motion/runtime/VxGlobalData.h"

#include "engine/base/Text.h"
#include "engine/scene/Template.h"
#include "engine/text/Unicode.h"
#include "engine/ui/UIFont.h"

FIELDS(VxFontSizeParameter, fontSize, leftAlignOffset, centerAlignOffset, rightAlignOffset, upperAnchorOffset,
       middleAnchorOffset, lowerAnchorOffset, lineSpaceOffset, sizeOffset, iconOffset, iconSizeOffset)
FIELDS(VxFontLocalizeParameter, localizeTarget, fontPath, fontSizeParameterList)
FIELDS(VxFontParameter, fontName, localizeParameterList)
FIELDS(VxFontIconParameter, colorTexture, alphaTexture)
FIELDS(VxGlobalData, localizeTarget, fontParameterList, fontIconParameterList, baseScreenWidth, textSortOderRoundValue,
       stencilMaskOffset, stencilMaskInterval, defaultLongTouchTime, scrollStartPixel, scrollSpeedValue, scrollAccelValue,
       scrollIncrementValue, keyInputChangeStartDelayTime, keyInputChangeDelayTime, rayInputSubmitDelay,
       playerSettingList, banPrefixChar, banSuffixChar, joinChar)

static constexpr char BAN_PREFIX[] =
    "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕ぁぃぅぇぉっゃゅょゎ゛゜ゝゞァィゥェォッャュョヮヵヶ・ーヽヾ！％），．：；？］｝｡｣､･ｧｨｩｪｫｬｭｮｯｰﾞﾟ￠";
static constexpr char BAN_SUFFIX[] = "$([\\{£¥‘“〈《「『【〔＄（［｛｢￡￥";
static constexpr char JOIN[] = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-_";

void VxFontLocalizeParameter::Initialize()
{
    // GetFontSizeParameter takes neighbouring entries as the two ends of a range, which works only
    // in ascending order.
    fontSizeParameterList.Sort([](const auto& a, const auto& b) { return a.fontSize < b.fontSize; });
}

// A size below the first band is drawn as the last one says.
const VxFontSizeParameter* VxFontLocalizeParameter::GetFontSizeParameter(int size) const
{
    const auto& bands = fontSizeParameterList;
    // A band reaches up to, but not including, the next one's size. With bands 10, 20 and 40, size
    // 19 gets the first, 20 the second, and 40 or more falls through to the last. Of two bands
    // with the same size the earlier one never fits.
    for (int i = 0; i + 1 < bands.Count(); i++)
        if (bands[i].fontSize <= size && size < bands[i + 1].fontSize)
            return &bands[i];
    return bands.IsEmpty() ? nullptr : &bands.Last();
}

const VxFontLocalizeParameter* VxFontParameter::GetLocalizeParameter(const std::string& target) const
{
    for (const VxFontLocalizeParameter& variant : localizeParameterList) {
        List<std::string> languages;
        // The list is split by the same reader that loads the fields. Both sides are put in lower
        // case, so "JA" finds "ja", but an entry must match as a whole.
        SetFromText(*TypeOf<List<std::string>>(), &languages, LowerCase(variant.localizeTarget));
        if (languages.Contains(LowerCase(target)))
            return &variant;
    }
    return localizeParameterList.IsEmpty() ? nullptr : &localizeParameterList[0];
}

// The default font is made here, so GetFont has something to return even before a table is built.
VxGlobalData::VxGlobalData()
    : banPrefixChar(BAN_PREFIX), banSuffixChar(BAN_SUFFIX), joinChar(JOIN), defaultFont(std::make_unique<UIFont>(0, false))
{
}
// Defined here because the header only declares UIFont, and the unique_ptr members need the whole
// type to delete it.
VxGlobalData::~VxGlobalData() = default;

void VxGlobalData::Initialize()
{
    for (VxFontParameter& font : fontParameterList)
        for (VxFontLocalizeParameter& variant : font.localizeParameterList)
            variant.Initialize();
    for (VxPlayerSetting& player : playerSettingList)
        player.Initialize();
    auto read = [](std::u32string& characters, const std::string& text) {
        // Without this a second Initialize would append the letters again.
        characters.clear();
        // NextCharacter moves `at` on, which is what ends the loop. Whole characters are stored,
        // so one find per letter is enough later.
        for (size_t at = 0; at < text.size();)
            characters += NextCharacter(text, at);
    };
    read(banPrefixCharTable, banPrefixChar);
    read(banSuffixCharTable, banSuffixChar);
    read(joinCharTable, joinChar);
}

// There is one typeface, in two weights.
Ref<UIFont> VxGlobalData::LoadFont(const std::string& path)
{
    // The first request for a path leaves an empty entry here, which is filled below; later ones
    // get the same font.
    auto& font = loadedFonts[path];
    if (!font)
        font = std::make_unique<UIFont>(0, path.find("ExtraBold") != path.npos);
    return font.get();
}

void VxGlobalData::UpdateFontTable(const std::string& language)
{
    // A font without a variant for the new language must not keep the one of the old language.
    fontTable.clear();
    fontLocalizeParamTable.clear();
    for (const VxFontParameter& font : fontParameterList) {
        const VxFontLocalizeParameter* variant = font.GetLocalizeParameter(language);
        if (!variant || variant->fontPath.empty())
            continue;
        // Added fonts are found by file name alone: "fonts/a/Main" looks for "Main". Without a
        // slash, npos + 1 wraps to 0 and the whole path is the name.
        auto added = addFontTable.find(variant->fontPath.substr(variant->fontPath.find_last_of('/') + 1));
        bool isAdded = added != addFontTable.end() && added->second;
        fontTable[font.fontName] = isAdded ? added->second : LoadFont(variant->fontPath);
        fontLocalizeParamTable[font.fontName] = variant;
    }
}

// Takes effect at the next UpdateFontTable. A second font of the same name replaces the first, and
// null is ignored.
void VxGlobalData::AddFontToAddFontTable(const std::string& name, Ref<UIFont> font)
{
    if (font)
        addFontTable[name] = font;
}

Ref<UIFont> VxGlobalData::GetFont(const std::string& fontName) const
{
    auto found = fontTable.find(fontName);
    return found != fontTable.end() && found->second ? found->second : defaultFont.get();
}

const VxFontLocalizeParameter* VxGlobalData::GetFontLocalizeParam(const std::string& fontName) const
{
    auto found = fontLocalizeParamTable.find(fontName);
    return found == fontLocalizeParamTable.end() ? nullptr : found->second;
}

const VxFontIconParameter* VxGlobalData::GetFontIconParameter(const std::string& iconName) const
{
    for (const VxFontIconParameter& icon : fontIconParameterList)
        if (icon.colorTexture == iconName)
            return &icon;
    return nullptr;
}

const VxPlayerSetting* VxGlobalData::GetPlayerSetting(int player) const
{
    if (playerSettingList.IsEmpty())
        return nullptr;
    // With two players, both -1 and 2 give the first one's setting.
    return &playerSettingList[player >= 0 && player < playerSettingList.Count() ? player : 0];
}
