/*
 * Moves experience bars a little on every frame and unfolds sections. An initValue method calls
 * begin, which finds the controls and stores the run flag, level and callback in the shared base,
 * and then sets its own goal. From then on update hands the frame's seconds to the virtual step,
 * which changes the numbers, redraws bar and text, and calls end at the goal. initValue has to
 * come first, because the drawing code uses the controls that begin found. The sections don't use
 * this path: a tween drives their layout height.
 */
#include "experience_anima.hpp"
#include <cmath>
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/user_info.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(ExperienceBar) {}
DESCRIBE(ExperienceAnima) {}
DESCRIBE(ExperienceAnimaSlider) {}
DESCRIBE(ExperienceAnimaMinus) {}
DESCRIBE(ExperienceAnimaNeigong) {}
DESCRIBE(TabelBind) {}

static std::string message(int id, int number) {
    return formatText(LoadAllMessageXML::Instance()->GetAllMessageText(id), {std::to_string(number)});
}

// A bar may lack one of its texts, so the test for a missing label sits here once for the callers.
static void show(const Ref<VyUGUIText>& label, const std::string& text) {
    if (label) label->setText(text);
}

// ---- ExperienceBar ----

/// The n-th control of its kind, without those that are hidden on the object.
template<class T> static Ref<T> shownControl(const SceneObject& on, int& n) {
    // The count is shared through the reference by the whole search, so matches in one branch
    // count for the next. With n = 1 the first match brings it to 0 and is passed over, the second
    // brings it to -1 and is returned. An object's own components come before those of its
    // children.
    for (const Ref<Component>& c : on.components())
        if (const auto found = c.as<T>(); found && --n < 0) return found;
    // A hidden child is skipped with everything below it, so hiding a text moves the later ones up
    // by one place.
    for (const Ref<SceneObject>& child : on.children())
        if (child->isActive())
            if (const Ref<T> found = shownControl<T>(*child, n)) return found;
    return nullptr;
}
// Here n is a copy, which gives the search something to count down while callers pass plain
// numbers.
template<class T> static Ref<T> controlOf(const Component& bar, int n) { return shownControl<T>(*bar.object(), n); }

// The controls are looked up anew for each run, so what is hidden at this moment decides which
// ones are found. It also sets the run flag, so update starts calling step from the next frame on.
void ExperienceBar::begin(bool isCanAnima, int levelNum, const Callback<void()>& callBackAction) {  // C++ only
    m_experProporrionText = controlOf<VyUGUIText>(*this, 0);
    m_level = controlOf<VyUGUIText>(*this, 1);
    if (isSlider()) m_slider = controlOf<VyUGUISlider>(*this, 0);
    else m_experienceBar = controlOf<VyUGUIImage>(*this, 1);
    m_isCanAnima = isCanAnima;
    m_levelNum = levelNum;
    m_callBackAction = callBackAction;
}
void ExperienceBar::end() {  // C++ only
    // Cleared before the callback runs: a callback that starts the bar again through initValue
    // would otherwise have its new run stopped here.
    m_isCanAnima = false;
    if (m_callBackAction) m_callBackAction();
}
// Freezes the bar where it is, without calling the callback.
void ExperienceBar::stopAnima() {
    HOT(stopAnima);
    m_isCanAnima = false;
}
void ExperienceBar::update() {
    HOT(update);
    if (m_isCanAnima) step(static_cast<float>(theClock().delta()));
}
void ExperienceBar::setLevel() {
    HOT(setLevel);
    // The level counts up even when no text shows it, so the number stays right for later calls.
    ++m_levelNum;
    if (m_level) show(m_level, message(10015, m_levelNum));
}
// Expects a share of the bar, where 1 is full; the step methods cap it before they call. The bar
// has either a slider or a picture, and the missing one is skipped.
void ExperienceBar::fill(float part) const {  // C++ only
    if (m_slider) m_slider->setSliderValue(part);
    if (m_experienceBar) m_experienceBar->image()->fillAmount = part;
}

// ---- ExperienceAnima ----

