// Managers whose features are still to come. They stand in their scenes so that the boot goes through and the
// others find them. Whoever builds a feature takes its name out of this list.
#pragma once

#include "core/ManagerSingleton.h"

#define PENDING_MANAGERS(CLASS)                                                                                        \
    CLASS(PermissionManager)

#define DEFINE_MANAGER(Class)                                                                                          \
    class Class final : public ManagerSingleton<Class> {                                                               \
        void onInit() override {}                                                                                      \
    };
PENDING_MANAGERS(DEFINE_MANAGER)
#undef DEFINE_MANAGER
