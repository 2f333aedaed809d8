// CommonFunc's work on times, texts and numbers.
#include <charconv>
#include <cmath>
#include <ctime>
#include "client/foundation/string_tool.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "common_func.hpp"
#include "engine/core/clock.hpp"

// ---- Time ----

static std::tm localTime(double seconds) {
    // Years with more than four digits come from broken data; what isn't a number at all is the last day.
    const auto whole =
        static_cast<std::time_t>(std::fmax(-62135596800.0, std::fmin(std::floor(seconds), 253402214400.0)));
    std::tm time;
    localtime_r(&whole, &time);
    return time;
}
// Pads to at least two characters and leaves longer numbers whole, so 7 gives 07 and 125 stays
// 125.
static std::string twoDigits(i64 x) { return (x < 10 ? "0" : "") + std::to_string(x); }

i64 CommonFunc::GetTimeStamp() {
    HOT_STATIC(GetTimeStamp);
    return std::llround(theClock().wallTime());
}
double CommonFunc::NowLocal() {
    HOT_STATIC(NowLocal);
    return theClock().wallTime();
}
// Adds the local zone's offset from UTC at this moment, 28800 seconds in UTC+8. The result reads
// as local time when decoded as UTC, as SecondsToDateTime does; localTime would add the offset a
// second time.
double CommonFunc::TimeStamp() {
    HOT_STATIC(TimeStamp);
    const double now = theClock().wallTime();
    return now + static_cast<double>(localTime(now).tm_gmtoff);
}
DateTime CommonFunc::TimeStampToDateTime(double timeStamp) {
    HOT_STATIC(TimeStampToDateTime, timeStamp);
    const std::tm t = localTime(timeStamp);
    DateTime date;
    date.Year = t.tm_year + 1900;
    date.Month = t.tm_mon + 1;
    date.Day = t.tm_mday;
    date.Hour = t.tm_hour;
    date.Minute = t.tm_min;
    date.Second = t.tm_sec;
    return date;
}
// Decodes as UTC and gives only the date, in the order and form of the device's locale.
std::string CommonFunc::SecondsToDateTime(u32 seconds) {
    HOT_STATIC(SecondsToDateTime, seconds);
    const std::time_t whole = seconds;
    std::tm time;
    gmtime_r(&whole, &time);
    const locale_t device = newlocale(LC_TIME_MASK, "", nullptr);  // none when the device's isn't installed
    char text[100];
    const std::size_t size =
        device ? strftime_l(text, sizeof text, "%x", &time, device) : std::strftime(text, sizeof text, "%x", &time);
    if (device) freelocale(device);
    return {text, size};
}
std::string CommonFunc::SecondsToYearMonthDay(u32 seconds) {
    HOT_STATIC(SecondsToYearMonthDay, seconds);
    const std::tm t = localTime(seconds);
    return std::to_string(t.tm_year + 1900) + "年" + std::to_string(t.tm_mon + 1) + "月" + std::to_string(t.tm_mday) +
           "日";
}
std::string CommonFunc::getNowDateString() {
    HOT_STATIC(getNowDateString);
    const std::tm t = localTime(theClock().wallTime());
    // tm_year counts from 1900, so taking off 100 leaves the years since 2000: 5 March 2024, 09:07
    // gives 240305-0907.
    return std::to_string(t.tm_year - 100) + twoDigits(t.tm_mon + 1) + twoDigits(t.tm_mday) + "-" +
           twoDigits(t.tm_hour) + twoDigits(t.tm_min);
}

