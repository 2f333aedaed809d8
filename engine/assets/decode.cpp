/*
 * Decodes a single asset from bytes in memory. A worker reads them into a Draft, step() then
 * builds the asset piece by piece, and deliver() hands it over, or nothing after an error.
 */
#include "decode.hpp"
#include "loading.hpp"

namespace {

class Decoding : public Delivery {
public:
    Decoding(std::string file, std::string bytes, Callback<void(Ref<Object>)> answer)
        : file_(std::move(file)), answer_(std::move(answer)) {
        reading_ = startWork([draft = draft_, bytes = std::move(bytes)]() mutable { draft->read(std::move(bytes)); });
    }
    Step step() override {
        if (!reading_->isDone()) return Step::Waiting;
        const bool fine = guarded(file_, [&] {
            if (!reading_->error().empty()) throw Error(reading_->error());
            // No other assets are loaded for it, so the draft gets an empty map even if it names
            // some.
            asset_ = draft_->build({});
        });
        // No asset and no error means that more pieces are left to build.
        return asset_ || !fine ? Step::Arrived : Step::Working;
    }
    void deliver() override {
        guarded("after decoding " + file_, [&] { answer_(asset_); });
    }

private:
    std::string file_;
    Callback<void(Ref<Object>)> answer_;
    std::shared_ptr<Draft> draft_ = Draft::of(file_);
    std::shared_ptr<Work> reading_;
    Ref<Object> asset_;
};

}  // namespace

void decodeLater(const std::string& file, std::string bytes, Callback<void(Ref<Object>)> answer) {
    Delivery::expect(std::make_shared<Decoding>(file, std::move(bytes), std::move(answer)));
}