void ExperienceAnima::initValue(bool isCanAnima, const List<int>& experienceMax, float experienceCurrent,
                                float experienceAdd, const Callback<void()>& callBackAction, StrFormatEnum strFormat,
                                int levelNum, float speed) {
    HOT(initValue, isCanAnima, experienceMax, experienceCurrent, experienceAdd, callBackAction, strFormat, levelNum,
        speed);
    begin(isCanAnima, levelNum, callBackAction);
    m_experienceMax = experienceMax;
    experienceMaxindex = 0;
    m_experienceCurrent = experienceCurrent;
    m_experienceAdd = experienceAdd;
    m_strFormat = strFormat;
    m_addSpeed = speed;
}
// A level of 300 gains 150 a second at speed 0, and 50 a second at speed 50, which makes six
// seconds.
float ExperienceAnima::addedInASecond(float levelMax) const { return m_addSpeed != 0 ? m_addSpeed : levelMax / 2; }

void ExperienceAnima::step(float seconds) {
    // The index has passed the last level while experience is still left to add, so there is no
    // maximum to read below.
    if (experienceMaxindex >= m_experienceMax.size()) return levelsEnded();
    const auto max = static_cast<float>(m_experienceMax[experienceMaxindex]);
    const float added = seconds * addedInASecond(max);
    // With a level of 100, speed 0 and a frame of 0.1 seconds, 5 is added: 40 becomes 45, the bar
    // shows 0.45, and 20 still to come becomes 15.
    m_experienceCurrent += added;
    m_experienceAdd -= added;
    // Also true for a maximum of 0 once the current value is 0 or more, which keeps the next line
    // from dividing by zero.
    const bool isFull = m_experienceCurrent >= max;
    fill(isFull ? 1 : m_experienceCurrent / max);
    // Must run before the index moves on, because the text takes its maximum from the current
    // level.
    stringformat(isFull);
    if (m_experienceAdd <= 0) {
        // The state is reset before end, since the callback in there may call initValue and its
        // new values must survive.
        experienceMaxindex = 0;
        m_experienceCurrent = m_experienceAdd = 0;
        end();
    } else if (isFull) {
        m_experienceCurrent = 0;
        ++experienceMaxindex;
        setLevel();
    }
}
/// More was added than the levels hold. The callback hears of it once.
void ExperienceAnima::levelsEnded() {
    if (!m_callBackAction) return;
    // The member is emptied before the call, so the callback can store a new one through initValue
    // without losing it afterwards.
    const Callback<void()> told = std::exchange(m_callBackAction, nullptr);
    m_isCanAnima = false;
    told();
}
// Needs an index within the list of levels. A full level shows its maximum, not the value that ran
// past it: 103 of 100 reads 100/100. DontUpdte matches none of the cases and leaves the text
// alone.
void ExperienceAnima::stringformat(bool isfull) {
    HOT(stringformat, isfull);
    const int max = m_experienceMax[experienceMaxindex];
    const std::string now = std::to_string(isfull ? max : saturated<int>(m_experienceCurrent));
    using enum StrFormatEnum;
    if (m_strFormat == NumCurrentAndMax) show(m_experProporrionText, now + "/" + std::to_string(max));
    if (m_strFormat == NumInt) show(m_experProporrionText, now);
    if (m_strFormat == NumProporrion) {
        const double percent = isfull ? 100 : 100 * static_cast<double>(m_experienceCurrent) / max;
        show(m_experProporrionText, fixedText(percent, 0) + "%");
    }
}

float ExperienceAnimaSlider::addedInASecond(float levelMax) const {
    // Here a level of 300 at speed 3 gains 100 a second; speed 0 counts as two seconds and gives
    // 150.
    return levelMax / (m_addSpeed != 0 ? m_addSpeed : 2);
}

// ---- ExperienceAnimaMinus ----

