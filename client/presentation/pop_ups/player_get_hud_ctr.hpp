// Displays that stand in the world itself: sprites and texts, and a row of icons for states.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/animation/animator.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/text/text_renderer.hpp"
#include "engine/ui/rect_transform.hpp"

class VyBuffItem : public Component {
    CLASS(VyBuffItem, Component);

public:
    void SetItem(int idx, int count);
    void Dispose();
    void created() override;

    FIELD(u32, buffID);  // of FeatureType
    FIELD(Ref<SpriteRenderer>, image);
    FIELD(Ref<Transform>, rt);
    FIELD(Vector3, vv);
};

class VyBuffHUDCtrl : public Component {
    CLASS(VyBuffHUDCtrl, Component);

public:
    /// Shows the icons of these states, in their order.
    void UpdateBuffHUD(u32 allBuff);
    void AddBuff(u32 buffType);
    Ref<VyBuffItem> TryGetBuff(u32 buffType) const;
    void RefreshBuff();
    void Dispose();

    FIELD(List<Ref<VyBuffItem>>, m_BuffItem);     // all there are
    FIELD(List<Ref<VyBuffItem>>, m_CurBuffItem);  // those shown
};

class VyPlayerGetHudCtr : public Component {
    CLASS(VyPlayerGetHudCtr, Component);

public:
    void Sort();  // puts listSortItems on each other
    void created() override;

    FIELD(Ref<TextRenderer>, textName);
    FIELD(Ref<TextRenderer>, mabiText);
    FIELD(Ref<TextRenderer>, guildName);
    FIELD(Ref<Animator>, no1);
    FIELD(Ref<TextRenderer>, txtKuangBao);
    FIELD(Ref<SpriteRenderer>, juewei);
    FIELD(Ref<SpriteRenderer>, hpImage);
    FIELD(Ref<SpriteRenderer>, mpImage);
    FIELD(Ref<TextRenderer>, txtHp);
    FIELD(Ref<SpriteRenderer>, mpBg);
    FIELD(Ref<SpriteRenderer>, eliteMark);
    FIELD(Ref<SpriteRenderer>, mNpcState);
    FIELD(Ref<TextRenderer>, mNpcBosstime);
    FIELD(Ref<SpriteRenderer>, mNpclvl);
    FIELD(Ref<SpriteRenderer>, mNpcNameShow);
    FIELD(Ref<SpriteRenderer>, mMonsterNameShow);
    FIELD(Ref<Transform>, trmHPGroup);
    FIELD(Ref<RectTransform>, startPos);
    FIELD(Ref<VyBuffHUDCtrl>, buffHUD);
    FIELD(List<Ref<RectTransform>>, listSortItems);
    FIELD(Vector2, nowItemPos);
    FIELD(float, f_OriHPSize) = 1;  // the life bar's first width
};
