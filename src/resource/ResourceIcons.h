// Pictures by the numbers that the game has for things, loaded at once. The resource manager has all of these:
//
//     icon->SetMainTexture(resourceMgr->LoadIconItemImmediately(itemId));
//
// A missing one gives null, with which a widget shows nothing.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"

class Material;
class Texture;
enum class eResourceId : int;

// The size in which a picture is shown, beside it among the resources.
class SimpleTextureAssetData final : public Object {
public:
    int Width = 0, Height = 0;

    void Fields(FieldList& list);
};

struct SizedTexture {
    Ref<Texture> texture;
    Ref<SimpleTextureAssetData> size;
};

class ResourceIcons {
public:
    static Ref<Texture> LoadIconItemImmediately(int id);
    static void AddLoadIconItem(int id, Action<Ref<Object>> callback = nullptr);   // through the queue
    static Ref<Texture> LoadIconEquipmentImmediately(int equipmentId, bool isInvalid = false);   // invalid: grey
    static Ref<Texture> LoadIconEquipmentImmediately(eResourceId id);
    static Ref<Texture> LoadIconRoomItemImmediaterly(int id);
    static Ref<Texture> LoadIconRoomItemLevelUpImmediately(int roomItemId);   // what the next level makes more of
    static Ref<Texture> LoadEmblemImmediately(int emblemId);                  // some have none
    static Ref<Texture> LoadStampImmediately(int id);
    static Ref<Texture> LoadIconJewelshopImmediately(int iconId);
    static Ref<Texture> LoadIconCampaignImmediately(int category, bool isSmall = true);
    static Ref<Texture> LoadFavPushNotifIconImmediately(int id);
    static Ref<Texture> LoadThumbJukeboxImmediately(int musicId);             // a common one for music without its own
    static Ref<Texture> LoadWorldMapNamePlateImmediately(int mapId);
    static Ref<Texture> LoadDefeatTipsImmediately(int id);
    static Ref<Texture> LoadDeviroQuizThumbImmediately(int quizId);

    // Skills by their id, also where several share a picture. Temporary ones are given back after the screen change.
    static Ref<Texture> LoadIconSkillImmediately(int skillId, bool isUnloadTemporary = false);
    static Ref<Texture> LoadIconSkillNoneImmediately(bool isUnloadTemporary = false);

    static Ref<Texture> LoadIconUnitImmediately(int skinId);
    static Ref<Texture> LoadIconUnitImmediatelyWithEnemyColor(int skinId, int enemyColorId);
    static Ref<Texture> LoadIconUnitUnknownImmediately();
    static Ref<Texture> LoadIconUnitShadowImmediately(int skinId);
    static void UnloadIconUnit(int skinId);
    static void UnloadAllIconUnit();

    static Ref<Texture> LoadIconQuestImmediately(int id);
    static Ref<Texture> LoadIconQuestSpecialImmediately(int id);
    static Ref<Texture> LoadIconCoopQuestImmediately(int id);
    static Ref<Texture> LoadIconUniqueEquipQuestImmediately(int targetQuestId);
    static Ref<Texture> LoadIconBossReportImmediately(int oddEven, int bossId);

    static Ref<Texture> LoadIconStoryImmediately(int storyId = 0);   // 0: the locked one
    static Ref<Texture> LoadIconUnknownStoryImmediately();
    static Ref<Texture> LoadIconStoryGuildTopImmediately(int storyGroupId);
    static Ref<Texture> LoadIconStoryExtraTopImmediately(int storyGroupId);
    static Ref<Texture> LoadIconStoryEventTopImmediately(int storyGroupId);
    static Ref<Texture> LoadIconStoryTowerTopImmediately(int storyGroupId);
    static Ref<Texture> LoadIconStoryCharaTopImmediately(int unitId);   // as the player's own unit looks
    static Ref<Texture> LoadIconCharaVoteThumbImmediately(int unitId);  // as a new one looks
    static Ref<Texture> LoadIconGachaExchangeLineupImmediately(int unitId, int rarity);

    // The large picture on a profile, cut out by the mask. Who shows the same unit shares it.
    static Ref<Material> LoadThumbUnitProfileImmediately(int id, eResourceId mask);
    static Ref<Material> LoadThumbUnitProfileImmediately(int id);
    static void UnloadThumbUnitProfile(int id);

    // A character's name, and what he says, as drawn letters
    static SizedTexture LoadCharaNameTexture(int unitId);
    static SizedTexture LoadCharaSerifTexture(int unitId);
    static SizedTexture LoadCharaSerifTexture(int unitId, int rarity);
    static void UnloadCharaName(int unitId);
    static void UnloadCharaSerif(int unitId);
    static void UnloadCharaSerif(int unitId, int rarity);
};
