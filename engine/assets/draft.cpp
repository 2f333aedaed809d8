#include "draft.hpp"
#include "assets.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/window.hpp"
#include "picture.hpp"
#include "sheet_draft.hpp"
#include "template_draft.hpp"

namespace {

template<class T> class DataDraft : public Draft {
    void read(std::string bytes) override { bytes_ = std::move(bytes); }
    Ref<Object> build(const Needed&) override {
        const auto asset = make<T>();
        asset->bytes = std::move(bytes_);
        return asset;
    }
    std::string bytes_;
};

class PictureDraft : public Draft {
    void read(std::string bytes) override { picture_ = decodePicture(bytes); }
    Ref<Object> build(const Needed&) override {
        if (!texture_) {
            texture_ = make<Texture>();
            texture_->setPicture(std::move(picture_));
        }
        const bool ready = !theWindow().isOpen() || thePainter().prepare(*texture_);
        return ready ? texture_ : nullptr;
    }
    Picture picture_;
    Ref<Texture> texture_;
};

struct Kind {
    std::string_view ending;
    std::unique_ptr<Draft> (*draft)();
};
template<class T> std::unique_ptr<Draft> draft() { return std::make_unique<T>(); }
// Of two files with the same asset name the upper kind is meant: the sheet, not its picture.
constexpr Kind kinds[] = {
    {".template.json", draft<TemplateDraft>}, {".settings.json", draft<SettingsDraft>},
    {".atlas.json", draft<SheetDraft>},       {".png", draft<PictureDraft>},
    {".ttf", draft<DataDraft<FontAsset>>},    {".otf", draft<DataDraft<FontAsset>>},
    {".ttc", draft<DataDraft<FontAsset>>},    {".ogg", draft<DataDraft<SoundAsset>>},
    {".wav", draft<DataDraft<SoundAsset>>},   {"", draft<DataDraft<DataAsset>>},
};
const Kind& kindOf(std::string_view file) {
    const Kind* kind = kinds;
    while (!file.ends_with(kind->ending)) ++kind;
    return *kind;
}

}  // namespace

std::unique_ptr<Draft> Draft::of(std::string_view file) { return kindOf(file).draft(); }
int Draft::rank(std::string_view file) { return static_cast<int>(&kindOf(file) - kinds); }
std::string_view Draft::assetName(std::string_view file) {
    const std::string_view ending = kindOf(file).ending;
    if (!ending.empty()) return file.substr(0, file.size() - ending.size());
    const auto dot = file.rfind('.'), slash = file.rfind('/');
    return dot == file.npos || (slash != file.npos && dot < slash) ? file : file.substr(0, dot);
}
