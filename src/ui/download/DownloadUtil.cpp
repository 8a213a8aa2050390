/*
 * Turns a unit id into the names of its sound and movie files and runs the dialogs that stand
 * before a download or a restart. The names are built as cue sheets without an ending: the lists
 * of files add .acb and .awb here, while a download hands the bare sheets to DownloadManager. That
 * manager keeps one list for everybody, so things are added to it first and then executed
 * together.
 */
#include "ui/download/DownloadUtil.h"

#include "core/Toolbox.h"
#include "core/dispatch/Answer.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"

// In hundredths, cut off; whatever isn't empty has at least one.
std::string DownloadUtil::MakeDownloadDataSizeStringFromBytes(int64_t sizeBytes)
{
    // Counted in hundredths of a megabyte, the unit of the value that it is compared with.
    constexpr int64_t HUNDREDTHS_OF_A_GIGABYTE = 1024 * 100;
    // Multiplied before it is divided, or the two decimals would be lost: 5242880 bytes give 500,
    // shown as 5.00.
    int64_t hundredths = sizeBytes * 100 / (1 << 20);
    bool isGigabytes = hundredths >= HUNDREDTHS_OF_A_GIGABYTE;
    // 1073741823 bytes give 102399 and stay megabytes, 1023.99; one byte more gives 102400, which
    // becomes 100, or 1.00 GB.
    if (isGigabytes)
        hundredths /= 1024;
    if (sizeBytes > 0 && hundredths == 0)
        hundredths = 1;
    return ConstText::Format(isGigabytes ? eTextId::ABOUT_GB : eTextId::ABOUT_MB,
                             Format("{0:D}.{1:D2}", hundredths / 100, hundredths % 100));
}

// Either question runs the action when confirmed. Cancelling the first opens the second, and
// cancelling that one restarts the game.
void DownloadUtil::OpenDialogDataDownload(Action<> action)
{
    DialogManager& dialogs = *DialogManager::Instance();
    std::string size =
        "\n" + MakeDownloadDataSizeStringFromBytes(DownloadManager::Instance()->GetDownloadTotalOnlySize());
    // Size and action are copied, as this function has long returned when the player cancels.
    Action<> askAgain = Bind(&dialogs, [&dialogs, size, action] {
        dialogs.OpenConfirm(ConstText::Name(eTextId::CONFIRM_PREIN),
                            ConstText::Name(eTextId::NECESSARY_TO_DOWNLOAD_TO_PLAY) + size, action,
                            {.okText = ConstText::Name(eTextId::DOWNLOAD),
                             .cancelText = ConstText::Name(eTextId::SYSTEM_TEXT_0006),
                             .onCancel = &SoftwareReset::exec,
                             .closesOnBackKey = false});
    });
    dialogs.OpenConfirm(ConstText::Name(eTextId::SYSTEM_TEXT_0024), ConstText::Name(eTextId::ADD_DATA_DOWNLOAD) + size,
                        action, {.onCancel = askAgain});
}

void DownloadUtil::OpenResetDialog(AssetDefine::eExceptionCode code, Action<> action)
{
    Ref<DialogManager> dialogs = DialogManager::Instance();
    // The manager is tested again here because the answer comes later, when it may be gone.
    // Without a manager at the start there is nobody to ask, and this runs at once.
    auto startOver = [dialogs, action] {
        if (dialogs)
            dialogs->CloseAll();
        action();
        SoftwareReset::exec();
    };
    if (dialogs)
        dialogs->OpenFrontSubmitWithMessageParam(DialogSubmit::eType::ASSETBANDLE_RESOURCE_ERROR,
                                                 static_cast<int>(code), Bind(dialogs, startOver), true);
    else
        startOver();
}

List<std::string> DownloadUtil::GetCharaVoiceCueSheets(int unitId)
{
    // 105801 is form 1 of character 1058.
    int character = UnitUtility::GetCharaId(unitId), form = unitId % 100;
    // For 105801 these end in 1058, 105801, 105811 and 105831: in the last two a 1 or a 3 takes
    // the place of the form's leading zero.
    return {Format("vo_cmn_{0:D4}", character), Format("vo_cmn_{0:D4}{1:D2}", character, form),
            Format("vo_cmn_{0:D4}1{1:D1}", character, form), Format("vo_cmn_{0:D4}3{1:D1}", character, form)};
}

static std::string BattleVoiceOf(int unitId) { return Format("vo_btl_{0}", unitId); }

// The form plays no part: 00, 01 and 02 are fixed endings, so 105801 and 105802 share these
// sheets.
static List<std::string> BattleSoundsOf(int unitId)
{
    int character = UnitUtility::GetCharaId(unitId);
    return {Format("se_cutin_{0}", character), Format("se_btl_{0}00", character), Format("se_btl_{0}01", character),
            Format("se_btl_{0}02", character)};
}

List<std::string> DownloadUtil::GetCharaFiles(int unitId, bool isDownloadVoice)
{
    // Without voices both lists start empty. The battle voice is added below in either case.
    List<std::string> sheets = isDownloadVoice ? GetCharaVoiceCueSheets(unitId) : List<std::string>(), files;
    sheets.Add(BattleVoiceOf(unitId));
    sheets.AddRange(BattleSoundsOf(unitId));
    for (const std::string& sheet : sheets) {
        files.Add(sheet + ".acb");
        files.Add(sheet + ".awb");
    }
    files.Add(MovieManager::GetMovieFileName(eMovieType::CUT_IN, unitId) + ".usm");
    return files;
}

// Forms of one character share sheets, so their names can occur here more than once.
List<std::string> DownloadUtil::GetOwnCharaCmnVoiceList(bool isDownloadVoice)
{
    List<std::string> files;
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary)
        files.AddRange(GetCharaFiles(unitId, isDownloadVoice));
    return files;
}

// Stops at the first file that has to be fetched. One without a handle doesn't count as missing,
// and battle voices aren't looked at.
bool DownloadUtil::isCharaCmnVoiceDataDownloaded(int unitId)
{
    for (const std::string& sheet : GetCharaVoiceCueSheets(unitId))
        for (const char* ending : {".acb", ".awb"})
            if (auto file = Toolbox::AssetManager->GetAssetHandle("v/" + sheet + ending);
                file && file->IsReDownloadAsset())
                return false;
    return true;
}

// Takes its arguments by value, since references could dangle once the routine is suspended.
Routine DownloadUtil::DownloadCharaCmnVoice(List<int> unitIds, Action<bool> callback, bool unionBurst)
{
    Ref<DownloadManager> downloads = DownloadManager::Instance();
    bool hasVoices = SaveDataManager::Instance()->DownloadVoiceAsset() == SaveDataManager::eVoiceAssetDownload::ON;
    for (int unitId : unitIds) {
        if (hasVoices)
            for (const std::string& sheet : GetCharaVoiceCueSheets(unitId))
                downloads->AddDownloadVoice(sheet);
        if (!unionBurst)
            continue;
        if (hasVoices)
            downloads->AddDownloadVoice(BattleVoiceOf(unitId));
        for (const std::string& sheet : BattleSoundsOf(unitId))
            downloads->AddDownloadSe(sheet);
        downloads->AddDownloadMovie(eMovieType::CUT_IN, unitId);
    }
    // Asked before the list is handed over. It also counts what others had added and not yet
    // executed.
    bool isAnyMissing = downloads->IsExistDownloadAssetBundle();
    Answer<> isThere;
    downloads->ExecuteDownloadAssetBundle(isThere);
    co_await isThere;
    callback(isAnyMissing);
}
