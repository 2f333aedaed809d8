// A renderer that is drawn with its actor: after the actors further up on the map, before those further down.
#pragma once
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "client/world/map/face_dir.hpp"

class VyActorLayerSubscribe : public Component {
    CLASS(VyActorLayerSubscribe, Component);

public:
    void Init(u32 id);
    void SortLayer(EFaceDir eFaceDir, int layerBase, u32 id);
    void SortLayer(int baseLayer);
    void SortLayerOneDrawCall(EFaceDir eFaceDir, int newOrder);
    void recycled() override;

    FIELD(Link<Renderer>, sr);
    FIELD(u32, layerID);  // whom it belongs to
    FIELD(Link<VyCharacterSMCtrlBase>, mSMCtrl);
    FIELD(int, layerOffset);
    FIELD(int, order) = -1;
};
