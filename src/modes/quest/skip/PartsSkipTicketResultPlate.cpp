/*
 * Draws one plate of the results. SetData fills in texts and icons and leaves the plate hidden
 * unless it was presented before; Appear reveals it later with a sound and growing icons. The
 * icons in itemIcons are kept and reused, so the same object can take the data of another plate.
 * SetData takes its height from HeightFor, which needs no plate object and can be asked
 * beforehand.
 */
#include "modes/quest/skip/PartsSkipTicketResultPlate.h"

#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenScale.h"
#include "modes/quest/skip/SkipTicketDialogs.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSkipTicketResultPlate, mainAnimator, bgSprite, rewardTransform, icons, indexLabel, expLabel, goldLabel,
       notGetRewardLabel, expGroup, goldGroup, totalDialogButton)

static constexpr int COLUMNS = 7, ITEM_NUM = 3 * COLUMNS;

// Three lines of rewards need more room.
int PartsSkipTicketResultPlate::HeightFor(const SkipPlate& plate)
{
    // Up to 14 rewards fill two lines and get a height of 198; from 15 on it is 276.
    constexpr int MINIMUM_ITEM_NUM = 2 * COLUMNS, INFO_AREA_BG_DEFAULT = 198, INFO_AREA_BG_BIG = 276;
    return plate.rewards.Count() > MINIMUM_ITEM_NUM ? INFO_AREA_BG_BIG : INFO_AREA_BG_DEFAULT;
}

void PartsSkipTicketResultPlate::Wake() { totalDialogButton->onClick = {&Dialogs::OpenSkipTicketTotalReward}; }

void PartsSkipTicketResultPlate::SetData(int newIndex, const SkipPlate& plate, bool isPresented)
{
    index = newIndex;
    isFlyingIn = plate.kind != SkipPlate::Kind::TOTAL;   // which the list brings along
    int height = HeightFor(plate);
    bgSprite->SetHeight(height);
    rewardTransform->SetLocalPosY(static_cast<float>(height) / 2);
    indexLabel->SetText(plate.title);
    expLabel->SetText(eTextId::PLUS_NUMBER, plate.teamExp);
    goldLabel->SetText(eTextId::PLUS_NUMBER, plate.gold);
    // A bonus carries no experience, so that group is hidden, and its gold is shown only if there
    // is some.
    expGroup->SetActive(plate.kind != SkipPlate::Kind::BONUS);
    goldGroup->SetActive(plate.kind != SkipPlate::Kind::BONUS || plate.gold > 0);
    ShowRewards(plate.rewards);
    bgSprite->SetActive(isPresented);
}

void PartsSkipTicketResultPlate::ShowRewards(const List<InventoryInfo>& rewards)
{
    constexpr float STEP = 136;
    constexpr int PLACES_FOR_BUTTON = 2;
    // Exactly 21 rewards still fit. With 22 or more, 19 icons are shown and the last two places
    // are left to the button.
    bool isUseTotalDialog = rewards.Count() > ITEM_NUM;
    int count = isUseTotalDialog ? ITEM_NUM - PLACES_FOR_BUTTON : rewards.Count();
    while (itemIcons.Count() < count) {
        // The place follows from the number of icons so far: place 9 is column 2 of the second
        // line, at x 272 and y -136. Older icons keep theirs.
        int place = itemIcons.Count();
        itemIcons.Add(
            ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, icons));
        itemIcons[place]->sceneObject->SetLocalPosition({STEP * (place % COLUMNS), -STEP * (place / COLUMNS)});
    }
    // This runs over all icons, not just count, so those left from a fuller plate are hidden.
    for (int i = 0; i < itemIcons.Count(); i++) {
        itemIcons[i]->SetActive(i < count);
        if (i < count) {
            itemIcons[i]->SetId(rewards[i].Id, rewards[i].Type);
            itemIcons[i]->SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
            itemIcons[i]->SetPossessionNum(rewards[i].Received);
            Dialogs::TellWhenHeld(*itemIcons[i], rewards[i].Type);
        }
    }
    // Few are shown larger.
    constexpr int FEW = 5;
    float size = count > FEW ? 0.54f : 0.74f;
    icons->SetLocalScale({size, size, 1});
    icons->SetLocalPosY(count > FEW ? -88 : -116);
    totalDialogButton->SetActive(isUseTotalDialog);
    notGetRewardLabel->SetActive(rewards.IsEmpty());
}

Routine PartsSkipTicketResultPlate::Appear(float speed)
{
    constexpr float POP_TIME = 0.2f, ANIM_WAIT_TIME = 0.3f;
    SoundManager::Instance()->PlaySe(eSE::SYS_CHAR_ICON_LANDING);
    bgSprite->SetActive(true);
    mainAnimator->speed = speed;
    if (isFlyingIn)
        mainAnimator->SetTrigger("In");
    for (const Ref<ItemIcon>& icon : itemIcons) {
        icon->sceneObject->SetLocalScale({});
        BeginTween<TweenScale>(icon->sceneObject, POP_TIME / speed, Vector3{1, 1, 1});
    }
    // The wait is longer than the growing of the icons, so they are done when the routine ends: at
    // speed 2.3 about 0.13 against 0.09 seconds.
    co_await Seconds(ANIM_WAIT_TIME / speed);
}