// Minutes aren't carried into hours: 3725 gives 62:05.
std::string CommonFunc::FormatTimeToMS(int seconds) {
    HOT_STATIC(FormatTimeToMS, seconds);
    return std::to_string(seconds / 60) + ":" + twoDigits(seconds % 60);
}
// Leftover seconds are dropped, and the hours appear only from 3600 on: 3725 gives 1小时2分, 59 gives
// 0分.
std::string CommonFunc::FormatTimeToHM(u32 seconds) {
    HOT_STATIC(FormatTimeToHM, seconds);
    const std::string minutes = std::to_string(seconds / 60 % 60) + "分";
    return seconds < 3600 ? minutes : std::to_string(seconds / 3600) + "小时" + minutes;
}
std::string CommonFunc::FormatTimeToH(u32 seconds) {
    HOT_STATIC(FormatTimeToH, seconds);
    // Rounds up to whole hours, so 3601 gives 2 and 0 stays 0. The sum is made in 64 bits because
    // it would wrap for values near the top of u32.
    return std::to_string((u64(seconds) + 3599) / 3600) + "小时";
}
std::string CommonFunc::FormatTimeToHMS(u32 seconds) {
    HOT_STATIC(FormatTimeToHMS, seconds);
    return twoDigits(seconds / 3600) + ":" + twoDigits(seconds / 60 % 60) + ":" + twoDigits(seconds % 60);
}
// The end time must carry the same zone offset as TimeStamp(). An end in the past is held at 0
// before the cast, since converting a negative double to u32 is undefined.
std::string CommonFunc::FormateLeftTimeToHM(u32 timestempSeconds) {
    HOT_STATIC(FormateLeftTimeToHM, timestempSeconds);
    return FormatTimeToHM(static_cast<u32>(std::max(0.0, timestempSeconds - TimeStamp())));
}
// Seconds left of the day that began at the given moment, measured against the unshifted clock.
// 3600 seconds in, 82800 are left; a start in the future or a day or more ago gives the full
// 86400, so the result is never 0.
u32 CommonFunc::FormateLeftTimeToHMS(u32 timestempSeconds) {
    HOT_STATIC(FormateLeftTimeToHMS, timestempSeconds);
    constexpr u32 day = 86400;
    const double elapsed = theClock().wallTime() - timestempSeconds;
    return elapsed >= 0 && elapsed < day ? day - static_cast<u32>(elapsed) : day;
}

// ---- Texts and numbers ----

std::string CommonFunc::RemoveUTF8Bom(const std::string& bytes) {
    HOT_STATIC(RemoveUTF8Bom, bytes);
    return bytes.starts_with("\xEF\xBB\xBF") ? bytes.substr(3) : bytes;
}
std::string CommonFunc::ToUTF8(const std::string& bytes) {
    HOT_STATIC(ToUTF8, bytes);
    return TextEncoding::UTF8()->GetString(RemoveUTF8Bom(bytes));
}
std::optional<std::string> CommonFunc::SubStringDef(const std::string& source, int startIndex) {
    HOT_STATIC(SubStringDef, source, startIndex);
    const int length = StringTool::GetLength(source);
    // A start equal to the length is allowed and asks for zero characters; beyond it there is no
    // value.
    if (startIndex < 0 || startIndex > length) return {};
    return StringTool::Substring(source, startIndex, length - startIndex);
}
// std::hash may differ between library builds, so the number must not be stored or sent.
int CommonFunc::GetStringHashCodeForLua(const std::string& str) {
    HOT_STATIC(GetStringHashCodeForLua, str);
    return str.empty() ? 0 : static_cast<int>(std::hash<std::string>()(str));
}

List<u32> CommonFunc::ToUintArr(const List<std::string>& arr) {
    HOT_STATIC(ToUintArr, arr);
    List<u32> numbers;
    for (const std::string& text : arr) numbers.add(ValueComFunc::ToSafeUint32(text, 0));
    return numbers;
}
// Drops zeros and whatever doesn't parse, so positions can shift: 3,0,x,7 split at the commas
// gives 3 and 7.
List<u32> CommonFunc::StrToUintList(const std::string& str, char32_t s) {
    HOT_STATIC(StrToUintList, str, s);
    List<u32> numbers;
    for (const std::string_view piece : split(str, s))
        if (u32 x; parseText(piece, x) && x) numbers.add(x);
    return numbers;
}

