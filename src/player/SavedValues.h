// What the features remember on this device, one row a value: its type, its name, its key and, where that isn't 0,
// false or empty, what it is before it was ever set (of a list: how many zeros). The row
//     SAVED(int, VolumeBgm, BGM_VOLUME)
// makes save->VolumeBgm() and save->SetVolumeBgm(5). What a value means is its feature's affair.
#pragma once

#include "core/save/eSaveKey.h"
#include "data/TutorialDefine.h"

// The name is enough here: the calls on the store are in SavedValues.cpp, which includes the full
// class. An inline body in this header that used store-> would need that include here too.
class SavedataManager;

// Gives each saved value a typed getter and setter over one store. A plain value goes from its row
// straight to Get or Set, where the row's type picks the overload. A value with an id goes through
// GetListed or SetListed, which also note its key in a stored list, because such keys can't be
// read off the rows when everything must go. Values aren't cached: a getter asks the store at each
// call, so store has to be set before the first one.
class SavedValues {
public:
    // Saved as its number, OFF as 0 and ON as 1, so the order is part of the save format: swapping
    // the two would turn around the choice of every player who made one. A device without a choice
    // reads ON, from the row below.
    enum class eVoiceAssetDownload : int { OFF, ON };
    // Saved as a number too, Low as 0 and High as 1. A new quality belongs at the end, so that the
    // numbers already stored keep their meaning.
    enum class eMoviQuality : int { Low, High };

// The last arguments become the fallback, Type(...): nothing gives int() or 0, -1 gives int(-1),
// and 100 for a List<int> calls its constructor with a count. The getter doesn't store the
// fallback, so HasKey stays false until the setter runs, and changing a fallback changes what all
// who never set the value read. Getter and setter take the same Type, so a value is read in the
// form it was written. A type with a comma outside parentheses, such as a map of two types, would
// be split into two macro arguments; give it an alias first.
#define SAVED(Type, Name, Key, ...)                                                                                    \
    Type Name() const { return Get(eSaveKey::Key, Type(__VA_ARGS__)); }                                                \
    void Set##Name(const Type& value) { Set(eSaveKey::Key, value); }

    // Sound: 1 mutes.
    SAVED(int, VolumeBgm, BGM_VOLUME)
    SAVED(int, MuteBgm, BGM_ENABLE)
    SAVED(int, VolumeSe, SE_VOLUME)
    SAVED(int, MuteSe, SE_ENABLE)
    SAVED(int, VolumeVoice, VOICE_VOLUME)
    SAVED(int, MuteVoice, VOICE_ENABLE)

    // Screen, battles and downloads
    SAVED(int, ScreenRotation, SCREEN_ROTATION)   // a phone turns its picture; a desktop only remembers
    SAVED(bool, IsDungeonSpeedQuadruple, BATTLE_DUNGEON_SPEED_QUADRUPLE)
    SAVED(int, BattleSkillEffect, BATTLE_SKILL_EFFECT)
    SAVED(bool, IsFirstTimeSameCharaSetting, FIRST_TIME_SAME_CHARA_SETTING)
    SAVED(bool, IsSkipDispTeamExpWasted, IS_SKIP_DISP_TEAM_EXP_WASTED)
    SAVED(bool, PurchaseAlertIndicate, PURCHASE_ALERT_INDICATE)
    SAVED(eVoiceAssetDownload, DownloadVoiceAsset, VOICE_ASSET_DOWNLOAD, eVoiceAssetDownload::ON)
    SAVED(eMoviQuality, MovieQualityDownload, MOVIE_HIGH_QUALITY_ASSET_DOWNLOAD, eMoviQuality::High)
    SAVED(bool, ApplySkinSettingsFromOtherUsers, APPLY_SKIN_SETTINGS_FROM_OTHER_USERS)
    SAVED(bool, DataFileCacheClear, DATA_FILE_CACHE_CLEAR)
    SAVED(std::string, ResourceVersion, RES_VER)
    SAVED(bool, SnsAccountLogin, SNS_ACCOUNT_LOGIN, true)
    SAVED(List<int>, AchievementSaveData, AchievementSaveData, 1)

