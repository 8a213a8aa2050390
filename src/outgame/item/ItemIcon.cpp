/*
 * Keeps the numbers of one reward picture and derives the label, the mask and the button's state
 * from them. The setters for counts and level store their value, then work out anew whether the
 * icon is enabled, then rewrite the label according to the mode. Pictures of every kind go through
 * SetTexture, which also resets the tint. Since SetMode rewrites the label alone, the mode should
 * be set before the counts.
 */
#include "outgame/item/ItemIcon.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/input/BoxCollider.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ItemIcon, spriteMask, texUnit, leftTopLabel, numberLabel, stars, button)

// In the order of eItemIconScale
static constexpr float ITEM_ICON_SCALES[] = {1, 1, 0.923f, 0.77f, 0.64f, 0.5376f, 0.5f, 0.4683f, 0.43f};

void ItemIcon::SetTexture(Ref<Texture> texture)
{
    texUnit->SetMainTexture(texture);
    // Clears the tint that SetLockUnique leaves, so that an icon used again for another item isn't
    // dimmed.
    texUnit->SetColor(WHITE);
}

void ItemIcon::SetId(int newId, eInventoryType rewardType)
{
    id = newId;
    // Rarity and IsInvalid are read at this moment. Changing them later shows only after another
    // SetId.
    SetTexture(ResourceDefine::GetRewardIconTexture(id, rewardType, Rarity, IsInvalid));
}

void ItemIcon::SetTreasureBoxIcon(int textureId)
{
    SetTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(
        eResourceId::ICON_EQUIPMENT_RANDOMREWARD_TEXTURE, textureId));
}

void ItemIcon::SetRoomItemLevelUpIcon(int roomItemId)
{
    SetTexture(ResourceManager::LoadIconRoomItemLevelUpImmediately(roomItemId));
}

void ItemIcon::SetLockUnique()
{
    // With id 0 a tap no longer reports the item that was here before.
    id = 0;
    SetTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::ICON_EQUIPMENT_LOCK_UNIQUE));
    // Must follow SetTexture, which would turn the colour back to white.
    texUnit->SetColor(ColorUtil::Color(eColor::BUTTON_DISABLE_COLOR));
}

void ItemIcon::SetMode(Mode mode)
{
    iconMode = mode;
    UpdateNumberLabel();
}

void ItemIcon::SetUseNum(int count)
{
    useNum = count;
    // This asks for enabling, but the comparison may refuse. In a comparing mode SetUseNum(3) on a
    // new icon disables it, as 0 < 3, and SetPossessionNum(5) enables it again. It also undoes an
    // earlier SetEnabled(false), so disable by hand after setting the counts.
    SetEnabled(true);
    UpdateNumberLabel();
}

void ItemIcon::SetPossessionNum(int count)
{
    possessionNum = count;
    SetEnabled(true);
    UpdateNumberLabel();
}

void ItemIcon::SetLevel(int level)
{
    itemLevel = level;
    iconMode = Mode::ITEM_LEVEL;
    SetEnabled(true);
    UpdateNumberLabel();
}

void ItemIcon::SetEnabled(bool isEnabled)
{
    bool isCompared = iconMode == Mode::USE || iconMode == Mode::USE_OTHER || iconMode == Mode::USE_OTHER_REVERSE ||
                      iconMode == Mode::ITEM_LEVEL;
    // The comparison can only take away: equal counts pass, and false stays false. An icon that
    // shows a level and has no counts stays enabled, as 0 < 0 is false.
    SetForceEnabled(isEnabled && !(isCompared && possessionNum < useNum));
}

void ItemIcon::SetForceEnabled(bool isEnabled)
{
    spriteMask->SetActive(!isEnabled);
    button->SetEnabled(isEnabled);
}

void ItemIcon::SetLeftTopLabel(const std::string& text)
{
    leftTopLabel->SetActive(!text.empty());
    leftTopLabel->SetText(text);
}

