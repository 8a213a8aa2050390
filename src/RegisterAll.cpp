/*
 * Registers the whole program's parts by calling one function for each header included below, one
 * after another. RegisterAll takes nothing and returns nothing, so whatever the calls set up lives
 * outside this function. It has to run before anything relies on what is registered: the test game
 * calls it in its constructor, ahead of loading the boot scene. A process that builds several test
 * games goes through the list once for each of them, so the functions called here must bear being
 * called again.
 */
#include "RegisterAll.h"

#include "battle/RegisterBattle.h"
#include "core/device/RegisterDevice.h"
#include "data/master/RegisterMaster.h"
#include "engine/animator/RegisterAnimator.h"
#include "engine/audio/RegisterAudio.h"
#include "engine/movie/RegisterMovie.h"
#include "engine/particle/RegisterParticle.h"
#include "engine/render/RegisterRender.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/input/RegisterUIInput.h"
#include "engine/ui/scroll/RegisterUIScroll.h"
#include "modes/RegisterModes.h"
#include "modes/arena/RegisterArena.h"
#include "modes/rizuzuz/RegisterRizuzuz.h"
#include "modes/battle/RegisterBattleView.h"
#include "modes/coop/RegisterCoop.h"
#include "modes/dungeon/RegisterDungeon.h"
#include "modes/clan_battle/ranking/RegisterClanRanking.h"
#include "modes/clan_battle/top/RegisterClanBattleTop.h"
#include "modes/pct/RegisterPct.h"
#include "modes/race/RegisterRace.h"
#include "modes/room/RegisterRoom.h"
#include "modes/sekai/RegisterSekai.h"
#include "modes/tower/top/RegisterTowerTop.h"
#include "motion/runtime/RegisterMotion.h"
#include "network/RegisterNetwork.h"
#include "outgame/account/RegisterAccount.h"
#include "outgame/album/RegisterAlbum.h"
#include "outgame/album/person/RegisterPerson.h"
#include "outgame/birthday/RegisterBirthday.h"
#include "outgame/campaign/RegisterCampaign.h"
#include "outgame/character/RegisterCharacter.h"
#include "outgame/clan/RegisterClan.h"
#include "outgame/emblem/RegisterEmblem.h"
#include "outgame/equipment/RegisterEquipment.h"
#include "outgame/event/RegisterEvent.h"
#include "outgame/gacha/RegisterGacha.h"
#include "outgame/home/RegisterHome.h"
#include "outgame/item/RegisterItem.h"
#include "outgame/jukebox/RegisterJukebox.h"
#include "outgame/login_bonus/RegisterLoginBonus.h"
#include "outgame/menu/RegisterMenu.h"
#include "outgame/mission/RegisterMission.h"
#include "outgame/party/RegisterParty.h"
#include "outgame/popup/RegisterPopUp.h"
#include "outgame/present/RegisterPresent.h"
#include "outgame/profile/RegisterProfile.h"
#include "outgame/profilecard/RegisterProfileCard.h"
#include "outgame/release/RegisterRelease.h"
#include "outgame/reward/RegisterReward.h"
#include "outgame/shop/RegisterShop.h"
#include "outgame/store/RegisterStore.h"
#include "outgame/support/RegisterSupport.h"
#include "outgame/title/RegisterBoot.h"
#include "outgame/title/RegisterTitle.h"
#include "outgame/tutorial/RegisterTutorial.h"
#include "outgame/unit/RegisterUnitScreens.h"
#include "outgame/vote/RegisterVote.h"
#include "outgame/web/RegisterWeb.h"
#include "player/RegisterPlayer.h"
#include "player/RegisterSave.h"
#include "resource/RegisterResource.h"
#include "skeleton/RegisterSkeleton.h"
#include "sound/RegisterSound.h"
#include "story/menus/RegisterStoryMenus.h"
#include "story/player/RegisterStoryPlayer.h"
#include "story/scene/RegisterStoryScene.h"
#include "ui/dialog/RegisterDialogs.h"
#include "ui/download/RegisterDownload.h"
#include "ui/effect/RegisterEffects.h"
#include "ui/figure/RegisterFigures.h"
#include "ui/header/RegisterHeader.h"
#include "ui/screen/RegisterScreens.h"
#include "ui/setting/RegisterSetting.h"
#include "ui/unit/RegisterUnit.h"
#include "ui/util/RegisterUtil.h"
#include "ui/widget/RegisterWidgets.h"

// Each header included above has its one call here. A new header needs both lines: with the
// include alone the code still compiles, but that part stays unregistered. A call whose function
// is defined nowhere fails at link time.
void RegisterAll()
{
    RegisterRender();
    RegisterAudio();
    RegisterMovie();
    RegisterParticle();
    RegisterAnimator();
    // A folder's call doesn't stand in for its subfolders: engine/ui, engine/ui/input and
    // engine/ui/scroll each have their own header and call.
    RegisterUI();
    RegisterUIInput();
    RegisterUIScroll();
    RegisterMotion();
    // Declared in outgame/title, as is RegisterTitle, which is called much later. The two are
    // separate calls, so moving or removing one leaves the other as it is.
    RegisterBoot();
    RegisterDevice();
    RegisterMaster();
    // This and the next call both come from player/: a folder may have more than one function.
    RegisterPlayer();
    RegisterSave();
    RegisterNetwork();
    RegisterAccount();
    RegisterBirthday();
    RegisterAlbum();
    RegisterPerson();
    RegisterCampaign();
    RegisterCharacter();
    RegisterClan();
    RegisterLoginBonus();
    RegisterModes();
    // The calls share one namespace, so folders with like names need distinct functions: this one
    // belongs to battle/, the next to modes/battle/. Two definitions of the same name without
    // parameters would clash when linking.
    RegisterBattle();
    RegisterBattleView();
    RegisterArena();
    RegisterRizuzuz();
    RegisterCoop();
    RegisterDungeon();
    RegisterTowerTop();
    RegisterClanBattleTop();
    RegisterSekai();
    RegisterClanRanking();
    RegisterPct();
    RegisterRace();
    RegisterRoom();
    RegisterEquipment();
    RegisterEvent();
    RegisterParty();
    RegisterProfile();
    RegisterProfileCard();
    RegisterShop();
    RegisterStore();
    RegisterPopUp();
    RegisterPresent();
    RegisterRelease();
    RegisterReward();
    RegisterSupport();
    RegisterTutorial();
    // For outgame/unit. The last call of the list, RegisterUnit, is for ui/unit.
    RegisterUnitScreens();
    RegisterVote();
    RegisterWeb();
    RegisterResource();
    RegisterSkeleton();
    RegisterSound();
    // The three story folders are registered apart: scene and player here, menus near the end.
    RegisterStoryScene();
    RegisterStoryPlayer();
    RegisterEffects();
    RegisterFigures();
    RegisterUtil();
    RegisterDialogs();
    RegisterDownload();
    RegisterScreens();
    RegisterTitle();
    RegisterSetting();
    RegisterItem();
    RegisterJukebox();
    RegisterMenu();
    RegisterMission();
    RegisterHeader();
    RegisterEmblem();
    RegisterGacha();
    RegisterHome();
    RegisterStoryMenus();
    RegisterWidgets();
    RegisterUnit();
}