    // Local notifications, of which 0 is on, and notices of maintenance
    SAVED(int, NotificationFavoriteCharaPush, NOTIFICATION_FAVORITE_CHARA_PUSH, 1)
    SAVED(int, NotificationStamina, NOTIFICATION_STAMINA)
    SAVED(int, NotificationRoomItemSkipTicket, NOTIFICATION_ROOM_ITEM_SKIP_TICKET, 1)
    SAVED(int, NotificationRoomItemStamina, NOTIFICATION_ROOM_ITEM_STAMINA, 1)
    SAVED(int, NotificationRoomItemPotion, NOTIFICATION_ROOM_ITEM_POTION, 1)
    SAVED(int, NotificationRoomItemGold, NOTIFICATION_ROOM_ITEM_GOLD, 1)
    SAVED(int, NotificationRoomItemAll, NOTIFICATION_ROOM_ITEM_ALL)
    SAVED(int, NotificationDeny, NOTIFICATION_DENY)
    SAVED(bool, IsAlreadySetNotificationFavoriteChara, IS_ALREADY_SET_NOTIFICATION_FAVORITE_CHARA)
    SAVED(int, NotificationFavoriteUnitId, NOTIFICATION_FAVORITE_UNIT_ID)
    SAVED(int64_t, NotificationStaminaTime, NOTIFICATION_STAMINA_TIME)
    SAVED(int64_t, NotificationRoomItemSkipTicketTime, NOTIFICATION_ROOM_ITEM_SKIP_TICKET_TIME)
    SAVED(int64_t, NotificationRoomItemSnackTime, NOTIFICATION_ROOM_ITEM_SNACK_TIME)
    SAVED(int64_t, NotificationRoomItemPotionTime, NOTIFICATION_ROOM_ITEM_POTION_TIME)
    SAVED(int64_t, NotificationRoomItemGoldTime, NOTIFICATION_ROOM_ITEM_GOLD_TIME)
    SAVED(int64_t, NotificationRoomItemDungeonTime1, NOTIFICATION_ROOM_ITEM_DUNGEON_TIME_1)
    SAVED(int64_t, NotificationRoomItemDungeonTime2, NOTIFICATION_ROOM_ITEM_DUNGEON_TIME_2)
    SAVED(int64_t, NotificationRoomItemDungeonTime3, NOTIFICATION_ROOM_ITEM_DUNGEON_TIME_3)
    SAVED(int64_t, NotificationRoomItemDungeonTime4, NOTIFICATION_ROOM_ITEM_DUNGEON_TIME_4)
    SAVED(int64_t, NotificationRoomItemAllTime, NOTIFICATION_ROOM_ITEM_ALL_TIME)
    SAVED(int64_t, LatestMaintenanceUnixTime, LATEST_MAINTENANCE_UNIX_TIME)
    SAVED(bool, IsMaintenanceNotifyOneHour, IS_MAINTENANCE_NOTIFY_ONE_HOUR)
    SAVED(bool, IsMaintenanceNotifyFiveMinute, IS_MAINTENANCE_NOTIFY_FIVE_MINUTE)

