// What the screens of saved parties have in common: kinds, labels and buttons.
#pragma once

#include "data/MyPartyInfo.h"

class CustomUILabel;
class UISprite;
enum class eColor : int;
enum class eTextId : int;
enum class eUnitIconBottomLabel : int;

namespace MyPartyDefine {

constexpr int MY_PARTY_MAX_UNIT = 5;

// Letters of the names that the player gives
constexpr int MINIMUM_TEXT_NUM = 2;
constexpr int MAXIMUM_TEXT_NUM_PARTY = 10;
constexpr int MAXIMUM_TEXT_NUM_CATEGORY = 6;   // of a tab

NAMED_ENUM(eContentType, NONE, QUEST, EVENT, ARENA, CLAN, DUNGEON, TOWER)   // the label: what it was made for
NAMED_ENUM(eMyPartyNameEditType, MY_PARTY, TAB)
NAMED_ENUM(eFunctionType, NONE, CLEAR, COPY, ORGANIZE, CALL, SELECT, SAVE, NAME_EDIT)   // what a button does
NAMED_ENUM(eMyPartyPlateType,                                                          // what a list is for
    NONE, EDIT_PLATE, COPY_PLATE, CALL_PLATE, ORGANIZE_PLATE, SAVE_PLATE, SELECT_PLATE)
NAMED_ENUM(eMyPartySaveButtonStatus, ENABLE, NOT_POSSESSION, SUPPORT_ONLY)   // he has none of the units; all are lent
NAMED_ENUM(eSaveDialogType, SPACE, NO_SPACE)
NAMED_ENUM(eSelectParty, INVALID_VALUE = -1, PARTY_1, PARTY_2, PARTY_3, SUPPORT)

struct Label {
    eTextId text{};
    const char* sprite = nullptr;
    eColor outline{};
};
const Label* GetPartyLabel(int labelType);   // null for no eContentType
void ShowLabel(int labelType, CustomUILabel& text, UISprite& badge);

// The buttons of a list's plates
struct ButtonSetting {
    eFunctionType FunctionType{};
    bool IsBlue = false;   // the one that matters
};
struct FunctionParam {
    bool NameEdit = false;
    List<ButtonSetting> FunctionList;   // from the right
};
const FunctionParam& GetFunctionParam(eMyPartyPlateType type);

// A tap on a button, as a plate tells its list of it
struct PlateButtonActionParam {
    eFunctionType Type{};
    Shared<UserMyParty> MyParty;
    int TotalPower = 0;
    Dictionary<int, eUnitIconBottomLabel> RestrictionUnitIdList;   // who can't take part, and why
};

struct PartyNameParam {
    int PartyNumber = 0;
    std::string PartyName;
};

// Tabs are counted from 1, the buttons of the header from 0. Both answer 0 for what there isn't.
constexpr int GetFromTabNumber(int number) { return number >= 1 && number <= MY_PARTY_MAX_TAB ? number - 1 : 0; }
constexpr int GetFromTabIndex(int index) { return index >= 0 && index < MY_PARTY_MAX_TAB ? index + 1 : 0; }

}