void ExperienceAnimaMinus::initValue(bool isCanAnima, int experienceMax, float experienceQian, float experienceHou,
                                     const Callback<void()>& callBackAction, int levelNum) {
    HOT(initValue, isCanAnima, experienceMax, experienceQian, experienceHou, callBackAction, levelNum);
    begin(isCanAnima, levelNum, callBackAction);
    const auto before = static_cast<double>(experienceQian), after = static_cast<double>(experienceHou);
    // The rates are per second. For a maximum of 100 and a fall from 80 to 30, the number loses 25
    // a second while the bar gains 50.
    spend(experienceMax, before, after, experienceMax / 2.0, (before - after) / 2);
    // Comes after begin, which sets the level it raises; the new level thus shows from the start
    // of the run.
    setLevel();
}
// Starts the bar from empty for each run. The sums are doubles because a float near a billion
// moves in steps of 64, so the small share of a single frame could get lost.
void ExperienceAnimaMinus::spend(double max, double before, double after, double addSpeed,
                                 double minusSpeed) {  // C++ only
    max_ = max;
    number_ = before;
    after_ = after;
    updateExperience = 0;
    addSpeed_ = addSpeed;
    minusSpeed_ = minusSpeed;
}
void ExperienceAnimaMinus::step(float seconds) {
    number_ -= static_cast<double>(seconds) * minusSpeed_;
    updateExperience += static_cast<double>(seconds) * addSpeed_;
    // Whichever reaches the goal first, the falling number or the rising bar, ends the run, and
    // the last drawing uses the exact goal instead of a value that overshot it.
    const bool isFinal = number_ <= after_ || updateExperience >= after_;
    showValue(isFinal);
    if (isFinal) end();
}
void ExperienceAnimaMinus::showValue(bool isFinal) {
    const double filled = isFinal ? after_ : updateExperience;
    // The first test also catches a maximum of 0, which shows a full bar instead of dividing by
    // zero.
    fill(updateExperience >= max_ || filled > max_ ? 1 : static_cast<float>(filled / max_));
    const double number = isFinal ? after_ : number_;
    // Rounded up, so a number on its way down doesn't show a value before reaching it: 64.4 reads
    // 65.
    show(m_experProporrionText, fixedText(std::ceil(number), 0) + "/" + fixedText(max_, 0));
}

// ---- ExperienceAnimaNeigong ----

void ExperienceAnimaNeigong::initValue(bool isCanAnima, i64 experienceMax, float experienceCurrent,
                                       float experienceMinus, int levelNum, const Ref<VyUGUIText>& _neigongzhiText,
                                       const Ref<VyUGUIText>& _jianshangText, const Callback<void()>& callBackAction) {
    HOT(initValue, isCanAnima, experienceMax, experienceCurrent, experienceMinus, levelNum, _neigongzhiText,
        _jianshangText, callBackAction);
    begin(isCanAnima, levelNum, callBackAction);
    const auto max = static_cast<double>(experienceMax), before = static_cast<double>(experienceCurrent);
    const auto spent = static_cast<double>(experienceMinus);
    // Both rates are twice those of the parent's initValue: the whole amount spent, and a whole
    // bar, in one second.
    spend(max, before, before - spent, max, spent);
    m_neigongzhiText = _neigongzhiText;
    m_jianshangText = _jianshangText;
    // Comes last because it fills the two texts stored just above. It raises the level itself, so
    // setLevel isn't called here as well.
    setSomeNum();
}
void ExperienceAnimaNeigong::setSomeNum() {
    HOT(setSomeNum);
    // The level goes up before the lookup and stays up even when there is no row; the texts then
    // keep what they showed.
    const Ref<NeigongData> row = GameDBConfig::Instance()->GetNeigongData(++m_levelNum);
    if (!row) return;
    const emJobType job = UserInfo::Instance()->job;
    // The job picks the column of the row; a job not listed here shows 0.
    const int power = job == emJobType::WARRIOR_JOB ? row->neigongzhiZ
                      : job == emJobType::MAGE_JOB  ? row->neigongzhiF
                      : job == emJobType::MONK_JOB  ? row->neigongzhiD
                                                    : 0;
    show(m_level, message(10015, m_levelNum));
    show(m_neigongzhiText, std::to_string(power));
    show(m_jianshangText, message(10016, row->jianshang));
}

// ---- TabelBind ----

void TabelBind::started() {
    HOT(started);
    toggle->valueChanged.addOnce(on<&TabelBind::OnValueChanged>(this));
}
void TabelBind::OnValueChanged(bool value) {
    HOT(OnValueChanged, value);
    // A repeated "on" must not start the unfolding over again from height 0.
    if (bIson && value) return;
    // Set before the movement starts, because DoFloat reads it to tell folding from unfolding.
    bIson = value;
    // Only unfolding switches the object here; when folding, it has to stay visible until the
    // height reaches 0.
    if (value) element->object()->setActive(true);
    theTweens().kill(this);  // the last movement's end would hide what unfolds now
    theTweens().start(this, value ? 0 : maxHeight, value ? maxHeight : 0, 0.2,
                      [this](float height) { DoFloat(height); });
}
void TabelBind::DoFloat(float height) {
    HOT(DoFloat, height);
    element->preferred.y = height;
    // Unfolding also begins at height 0, so the height alone isn't enough to decide that the
    // section should be hidden.
    if (height <= 0 && !bIson) element->object()->setActive(false);
}