    // How lists are sorted and filtered
    SAVED(int, ItemListSortType, ITEM_LIST_SORT_TYPE)
    SAVED(int, EquipmentListSortType, EQUIPMENT_LIST_SORT_TYPE)
    SAVED(int, MaterialListSortType, MATERIAL_LIST_SORT_TYPE)
    SAVED(int, ItemListSortOrder, ITEM_LIST_SORT_ORDER)
    SAVED(int, EquipmentListSortOrder, EQUIPMENT_LIST_SORT_ORDER)
    SAVED(int, MaterialListSortOrder, MATERIAL_LIST_SORT_ORDER)
    SAVED(int, ItemAlbumSortType, ITEM_ALBUM_SORT_TYPE)
    SAVED(int, EquipmentAlbumSortType, EQUIPMENT_ALBUM_SORT_TYPE)
    SAVED(int, MaterialAlbumSortType, MATERIAL_ALBUM_SORT_TYPE)
    SAVED(int, ItemAlbumSortOrder, ITEM_ALBUM_SORT_ORDER)
    SAVED(int, EquipmentAlbumSortOrder, EQUIPMENT_ALBUM_SORT_ORDER)
    SAVED(int, MaterialAlbumSortOrder, MATERIAL_ALBUM_SORT_ORDER)
    SAVED(int, ItemRequestListSortType, ITEM_REQUEST_LIST_SORT_TYPE)
    SAVED(int, ItemRequestListSortOrder, ITEM_REQUEST_LIST_SORT_ORDER)
    SAVED(int, ClanMemberSortType, CLAN_MEMBER_SORT_TYPE)
    SAVED(int, ClanMemberSortOrder, CLAN_MEMBER_SORT_ORDER)
    SAVED(int, EmblemListSortFilterType, EMBLEM_LIST_SORT_FILTER_TYPE)
    SAVED(int, EmblemListSortOrder, EMBLEM_LIST_SORT_ORDER)
    SAVED(int, ViewStationaryMissionSortFilterTypeEmblem, VIEW_STATIONARY_MISSION_SORT_FILTER_TYPE_EMBLEM)
    SAVED(int, ProfileCardEmblemListSortFilterType, PROFILE_CARD_EMBLEM_LIST_SORT_FILTER_TYPE)
    SAVED(int, ProfileCardEmblemListSortOrder, PROFILE_CARD_EMBLEM_LIST_SORT_ORDER)

    // Shops and gacha
    SAVED(int64_t, LimitedShopCloseTime, LIMITED_SHOP_NOT_NOTIFY_TIME)
    SAVED(int64_t, GoldShopResetTime, GOLD_SHOP_RESET_TIME)
    SAVED(std::string, GoldShopBuyHistory, GOLD_SHOP_BUY_HISTORY)
    SAVED(int64_t, GoldShopLastBuyUnixTime, GOLD_SHOP_LAST_BUY_TIME)
    SAVED(int, GoldShopGetBuyHistoryListFlag, GOLD_SHOP_GET_BUY_HISTORY_LIST)
    SAVED(int64_t, GachaUpdateLastestNewUnixTime, GACHA_UPDATE_LATEST_NEW_UNIX_TIME)
    SAVED(bool, GachaDummyDownloadBarFirstSetting, GACHA_DUMMY_DOWNLOAD_BAR_FIRST_SETTING)
    SAVED(int, GachaDummyDownloadBarState, GACHA_DUMMY_DOWNLOAD_BAR_STATE)
    SAVED(std::string, GachaExchangeAnnounceDatetime, GACHA_EXCHANGE_ANNOUNCE_DATETIME)

    // Clan and clan battle
    SAVED(int, ClanReadMessageId, CLAN_READED_MESSAGE_ID)
    SAVED(int, ClanRequestMessageId, CLAN_REQUEST_MESSAGE_ID)
    SAVED(std::string, ClanRequestSearchDate, CLAN_REQUEST_SEARCH_DATE)
    SAVED(bool, IsEquipRequestFinishChecked, IS_EQUIP_REQUEST_FINISH_CHECKED)
    SAVED(bool, ClanSupportGetManaChecked, CLAN_SUPPORT_GET_MANA_CHECKED)
    SAVED(bool, ClanSupportGetManaDialogDisplay, CLAN_SUPPORT_GET_MANA_DIALOG_DISPLAY)
    SAVED(std::string, ClanBattleReadRankingAll, CLAN_BATTLE_READ_RANKING_ALL)
    SAVED(std::string, ClanBattleReadRankingPeriod, CLAN_BATTLE_READ_RANKING_PERIOD)
    SAVED(int, ClanBattleStartConfirm, CLAN_BATTLE_START_CONFIRM)
    SAVED(int, ClanBattleLastLoginBattleId, CLAN_BATTLE_LAST_LOGIN_BATTLE_ID)
    SAVED(int, ClanBattleLastLoginLap, CLAN_BATTLE_LAST_LOGIN_LAP)
    SAVED(int, ClanBattleLastCheckedLap, CLAN_BATTLE_LAST_CHECKED_LAP)

