/*
 * Lets a guide begin once none of its conditions refuses, and links it to its arrow without
 * keeping that arrow alive. An arrow that goes away takes its loaded bundle along, if its url
 * names one.
 */
#include "guide_data.hpp"
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyGuidePre) {}
void VyGuidePre::Dispose() {
    HOT(Dispose);
    // The loader keeps the template: only the first arrow has opened the bundle.
    const auto bundles = AssetBundleMgr::Get();
    const auto info = bundles && !url.empty() ? bundles->GetAssetBundleInfo(lowerCase(url)) : nullptr;
    if (info && bundles->IsBundleLoaded(info)) bundles->Unload(lowerCase(url), false);
    object()->destroyLater();
}

DESCRIBE(OrmGuideEvent) { ABSTRACT(isMeet); }
DESCRIBE(OrmGuideAction) { ABSTRACT(Run, Clear); }

DESCRIBE(OrmGuideData) { PROPERTY(template, getTemplate, setTemplate); }
bool OrmGuideData::isAllMeet() {
    HOT(isAllMeet);
    // A guide without conditions is met, as nothing here refuses it.
    for (const auto& condition : eventType)
        if (!condition->isMeet()) return false;
    return true;
}
Ref<VyGuidePre> OrmGuideData::getTemplate() const {
    HOT(getTemplate);
    // Gives null once the arrow is gone.
    return shown.get();
}
void OrmGuideData::setTemplate(const Ref<VyGuidePre>& arrow) {
    HOT(setTemplate, arrow);
    shown = arrow;
}
