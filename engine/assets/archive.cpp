/*
 * Reads files from zip archives and folders through one interface. Opening collects names and
 * sizes; Archive::read() looks a name up there, refuses what is too large and leaves the rest to
 * the kind of archive. For a zip, libzip gets its bytes through ZipBytes and hands out entries
 * still packed, so that unpacking and the check sum happen here, outside the lock. unpack() writes
 * a whole zip into a folder.
 */
#include "archive.hpp"
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <sys/uio.h>
#include <unistd.h>
#include <zip.h>
#include <zlib.h>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <vector>
#include "engine/core/errors.hpp"
#include "engine/core/files.hpp"
#include "engine/core/inflate.hpp"
#include "engine/core/text.hpp"

// Accepts relative paths with '/' between their parts. ".." is refused, so a name appended to a
// folder can't lead upwards out of it.
bool isPlainName(std::string_view name) {  // for 100,000 names at a start: it looks at each letter once
    constexpr std::size_t longestPart = 255, longest = 1024;  // what folders can hold
    if (name.size() > longest || !isUtf8(name)) return false;
    std::size_t begin = 0;
    // Goes one step past the end and takes a '/' there, so the last part is checked like the
    // others. "a/b" passes; "", "/a", "a//b" and "a/" each have an empty part and fail.
    for (std::size_t i = 0; i <= name.size(); ++i) {
        const char c = i < name.size() ? name[i] : '/';
        // On Windows the first two separate folders and drives; a zero byte would end the name
        // early in C functions.
        if (c == '\\' || c == ':' || c == '\0') return false;
        if (c != '/') continue;
        const std::string_view part = name.substr(begin, i - begin);
        if (part.empty() || part == "." || part == ".." || part.size() > longestPart) return false;
        begin = i + 1;
    }
    return true;
}

namespace {

constexpr std::size_t largestFile = 256 << 20;
// Refuse gives up the whole archive for one bad file name, Skip leaves out just that entry.
enum class BadNames { Refuse, Skip };  // no packer of ours writes them

/// A file's bytes, read when they are needed. The file doesn't stay open: a program may have only so many, and there
/// are thousands of bundles. Whoever renews a bundle puts another file in its place.
class MappedFile {
public:
    explicit MappedFile(const std::string& path) {
        const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
        if (file < 0) throw Error("can't open the zip archive " + path);
        struct stat about {};
        // mmap() takes no length of 0, so an empty file keeps a null start and a size of 0, and
        // bytes() is empty.
        if (fstat(file, &about) == 0 && about.st_size > 0) {
            size_ = static_cast<std::size_t>(about.st_size);
            // The mapping outlasts the descriptor, which is closed right after.
            start_ = mmap(nullptr, size_, PROT_READ, MAP_PRIVATE, file, 0);
        }
        ::close(file);
        // Thrown from the constructor, so the destructor doesn't run and never sees MAP_FAILED.
        if (start_ == MAP_FAILED) throw Error("can't read the zip archive " + path);
    }
    ~MappedFile() {
        if (start_) munmap(start_, size_);
    }
    // A copy would unmap the same memory a second time.
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;
    std::string_view bytes() const { return {static_cast<const char*>(start_), size_}; }

private:
    void* start_ = nullptr;
    std::size_t size_ = 0;
};

/// Hands an archive's bytes to the library. Where somebody has made a mapped file shorter meanwhile there is nothing to
/// read any more: that would end the program, but the system, asked to copy from there, only says no.
class ZipBytes {
public:
    explicit ZipBytes(std::string_view bytes) : bytes_(bytes) { zip_error_init(&error_); }
    zip_source_t* source(zip_error_t* error) {
        const auto ask = [](void* self, void* data, zip_uint64_t size, zip_source_cmd_t question) {
            return static_cast<ZipBytes*>(self)->answer(data, size, question);
        };
        // libzip keeps this pointer and calls back through it, so the object has to stay at its
        // address as long as the archive is open.
        return zip_source_function_create(ask, this, error);
    }
    std::size_t size() const { return bytes_.size(); }

private:
    zip_int64_t answer(void* data, zip_uint64_t size, zip_source_cmd_t question) {
        switch (question) {
            case ZIP_SOURCE_OPEN: at_ = 0; return 0;
            // At the end this asks for 0 bytes, and the 0 returned tells libzip that there are no
            // more.
            case ZIP_SOURCE_READ: return copy(data, std::min<std::size_t>(size, bytes_.size() - at_));
            case ZIP_SOURCE_SEEK: {
                const auto to = zip_source_seek_compute_offset(at_, bytes_.size(), data, size, &error_);
                if (to >= 0) at_ = static_cast<std::size_t>(to);
                return to < 0 ? -1 : 0;
            }
            case ZIP_SOURCE_TELL: return static_cast<zip_int64_t>(at_);
            case ZIP_SOURCE_STAT: {
                auto& about = *static_cast<zip_stat_t*>(data);
                zip_stat_init(&about);
                about.size = bytes_.size();
                about.valid = ZIP_STAT_SIZE;
                return sizeof about;
            }
            case ZIP_SOURCE_ERROR: return zip_error_to_data(&error_, data, size);
            case ZIP_SOURCE_SUPPORTS: return ZIP_SOURCE_SUPPORTS_SEEKABLE;
            // Closing and freeing need no work, as the bytes belong to somebody else.
            default: return 0;
        }
    }
    zip_int64_t copy(void* to, std::size_t size) {
        const iovec here{to, size}, there{const_cast<char*>(bytes_.data()) + at_, size};
        // Lets the system copy within this same process. Pages that are gone then give EFAULT or a
        // short count, where a plain copy would raise a signal.
        const ssize_t got = size ? process_vm_readv(getpid(), &here, 1, &there, 1, 0) : 0;
        if (got < 0 && errno != EFAULT) {
            bytes_.copy(static_cast<char*>(to), size, at_);  // a strict sandbox doesn't let anybody ask
        } else if (got != static_cast<ssize_t>(size)) {
            zip_error_set(&error_, ZIP_ER_READ, EIO);
            return -1;
        }
        // Moves on only after a complete copy; after a failed one the position is unchanged.
        at_ += size;
        return static_cast<zip_int64_t>(size);
    }

