// The banners of the master data that are valid now: news, and what the player may like to do next. The room shows some
// of them, too.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/home/PartsBannerBase.h"

class CustomUIButton;
class UITexture;
enum class eSystemId : int;
namespace Master {
struct Banner;
}

NAMED_ENUM(eBannerType, NONE, CHANGE_VIEW, JEWEL_DIALOG, NEWS_DIALOG)

class PartsBanner final : public PartsBannerBase {
public:
    void Init(bool isShowRoom);

private:
    using Row = Ref<const Master::Banner>;

    float ChangeTime() const override { return 5; }
    static bool IsValid(const Master::Banner& banner, bool isShowRoom);
    void onClickBanner(Row banner);
    void ChangeView(eSystemId systemId);
};

class PartsBannerPlate final : public Component {
public:
    using Row = Ref<const Master::Banner>;

    void SetData(Row banner, Action<Row> onClick, bool isShowRoom);

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> bannerTexture;
    Ref<CustomUIButton> buttonBannerPlate;
};
