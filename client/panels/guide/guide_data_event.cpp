/*
 * Gives the guides' news its data type and a clock: an endless timer whose ticks go out as Time
 * news.
 */
#include "guide_data_event.hpp"
#include "client/foundation/data_subject_manager.hpp"

DESCRIBE(VyGuideDataEvent) {
    READONLY(dataType, dataType);
    ENUMS(DataNotifyType, NotifyType);
}

VyDataType VyGuideDataEvent::dataType() const {
    HOT(dataType);
    return VyDataType::emGuideEventData;
}
void VyGuideDataEvent::InitData() {
    HOT(InitData);
    recordTimer = make<Timer>(1000, Timer::endless);
    // The link is weak because this object owns the timer: a strong one would keep both alive for
    // ever.
    recordTimer->addEventListener([self = Weak<VyGuideDataEvent>(this)](const Ref<Object>&, const Ref<VyEventArgs>&) {
        if (const auto still = self.get())
            VyDataSubjectManager::Instance()->Notify(still, static_cast<int>(DataNotifyType::Time), {});
    });
    recordTimer->Start();
}
