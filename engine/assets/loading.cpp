/*
 * Carries whatever is answered later through the frames, and loads assets together with those they
 * need. Deliveries steps each Delivery within a share of the frame's time and calls deliver() once
 * it has arrived. An AssetLoading has a worker read its file, starts loads for what the draft
 * names, collects the results and builds piece by piece, until end() enters the asset in its
 * bundle. finish() takes the same steps without waiting for frames.
 */
#include "loading.hpp"
#include <set>
#include "assets.hpp"
#include "bundle.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"

namespace {

class Deliveries {
public:
    void add(std::shared_ptr<Delivery> delivery) {
        all_.push_back({std::move(delivery), theClock().frame()});
        if (!listening_) theFrame().assets.add(run_);
        listening_ = true;
    }

private:
    struct Expected {
        std::shared_ptr<Delivery> delivery;
        long since;  // answers never come in the frame of the question
    };
    void run() {
        const double end = theClock().realTime() + theFrame().share(Delivery::budget);
        std::vector<Expected> waiting;
        // Steps and answers may expect new deliveries; those land in the emptied all_ and not in
        // the list being walked.
        for (Expected& e : std::exchange(all_, {})) {
            auto step = Delivery::Step::Working;
            // A delivery that returns Waiting gives up its turn for this frame. Once the time is
            // used up the rest aren't stepped and keep their places.
            while (step == Delivery::Step::Working && e.since != theClock().frame() && theClock().realTime() < end)
                step = e.delivery->step();
            if (step == Delivery::Step::Arrived) e.delivery->deliver();
            else waiting.push_back(std::move(e));
        }
        // Older ones go back in front of those added meanwhile.
        all_.insert(all_.begin(), waiting.begin(), waiting.end());
        if (!all_.empty()) return;
        theFrame().assets.remove(run_);
        listening_ = false;
    }

    std::vector<Expected> all_;
    bool listening_ = false;
    const Callback<void()> run_ = [this] { run(); };
};

}  // namespace

void Delivery::expect(std::shared_ptr<Delivery> delivery) {
    static Deliveries& deliveries = *new Deliveries;
    deliveries.add(std::move(delivery));
}

AssetLoading::AssetLoading(Ref<Bundle> bundle, std::string file, std::shared_ptr<Archive> archive)
    : bundle_(std::move(bundle)),
      file_(std::move(file)),
      draft_(Draft::of(file_, bundle_ == builtIn() ? Origin::BuiltIn : Origin::Content)) {
    // The worker shares the draft and the archive and doesn't touch this object.
    reading_ = startWork([draft = draft_, archive, name = file_] { draft->read(archive->read(name)); });
}
AssetLoading::AssetLoading(Ref<Object> finished) : arrived_(true), asset_(std::move(finished)) {}

Delivery::Step AssetLoading::step() {
    if (arrived_) return Step::Arrived;
    if (!reading_->isDone()) return Step::Waiting;
    // Building may run code that calls load(); finish() uses this mark to notice a load that is
    // already inside its own step.
    stepping_ = true;
    Ref<Object> built;
    const bool fine = guarded(bundle_->name + ", " + file_, [&] {
        if (!reading_->error().empty()) {
            bundle_->readingFailed();
            throw Error(reading_->error());
        }
        if (!needsKnown_) startNeeds();
        if (takeNeeds()) built = draft_->build(needed_);
    });
    stepping_ = false;
    if (built.get() || !fine) end(built);  // even if somebody has destroyed it already
    // Open needs mean Waiting, so that their own loads get their turns; without any, the draft has
    // more pieces to build.
    return arrived_ ? Step::Arrived : needs_.empty() ? Step::Working : Step::Waiting;
}

void AssetLoading::startNeeds() {
    needsKnown_ = true;
    for (const AssetName& name : draft_->needs()) {
        const Ref<Bundle> from = name.bundle.empty() ? bundle_ : Bundle::find(name.bundle);
        auto need = from ? from->startLoading(name.asset) : nullptr;
        if (!need) {
            logError(bundle_->name + ", " + file_ + ": there is no asset " + name.asset + " in " +
                     (from ? from->name : name.bundle + ", which isn't open"));
            // Stands in as a need that arrived with nothing, so the asset is still built, without
            // it.
            need = std::make_shared<AssetLoading>(nullptr);
        }
        // Checked before the need is entered, so needs_ never forms a circle. If A needs B and B
        // needs A, B finds A waiting for it and ends with nothing; A is then built without B.
        if (need->waitsFor(*this)) throw Error("it needs itself");
        needs_.emplace(name, std::move(need));
    }
}

bool AssetLoading::waitsFor(const AssetLoading& other) const {
    std::vector<const AssetLoading*> chain = {this};
    std::set<const AssetLoading*> seen;
    while (!chain.empty()) {
        const AssetLoading* at = chain.back();
        chain.pop_back();
        if (at == &other) return true;
        // Several assets may need the same one; its needs are followed once.
        if (!seen.insert(at).second) continue;
        for (const auto& [name, need] : at->needs_) chain.push_back(need.get());
    }
    return false;
}

// Moves needs that have arrived over to needed_, which keeps them alive until end(). It stops at
// the first that hasn't.
bool AssetLoading::takeNeeds() {
    while (!needs_.empty()) {
        const auto first = needs_.begin();
        if (!first->second->arrived_) return false;
        needed_.emplace(first->first, first->second->asset_);
        needs_.erase(first);
    }
    return true;
}

void AssetLoading::end(Ref<Object> asset) {
    asset_ = std::move(asset);
    arrived_ = true;
    // The bundle's maps come first: letting go of bundle_ below may destroy the bundle.
    if (asset_) bundle_->alive_[file_] = asset_;
    bundle_->loading_.erase(file_);
    bundle_ = nullptr;
    draft_ = nullptr;
    needed_.clear();
    needs_.clear();
}

Ref<Object> AssetLoading::finish() {
    while (!arrived_) {
        AssetLoading* next = this;  // or else what it waits for
        // Goes down to a load that can move on. If A needs B and B needs C, C is stepped until it
        // arrives, then B, then A.
        while (!next->needs_.empty() && !next->needs_.begin()->second->arrived_)
            next = next->needs_.begin()->second.get();
        if (next->stepping_) throw Error(next->file_ + " is needed while it is being built");
        next->reading_->wait();
        next->step();
    }
    return asset_;
}

void AssetLoading::deliver() {
    // Each answer is guarded by itself, so one that fails doesn't keep the others from theirs.
    for (const Answer& answer : std::exchange(answers_, {})) guarded("after loading an asset", [&] { answer(asset_); });
}