    const std::string_view bytes_;
    std::size_t at_ = 0;
    zip_error_t error_{};
};

// A zip in memory. The constructor goes through all entries, so a broken or refused one shows when
// the archive is opened, not when somebody reads it.
class ZipArchive : public Archive {
public:
    ZipArchive(std::string_view bytes, std::shared_ptr<const void> owner, BadNames badNames = BadNames::Refuse)
        : badNames_(badNames), owner_(std::move(owner)), bytes_(bytes) {
        if (bytes.empty()) throw Error("no readable zip archive: it is empty");  // the library takes it for a new one
        zip_error_t error;
        zip_error_init(&error);
        zip_source_t* source = bytes_.source(&error);
        if (source) zip_.reset(zip_open_from_source(source, ZIP_RDONLY, &error));
        // Copied now, because zip_error_fini() releases the text.
        const std::string why = zip_error_strerror(&error);
        zip_error_fini(&error);
        if (!zip_) {
            // libzip takes the source over only if opening succeeds, so after a failure it is
            // freed here. It may be null.
            zip_source_free(source);
            throw Error("no readable zip archive: " + why);
        }
        const auto count = zip_get_num_entries(zip_.get(), 0);
        for (zip_int64_t i = 0; i < count; ++i) add(static_cast<zip_uint64_t>(i));
        int length = 0;
        if (const char* comment = zip_get_archive_comment(zip_.get(), &length, ZIP_FL_ENC_RAW))
            title_.assign(comment, static_cast<std::size_t>(length));
    }
    const std::vector<std::string>& folders() const { return folders_; }

private:
    void add(zip_uint64_t index) {
        zip_stat_t stat;
        // libzip marks in `valid` which members it has filled in; these four are used below.
        constexpr zip_uint64_t needed = ZIP_STAT_NAME | ZIP_STAT_SIZE | ZIP_STAT_COMP_SIZE | ZIP_STAT_COMP_METHOD;
        if (zip_stat_index(zip_.get(), index, ZIP_FL_ENC_RAW, &stat) != 0 || (stat.valid & needed) != needed)
            throw Error("a broken entry in the archive");
        std::string name = stat.name;
        const bool isFolder = name.ends_with('/');
        // With the slash left on, isPlainName() would find an empty last part.
        if (isFolder) name.pop_back();
        const bool isPlain = isPlainName(name);
        if (isFolder && isPlain) folders_.push_back(name);
        // Folder entries end here in any case; one with a bad name just isn't listed.
        if (isFolder || (!isPlain && badNames_ == BadNames::Skip)) return;
        if (!isPlain) throw Error("a file with the bad name \"" + name + '"');
        // Decides how much an entry may claim. A stored one gets no more than its packed size; for
        // a deflated one, 100 packed bytes allow up to 106,049 and refuse 106,050.
        const bool packed = stat.comp_method == ZIP_CM_DEFLATE;
        if (!packed && stat.comp_method != ZIP_CM_STORE) throw Error(name + " is packed in an unknown way");
        // Nothing shrinks to less than a thousandth: refused before anybody takes memory for it.
        if (stat.size / (packed ? 1050 : 1) > stat.comp_size) throw Error(name + " claims an absurd size");
        // Files are found by name, so two with the same one couldn't be told apart.
        if (!sizes_.emplace(name, stat.size).second) throw Error("two files are called " + name);
    }

