/*
 * Maps dialog ids to names and templates, and opening sounds to sound effects. The names and
 * templates are generated from Dialogs.inc, the same list that makes the enum, so their order
 * cannot drift apart.
 */
#include "ui/dialog/DialogDefine.h"

#include "resource/ResourceId.h"
#include "sound/SoundTables.h"

#include <stdexcept>

const EnumNames& NamesOf(eDialogId)
{
    // Adjacent string literals merge, so the rows become one comma-separated text.
    static const EnumNames names("NONE = -1"
#define DIALOG(id, resource) "," #id
#include "ui/dialog/Dialogs.inc"
#undef DIALOG
    );
    return names;
}

eResourceId DialogDefine::ResourceOf(eDialogId id)
{
    static constexpr eResourceId RESOURCES[] = {
#define DIALOG(id, resource) eResourceId::resource,
#include "ui/dialog/Dialogs.inc"
#undef DIALOG
    };
    // The range check comes before the lookup, so NONE, which is -1, and MAX end in the exception
    // below, as does a row without a resource.
    eResourceId resource = id >= eDialogId(0) && id < eDialogId::MAX ? RESOURCES[static_cast<int>(id)] : eResourceId::NONE;
    if (resource == eResourceId::NONE)
        throw std::invalid_argument("the dialog '" + NameOf(id) + "' has no template: give it one in Dialogs.inc");
    return resource;
}

eSE DialogDefine::SoundOf(eDialogOpenSe sound)
{
    // Indexed by the value of eDialogOpenSe, so both must keep the same order.
    static constexpr eSE SOUNDS[] = {
        eSE::SYS_WINDOW_APPEAR,   // DEFAULT
        eSE::SYS_RECIEVE_GIFT,    // PRODUCT_UP
        eSE::SYS_ARENA_RANK_UP,   // PROMOTION_RESULT
        eSE::NONE,                // NONE
        eSE::SYS_WINDOW_CLOSE,    // WINDOW_MOVE
        eSE::SYS_BUY_01,          // BUY
        eSE::SYS_SHOP_OPEN,       // SHOP_OPEN
        eSE::ROOM_LIKE,           // LIKE_ROOM
        eSE::SYS_RECIEVE_GIFT,    // RECIEVE_GIFT
    };
    return SOUNDS[static_cast<int>(sound)];
}
