// What a pet says, in a bubble that follows it.
#pragma once
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

class VyActorBase;

class VyMonsterTalkCtrl : public Component {
    CLASS(VyMonsterTalkCtrl, Component);

public:
    void Init(const std::string& strTalk, const Ref<VyActorBase>& actor);
    /// Says one of the texts between '#'.
    void OnPlay(const std::string& strTalk);
    void AdaptTextArea();
    /// From the middle of the screen.
    static Vector2 WordToScenePoint(Vector3 worldPoint);
    void lateUpdate() override;

    FIELD(Ref<Label>, talkTxt);
    FIELD(Ref<Image>, bgImage);
    FIELD(Ref<RectTransform>, rt);
    FIELD(Weak<Transform>, root);  // whom it follows
};
