// Numbers written with pictures: each character is a sprite of an atlas.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/ui/image.hpp"

struct NumberParam {
    STRUCT(NumberParam);
    FIELD(std::string, strNumber);
    FIELD(Ref<Transform>, parentTrm);  // where the display is looked for or made
    FIELD(Vector3, offsetRatio);       // of the first character
    FIELD(float, disRatio);            // from one character to the next
    FIELD(std::string, atlasPath);
    FIELD(std::string, atlasName);
    FIELD(std::string, spriteName);       // {0}: the digit
    FIELD(float, Scale) = 1;              // of a new display
    FIELD(bool, bAutoLayout);             // a new display places its digits itself
    FIELD(Ref<Transform>, setChildNode);  // moves below a new display; may be none
};

class VyNumberImageCtrl : public Component {
    CLASS(VyNumberImageCtrl, Component);

public:
    /// Shows the digits as they come; `onComplete` is called with the last character's.
    void SetNumber(const NumberParam& numberParam, const Ref<Transform>& trm, const Callback<void()>& onComplete);
    void CreateSprite(int num, int length, int index, const Ref<Transform>& trm, const Callback<void()>& onComplete);
    void SetPos(const Ref<Image>& image, Vector3 vPos);
    Vector3 CalcPosFromNumParam(int index) const;
    void HideNumberTemplate();
    void started() override;

    FIELD(Ref<Image>, imageTemplate);  // copied for each character
    FIELD(NumberParam, numParam);
    FIELD(int, damageNumber);
    FIELD(List<Ref<Image>>, mNumberImageList);

private:
    int shown_ = 0;  // the number of the newest SetNumber(): late sprites of earlier ones don't count
};

class VyNumberImageCreater : public Singleton<VyNumberImageCreater> {
    CLASS(VyNumberImageCreater, Singleton<VyNumberImageCreater>);

public:
    NumberParam SetNumberParam(const std::string& strNumber, const Ref<Transform>& parentTrm, Vector3 offsetRatio,
                               float disRatio, const std::string& name, const std::string& atlasPath,
                               const std::string& atlasName, float scale, bool bAutoLayout);
    /// Shows the number on the display below its parent, which is made when there is none.
    void WhetherCreateNumberTemplate(const NumberParam& numberParam, const Callback<void()>& onFinshCallBack);
    void OnCreateNumberTemplate(const NumberParam& numberParam, const Callback<void()>& onFinshCallBack);

    FIELD(Weak<VyNumberImageCtrl>, numberCtrl);  // the last one
    FIELD(Weak<Transform>, ctrParent);           // the last one that was made
};
