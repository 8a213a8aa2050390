// The ways to the main screens, at the bottom of most of them. There is one, made by the view manager once the game has
// begun. It shows where the player is, and with badges where something waits for him.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Callback.h"
#include "ui/header/PartsFooterIcon.h"
#include "ui/screen/ViewDefine.h"

class UIPanel;
class UnlockContentsAnimationController;
namespace GachaDefine {
enum class eGachaType : int;
}

class FooterController final : public SingletonComponent<FooterController> {
public:
    FooterController();
    ~FooterController() override;

    void Init();
    void SetActive(bool active, bool isIgnoreRefresh = false);

    // The screens of this category are shown. Some belong to none of the ways: then none is lit.
    void SetStatus(eViewCategory next);
    void SetStatusDisable(eViewCategory category);
    void CheckFooterIconLockedFlag(bool forceUpdate);   // after the player has reached something

    void UpdateFooterNoticeIcon(eViewCategory category);
    void UpdateFooterNoticeIconAll();
    void SetFooterNoticeIcon(eViewCategory category, bool on);
    void SetFooterNewIcon(eViewCategory category, bool on);
    void UpdateNewIcon();
    void UpdateGachaBallon();
    void SetFooterBalloonIcon(eViewCategory category, bool on);
    void ChangeFooterBalloonIcon(eViewCategory category, const std::string& sprite);

    void CallTouchIconAction(eViewCategory category);   // as if it was tapped: only for GACHA
    Ref<PartsFooterIcon> GetFloorIconIns(eViewCategory category) const { return IconOf(category); }

    void StartReleaseContentAnimation(eViewCategory category, Action<> onEnd);
    void ForceFadeout(float duration);
    void RestoreFadein();
    void ForceDisableWithStateSave();   // in a lobby with others nobody walks away by accident
    void RestoreEnableByStateSave();
    int FooterPanelDepth() const;

    void Fields(FieldList& list) override;

private:
    struct Way;
    static const List<Way>& Ways();

    void OnAwake() override { SetActive(false); }

    static bool isFooterView(eViewCategory category);
    Ref<PartsFooterIcon> IconOf(eViewCategory category) const;   // null for other categories
    void OnTap(eViewCategory category);
    void OnPressNow(eViewCategory category);
    void OnTapDisabled(eViewCategory category);
    void StartBalloonTimeLeft(GachaDefine::eGachaType type);
    Routine EndBalloon(GachaDefine::eGachaType type, int next);

    Ref<UIPanel> uiPanel;
    Ref<SceneObject> slideObject;
    Ref<PartsFooterIcon> homeIcon, unitIcon, storyIcon, questIcon, gachaIcon, townIcon, menuIcon;

    Dictionary<eViewCategory, PartsFooterIcon::eType> footerStates;
    eViewCategory curViewCategory = eViewCategory::NONE;
    std::unique_ptr<UnlockContentsAnimationController> unlockContentAnimationController;
    Routine balloonTimeLeft;
};
