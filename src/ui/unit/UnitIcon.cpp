/*
 * Fills a unit's portrait in two stages: initialize clears the marks that the last unit left, then
 * the fill calls put on frame, picture and position. The single setters serve both that reset and
 * callers who add to a filled icon, so they must be called after the fill. unitId holds the
 * resource id, by which master data and the player's unit are looked up. bottomSpriteType and
 * isBattlePos remember earlier settings: the first decides whether a check mark also disables the
 * icon, the second is applied again by each reset.
 */
#include "ui/unit/UnitIcon.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "core/util/ColorUtil.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/PromotionDefine.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsCrossFadeLabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(UnitIcon, unitTexture, rankFrameSprite, statusNameLabel, statusValueLabel, statusIcon, overBottomLabel,
       partsCrossFadeLabel, checkIcon, battlePosIcon, starControl, uniqueIconControl, uiTableArray, curUIButton)

static constexpr int ENEMY_FRAME_RANK = 4;

// In the order of eUnitIconScale
static constexpr float SCALES[] = {1, 1, 0.923f, 0.77f, 0.723f, 0.64f, 0.5376f, 0.4683f, 0.43f, 0.746f, 0.3692f};

// In the order of eUnitIconTopLeftSprite
static constexpr eTextId TOP_LEFT_NAMES[] = {
    eTextId::NONE, eTextId::LV_LABEL, eTextId::BATTLE_POWER, eTextId::HP, eTextId::PHYSICAL_OFFENSE_SHORT,
    eTextId::PHYSICAL_DEFENSE_SHORT, eTextId::MAGIC_OFFENSE_SHORT, eTextId::MAGIC_DEFENSE_SHORT, eTextId::NONE,
    eTextId::NONE, eTextId::ATTACK_RANGE, eTextId::RANK_ROMAN,
};

// Several kinds share one text, for example all the level limits. NONE as a result makes
// SetBottomLabel hide the label, so a new kind stays unseen until it has a case here.
static eTextId BottomText(eUnitIconBottomLabel kind)
{
    switch (kind) {
        using enum eUnitIconBottomLabel;
    case RETIRE:
        return eTextId::UNIT_DEAD;
    case OTHER_CLASS_ORGANIZED:
        return eTextId::UNIT_OTHER_CLASS;
    case SAME_UNIT_ORGANIZED:
        return eTextId::UNIT_SAME_UNIT;
    case PARTY_1:
    case SUPPORT_PARTY_1:
        return eTextId::UNIT_PARTY1;
    case PARTY_2:
    case SUPPORT_PARTY_2:
        return eTextId::UNIT_PARTY2;
    case PARTY_3:
    case SUPPORT_PARTY_3:
        return eTextId::UNIT_PARTY3;
    case FLOOR_1:
        return eTextId::UNIT_1F;
    case FLOOR_2:
        return eTextId::UNIT_2F;
    case FLOOR_3:
        return eTextId::UNIT_3F;
    case DISPATCHED:
        return eTextId::UNIT_SUPPORT_SET;
    case SUPPORT_COUNT_MAX:
        return eTextId::UNIT_NUMLIMIT;
    case SELECT_LIMIT:
    case USED:
    case USED_LIMIT:
    case SUPPORT_LOCK:
        return eTextId::UNIT_USE_LIMIT;
    case UPPER_LIMIT_LEVEL:
    case UPPER_LIMIT_LEVEL_DUNGEON:
    case UPPER_LIMIT_LEVEL_CLAN_BATTLE:
    case UPPER_LIMIT_LEVEL_TOWER:
    case LOWER_LIMIT_LEVEL:
    case LOWER_LIMIT_LEVEL_CLAN_BATTLE:
    case LOWER_LIMIT_LEVEL_TOWER:
        return eTextId::UNIT_LVLIMIT;
    case SUPPORT:
        return eTextId::UNIT_SUPPORT;
    case LEVEL_SHORT:
        return eTextId::LEVEL_SHORT_LABEL;
    case eUnitIconBottomLabel::ALREADY_EQUIP:
        return eTextId::ALREADY_EQUIP;
    case CLANBATTLE_RESURRECTION:
        return eTextId::CLAN_BATTLE_RESURRECTION;
    case SAME_CHARA_ORGANIZED:
    case SAME_FLOOR_CHARA:
        return eTextId::SAME_CHARA_UNIT;
    case FLOOR_1_SAME_CHARA:
    case FLOOR_2_SAME_CHARA:
    case FLOOR_3_SAME_CHARA:
        return eTextId::SAME_CHARA_LOCATE;
    case PRODUCTION_USED:
        return eTextId::PRODUCTION_USED_UNIT;
    default:
        return eTextId::NONE;   // these say their thing otherwise
    }
}

