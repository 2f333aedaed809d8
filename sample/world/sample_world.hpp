// A small world to look at. Its content, with the script that builds it, is in sample/content.
#pragma once
#include "engine/assets/bundle.hpp"
#include "engine/script/environment.hpp"

/// Makes the classes of this folder known by name.
void addSampleClasses();

class SampleWorld {
public:
    /// Loads what is in the folder, and shows it in one of the next frames. Throws Error when there is nothing.
    explicit SampleWorld(const std::string& folder);
    SampleWorld(const SampleWorld&) = delete;
    SampleWorld& operator=(const SampleWorld&) = delete;
    ~SampleWorld() {
        if (scripts_) scripts_->close();
    }

private:
    using Answer = Callback<void(Ref<Object>)>;
    void load(const std::string& asset, const Answer& answer) const;
    void start();

    std::vector<Ref<Bundle>> bundles_;
    std::size_t awaited_ = 0;
    Ref<ScriptEnvironment> scripts_;
};
