// Fetches tables that are newer than the content, and keeps them.
#pragma once
#include "client/content/bundles/resource_loader.hpp"
#include "client/foundation/singleton.hpp"

/// Whether it can be a table's name, or that of its file: nothing that leads elsewhere on the disk or in an address.
bool isTableName(std::string_view name);

/// One table's file, from the cache or from the network.
class DownLoadCSVCollect : public Object {
    CLASS(DownLoadCSVCollect, Object);

public:
    using OnBytes = Callback<void(std::optional<Bytes>)>;

    void construct(const std::string& table, const std::string& file);
    void LoadFile(const OnBytes& cb);
    void OnComplete(const std::string& error, const std::string& url);
    void LoadLocalFile();
    void DownloadFile();
    void DebugLog(const std::string& msg, const std::string& url);

    FIELD(std::string, name);
    FIELD(std::string, hashName);
    FIELD(std::optional<Bytes>, bytes);  // none when it failed
    FIELD(bool, bLoadFinish);
    FIELD(List<OnBytes>, m_CbCache);
};

class CSVLoader : public SingletonTemplate<CSVLoader> {
    CLASS(CSVLoader, SingletonTemplate<CSVLoader>);

public:
    using OnBytes = DownLoadCSVCollect::OnBytes;

    /// Fetches the names of the current files; `initOK` always comes.
    void Init(const std::string& address, const Callback<void()>& initOK);
    void Load(const std::string& fileName, const ResourceLoader::OnLoaded& cb, const Value& userData);
    void Load2(const std::string& fileName, const OnBytes& cb);
    /// Deletes the files that were kept: each table is fetched anew when somebody asks for it.
    void forgetFiles();
    void DoCB(const OnBytes& cb, const std::optional<Bytes>& ret);
    void OnInitOK(const Callback<void()>& initOK);
    void DebugLog(const std::string& msg);
    std::string Platform() const;

    using Hashes = Dict<std::string, std::string>;
    using Collects = Dict<std::string, Ref<DownLoadCSVCollect>>;
    FIELD(std::string, url);          // empty before Init
    FIELD(Hashes, m_CSVHashNameDic);  // the name of each table's file
    FIELD(Collects, m_DownLoadCSVCollectDic);
};