// Kinds that aren't named here get white text with a blue outline.
static std::pair<eColor, eColor> BottomColors(eUnitIconBottomLabel kind)   // of the text and its outline
{
    if (kind == eUnitIconBottomLabel::RETIRE)
        return {eColor::UNIT_LABEL_RED, eColor::UNIT_LABEL_RED_EFFECT};
    if (kind == eUnitIconBottomLabel::LEVEL_SHORT || kind == eUnitIconBottomLabel::ALREADY_EQUIP)
        return {eColor::ALREADY_EQUIP, eColor::WHITE};
    return {eColor::WHITE, eColor::BLUE_BUTTON_EFFECT};
}

// Common start of each fill. It leaves no frame and, unless a rarity is passed, no stars; callers
// add theirs afterwards. It sets neither the picture nor the position's sprite.
void UnitIcon::initialize(int newUnitId, int rarity, bool hasUniqueEquip)
{
    unitId = UnitUtility::GetUnitResourceId(newUnitId);
    SetActive(true);
    SetTopLeftValue(eUnitIconTopLeftSprite::NONE, "");
    // Has to come before SetCheck below: with the kind at NONE, unchecking also enables the icon
    // again.
    SetBottomLabel(eUnitIconBottomLabel::NONE);
    SetRarity(rarity);
    SetUniqueEquip(hasUniqueEquip);
    SetRank(0);
    // Passes the remembered flag back in, so the choice to show positions survives the reset.
    SetBattlePosIconActive(isBattlePos);
    // True until a size is first set, so a size chosen before or between fills is kept.
    if (iconScale == eUnitIconScale::NONE)
        SetScale(eUnitIconScale::NORMAL);
    SetCheck(false);
    SetDisable(false);
    OtherUserViewerId = 0;
}

void UnitIcon::SetUnitIcon(int newUnitId, int rarity, int skin, int rank, bool hasUniqueEquip, bool isShadow)
{
    if (newUnitId == 0)
        return SetNonCharacter();
    // Asked of the id as it was given, before initialize turns it into a resource id.
    bool isEnemy = UnitUtility::IsEnemyUnit(newUnitId);
    initialize(newUnitId, isEnemy ? 0 : rarity, hasUniqueEquip);
    SetRank(isEnemy ? ENEMY_FRAME_RANK : rank);
    // The picture uses the rarity that was passed in, even for an enemy, whose stars were set to 0
    // above. With skin 0 and rarity 3 it is picture 3; with skin 6 it is picture 6.
    setUnitTexture(skin ? skin : rarity, isShadow);
    SetBattlePosition();
}

void UnitIcon::SetUnitIconWithEnemyColor(int newUnitId, int enemyColorId)
{
    if (newUnitId == 0)
        return SetNonCharacter();
    initialize(newUnitId);
    SetRank(ENEMY_FRAME_RANK);
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // Without master data the prefab id is 0, as in setUnitTexture.
    unitTexture->SetMainTexture(
        UnitUtility::LoadUnitIconTextureWithEnemyColor(unit ? unit->PrefabId : 0, enemyColorId));
    SetBattlePosition();
}