void ItemIcon::SetStar(int nowLevel, int maxLevel)
{
    // SetStar(2, 5) lights the first two stars, leaves three unlit and hides the rest. Levels
    // beyond the number of star sprites have no effect.
    for (int i = 0; i < stars.Count(); i++) {
        stars[i]->SetActive(i < maxLevel);
        stars[i]->SetSpriteName(ResourceDefine::Name(i < nowLevel ? ResourceDefine::eCommonAtlas::IMG_COMMON_STAR_ON
                                                                  : ResourceDefine::eCommonAtlas::IMG_COMMON_STAR_OFF));
    }
}

// Reads the count back from the sprites, as it isn't stored. Hidden stars don't count, so after
// SetStar(3, 2) the result is 2 at most.
int ItemIcon::StarNum() const
{
    int count = 0;
    for (Ref<UISprite> star : stars)
        count += star->sceneObject->IsActive() &&
                 star->SpriteName() == ResourceDefine::Name(ResourceDefine::eCommonAtlas::IMG_COMMON_STAR_ON);
    return count;
}

void ItemIcon::SetNumberSize(int size) { numberLabel->SetFontSize(size); }

void ItemIcon::SetIconScale(eItemIconScale scale)
{
    float factor = GetIconScale(scale);
    texUnit->sceneObject->SetLocalScale({factor, factor, 0});
}

// The enum value is the index into the table, so a new scale needs an entry at the same place.
// NORMAL is 3 and gives 0.77.
float ItemIcon::GetIconScale(eItemIconScale scale) { return ITEM_ICON_SCALES[static_cast<int>(scale)]; }

void ItemIcon::SetButtonEnabled(bool isEnabled) { button->SetActive(isEnabled); }
void ItemIcon::SetColliderActive(bool isEnabled) { button->SetCollider(isEnabled); }

void ItemIcon::SetClickAction(Action<int, int> onClick, Action<int, int> onDisable)
{
    // Id and count are read when the tap comes, not here, so this may be called before SetId and
    // SetUseNum.
    button->onClick = {Bind(this, [this, onClick] { onClick(id, useNum); })};
    button->onDisabledClick = {Bind(this, [this, onDisable] { onDisable(id, useNum); })};
}

void ItemIcon::UpdateNumberLabel()
{
    bool isShort = false;
    std::string text;
    switch (iconMode) {
    case Mode::COMPOSITION:
    case Mode::NONE:
        break;
    case Mode::ONLY_USE_NUMBER:
        text = std::to_string(useNum);
        break;
    case Mode::USE:
        // With 3 used of 5 the two numbers are 2 and 5.
        text = ConstText::Format(eTextId::PROGRESS_PARAM, possessionNum - useNum, possessionNum);
        break;
    case Mode::USE_OTHER:
    case Mode::USE_OTHER_REVERSE: {
        bool isReverse = iconMode == Mode::USE_OTHER_REVERSE;
        // Needing 3 and having 2 is short in both directions; the reverse mode only swaps the
        // numbers.
        isShort = possessionNum < useNum;
        text = ConstText::Format(eTextId::PROGRESS_PARAM, isReverse ? possessionNum : useNum,
                                 isReverse ? useNum : possessionNum);
        break;
    }
    case Mode::ONLY_POSSESSION_NUMBER:
        // Here only 0 is short. It colours the text but doesn't disable the icon, since this mode
        // isn't among those compared.
        isShort = possessionNum == 0;
        text = ConstText::Format(eTextId::MULTIPLICATION_NUM, possessionNum);
        break;
    case Mode::ITEM_LEVEL:
        text = ConstText::Format(eTextId::UNIT_LEVEL_LABEL, itemLevel);
        break;
    }
    numberLabel->SetActive(!text.empty());
    numberLabel->ResetColor();
    numberLabel->SetText(isShort ? ColorUtil::EnchantCode(eColorGradation::Alert, text) : text);
}
