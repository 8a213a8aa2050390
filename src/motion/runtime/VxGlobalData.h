// What all motion assets share: fonts, icons among the letters, how lines break, and settings. It is the file
// content/motions/vxGlobalData.json.
#pragma once

#include "engine/base/Fields.h"
#include "motion/runtime/VxPlayerSetting.h"

#include <map>

class Texture;
class UIFont;

// Small corrections for a font from this size on
struct VxFontSizeParameter {
    void Fields(FieldList& list);

    int fontSize = 0;
    float leftAlignOffset = 0, centerAlignOffset = 0, rightAlignOffset = 0;
    float upperAnchorOffset = 0, middleAnchorOffset = 0, lowerAnchorOffset = 0;
    float lineSpaceOffset = 0;
    int sizeOffset = 0;
    Vector2 iconOffset;
    float iconSizeOffset = 0;
};

// The font for some languages
struct VxFontLocalizeParameter {
    void Initialize();
    const VxFontSizeParameter* GetFontSizeParameter(int size) const;   // null: none
    void Fields(FieldList& list);

    std::string localizeTarget;   // languages, separated by commas
    std::string fontPath;
    List<VxFontSizeParameter> fontSizeParameterList;   // smallest first, once initialised
};

struct VxFontParameter {
    const VxFontLocalizeParameter* GetLocalizeParameter(const std::string& target) const;   // null: none
    void Fields(FieldList& list);

    std::string fontName;   // as texts name it
    List<VxFontLocalizeParameter> localizeParameterList;   // the first one also serves all other languages
};

struct VxFontIconParameter {
    void Fields(FieldList& list);

    std::string colorTexture, alphaTexture;   // the colour picture's name is the icon's
};

class VxGlobalData {
public:
    VxGlobalData();
    ~VxGlobalData();
    void Initialize();
    void Fields(FieldList& list);

    // For a language. A font that was added takes the place of the one with its name.
    void UpdateFontTable(const std::string& language);
    void AddFontToAddFontTable(const std::string& name, Ref<UIFont> font);

    Ref<UIFont> GetFont(const std::string& fontName) const;   // the default one for an unknown name
    const VxFontLocalizeParameter* GetFontLocalizeParam(const std::string& fontName) const;   // null: none
    const VxFontIconParameter* GetFontIconParameter(const std::string& iconName) const;       // null: none

    bool IsBanPrefixChar(char32_t letter) const { return banPrefixCharTable.find(letter) != std::u32string::npos; }
    bool IsBanSuffixChar(char32_t letter) const { return banSuffixCharTable.find(letter) != std::u32string::npos; }
    bool IsJoinChar(char32_t letter) const { return joinCharTable.find(letter) != std::u32string::npos; }

    const VxPlayerSetting* GetPlayerSetting(int player) const;   // the first one for an unknown player; null: none

    std::string localizeTarget;
    List<VxFontParameter> fontParameterList;
    List<VxFontIconParameter> fontIconParameterList;   // an icon in a text names its place in the list, from 1

    float baseScreenWidth = 1920;
    int textSortOderRoundValue = 200;   // texts that lie above everything do so in steps of this
    int stencilMaskOffset = 0, stencilMaskInterval = 3;
    float defaultLongTouchTime = 1;
    float scrollStartPixel = 5, scrollSpeedValue = 0.01f, scrollAccelValue = 0.01f, scrollIncrementValue = 3;
    float keyInputChangeStartDelayTime = 0.3f, keyInputChangeDelayTime = 0.1f;   // until it repeats, and between
    float rayInputSubmitDelay = 3;
    List<VxPlayerSetting> playerSettingList;

    std::string banPrefixChar;   // may not begin a line
    std::string banSuffixChar;   // may not end one
    std::string joinChar;        // words of these go to the next line as a whole

private:
    Ref<UIFont> LoadFont(const std::string& path);

    std::map<std::string, std::unique_ptr<UIFont>> loadedFonts;   // by path
    std::unique_ptr<UIFont> defaultFont;
    std::map<std::string, Ref<UIFont>> addFontTable, fontTable;
    std::map<std::string, const VxFontLocalizeParameter*> fontLocalizeParamTable;
    std::u32string banPrefixCharTable, banSuffixCharTable, joinCharTable;
};