    std::string readAll(const std::string& name, std::size_t size) const override {
        if (size == 0) return {};  // whatever is packed there
        zip_stat_t about;
        std::string bytes = readPacked(name, about);
        if (about.comp_method == ZIP_CM_DEFLATE) bytes = inflated(bytes, PackedAs::Bare, size);
        // The length comes first: crc32_z() reads `size` bytes, which a shorter string doesn't
        // have. libzip doesn't check the sum itself when it hands out packed bytes.
        if (bytes.size() != size || crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), size) != about.crc)
            throw Error(name + " is damaged");
        return bytes;
    }
    /// One thread at a time. What takes long, to unpack it, is left to the caller.
    std::string readPacked(const std::string& name, zip_stat_t& about) const {
        // All reads share one libzip handle, which isn't made for several threads at once. The
        // error text comes from it, too.
        const std::lock_guard lock(mutex_);
        const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(
            zip_fopen(zip_.get(), name.c_str(), ZIP_FL_ENC_RAW | ZIP_FL_COMPRESSED), zip_fclose);
        if (!file || zip_stat(zip_.get(), name.c_str(), ZIP_FL_ENC_RAW, &about) != 0)
            throw Error("can't read " + name + ": " + zip_strerror(zip_.get()));
        // No entry can be longer than the whole archive; this is checked before memory is taken
        // for it.
        if (about.comp_size > bytes_.size()) throw Error(name + " is damaged");
        std::string packed(about.comp_size, '\0');
        std::size_t got = 0;
        // zip_fread() may return less than asked for. An end or error stops the loop, and
        // readAll() finds out that bytes are missing.
        for (zip_int64_t n; got < packed.size() && (n = zip_fread(file.get(), &packed[got], packed.size() - got)) > 0;)
            got += static_cast<std::size_t>(n);
        packed.resize(got);
        return packed;
    }

    struct Closing {
        // Closes the archive without writing anything back.
        void operator()(zip_t* zip) const { zip_discard(zip); }
    };
    const BadNames badNames_;
    // The order of these members matters: zip_ reads through bytes_, which looks into the memory
    // that owner_ holds. Members are destroyed from last to first, so zip_ goes before both.
    const std::shared_ptr<const void> owner_;  // of the bytes
    ZipBytes bytes_;
    std::vector<std::string> folders_;
    std::unique_ptr<zip_t, Closing> zip_;
    mutable std::mutex mutex_;
};

class FolderArchive : public Archive {
public:
    // Lists the files by their path from the folder, with '/' between the parts as in a zip, so
    // callers use the same names for both kinds.
    explicit FolderArchive(std::filesystem::path folder) : folder_(std::move(folder)) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder_))
            if (entry.is_regular_file())
                sizes_.emplace(entry.path().lexically_relative(folder_).generic_string(), entry.file_size());
    }

private:
    std::string readAll(const std::string& name, std::size_t size) const override {
        std::ifstream file(folder_ / name, std::ios::binary);
        std::string bytes(size, '\0');
        // Also fails for a file that has become shorter since the folder was listed.
        if (!file.read(bytes.data(), static_cast<std::streamsize>(size))) throw Error("can't read " + name);
        return bytes;
    }
    std::filesystem::path folder_;
};

}  // namespace

std::shared_ptr<Archive> Archive::open(const std::string& path) {
    if (std::filesystem::is_directory(path)) return std::make_shared<FolderArchive>(path);
    const auto file = std::make_shared<MappedFile>(path);
    // The archive shares ownership of the mapping, which therefore lasts as long as the archive
    // does.
    return std::make_shared<ZipArchive>(file->bytes(), file);
}
std::shared_ptr<Archive> Archive::fromBytes(std::string zip) {
    // The string gets its final place first; the view handed to the archive points into it.
    const auto bytes = std::make_shared<const std::string>(std::move(zip));
    return std::make_shared<ZipArchive>(*bytes, bytes);
}

std::string Archive::read(const std::string& name) const {
    const auto found = sizes_.find(name);
    if (found == sizes_.end()) throw Error("there is no file " + name);
    if (found->second > largestFile) throw Error("the file is larger than 256 MB");
    try {
        return readAll(name, found->second);
    } catch (const Error&) {
        // Marks the whole archive, whichever file failed. A name that isn't there or a file that
        // is too large has thrown before and doesn't count as damage.
        isDamaged_ = true;
        throw;
    }
}

void unpack(const std::string& path, const std::string& folder) {
    const auto file = std::make_shared<MappedFile>(path);
    const ZipArchive zip(file->bytes(), file, BadNames::Skip);
    // Folders have entries of their own, so empty ones are made as well.
    for (const std::string& name : zip.folders()) std::filesystem::create_directories(folder + "/" + name);
    // A file that can't be read ends this with an Error, and those written before it stay in the
    // folder.
    for (const auto& [name, _] : zip.sizes()) writeFile(folder + "/" + name, zip.read(name));
}
