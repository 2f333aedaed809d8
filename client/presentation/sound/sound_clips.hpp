// Where sounds come from: the template "SoundManager" has those of the game, others bring their own.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/audio/mixer.hpp"

/// Sounds that can be stopped together, by the names that the sound tables know.
class SoundClips : public Component {
    CLASS(SoundClips, Component);

public:
    FIELD(std::string, group);
    using ByName = Dict<std::string, Ref<Object>>;  // a file that is no sound is missing alone
    FIELD(ByName, clips);
    void created() override;
};

/// Brings the game's sounds into the scene: at once, and anew after each update.
class SoundMgrLoader : public Component {
    CLASS(SoundMgrLoader, Component);

public:
    void AddSoundMgr();
    void created() override;

private:
    Weak<SceneObject> added_;
};

/// Plays what templates bring along, also for players who switched the sounds off.
class VyPlaySoundCtrl : public Singleton<VyPlaySoundCtrl> {
    CLASS(VyPlaySoundCtrl, Singleton<VyPlaySoundCtrl>);

public:
    void Play(const Ref<AudioClip>& ac, float volumeScale, bool isKillOldClip);

private:
    std::vector<Ref<Sound>> playing_;
};

class VyAudioClip : public Component {
    CLASS(VyAudioClip, Component);

public:
    FIELD(Ref<AudioClip>, clip);
    FIELD(float, volumeScale) = 1;
    FIELD(bool, isKillOldClip);
    FIELD(bool, isAutoPlay);
    void PlayAudio();
    void created() override;
};
