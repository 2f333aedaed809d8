// The first part of the way into the game: asks where the content is, and fetches newer code. Later the login screens
// begin the update of the content here.
#pragma once
#include "engine/scene/schedule.hpp"

class CodeUpdateMgr : public Component {
    CLASS(CodeUpdateMgr, Component);

public:
    static Ref<CodeUpdateMgr> Get();

    void SetCDN(const std::string& cdn);
    /// The content's update, then the login server. The second time only the latter.
    void ResourceUpdateDo();
    static void DisposeMe();

    // ---- The steps of the way ----
    void GetUrl();
    void GetUrlInner();
    void ReadyAndCheckToRun();
    Steps UpdateCode(const std::string& address, const std::string& folder, const std::string& fileName);
    void ResourceUpdate();
    Steps EnterResourceUpdate();
    void ReStartGame();
    void ReStartAPP();
    Steps RestartAPP();

    FIELD(bool, doPlay);      // begins with the welcome animation
    FIELD(bool, isLocalCDN);  // nobody is asked: the build says where the content is

    void created() override;

private:
    static inline Weak<CodeUpdateMgr> instance_;
};
