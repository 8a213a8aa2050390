// A handshake of all members of a quest: each says that he is ready, the one who reports for all (the admin) does what
// one alone has to do, and all go on together. Should he leave, another one is chosen, and it begins anew.
//
// Whoever starts a sequence keeps it until it has ended; without it nothing more happens.
#pragma once

#include "engine/base/Callback.h"
#include "modes/coop/session/CoopAdminPromotionSequence.h"
#include "modes/coop/session/SocketIOManager.h"

class CoopSequence : public Object {
protected:
    static CoopTempData& Coop() { return *CoopTempData::Instance(); }
    static bool IsAdmin();   // the player himself

    template <class Sequence>
    void Hear(eSocketResponseUri uri, void (Sequence::*method)(int, const SocketMessage&))
    {
        SocketIOManager::Instance()->SetUriResponseCallback(uri, Bind(static_cast<Sequence*>(this), method));
    }
    static void EmitWaveReady(eCoopWaveReadyState state);
    static eCoopWaveReadyState StateIn(const SocketMessage& allReady);

    static bool IsAdminGone();   // while nobody heard the others, as when a battle loads

    // Whether a member's leaving means that another one has to report from now on
    static bool IsPromotionNeeded(int viewerId, int adminViewerId, const SocketMessage& message);
    void Promote(int frame, Action<> onEnd);

    Shared<CoopAdminPromotionSequence> coopAdminPromotionSequence;
};