    // Arenas, tower, dungeon, co-op and world raid
    SAVED(bool, ArenaYesterdayResult, ARENA_YESTERDAY_RESULT)
    SAVED(bool, GrandArenaYesterdayResult, GRANDARENA_YESTERDAY_RESULT)
    SAVED(bool, IsArenaNewRecord, ARENA_NEW_RECORD)
    SAVED(bool, IsGrandArenaNewRecord, GRANDARENA_NEW_RECORD)
    SAVED(bool, TowerExTabSelected, TOWER_EX_TAB_SELECTED)
    SAVED(int, TowerStartConfirm, TOWER_START_CONFIRM)
    SAVED(int, DungeonStartConfirm, DUNGEON_START_CONFIRM)
    SAVED(int, ReserveContentReleaseDungeonId, RESERVE_DUNGEON_CONTENT_RELEASE)
    SAVED(bool, CoopUseTicketCheckbox, COOP_USE_TICKET_CHECKBOX)
    SAVED(int, SekaiLastLoginTopId, SEKAI_LAST_LOGIN_TOP_ID)
    SAVED(int, SekaiViewedTimeStoryId, SEKAI_VIEWED_TIME_STORY_ID)

    // Tutorials
    SAVED(bool, TutorialUnitLevelLimit, TUTORIAL_UNIT)
    SAVED(bool, TutorialQuestSpecial, TUTORIAL_QUEST_SPECIAL)
    SAVED(bool, TutorialNormalArena, TUTORIAL_NORMAL_ARENA)
    SAVED(bool, TutorialGrandArena, TUTORIAL_GRAND_ARENA)
    SAVED(bool, TutorialCoop, TUTORIAL_MULTI)
    SAVED(bool, TutorialCoopUnExec, TUTORIAL_COOP_UN_EXEC)
    SAVED(bool, TutorialRoomFloor1, TUTORIAL_ROOM_FLOOR1)
    SAVED(bool, TutorialClan, TUTORIAL_CLAN)
    SAVED(bool, TutorialGoldShop, TUTORIAL_GOLDSHOP)
    SAVED(bool, TutorialMainStory, TUTORIAL_MAIN_STORY)
    SAVED(bool, TutorialCharaStory, TUTORIAL_CHARA_STORY)
    SAVED(bool, TutorialGuildStory, TUTORIAL_GUILD_STORY)
    SAVED(bool, TutorialExtraStoryUnlock, TUTORIAL_EXTRA_STORY_UNLOCK)
    SAVED(bool, TutorialExtraStory, TUTORIAL_EXTRA_STORY)
    SAVED(bool, TutorialTowerHowToPlay, TUTORIAL_TOWER_HOW_TO_PLAY)
    SAVED(bool, TutorialJukebox, TUTORIAL_JUKEBOX)
    SAVED(bool, TutorialMinigamePct, TUTORIAL_MINIGAME_PCT)
    SAVED(bool, ReserveTutorialLogin2DayExec, RESERVE_TUTORIAL_LOGIN_2DAY_EXEC)
    SAVED(bool, TutorialShopMemoryPieceCoin, TUTORIAL_SHOP_MEMORY_PIECE_COIN)
    SAVED(bool, TutorialDungeonCoinGet, TUTORIAL_DUNGEON_COIN_GET)
    SAVED(bool, TutorialEvolution, TUTORIAL_EVOLUTION)
    SAVED(bool, TutorialDungeonFirstArrow, TUTORIAL_DUNGEON_FIRST_ARROW)
    SAVED(bool, TutorialLimitedShopOpen, TUTORIAL_LIMITED_SHOP_OPEN)
    SAVED(bool, TutorialShopFirstTime, TUTORIAL_SHOP_FIRST_TIME)
    SAVED(bool, TutorialClanBattleUnlock, TUTORIAL_CLAN_BATTLE_UNLOCK)
    SAVED(bool, TutorialClanBattleFirstMove, TUTORIAL_CLAN_BATTLE_FIRST_MOVE)
    SAVED(bool, TutorialClanBattleSimulated, TUTORIAL_CLAN_BATTLE_SIMULATED)
    SAVED(bool, TutorialTowerExRelease, TUTORIAL_TOWER_EX_RELEASE)
    SAVED(bool, TutorialTowerRecovery, TUTORIAL_TOWER_RECOVERY)
    SAVED(int, TutorialStepWorldMap2, TUTORIAL_WORLD_MAP_2)
    SAVED(bool, TutorialUniqueEquipQuestHowToPlay, TUTORIAL_UNIQUE_EQUIPMENT_QUEST_HOW_TO_PLAY)
    SAVED(bool, TutorialUniqueEquipHowToPlay, TUTORIAL_UNIQUE_EQUIPMENT_HOW_TO_PLAY)
    SAVED(bool, TutorialUniqueEquipUnlock, TUTORIAL_UNIQUE_EQUIPMENT_UNLOCK)
    SAVED(bool, TutorialMyprofileCardHowto, TUTORIAL_MYPROFILE_CARD_HOWTO)
    SAVED(bool, TutorialClanprofileCardHowto, TUTORIAL_CLANPROFILE_CARD_HOWTO)
    SAVED(bool, TutorialSekaiHowToPlay, TUTORIAL_SEKAI_HOW_TO_PLAY)
    SAVED(bool, TutorialBirthDay, TUTORIAL_BIRTH_DAY)

