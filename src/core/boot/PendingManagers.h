// Managers and services whose features are still to come. They stand in their scenes so that the boot goes through and the
// others find them. Whoever builds a feature takes its name out of these lists.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/Toolbox.h"

#define PENDING_MANAGERS(CLASS)                                                                                        \
    CLASS(AchievementImpl)                                                                                             \
    CLASS(LocalPushManager)                                                                                            \
    CLASS(PermissionManager)                                                                                           \
    CLASS(SkeletonManager)

// These register themselves in the toolbox.
#define PENDING_SERVICES(CLASS)                                                                                        \
    CLASS(PaymentImpl)

#define DEFINE_MANAGER(Class)                                                                                          \
    class Class final : public ManagerSingleton<Class> {                                                               \
        void onInit() override {}                                                                                      \
    };
PENDING_MANAGERS(DEFINE_MANAGER)
#undef DEFINE_MANAGER

#define DEFINE_SERVICE(Class)                                                                                          \
    class Class final : public Component {                                                                             \
        void Start() override { Toolbox::Class = this; }                                                               \
    };
PENDING_SERVICES(DEFINE_SERVICE)
#undef DEFINE_SERVICE
