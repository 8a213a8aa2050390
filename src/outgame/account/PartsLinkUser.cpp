/*
 * Shows one player's card and fetches the picture of his favourite character. Show fills in the
 * texts and marks, puts up a default icon and starts the request; Update polls that request and
 * swaps in the picture when it has come. A card can be reused at any time, as each Show drops the
 * request before it.
 */
#include "outgame/account/PartsLinkUser.h"

#include "core/device/CustomPreference.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"
#include "engine/scene/Assets.h"
#include "engine/ui/UITexture.h"
#include "rules/UnitSkin.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsLinkUser, labelSubTitle, labelUserID, labelUserName, labelTeamLevel, labelFate, lostMark, staysMark, body,
       portrait)

PartsLinkUser::PartsLinkUser() = default;
// Defined here, where Texture is a complete type, because the unique_ptr has to delete it.
PartsLinkUser::~PartsLinkUser() = default;

// Who has hardly begun has no name or level to tell yet.
static std::string FromStep(int first, int tutorialFlag, const std::string& text)
{
    return tutorialFlag >= first ? text : ConstText::Name(eTextId::DATA_LINK_TUTORIAL_NOT_YET_COMPLETED_USER_TEXT);
}

void PartsLinkUser::Show(const LinkUser& shown)
{
    // A flag of 20, for example, shows the name, but the placeholder text instead of the level.
    constexpr int HAS_NAME = 5, HAS_LEVEL = 50;
    const TransferUser& user = shown.user;
    labelSubTitle->SetText(shown.caption);
    labelUserID->SetText(std::to_string(user.ViewerId));
    labelUserName->SetText(FromStep(HAS_NAME, user.TutorialFlag, user.Name));
    labelTeamLevel->SetText(FromStep(HAS_LEVEL, user.TutorialFlag, user.TeamLevel));
    labelFate->SetText(shown.fate == LinkUser::LOST    ? eTextId::LINK_DATA_LOST
                       : shown.fate == LinkUser::STAYS ? eTextId::LINK_DATA_STAYS
                                                       : eTextId::NONE);
    lostMark->SetActive(shown.fate == LinkUser::LOST);
    staysMark->SetActive(shown.fate == LinkUser::STAYS);
    body->SetLocalPosY(shown.fate == LinkUser::NONE ? -18 : 0);

    // The default icon goes up first and stays if there is no favourite or the loading fails.
    portrait->SetMainTexture(Assets::Load<Texture>("icon_unit_0"));
    // A late answer for the player shown before must not land on this card.
    request.Dispose();
    if (user.FavoriteUnitId)
        request = HttpRequest::Get(CustomPreference::GetWebContentsServerURL() + "pictures/icon_unit_" +
                                   std::to_string(UnitUtility::GetSkinId(user.FavoriteUnitId, 1)) + ".png");
}

void PartsLinkUser::Update()
{
    if (!request || !request.Update())
        return;
    try {
        if (!request.IsOk())
            throw std::runtime_error(request.Error());
        auto next = std::make_unique<Texture>(std::move(request.Body()));
        // The portrait gets the new texture before the assignment below frees the old one.
        portrait->SetMainTexture(next.get());
        picture = std::move(next);
    } catch (const std::exception& error) {
        Log::Warning(std::string("a player's character can't be shown: ") + error.what());
    }
    // Ends the polling after success and failure alike; a failed picture isn't asked for again
    // until the next Show.
    request.Dispose();
}
