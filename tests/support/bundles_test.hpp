// A test with the managers that bring content into the game, and a table of bundles to fill.
#pragma once
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/download/download_mgr.hpp"
#include "content_network.hpp"
#include "engine/assets/work.hpp"
#include "engine/core/files.hpp"
#include "zip.hpp"

class BundlesTest : public ContentNetworkTest {
protected:
    void SetUp() override {
        ContentNetworkTest::SetUp();
        const auto object = make<SceneObject>("content");
        loader = object->add<ResourceLoader>();
        object->add<DownloadMgr>();
        bundles = object->add<AssetBundleMgr>();
        frames(1);
    }
    /// A bundle whose file has the name "name_1"; what it needs are files, too.
    void list(const std::string& name, u8 pathType, const List<std::string>& needs = {}) {
        const auto info = make<AssetBundleInfo>();
        info->abNameWithHash = name + "_1";
        info->pathType = pathType;
        info->de = needs;
        table.set(name, info);
        bundles->SetDicBundleInfo(table);
    }
    /// Also tells the table how long it is.
    void publish(const std::string& file, const std::string& bytes) {
        for (const auto& [name, info] : table)
            if (info->abNameWithHash == file) info->fs = static_cast<i64>(bytes.size());
        ContentNetworkTest::publish(file, bytes);
    }
    /// One that comes with the program.
    void package(const std::string& name, const TestFiles& files = {{"a.txt", "a"}},
                 const List<std::string>& needs = {}) {
        list(name, 0, needs);
        writeFile(Utility::GetStreamingAssetsABPath() + name + "_1", zipOf(files, name));
    }
    /// Until workers have read the templates, however busy they are.
    static void load() {
        for (int i = 0; i < 60; ++i) {
            frames(1);
            const auto turn = startWork([] {});
            do std::this_thread::sleep_for(std::chrono::milliseconds(1));
            while (!turn->isDone());
        }
    }

    Ref<ResourceLoader> loader;
    Ref<AssetBundleMgr> bundles;
    BundleTable table;
};