// The rarity picks just the picture here, when skin is 0; it isn't passed to initialize, so no
// stars appear. The position's sprite isn't updated either.
void UnitIcon::SetSimpleUnitIcon(int newUnitId, int rank, int rarity, int skin, bool isShadow)
{
    initialize(newUnitId);
    SetRank(rank);
    setUnitTexture(skin ? skin : rarity, isShadow);
}

void UnitIcon::SetNonCharacter()
{
    initialize(0);
    // 0 of 1 gives an icon with gauges an empty one without a maximum of zero.
    SetGaugeValues(0, 1, 0);
    setUnitTexture(0, false);
    // Must follow initialize, which would show the position again. It also clears the remembered
    // flag, so later fills hide the position until it is switched on anew.
    SetBattlePosIconActive(false);
}

void UnitIcon::SetUnknownIcon()
{
    initialize(0);
    SetGaugeValues(0, 1, 0);
    unitTexture->SetMainTexture(ResourceManager::LoadIconUnitUnknownImmediately());
    SetBattlePosIconActive(false);
}

void UnitIcon::setUnitTexture(int skin, bool isShadow)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    unitTexture->SetMainTexture(UnitUtility::LoadUnitIconTexture(unit ? unit->PrefabId : 0, skin, isShadow));
}

// The position follows from the width of the unit's search area. Without master data the sprite
// stays as it was.
void UnitIcon::SetBattlePosition()
{
    if (auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId))
        battlePosIcon->SetSpriteName(
            UnitUtility::GetUnitBattlePosIconSpriteName(static_cast<float>(unit->SearchAreaWidth)));
}

void UnitIcon::SetTopLeftValue(eUnitIconTopLeftSprite kind, const std::string& value)
{
    // The kind is the index, so the table needs an entry in the same place for each new kind.
    // Where the entry is NONE, the value stands without a name before it.
    eTextId name = TOP_LEFT_NAMES[static_cast<int>(kind)];
    statusNameLabel->SetActive(name != eTextId::NONE);
    statusNameLabel->SetText(name);
    statusIcon->SetActive(kind == eUnitIconTopLeftSprite::LOVE);
    statusValueLabel->SetActive(kind != eUnitIconTopLeftSprite::NONE);
    statusValueLabel->SetText(kind == eUnitIconTopLeftSprite::NAME ? TextUtil::DeleteVersionText(value) : value);
    updateTable();
}

void UnitIcon::SetTopLeftSprite(eUnitIconTopLeftSprite kind)
{
    // Looks among the player's own units; for one that he hasn't, the line is cleared. A missing
    // bond matters just for LOVE.
    auto unit = UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr);
    auto bond = UnitUtility::SearchCharaParamByUnitId(unitId);
    if (!unit || (kind == eUnitIconTopLeftSprite::LOVE && !bond))
        SetTopLeftValue(eUnitIconTopLeftSprite::NONE, "");
    else if (kind == eUnitIconTopLeftSprite::LOVE)
        SetTopLeftValue(kind, std::to_string(bond->LoveLevel));
    else
        SetTopLeftValue(kind, UnitSort::GetUnitDataTopLeftSpriteValue(kind, unit->UniqueData));
}

void UnitIcon::SetBottomLabel(eUnitIconBottomLabel kind, const FormatArguments& arguments)
{
    // The cross-fading label shares the place of the plain one, so it is stopped and hidden before
    // a new text, or none, is shown.
    partsCrossFadeLabel->StopCrossFade();
    partsCrossFadeLabel->SetActive(false);
    // Recorded even for kinds without a text, because SetCheck goes by the kind and not by what is
    // visible.
    bottomSpriteType = kind;
    eTextId text = BottomText(kind);
    overBottomLabel->SetActive(text != eTextId::NONE);
    if (text != eTextId::NONE) {
        auto [color, outline] = BottomColors(kind);
        overBottomLabel->SetText(ConstText::FormatWith(text, arguments));
        overBottomLabel->SetTextColor(ColorUtil::Color(color));
        overBottomLabel->SetEffectColor(ColorUtil::Color(outline));
    }
    updateTable();
}

