/*
 * Turns PNG and JPEG bytes into pixels and back, all in memory. Reading picks the format by the
 * first bytes, checks the size and only then makes room for pixels, which ReadSize leaves out.
 * Failures come out as exceptions. The JPEG library can't throw them itself, so its errors first
 * jump back into a small function that returns false, and its caller throws.
 */
#include "engine/render/Picture.h"

#include <csetjmp>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>

#include <jpeglib.h>
#include <png.h>

static constexpr int LARGEST_SIDE = 16384;

static void CheckPictureSize(int64_t width, int64_t height)
{
    // The largest picture allowed takes 16384 x 16384 x 4 bytes, which is 1 GiB. With 64 bits the
    // libraries' unsigned sizes can't turn negative on the way in.
    if (width < 1 || height < 1 || width > LARGEST_SIDE || height > LARGEST_SIDE)
        throw std::runtime_error("its size is " + std::to_string(width) + " x " + std::to_string(height) +
                                 "; each side may have 1 to " + std::to_string(LARGEST_SIDE) + " pixels");
}

static Picture ReadPng(const std::string& file, bool withPixels)
{
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    // Frees the library's memory on every way out, the throws included. The exception has copied
    // the message by then.
    struct Cleaner {
        png_image* png;
        ~Cleaner() { png_image_free(png); }
    } cleaner{&png};

    if (!png_image_begin_read_from_memory(&png, file.data(), file.size()))
        throw std::runtime_error(png.message);
    CheckPictureSize(png.width, png.height);
    Picture picture;
    picture.width = static_cast<int>(png.width);
    picture.height = static_cast<int>(png.height);
    if (withPixels) {
        // This must follow the start of reading, which fills in the file's own format. The row
        // length of 0 below means rows without gaps, as the pixels are stored.
        png.format = PNG_FORMAT_RGBA;
        picture.pixels.resize(size_t(picture.width) * picture.height);
        if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), 0, nullptr))
            throw std::runtime_error(png.message);
    }
    return picture;
}

namespace {

// The library reports errors by calling a function that must not return.
struct JpegErrors : jpeg_error_mgr {
    std::jmp_buf place;
    char text[JMSG_LENGTH_MAX];

    JpegErrors()
    {
        // Fills in the whole table, so it has to come before the two functions that are replaced
        // below.
        jpeg_std_error(this);
        error_exit = [](j_common_ptr jpeg) {
            auto& errors = static_cast<JpegErrors&>(*jpeg->err);
            errors.format_message(jpeg, errors.text);
            std::longjmp(errors.place, 1);
        };
        // Without this the library would print its messages to the error output.
        output_message = [](j_common_ptr) {};
    }
};

}

// Between setjmp and its end nothing may be created that needs destruction.
static bool ReadJpegHeader(jpeg_decompress_struct& jpeg, JpegErrors& errors, const std::string& file)
{
    // An error jumps back here, and setjmp then returns 1. Each stage needs its own setjmp,
    // because a jump into a function that has already returned is undefined.
    if (setjmp(errors.place))
        return false;
    jpeg_create_decompress(&jpeg);
    // The bytes aren't copied, so the file must stay alive until the pixels are read.
    jpeg_mem_src(&jpeg, reinterpret_cast<const unsigned char*>(file.data()), file.size());
    jpeg_read_header(&jpeg, TRUE);
    return true;
}

static bool ReadJpegPixels(jpeg_decompress_struct& jpeg, JpegErrors& errors, uint32_t* pixels)
{
    if (setjmp(errors.place))
        return false;
    // Reading the header sets a default here and starting fixes the choice, so it belongs between
    // them. The library fills the alpha byte with 255.
    jpeg.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&jpeg);
    while (jpeg.output_scanline < jpeg.output_height) {
        auto* row = reinterpret_cast<unsigned char*>(pixels + size_t(jpeg.output_scanline) * jpeg.output_width);
        jpeg_read_scanlines(&jpeg, &row, 1);
    }
    return true;
}