static std::string hexText(u32 x) {
    char digits[8];
    return {digits, std::to_chars(digits, std::end(digits), x, 16).ptr};
}
// The low half comes first and a high half of 0 is left out: 0x100000002 gives 2_1, 5 gives 5.
std::string CommonFunc::ToStr64(i64 num) {
    HOT_STATIC(ToStr64, num);
    const u32 low = static_cast<u32>(num), high = static_cast<u32>(num >> 32);
    return high ? hexText(low) + "_" + hexText(high) : hexText(low);
}
std::string CommonFunc::IntToStr64(i64 num) {
    HOT_STATIC(IntToStr64, num);
    return ToStr64(num);
}
// Reverses ToStr64; a single piece leaves the high half 0. More than two pieces give 0, but a
// piece that isn't wholly hexadecimal throws.
i64 CommonFunc::Str64ToInt(const std::string& num) {
    HOT_STATIC(Str64ToInt, num);
    const auto pieces = split(num, '_');
    if (pieces.size() > 2) return 0;
    u64 halves[2] = {};
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const char* const end = pieces[i].data() + pieces[i].size();
        const auto [after, error] = std::from_chars(pieces[i].data(), end, halves[i], 16);
        if (error != std::errc() || after != end) throw Error("not a number in base 16: " + num);
    }
    return static_cast<i64>(halves[0] | halves[1] << 32);
}

Color CommonFunc::ToColor32(const std::string& text, char32_t split) {
    HOT_STATIC(ToColor32, text, split);
    const auto pieces = ::split(text, split);
    if (pieces.size() != 4) return {};
    const auto part = [&](std::size_t i) {
        return static_cast<float>(ValueComFunc::ToSafeByte(std::string(pieces[i]), 0)) / 255;
    };
    return {part(0), part(1), part(2), part(3)};
}
std::string CommonFunc::toHtmlColorString(Color color) {
    HOT_STATIC(toHtmlColorString, color);
    std::string text = "#";
    // Takes the three lowest bytes of the packed colour, lowest first, and leaves out the top one.
    for (const int shift : {0, 8, 16}) {
        const u32 part = color.packed() >> shift & 0xFF;
        text += (part < 16 ? "0" : "") + hexText(part);
    }
    return text;
}
Vector3 CommonFunc::ToVector3(const std::string& text, char32_t split) {
    HOT_STATIC(ToVector3, text, split);
    const auto pieces = ::split(text, split);
    if (pieces.size() != 3) return {};
    const auto part = [&](std::size_t i) { return ValueComFunc::ToSafeFloat(std::string(pieces[i]), 0); };
    return {part(0), part(1), part(2)};
}

u8 CommonFunc::GetLow(i16 l) {
    HOT_STATIC(GetLow, l);
    return static_cast<u8>(l);
}
u8 CommonFunc::GetHigh(i16 s) {
    HOT_STATIC(GetHigh, s);
    return static_cast<u8>(s >> 8);
}
std::string CommonFunc::GetBuf(i64 temp) {
    HOT_STATIC(GetBuf, temp);
    return {reinterpret_cast<const char*>(&temp), sizeof temp};
}
// Packs x into the lowest 16 bits, then y, z and the angle, each rounded to a whole number. A
// negative angle gets one turn added, so -90 is stored as 270.
i64 CommonFunc::GetLong(float x, float y, float z, float rY) {
    HOT_STATIC(GetLong, x, y, z, rY);
    u64 all = 0;
    int shift = 0;
    for (const float part : {x, y, z, rY < 0 ? rY + 360 : rY}) {
        const float whole = std::nearbyint(part);
        // Written as a negation so that NaN, which fails both comparisons, throws too.
        if (!(whole >= INT16_MIN && whole <= INT16_MAX)) throw Error(numberText(part) + " doesn't fit into 16 bits");
        // Going through u16 keeps a negative part from spreading its sign bits over the parts
        // above: -1 fills only its own 16 bits.
        all |= u64(static_cast<u16>(static_cast<i16>(whole))) << shift;
        shift += 16;
    }
    return static_cast<i64>(all);
}
List<float> CommonFunc::GetFloatNum(i64 temp) {
    HOT_STATIC(GetFloatNum, temp);
    List<float> parts;
    // The cast to i16 brings back the sign of each part, in the order GetLong packed them.
    for (int shift = 0; shift < 64; shift += 16) parts.add(static_cast<i16>(temp >> shift));
    return parts;
}
