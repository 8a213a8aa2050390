// Managers and services whose features are still to come. They stand in their scenes so that the boot goes through and the
// others find them. Whoever builds a feature takes its name out here.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/Toolbox.h"

#define PENDING_MANAGERS(CLASS)                                                                                        \
    CLASS(AchievementImpl)                                                                                             \
    CLASS(LocalPushManager)                                                                                            \
    CLASS(PermissionManager)                                                                                           \
    CLASS(SkeletonManager)

#define DEFINE_MANAGER(Class)                                                                                          \
    class Class final : public ManagerSingleton<Class> {                                                               \
        void onInit() override {}                                                                                      \
    };
PENDING_MANAGERS(DEFINE_MANAGER)
#undef DEFINE_MANAGER

class PaymentImpl final : public Component {
public:
    void FinalizePayment() {}   // a software reset ends it

private:
    void Start() override { Toolbox::PaymentImpl = this; }
};