static Picture ReadJpeg(const std::string& file, bool withPixels)
{
    JpegErrors errors;
    jpeg_decompress_struct jpeg{};
    jpeg.err = &errors;
    // The struct was zeroed above, so destroying it works even when creating it failed.
    struct Cleaner {
        jpeg_decompress_struct* jpeg;
        ~Cleaner() { jpeg_destroy_decompress(jpeg); }
    } cleaner{&jpeg};

    if (!ReadJpegHeader(jpeg, errors, file))
        throw std::runtime_error(errors.text);
    CheckPictureSize(jpeg.image_width, jpeg.image_height);
    Picture picture;
    picture.width = static_cast<int>(jpeg.image_width);
    picture.height = static_cast<int>(jpeg.image_height);
    if (withPixels) {
        picture.pixels.resize(size_t(picture.width) * picture.height);
        if (!ReadJpegPixels(jpeg, errors, picture.pixels.data()))
            throw std::runtime_error(errors.text);
    }
    return picture;
}

static Picture ReadPictureFile(const std::string& file, bool withPixels)
{
    // The contents decide, whatever the file is called. An empty file matches neither test and
    // ends in the exception.
    if (file.starts_with("\x89PNG"))
        return ReadPng(file, withPixels);
    if (file.starts_with("\xFF\xD8"))
        return ReadJpeg(file, withPixels);
    throw std::runtime_error("it is neither a PNG nor a JPEG file");
}

Picture Picture::Decode(const std::string& file) { return ReadPictureFile(file, true); }
Picture Picture::ReadSize(const std::string& file) { return ReadPictureFile(file, false); }

std::string Picture::EncodePng() const
{
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = width;
    png.height = height;
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    // An upper bound for the file, worked out from the fields set above. The call takes the room
    // in size and leaves the true length there, to which the string is then cut.
    std::string file(PNG_IMAGE_PNG_SIZE_MAX(png), '\0');
    png_alloc_size_t size = file.size();
    if (!png_image_write_to_memory(&png, file.data(), &size, 0, pixels.data(), 0, nullptr))
        throw std::runtime_error("a picture can't be written: " + std::string(png.message));
    file.resize(size);
    return file;
}

static bool WriteJpeg(jpeg_compress_struct& jpeg, JpegErrors& errors, const Picture& picture, int quality,
                      unsigned char*& bytes, unsigned long& size)
{
    if (setjmp(errors.place))
        return false;
    jpeg_create_compress(&jpeg);
    // The library keeps both addresses and stores the final buffer and length there when it
    // finishes, so they belong to the caller and not to this function.
    jpeg_mem_dest(&jpeg, &bytes, &size);
    jpeg.image_width = picture.width;
    jpeg.image_height = picture.height;
    jpeg.input_components = 4;
    // The fourth byte of each pixel is skipped, which is how transparency gets lost.
    jpeg.in_color_space = JCS_EXT_RGBX;
    // The defaults depend on the input colours set above and also reset the quality, so this line
    // stands between the two.
    jpeg_set_defaults(&jpeg);
    jpeg_set_quality(&jpeg, quality, TRUE);
    jpeg_start_compress(&jpeg, TRUE);
    while (jpeg.next_scanline < jpeg.image_height) {
        const uint32_t* pixels = picture.pixels.data() + size_t(jpeg.next_scanline) * picture.width;
        auto* row = reinterpret_cast<unsigned char*>(const_cast<uint32_t*>(pixels));
        jpeg_write_scanlines(&jpeg, &row, 1);
    }
    jpeg_finish_compress(&jpeg);
    return true;
}

std::string Picture::EncodeJpeg(int quality) const
{
    JpegErrors errors;
    jpeg_compress_struct jpeg{};
    jpeg.err = &errors;
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    bool isWritten = WriteJpeg(jpeg, errors, *this, quality, bytes, size);
    // Copies the bytes out before they are freed. Destroying the compressor doesn't free them, and
    // the exception waits until both are done.
    std::string file(reinterpret_cast<char*>(bytes), isWritten ? size : 0);
    jpeg_destroy_compress(&jpeg);
    std::free(bytes);
    if (!isWritten)
        throw std::runtime_error("a picture can't be written: " + std::string(errors.text));
    return file;
}
