// The first part of the way into the game: asks where the content is, and fetches newer code. Later the login screens
// begin the update of the content here.
#pragma once
#include "engine/scene/schedule.hpp"

class WebRequest;

/// What the address service answers.
struct ContentAddress : Object {
    CLASS(ContentAddress, Object);
    FIELD(std::string, appstoreurl);  // of a newer client, which is needed
    FIELD(std::string, cdn);          // without a slash at its end
};

class CodeUpdateMgr : public Component {
    CLASS(CodeUpdateMgr, Component);

public:
    static Ref<CodeUpdateMgr> Get();

    void SetCDN(const std::string& cdn);
    /// The content's update, then the login server. Once that is done only the latter. A server with content of its own
    /// needs a new run.
    void ResourceUpdateDo();
    /// Files of the cache are gone: the next ResourceUpdateDo() looks at everything again, and so does an update that
    /// is under way, before it ends.
    void beginAnew();
    static void DisposeMe();  // does nothing: there to be patched

    void created() override;
    void started() override;
    void update() override;

    // ---- The steps of the way ----
    void GetUrl();
    void GetUrlInner();
    void ReadyAndCheckToRun();
    /// Fetches the code that the version file announced.
    Steps UpdateCode(const std::string& address, const std::string& folder, const std::string& fileName);
    void ResourceUpdate();
    Steps EnterResourceUpdate();
    void ReStartGame();
    void ReStartAPP();
    Steps RestartAPP();

    FIELD(bool, doPlay);      // begins with the welcome animation
    FIELD(bool, isLocalCDN);  // nobody is asked: the build says where the content is
    FIELD(int, requireNum);   // answers of the address service, since the player was last asked
    FIELD(bool, isRequiring);
    FIELD(int, getCodeErrorNum);
    FIELD(bool, isUpdate);        // the content's update was begun
    FIELD(Ref<WebRequest>, www);  // the code on its way

private:
    void addressArrived(int request, const std::string& text);
    void askToRetry();
    void sendToStore(const std::string& address);
    void versionArrived(const WebRequest& request);
    void storeCode(const WebRequest& request, const std::string& path) const;

    int request_ = 0;         // only the newest one's answer and time-out count
    bool isBoxOpen_ = false;  // the one that asks whether to ask again
    u32 version_ = 0;
    std::string signature_;
    std::string content_;  // the address of the content that this run has

    static inline Weak<CodeUpdateMgr> instance_;
};
