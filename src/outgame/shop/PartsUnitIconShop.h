// The units that can wear a piece of equipment, the strongest first. Who can't wear it yet, or does already, is quieter.
#pragma once

#include "ui/widget/CustomUIScrollContentController.h"

class UnitIcon;
struct UnitParameter;

class PartsUnitIconShop final : public CustomUIScrollContentObject {
public:
    void Init(const UnitParameter& unit, int equipmentId);
    void Fields(FieldList& list) override;

private:
    Ref<UnitIcon> unitIcon;
};

class PartsShopUnitIconListController final : public CustomUIScrollContentController {
public:
    void Init(const List<Shared<UnitParameter>>& units, int equipment);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Shared<UnitParameter>> unitParamList;
    int equipmentId = 0;
};
