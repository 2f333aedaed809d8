// What stands before what among the actors: sorting orders by rows, and depths for 3D models.
#pragma once
#include "engine/core/describe.hpp"

class VyActorBase;

class Vy3DModelLayerMgr : public Object {
    CLASS(Vy3DModelLayerMgr, Object);

public:
    /// Finds the sorting order of an actor that comes to row nYaxis; false: the actor keeps the one it has.
    static bool TryGetLayer(int nYaxis, int oldYaxis, int oldLayer, bool sequence, bool bLossLayer, int& newLayer);
    static bool TryGetBaseLayer(int nYaxis, int oldLayer, bool sequence, bool bLossLayer, int& newLayer);
    static void RecoverLayer(int nYaxis, int oldLayer);
    static int GetLayerSelf(int gridY);  // depth
    static void OnAddGroup(const Ref<VyActorBase>& actor);
    static void OnRemoveGroup(const Ref<VyActorBase>& actor);
    static void OnReform();
    static int GroupSort(const Ref<VyActorBase>& a, const Ref<VyActorBase>& b);
    static void ClearData();
};
