// What the screens have in common that download: the sizes they name, the question whether to go on, and the files of
// characters.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/scene/Routine.h"

#include <string>

namespace AssetDefine {
enum class eExceptionCode : int;
}

namespace DownloadUtil {

std::string MakeDownloadDataSizeStringFromBytes(int64_t sizeBytes);   // "(12.34 MB)"

// Asks whether to download what is missing. There is no playing without it: who cancels may only go back to the title.
void OpenDialogDataDownload(Action<> action);

// The files on this device are broken. The action runs before the restart.
void OpenResetDialog(AssetDefine::eExceptionCode code, Action<> action);

// Fetches what is missing of these units' voices, before somebody speaks; for a union burst also what is heard and seen of it.
// The callback tells whether anything was missing.
Routine DownloadCharaCmnVoice(List<int> unitIds, Action<bool> callback, bool unionBurst);
bool isCharaCmnVoiceDataDownloaded(int unitId);

// The files of a unit, without their folders
List<std::string> GetCharaVoiceCueSheets(int unitId);
List<std::string> GetCharaFiles(int unitId, bool isDownloadVoice);
List<std::string> GetOwnCharaCmnVoiceList(bool isDownloadVoice);   // of all that the player owns

}
