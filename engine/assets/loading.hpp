// What is on its way to the main thread.
#pragma once
#include "archive.hpp"
#include "draft.hpp"
#include "work.hpp"

class Bundle;

/// Takes over results that other threads have ready, a few milliseconds in each frame.
class Delivery {
public:
    enum class Step { Waiting, Working, Arrived };
    virtual ~Delivery() = default;
    /// Moves on by one small piece, without waiting for others.
    virtual Step step() = 0;
    /// Tells those who asked, once.
    virtual void deliver() = 0;

    /// Steps it in later frames until it has arrived.
    static void expect(std::shared_ptr<Delivery> delivery);
    static constexpr double budget = 0.002;  // seconds of a frame
};

/// One asset, for everybody who wants it meanwhile.
class AssetLoading : public Delivery {
public:
    using Answer = Callback<void(Ref<Object>)>;
    AssetLoading(Ref<Bundle> bundle, std::string file, std::shared_ptr<Archive> archive);
    explicit AssetLoading(Ref<Object> finished);

    void addAnswer(Answer answer) { answers_.push_back(std::move(answer)); }
    /// Does now what is left.
    Ref<Object> finish();

    Step step() override;
    void deliver() override;

private:
    void startNeeds();
    bool takeNeeds();  // false while one is missing
    bool waitsFor(const AssetLoading& other) const;
    void end(Ref<Object> asset);

    Ref<Bundle> bundle_;
    std::string file_;
    std::shared_ptr<Draft> draft_;
    std::shared_ptr<Work> reading_;
    bool needsKnown_ = false;
    std::map<AssetName, std::shared_ptr<AssetLoading>> needs_;  // the first of them may still be on its way
    Needed needed_;
    bool arrived_ = false;
    bool stepping_ = false;
    Ref<Object> asset_;
    std::vector<Answer> answers_;
};
