/*
 * Binds race entities to their field and to whoever shows them, and counts down the life of
 * effects.
 */
#include "modes/race/rules/RaceEntityLogic.h"

#include "modes/race/entity/EntityView.h"
#include "modes/race/rules/RaceFieldLogic.h"

void RaceEntityLogic::Init(EntityFieldLogic& fieldLogic, Ref<EntityView> view)
{
    // Unchecked, so these entities may only join a life cycle whose field is a RaceFieldLogic. The
    // base's Init then calls SetView, after which View() can be used.
    field = static_cast<RaceFieldLogic*>(&fieldLogic);
    IEntityLogic::Init(fieldLogic, view);
}

void RaceEntityLogic::SetView(Ref<EntityView> shown)
{
    // Takes all orders and does nothing, so entities needn't ask whether they are seen. It also
    // steps in for a view that takes no race orders.
    static IRaceViewOrder nobody;
    view = dynamic_cast<IRaceViewOrder*>(shown.Get());
    if (!view)
        view = &nobody;
}

void RaceEffectLogic::Update()
{
    constexpr int STONE_CRUSH_TIME = 15, LIFE_TIME = 30;
    // A stone crush is marked in its 16th update, other effects in their 31st.
    isWillRemove = isWillRemove || ++lifeCount > (kind == eEffectKind::StoneCrush ? STONE_CRUSH_TIME : LIFE_TIME);
}