    // Story events
    SAVED(bool, EventRizuzuzLogined, EVENT_RIZUZUZ_LOGINED)
    SAVED(int, EventRizuzuzGachaMultiCount, EVENT_RIZUZUZ_GACHA_MULTI_COUNT, 1)
    SAVED(int, EventRizuzuzGachaSkip, EVENT_RIZUZUZ_GACHA_SKIP)
    SAVED(std::string, EventBoxGachaRemain, EVENT_BOX_GACHA_REMAIN)
    SAVED(std::string, EventBoxGachaLineup, EVENT_BOX_GACHA_LINEUP)
    SAVED(bool, EventRizuzuzBoxGachaTutorial, EVENT_RIZUZUZ_BOX_GACHA_TUTORIAL)
    SAVED(bool, EventRizuzuzBoxGachaTutorialEnd, EVENT_RIZUZUZ_BOX_GACHA_TUTORIAL_END)
    SAVED(int, EventRizuzuzQuestUnlockTutorialReserve, EVENT_RIZUZUZ_QUEST_UNLOCK_TUTORIAL_RESERVE)
    SAVED(List<int>, EventRizuzuzTopAdvReserveList, EVENT_RIZUZUZ_TOP_ADV_RESERVE_LIST)
    SAVED(List<int>, EventRizuzuzPresentReserveList, EVENT_RIZUZUZ_PRESENT_RESERVE_LIST)
    SAVED(std::string, EventRizuzuzCustomTutorialReserve, EVENT_RIZUZUZ_CUSTOM_TUTORIAL)
    SAVED(std::string, EventRizuzuzCustomTutorialReserveList, EVENT_RIZUZUZ_CUSTOM_TUTORIAL_LIST)
    SAVED(bool, EventRizuzuzSpecialBossUnlockGachaResult, EVENT_RIZUZUZ_SPECIAL_BOSS_UNLOCK_GACHA_RESULT)
    SAVED(int, EventRizuzuzQuizClear, EVENT_RIZUZUZ_QUIZ_CLEAR)

