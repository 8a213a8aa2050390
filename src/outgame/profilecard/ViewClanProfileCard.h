// The clan's card. Its leader designs it; every member can take it along.
#pragma once

#include "outgame/profilecard/ViewProfileCard.h"

class ViewClanProfileCard final : public ViewProfileCard {
private:
    const Kind& CardKind() const override;
    void RequestCard() override;
    bool CanChange() const override;
    bool HasOtherCard() const override { return true; }
    void StartEditing() override;
    bool TakeFirstVisit() override;
};
