/*
 * Adds the seven download types, from the packing tools to the download manager, to the engine's
 * names in a single call.
 */
#include "client/classes.hpp"
#include "client/content/download/compress_tools.hpp"
#include "client/content/download/download_info.hpp"
#include "client/content/download/download_mgr.hpp"
#include "client/content/download/http_helper.hpp"
#include "engine/core/names.hpp"

void addContentDownloadClasses() {
    Names::add<CompressTools, DownloadClientConfig, DownloadClient_HttpWebRequest, DownloadClient_WebClient,
               DownloadInfo, DownloadMgr, HttpHelper>();
}