    // Room and jukebox: one id where a button's new icon stands for a list; -1 before a filter is chosen
    SAVED(int, RoomItemAnnouncementId, ROOM_ITEM_ANNOUNCEMENT_ID)
    SAVED(int64_t, RoomShopDialogLastestNewUnixTime, ROOM_SHOP_DIALOG_LAST_NEW_UNIX_TIME)
    SAVED(int64_t, RoomFooterLastestNewUnixTime, ROOM_FOOTER_LAST_NEW_UNIX_TIME)
    SAVED(bool, RoomGiftPresentSkip, ROOM_GIFT_PRESENT_SKIP)
    SAVED(bool, RoomHaveJukebox, ROOM_HAVE_JUKEBOX)
    SAVED(int, RoomTutorialStep3F, ROOM_TUTORIAL_STEP_3F)
    SAVED(List<int>, JukeboxNewReadedMusicIdListForPurchase, JUKEBOX_READED_NEW_ICON_MUSIC_ID_LIST_FOR_PURCHASE)
    SAVED(List<int>, JukeboxNewReadedMusicIdListForChange, JUKEBOX_READED_NEW_ICON_MUSIC_ID_LIST_FOR_CHANGE)
    SAVED(int, JukeboxPurchaseButtonNewIconMusicIdList, JUKEBOX_PURCHASE_BUTTON_NEW_ICON_MUSIC_ID_LIST)
    SAVED(int, JukeboxButtonNewIconMusicIdList, JUKEBOX_BUTTON_NEW_ICON_MUSIC_ID_LIST)
    SAVED(int, JukeboxChangeListSortFilter, JUKEBOX_CHANGE_LIST_SORT_FILTER, -1)
    SAVED(int, JukeboxChangeListSortButton, JUKEBOX_CHANGE_LIST_SORT_BUTTON, -1)
    SAVED(int, JukeboxPurchaseListSortFilter, JUKEBOX_PURCHASE_LIST_SORT_FILTER, -1)
    SAVED(int, JukeboxPurchaseListSortButton, JUKEBOX_PURCHASE_LIST_SORT_BUTTON, -1)

    // Story, characters, tips and new icons
    SAVED(bool, InsertSpecialStory, INSERT_SPECIAL_CHARACTER_STORY)
    SAVED(bool, UnreadStoryDialogDisplay, UNREAD_STORY_DIALOG_DISPLAY)
    SAVED(int64_t, UnreadStoryDialogDisplayedTime, UNREAD_STORY_DIALOG_DISPLAYED_TIME)
    SAVED(List<int>, TitleCallCharaTypeList, TITLE_CALL_CHARA_TYPE_LIST)
    SAVED(List<int>, ReadedTipsIdList, READED_TIPS_ID_LIST)
    SAVED(List<int>, NewReadedTipsIdList, NEW_READED_TIPS_ID_LIST)
    SAVED(List<int>, NewCharacterIntroduction, NEWCHARACTER_INTRODUCTION, 100)
    SAVED(List<int>, CharacterAlbumViewed, CHARACTER_ALBUM_VIEWED, 100)
    SAVED(List<int>, CharacterVoteTopOpenning, CHARACTER_VOTE_TOP_OPENNING)
    SAVED(List<int>, CharacterVoteResultOpenning, CHARACTER_VOTE_RESULT_OPENNING)
    SAVED(std::string, CharacterVoteResultAnimation, CHARACTER_VOTE_RESULT_ANIMATION)
    SAVED(List<int>, EmblemNewAppeared, EMBLEM_NEW_APPEARED)
    SAVED(bool, IsAppearMenuEmblemNewIcon, MENU_EMBLEM_NEW_ICON)
    SAVED(bool, IsAppearFooterMenuNewIcon, FOOTER_MENU_NEW_ICON)
    SAVED(bool, UserBirthdayFirstInputHome, USER_BIRTHDAY_FIRST_INPUT_HOME)
    SAVED(bool, UserBirthdayFirstInputProfile, USER_BIRTHDAY_FIRST_INPUT_PROFILE)
    SAVED(bool, MyPartyNotificationDialogDisplay, MY_PARTY_NOTIFICATION_DIALOG_DISPLAY)
#undef SAVED