// Wraps the text that is already in the label in a colour code, so it belongs after
// SetBottomLabel, which writes the text afresh.
void UnitIcon::SetOverBottomTextGradation(eColorGradation textColor)
{
    if (textColor != eColorGradation::NONE)
        overBottomLabel->SetText(ColorUtil::EnchantCode(textColor, overBottomLabel->Text()));
}

// Leaves bottomSpriteType as it is: on a freshly filled icon that is NONE, so a check mark still
// disables it. SetBottomLabel ends the fading.
void UnitIcon::SetBottomLabelCrossFade(const List<eTextId>& texts)
{
    overBottomLabel->SetActive(false);
    partsCrossFadeLabel->SetActive(true);
    partsCrossFadeLabel->PlayCrossFade(texts, 0.24f, 1);
    updateTable();
}

void UnitIcon::SetBattlePosIconActive(bool isOn)
{
    isBattlePos = isOn;
    battlePosIcon->SetActive(isOn);
}

void UnitIcon::SetRarity(int rarity)
{
    starControl->SetActive(rarity > 0);
    starControl->SetStars(rarity, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                          PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    updateTable();
}

// Hiding takes the unique equipment mark along, but showing brings back the stars alone;
// SetUniqueEquip restores the mark.
void UnitIcon::SetVisibleStarIcon(bool isVisible)
{
    starControl->SetActive(isVisible);
    if (!isVisible)
        uniqueIconControl->SetActive(false);
}

// A rank of 0 or less hides the frame.
void UnitIcon::SetRank(int rank)
{
    rankFrameSprite->SetActive(rank > 0);
    rankFrameSprite->SetSpriteName(PromotionDefine::GetPromotionLevelFrameSpriteName(rank));
}

// Uses the same sprite as the rank, so whichever of this and SetRank is called last decides the
// frame.
void UnitIcon::SetWhiteFrame()
{
    rankFrameSprite->SetActive(true);
    rankFrameSprite->SetSpriteName("common_icon_unit_white");
}

void UnitIcon::SetUniqueEquip(bool isOn)
{
    uniqueIconControl->SetActive(isOn);
    if (isOn) {
        uniqueIconControl->SetStars(1, PartsStarControl::SPRITE_COMMON_PRIVATE_EQUIP_ON, "");
        // Both fades get the same timing and opposite first arguments, so that stars and mark
        // alternate. They must be started and stopped together.
        starControl->PlayCrossFade(true, 0.48f, 2);
        uniqueIconControl->PlayCrossFade(false, 0.48f, 2);
    } else {
        starControl->StopCrossFade();
        uniqueIconControl->StopCrossFade();
    }
    updateTable();
}

float UnitIcon::GetIconScale(eUnitIconScale kind) { return SCALES[static_cast<int>(kind)]; }

void UnitIcon::SetScale(eUnitIconScale kind)
{
    // Remembering the size keeps initialize from setting it to NORMAL.
    iconScale = kind;
    sceneObject->SetLocalScale({GetIconScale(kind), GetIconScale(kind), 1});
}

bool UnitIcon::IsCheck() const { return checkIcon->sceneObject->IsActiveSelf(); }

void UnitIcon::SetCheck(bool isOn)
{
    checkIcon->SetActive(isOn);
    // Without a label the check mark governs the button both ways, so SetCheck(false) also enables
    // an icon that SetDisable had disabled. To disable an unchecked icon, call SetDisable
    // afterwards.
    if (bottomSpriteType == eUnitIconBottomLabel::NONE)
        SetDisable(isOn);
}

bool UnitIcon::IsDisable() const { return !curUIButton->IsEnabled(); }
void UnitIcon::SetDisable(bool isOn) { curUIButton->SetEnabled(!isOn); }

// Has to run after parts were shown or hidden, or the tables keep the layout from before.
void UnitIcon::updateTable()
{
    for (Ref<UITable> table : uiTableArray)
        table->Reposition();
}
