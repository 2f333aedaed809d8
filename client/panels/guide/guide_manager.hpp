// Shows newcomers what to press next.
#pragma once
#include <unordered_map>
#include "client/foundation/data_subject_manager.hpp"
#include "client/panels/guide/guide_data.hpp"

class VyGuideManager : public SingletonTemplate<VyGuideManager>, public VyIObserver {
    CLASS(VyGuideManager, SingletonTemplate<VyGuideManager>);

public:
    void construct();
    /// All guides, as JSON: docs/recipes.md has an example.
    void LoadFile(const Bytes& bytes);
    Ref<OrmGuideData> getGuideData(u32 id);
    void setGuideDataIsRun(u32 id, bool b);
    void setGuideDataIsComplete(u32 id, bool b);  // the next login knows it, too
    void ShowGuide(u32 id);                       // whatever its conditions say
    bool isbGuiding();
    void Clear();
    void loadGuidePre(const std::string& name, const Callback<void(Ref<VyGuidePre>)>& callback);  // none if missing
    void OnDataChange(const Ref<VyBaseData>& data, int code, const Value& payload) override;

    using Index = Dict<VyGuideDataEvent::DataNotifyType, List<Ref<OrmGuideData>>>;
    FIELD(List<Ref<OrmGuideData>>, lstData);
    FIELD(Index, dicGuideData);           // the guides that each kind of news concerns
    FIELD(bool, isGetServerInfoSuccess);  // it is known what this character has done
    FIELD(bool, bWaitFunctionFly);        // a new function is being shown
    FIELD(bool, specialIsGuilding);       // the main quest rests until a dialog closes

private:
    void pass(const Ref<VyBaseData>& data, int code);  // over the guides that this news concerns
    void beginForCharacter();
    void run(const Ref<OrmGuideData>& guide);

    std::unordered_map<u32, Ref<OrmGuideData>> byId_;
    int known_ = 0;  // how many guides dicGuideData was made from
    int asked_ = 0;  // how many guides one piece of news, with all that followed from it, has asked
    int depth_ = 0;  // how many pieces of news are under way
};