    // One value for each mission, dungeon area and so on: HasNormalMissionData(id), SetNormalMissionData(id, value),
    // Get and Delete. Their keys are listed, so that they are found when everything must go. Asking for a flag that
    // was never set stores false.
#define SAVED_FOR_EACH(Id, Type, Name, Key)                                                                            \
    bool Has##Name(Id id) const { return HasKey(eSaveKeyFunc::ConvertKey(eSaveKey::Key, id)); }                        \
    Type Get##Name(Id id) { return GetListed<Type>(eSaveKeyFunc::ConvertKey(eSaveKey::Key, id)); }                     \
    void Set##Name(Id id, const Type& value) { SetListed(eSaveKeyFunc::ConvertKey(eSaveKey::Key, id), value); }        \
    void Delete##Name(Id id) { KeySpecifiedDelete(eSaveKeyFunc::ConvertKey(eSaveKey::Key, id)); }

    SAVED_FOR_EACH(int, int, NormalMissionData, MISSION_NORMAL_SAVE_)
    SAVED_FOR_EACH(int, int, DailyMissionData, MISSION_DAILY_SAVE_)
    SAVED_FOR_EACH(int, int, SpecialMissionData, MISSION_SPECIAL_SAVE_)
    SAVED_FOR_EACH(int, int, EmblemMissionData, MISSION_EMBLEM_SAVE_)
    SAVED_FOR_EACH(TutorialDefine::UnitContentID, bool, UnitContentRelease, UNIT_CONTENT_RELEASE_)
    SAVED_FOR_EACH(int, bool, DungeonContentRelease, DUNGEON_CONTENT_RELEASE)
    SAVED_FOR_EACH(int, bool, DungeonClearRewardAnnounce, DUNGEON_CLEAR_REWARD_ANNOUNCE_)
    SAVED_FOR_EACH(int, bool, TowerClearRewardAnnounce, TOWER_CLEAR_REWARD_ANNOUNCE_)
    SAVED_FOR_EACH(int, std::string, RoomMysetEncryptPassword, ROOM_MYSET_ENCRYPT_PASSWORD_)
    SAVED_FOR_EACH(int, std::string, RoomMysetLastSaveTime, ROOM_MYSET_LAST_SAVE_TIME_)

#undef SAVED_FOR_EACH

    bool HasKey(const SaveKey& key) const;
    // Deletes the value but leaves its key in the list. That does no harm: a later SetListed finds
    // the key there and doesn't add it twice. After the deletion a plain getter gives its row's
    // fallback again, true for SnsAccountLogin, while asking for a flag with an id stores false
    // anew.
    void KeySpecifiedDelete(const SaveKey& key);

protected:
    // The type of otherwise decides how the stored value is read; nothing looks at what form it
    // was stored in. The getters made by SAVED build otherwise from the row's type and so always
    // match their setter. In a call written by hand, a 0 means this overload even if the value was
    // saved as int64_t.
    int Get(const SaveKey& key, int otherwise) const;
    bool Get(const SaveKey& key, bool otherwise) const;
    // For times and other values that may outgrow an int. The fallback must really be an int64_t,
    // as in int64_t(0), or the int overload is taken.
    int64_t Get(const SaveKey& key, int64_t otherwise) const;
    // The fallback has to be a std::string. A bare literal would pick the bool overload, because
    // the built-in conversion from pointer to bool ranks before the one to std::string.
    std::string Get(const SaveKey& key, const std::string& otherwise) const;
    // The fallback stands in for a missing list as a whole and doesn't fill up a short one.
    // NewCharacterIntroduction gives 100 zeros before it is set, but 3 entries once 3 were stored,
    // so check the length before using an index.
    List<int> Get(const SaveKey& key, const List<int>& otherwise) const;
    // Overloads are chosen as for Get, by the type of value. A type that none of them takes
    // exactly, such as unsigned, is ambiguous between int, bool and int64_t and doesn't compile;
    // cast it to the type of the getter that will read it.
    void Set(const SaveKey& key, int value);
    void Set(const SaveKey& key, bool value);
    void Set(const SaveKey& key, int64_t value);
    // Here the trap of the literal is silent: Set(key, "abc") would store true through the bool
    // overload. The setters made by SAVED are spared this, since their parameter is already a
    // std::string.
    void Set(const SaveKey& key, const std::string& value);
    // Replaces the whole list. To add one entry, get the list, add to the copy and set it again.
    void Set(const SaveKey& key, const List<int>& value);

