/*
 * Gives every view that uses it the same look for a lobby's scope and remaining time. ShowScope
 * finds sprite and text in a table, so a new scope needs a row there. CountDown returns its
 * routine, and the caller has to keep it to be able to stop it.
 */
#include "modes/coop/search/LobbyLook.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/session/CoopDefine.h"
#include "player/UserData.h"
#include "ui/widget/CustomUILabel.h"

constexpr struct {
    eCoopLobbyScope scope;
    const char* sprite;
    eTextId text;
} SCOPE_LOOKS[] = {
    {eCoopLobbyScope::ALL, CoopDefine::TYPE_ALL_SPRITE, eTextId::COOP_LOBBY_EVERYONE},
    {eCoopLobbyScope::CLAN, CoopDefine::TYPE_CLAN_SPRITE, eTextId::COOP_LOBBY_CLAN},
    {eCoopLobbyScope::PRIVATE, CoopDefine::TYPE_KEYWORD_SPRITE, eTextId::COOP_LOBBY_KEYWORD},
};

void LobbyLook::ShowScope(int scope, UISprite& sprite, CustomUILabel& label)
{
    // Hidden first, so a scope that is not in the table shows nothing instead of what the sprite
    // and label held before.
    sprite.SetActive(false);
    label.SetActive(false);
    for (const auto& look : SCOPE_LOOKS)
        if (look.scope == eCoopLobbyScope(scope)) {
            sprite.SetSpriteName(look.sprite);
            label.SetText(look.text);
            sprite.SetActive(true);
            label.SetActive(true);
        }
}

Routine LobbyLook::CountDown(Ref<Component> host, Ref<CustomUILabel> label, int64_t endTime)
{
    return UserData::Instance()->TimeData.StartTimeLeft(
        host, endTime, Bind(label, [label](TimeUtil::TimeLeftParam left) {
            label->SetText(eTextId::INTERVAL_TIMER_NO_DECORATION, left.minute, left.second);
        }));
}
