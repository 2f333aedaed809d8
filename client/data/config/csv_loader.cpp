/*
 * Finds out which file holds the newest version of each table, and loads such files from the cache
 * or the network. CSVLoader::Init must come first: it sets the address and fetches the list of
 * names in the background. Load2 then makes one DownLoadCSVCollect for a table at its first
 * request and keeps it for later ones; Load is the same with the bytes wrapped as a resource. The
 * collect object loads while it is constructed, and the game waits for a download. Failures end in
 * a log entry and an answer without bytes.
 */
#include "csv_loader.hpp"
#include "client/foundation/common_func.hpp"
#include "engine/assets/archive.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/json.hpp"
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"
#include "engine/device/place.hpp"
#include "engine/web/web.hpp"

// The name is joined both to a folder and to an address. A slash would lead into another folder,
// and in an address a percent sign starts an escape, a question mark a query and a hash sign a
// fragment.
bool isTableName(std::string_view name) { return isPlainName(name) && name.find_first_of("/%?#") == name.npos; }

static Ref<WebRequest> requestOf(const std::string& address) {
    const auto request = make<WebRequest>(address);
    request->timeout = 60;  // the game may stand still meanwhile
    // A server that can't be reached or falls silent is given up much sooner than a slow transfer
    // that still moves, which has the whole 60.
    request->connectTimeout = request->stallTimeout = 5;
    return request;
}

// ---- DownLoadCSVCollect ----

DESCRIBE(DownLoadCSVCollect) {}

static Place tables() { return Place::own("csv/"); }
/// Where the file is kept.
static std::string placeOf(const std::string& file) {
    // LoadLocalFile and DownloadFile catch this error, but construct doesn't; Load2 tests the name
    // before it makes the object.
    if (!isTableName(file)) throw Error("no table's file is called " + file);
    return tables().path() + file;
}
/// The page that a hotel's network sends in place of whatever was asked for, until its guest has logged in.
static bool isWebPage(std::string_view text) {
    // The start is enough to tell a page, so a large table isn't copied and lowered as a whole.
    const std::string begin = lowerCase(std::string(trimmed(text).substr(0, 1000)));
    constexpr std::string_view behindName = " \t\r\n/>";  // <headicon> is none of these
    // Tags further on don't matter: a table may hold markup in its cells as long as its first
    // visible character isn't "<".
    if (!begin.starts_with('<')) return false;
    // The search goes on after a hit that fails, since "<headicon>" may stand before a real
    // "<head>". A sign at the very end reads the string's closing zero, which is not among the
    // characters allowed behind a name.
    for (const std::string_view sign : {"<!doctype html", "<html", "<head", "<meta", "<script"})
        for (std::size_t at = begin.find(sign); at != begin.npos; at = begin.find(sign, at + 1))
            if (behindName.find(begin[at + sign.size()]) != behindName.npos) return true;
    return false;
}

void DownLoadCSVCollect::construct(const std::string& table, const std::string& file) {
    HOT(construct, table, file);
    name = table;
    hashName = file;
    // A file that is there is used without asking the network whether it is current, so a changed
    // table has to come under a new file name.
    if (tables().exists(placeOf(file))) LoadLocalFile();
    else DownloadFile();
}
void DownLoadCSVCollect::LoadFile(const OnBytes& cb) {
    HOT(LoadFile, cb);
    if (!cb) return;
    // After loading, the answer comes before LoadFile returns, and after a failure it is an empty
    // one. Earlier callers wait in the list for OnComplete.
    if (bLoadFinish) cb(bytes);
    else m_CbCache.add(cb);
}
void DownLoadCSVCollect::OnComplete(const std::string& error, const std::string& url) {
    HOT(OnComplete, error, url);
    // Set before the callbacks run, so one that calls LoadFile again is answered at once instead
    // of joining the list. It is set after a failure, too: the kept object then goes on answering
    // without bytes.
    bLoadFinish = true;
    if (!error.empty()) DebugLog(error, url);
    while (!m_CbCache.empty()) {
        const OnBytes next = m_CbCache[0];
        // Taken out before it is called, so that it can't be called twice, even if it comes back
        // to this object.
        m_CbCache.removeAt(0);
        guarded("after loading " + name, [&] { next(bytes); });
    }
}
void DownLoadCSVCollect::LoadLocalFile() {
    HOT(LoadLocalFile);
    std::string error;
    try {
        const std::string table = tables().read(placeOf(hashName));
        // DownloadFile calls OnComplete itself, hence the return: falling through would complete
        // the object a second time.
        if (isWebPage(table)) return DownloadFile();  // earlier versions kept such pages
        bytes = table;
    } catch (const Error& e) {
        // A file that can't be read isn't fetched again; the error is logged and bytes stays
        // empty.
        error = e.what();
    }
    OnComplete(error, "");
}
void DownLoadCSVCollect::DownloadFile() {
    HOT(DownloadFile);
    // The address is read when the download starts, so CSVLoader::Init has to have set it by then.
    const std::string folder = CSVLoader::Instance()->url;
    std::string error;
    try {
        const std::string place = placeOf(hashName);
        const auto request = requestOf(folder + hashName);
        theWeb().sendAndWait(request);
        // Asked before the general failure, so that a missing file gets a message of its own.
        if (request->status == 404) throw Error("404 = " + folder + hashName);
        if (request->failed()) throw Error(request->address() + ": " + request->failure());
        if (request->text.empty()) throw Error("获取文件出错:" + folder);
        // The mark at the front goes before the file is kept, so the cache and the memory hold the
        // same bytes.
        const std::string table = CommonFunc::RemoveUTF8Bom(request->text);
        // Must stand before the write: once kept under the table's name, the page would be found
        // in the cache next time.
        if (isWebPage(table)) throw Error(request->address() + ": a web page came in place of the table");
        // bytes is set only after this, so if writing throws, the table counts as failed although
        // it has arrived.
        tables().write(place, table);
        bytes = table;
    } catch (const Error& e) {
        error = e.what();
    }
    OnComplete(error, error.empty() ? "" : folder + hashName);
}
void DownLoadCSVCollect::DebugLog(const std::string& msg, const std::string& url) {
    HOT(DebugLog, msg, url);
    logError(msg);
}