    // Scoped enums don't convert to int by themselves, so without this pair the two enum rows
    // wouldn't compile. The constraint keeps the template away from int, bool and the rest;
    // otherwise it would compete for types it can't cast.
    template <class E>
        requires std::is_enum_v<E>
    E Get(const SaveKey& key, E otherwise) const
    {
        // The inner call has an int and so lands in the plain overload, not here again. With
        // nothing stored, High goes in as 1 and comes back as High.
        return static_cast<E>(Get(key, static_cast<int>(otherwise)));
    }
    // The counterpart of the enum Get. Both go through int, so a type that holds larger numbers
    // than an int would lose part of its value on the way.
    template <class E>
        requires std::is_enum_v<E>
    void Set(const SaveKey& key, E value)
    {
        Set(key, static_cast<int>(value));
    }

    // Reads a value whose key was made from an id. An int or string that was never set gives 0 or
    // an empty string and stays unset. A flag is different, which is why this method and the
    // getters built on it aren't const.
    template <class T>
    T GetListed(const std::string& key)
    {
        // Storing false also lists the key. From then on Has answers true for this id although no
        // one called Set, so ask Has before Get where the difference between unset and false
        // matters.
        if (std::is_same_v<T, bool> && !HasKey(key))
            SetListed(key, T());
        // T() serves as the fallback for unset ints and strings; for a flag the key exists by now.
        return Get(key, T());
    }
    // The one way in for values with an id. Calling Set directly with such a key would store the
    // value but leave deleteGenerateKey unable to find it.
    template <class T>
    void SetListed(const std::string& key, const T& value)
    {
        Set(key, value);
        // Called at each write, not just the first, because the stored list may have been deleted
        // since. If the key is still listed, this costs one HasKey and a lookup in memory.
        generateKeySave(key);
    }
    // Can be called again for the same key without adding it twice. It doesn't look at the value,
    // so DeleteLeakKey can use it to list a value that is already stored. The first key to be
    // listed also creates GENERATE_KEY, whose presence makes DeleteLeakKey return at once; whoever
    // lists keys before it has run keeps it from running.
    void generateKeySave(const std::string& key);   // lists it
    // The list itself stays, as does its copy in memory, so the two still agree and a key that is
    // set again needs no new entry. A key whose value was deleted earlier is simply passed to
    // DeleteKey once more.
    void deleteGenerateKey();                       // deletes the values of all listed keys

    // Shared by the getters here and by SaveDataManager, which also asks it directly, as
    // DeleteLeakKey does for keys that aren't listed yet.
    Ref<SavedataManager> store;

private:
    // Starts empty and is filled from the stored list by the first key it doesn't know. The stored
    // list is the one that counts: when GENERATE_KEY is gone, generateKeySave empties this set
    // before looking into it. Without that, a key listed before the deletion would seem to be
    // listed still, and its new value would be missed by the next deletion.
    HashSet<std::string> listedKeys;   // spares reading the stored list for each of thousands of missions
};
