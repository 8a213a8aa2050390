#include "ui/header/RollingNumber.h"

#include "engine/scene/World.h"
#include "ui/widget/CustomUILabel.h"

void RollingNumber::SetAmount(int64_t amount)
{
    if (hasAmount && amount == to)
        return;
    bool isSeen = hasAmount && IsTakingPart();
    from = to;
    to = amount;
    hasAmount = true;
    left = isSeen ? SECONDS : 0;
    if (!isSeen)
        Show(to);
}

// Quick at first, and slower towards its end.
void RollingNumber::Update()
{
    if (left <= 0)
        return;
    left = std::max(0.0f, left - World::Current().UnscaledDeltaTime());
    double rest = std::pow(left / SECONDS, 3);
    Show(to - std::llround(static_cast<double>(to - from) * rest));
}

void RollingNumber::OnDisable()
{
    if (left <= 0)
        return;
    left = 0;
    Show(to);
}

void RollingNumber::Show(int64_t amount) const
{
    if (auto label = GetComponent<CustomUILabel>())   // when the header goes while it counts, its label may go first
        label->SetTextCurrency(amount);
}
