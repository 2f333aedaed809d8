/*
 * Brings sounds to the mixer and plays single clips. The loader fetches a template and puts a copy
 * into the scene, again whenever new content arrives, and components that hold named clips
 * register them with the mixer as they are created. Clips that a template brings along take
 * another path: they go straight to a shared player, which remembers what it started so that it
 * can stop it.
 */
#include "sound_clips.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/update/update_mgr.hpp"

DESCRIBE(SoundClips) {}
DESCRIBE(SoundMgrLoader) {}
DESCRIBE(VyPlaySoundCtrl) {}
DESCRIBE(VyAudioClip) {}

void SoundClips::created() {
    HOT(created);
    for (const auto& [name, file] : clips) {
        const auto clip = file.as<AudioClip>();
        // An empty entry is passed over silently, one of a wrong type is reported. Either way the
        // other clips are still added.
        if (file && !clip) logError("the sound " + name + " is no WAV, OGG or MP3 file");
        if (!clip) continue;
        clip->name = name;
        clip->group = group;
        theMixer().add(clip);
    }
}

void SoundMgrLoader::created() {
    HOT(created);
    // Subscribed before the first load, so content that arrives in the meantime isn't missed.
    if (const auto updates = UpdateMgr::Get()) updates->contentArrived.add(on<&SoundMgrLoader::AddSoundMgr>(this));
    AddSoundMgr();
}
void SoundMgrLoader::AddSoundMgr() {
    HOT(AddSoundMgr);
    const auto add = [self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
        const Ref<SceneObject> tree = res ? res->obj.as<SceneObject>() : nullptr;
        // While content is still to come, a missing template is no cause for a warning, as its
        // arrival leads here again.
        if (!tree && !UpdateMgr::isContentToCome()) logWarning("the game is silent: the content has no SoundManager");
        if (!tree) return;
        // The old copy goes only once the new one has loaded, so a failed load leaves the present
        // sounds in place.
        if (const auto before = self->added_.get()) before->destroyNow();
        self->added_ = tree->clone(nullptr);
    };
    // Not from the cache, which goes by names: an update may have brought another one.
    ResourceLoader::Get()->LoadResource("resourcesab/templates/scenetemplate/soundmanager.template", "SoundManager",
                                        add, LoadOptions::HightPriority | LoadOptions::DontCache);
}

void VyPlaySoundCtrl::Play(const Ref<AudioClip>& ac, float volumeScale, bool isKillOldClip) {
    HOT(Play, ac, volumeScale, isKillOldClip);
    if (isKillOldClip)
        for (const Ref<Sound>& sound : playing_) sound->stop();
    // Runs at every call, so sounds that have ended don't pile up in the list.
    std::erase_if(playing_, [](const Ref<Sound>& sound) { return !sound->isPlaying(); });
    // Tested only now: a call without a clip can still stop the old ones.
    if (!ac) return;
    SoundOptions options;
    options.volume = volumeScale;
    options.ignoresMute = true;
    if (const Ref<Sound> sound = theMixer().play(ac, options)) playing_.push_back(sound);
}

void VyAudioClip::created() {
    HOT(created);
    if (isAutoPlay) PlayAudio();
}
void VyAudioClip::PlayAudio() {
    HOT(PlayAudio);
    if (clip) VyPlaySoundCtrl::Instance()->Play(clip, volumeScale, isKillOldClip);
}
