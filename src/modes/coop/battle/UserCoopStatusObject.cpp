/*
 * Fills and moves the plate of one member. Init() sets the icon, name and arrow from its
 * arguments, and StartAppeal() and FinishAppeal() run the same three tweens forward and back.
 * InBattleStamp calls the two around a stamp; a start needs its finish, or the plate stays
 * forward.
 */
#include "modes/coop/battle/UserCoopStatusObject.h"

#include "core/util/ColorUtil.h"
#include "data/CoopPartyRecords.h"
#include "data/UnitUtility.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"
#include "rules/UnitSkin.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(UserCoopStatusObject, playerIconParent, currentPlayerArrow, userNameText, unitIcon, iconFrame, background,
       iconTweenPosition, textTweenPosition, tweenScale)

void UserCoopStatusObject::Init(const NodeFavoriteUnitInfo& unit, const std::string& username, bool isDead, bool isMine,
                                bool isMainPlayer)
{
    constexpr float BATTLE_PLAYER_ICON_POS_X = 15, DEFAULT_PLAYER_ICON_POS_X = 0;
    constexpr float EMPTY_PLACE_ALPHA = 0.4f;
    constexpr int MIN_USER_NAME_BG_SIZE = 100, USER_NAME_LABEL_SIZE_OFFSET = 20;

    int skin = UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Icon, !isMine);
    unitIcon->SetMainTexture(UnitUtility::LoadUnitIconTexture(unit.UnitId, skin));
    // An empty name stands for an empty place, which is drawn at 0.4 and without a name
    // background.
    for (const Ref<UIWidget>& part : {Ref<UIWidget>(unitIcon), Ref<UIWidget>(iconFrame)})
        part->SetAlpha(username.empty() ? EMPTY_PLACE_ALPHA : 1);
    if (isDead) {
        unitIcon->SetColor(ColorUtil::Color(eColor::MIDDLE_GRAY));
        iconFrame->SetColor(ColorUtil::Color(eColor::MIDDLE_GRAY));
    }
    currentPlayerArrow->SetActive(isMainPlayer);
    // Only x depends on the turn, 15 or 0; y is kept as it was and z becomes 0.
    playerIconParent->SetLocalPosition({isMainPlayer ? BATTLE_PLAYER_ICON_POS_X : DEFAULT_PLAYER_ICON_POS_X,
                                        playerIconParent->LocalPosition().y, 0});
    userNameText->SetText(username);
    background->SetActive(!username.empty());
    // The text has to be set before, as the width follows it: a label of 70 would give 90 and is
    // raised to 100, one of 120 gives 140.
    background->SetSize(std::max(userNameText->Width() + USER_NAME_LABEL_SIZE_OFFSET, MIN_USER_NAME_BG_SIZE),
                        background->Height());
    background->SetSpriteName(isMine ? "bg_userName_mine" : "bg_userName");
}

void UserCoopStatusObject::StartAppeal()
{
    iconTweenPosition->PlayForward();
    textTweenPosition->PlayForward();
    tweenScale->PlayForward();
}

void UserCoopStatusObject::FinishAppeal()
{
    iconTweenPosition->PlayReverse();
    textTweenPosition->PlayReverse();
    tweenScale->PlayReverse();
}

Vector3 UserCoopStatusObject::GetIconPos() const { return playerIconParent->Position(); }
