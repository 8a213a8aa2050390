#include "outgame/shop/RegisterShop.h"

#include "engine/scene/Class.h"
#include "outgame/shop/PaymentImpl.h"

void RegisterShop() { REGISTER(PaymentImpl); }