// ---- CSVLoader ----

DESCRIBE(CSVLoader) { READONLY(Platform, Platform); }

/// The name of each table's newest file, as the content network lists them. Names that can't be files are left out.
static CSVLoader::Hashes hashesOf(const std::string& json) {
    CSVLoader::Hashes hashes;
    // An entry whose file name isn't text or isn't allowed is left out alone, and the rest of the
    // list still counts. Text that can't be parsed throws, and Init then keeps the names it had.
    for (const auto& [table, file] : parseJson(json).as<Dict<std::string, Value>>())
        if (file.kind() == Value::Kind::Text && isTableName(file.text())) hashes.set(table, file.text());
    return hashes;
}

void CSVLoader::Init(const std::string& address, const Callback<void()>& initOK) {
    HOT(Init, address, initOK);
    if (address.empty()) {
        DebugLog("设置的服务器地址为空!!!");
        // Without an address the caller still hears that Init is over; a url from an earlier Init
        // stays.
        OnInitOK(initOK);
        return;
    }
    // The address needs a slash at its end, since the platform follows directly: "android" adds
    // "android/csv/". Until the list arrives, Load2 has a url but finds no new names.
    url = address + Platform() + "/csv/";
    theWeb().send(requestOf(url + "csv.bin"), [self = Ref(this), initOK](const Ref<WebRequest>& request) {
        if (request->failed()) self->DebugLog(request->address() + ": " + request->failure());
        else guarded("the tables' names", [&] { self->m_CSVHashNameDic = hashesOf(request->text); });
        self->OnInitOK(initOK);
    });
}
void CSVLoader::Load(const std::string& fileName, const ResourceLoader::OnLoaded& cb, const Value& userData) {
    HOT(Load, fileName, cb, userData);
    Load2(fileName, [cb, userData](const std::optional<Bytes>& bytes) {
        // The callback gets a result object in any case; after a failure its obj is left unset,
        // and that is what to test.
        const auto res = make<LoadedRes>();
        if (bytes) {
            const auto text = make<DataAsset>();
            text->bytes = *bytes;
            res->obj = text;
        }
        if (cb) cb(res, userData);
    });
}
void CSVLoader::Load2(const std::string& fileName, const OnBytes& cb) {
    HOT(Load2, fileName, cb);
    if (url.empty()) {
        DoCB(cb, {});
        DebugLog("没有服务器地址，无法获取配置文件。");
        return;
    }
    // The dictionary is a public field and can be filled without hashesOf, so the file's name is
    // tested again before it becomes a path.
    if (!m_CSVHashNameDic.has(fileName) || !isTableName(m_CSVHashNameDic[fileName])) {
        DoCB(cb, {});
        DebugLog("这个资源找不到, " + fileName);
        return;
    }
    // Later requests for the table share this object, so the disk or network is used once, and a
    // newer name in the list doesn't replace it.
    if (!m_DownLoadCSVCollectDic.has(fileName))
        m_DownLoadCSVCollectDic.set(fileName, make<DownLoadCSVCollect>(fileName, m_CSVHashNameDic[fileName]));
    m_DownLoadCSVCollectDic[fileName]->LoadFile(cb);
}
void CSVLoader::forgetFiles() {  // C++ only
    tables().empty(tables().path());
    // The objects hold the bytes in memory and would go on answering from there if only the files
    // were deleted. The names stay, so no new Init is needed.
    m_DownLoadCSVCollectDic.clear();
}
void CSVLoader::DoCB(const OnBytes& cb, const std::optional<Bytes>& ret) {
    HOT(DoCB, cb, ret);
    if (cb) cb(ret);
}
void CSVLoader::OnInitOK(const Callback<void()>& initOK) {
    HOT(OnInitOK, initOK);
    if (initOK) initOK();
}
void CSVLoader::DebugLog(const std::string& msg) {
    HOT(DebugLog, msg);
    logError(msg);
}
std::string CSVLoader::Platform() const {
    HOT(Platform);
    const std::string& platform = theDevice().platform;
    // The name becomes a folder in the address that Init builds. Another platform is logged and
    // uses the tables for windows.
    if (platform == "android" || platform == "ios" || platform == "windows") return platform;
    logError("该平台没有实现");
    return "windows";
}
