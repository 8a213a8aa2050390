/*
 * Looks up how saved parties are labelled and which buttons their plates have. Both lookups read
 * fixed tables, so what they return stays valid for the whole run. An unknown label gives null,
 * which ShowLabel turns into a hidden badge, while an unknown plate gives a setting without
 * buttons.
 */
#include "outgame/party/MyPartyDefine.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUILabel.h"

const MyPartyDefine::Label* MyPartyDefine::GetPartyLabel(int labelType)
{
    // The position is the value of eContentType, so both have to keep the same order: ARENA is 3
    // and finds the orange entry. With seven entries, 7 or a negative number gives null.
    static constexpr Label LABELS[] = {
        {eTextId::NOTHING, "common_badge_bg", eColor::OUTLINE_NONE},
        {eTextId::QUEST, "common_texticon_pink", eColor::OUTLINE_PINK},
        {eTextId::EVENT, "common_texticon_green", eColor::OUTLINE_EVENT},
        {eTextId::ARENA, "common_texticon_orange", eColor::OUTLINE_ORANGE},
        {eTextId::CLAN, "common_texticon_blue", eColor::OUTLINE_BLUE},
        {eTextId::DUNGEON, "common_texticon_light-blue", eColor::OUTLINE_LIGHTBLUE},
        {eTextId::TOWER, "common_texticon_purple", eColor::OUTLINE_PURPLE},
    };
    return labelType >= 0 && labelType < static_cast<int>(std::size(LABELS)) ? &LABELS[labelType] : nullptr;
}

void MyPartyDefine::ShowLabel(int labelType, CustomUILabel& text, UISprite& badge)
{
    const Label* label = GetPartyLabel(labelType);
    // Only an unknown type hides the badge; eContentType::NONE is entry 0 and still shows one.
    badge.SetActive(label);
    text.SetText(label ? label->text : eTextId::NONE);
    if (!label)
        return;
    badge.SetSpriteName(label->sprite);
    text.SetEffectColor(ColorUtil::Color(label->outline));
}

const MyPartyDefine::FunctionParam& MyPartyDefine::GetFunctionParam(eMyPartyPlateType type)
{
    using enum eFunctionType;
    // Static, because a reference to it is returned.
    static const FunctionParam NOTHING;
    // The first button of a list is the rightmost: EDIT_PLATE has ORGANIZE at the right, then COPY
    // and CLEAR.
    static const Dictionary<eMyPartyPlateType, FunctionParam> PLATES{
        {eMyPartyPlateType::EDIT_PLATE, {true, {{ORGANIZE, true}, {COPY, false}, {CLEAR, false}}}},
        {eMyPartyPlateType::COPY_PLATE, {false, {{COPY, true}}}},
        {eMyPartyPlateType::CALL_PLATE, {false, {{CALL, true}}}},
        {eMyPartyPlateType::ORGANIZE_PLATE, {false, {{SELECT, true}, {ORGANIZE, false}}}},
        {eMyPartyPlateType::SAVE_PLATE, {false, {{SAVE, true}}}},
        {eMyPartyPlateType::SELECT_PLATE, {false, {{SELECT, true}}}},
    };
    const FunctionParam* found = PLATES.TryGet(type);
    return found ? *found : NOTHING;
}
