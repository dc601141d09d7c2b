// Base64 and digests.
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include "runner/maths.h"

// Two small letters or digits for each byte, the high half first: 175 becomes "af".
static std::string hex(const unsigned char* bytes, unsigned length) {
  std::string out;
  for (unsigned i = 0; i < length; i++) {
    out += "0123456789abcdef"[bytes[i] >> 4];
    out += "0123456789abcdef"[bytes[i] & 15];
  }
  return out;
}
// Gives the sum in hex, or "" if the library fails.
static std::string digest(const EVP_MD* kind, const std::string& bytes) {
  unsigned char sum[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  return EVP_Digest(bytes.data(), bytes.size(), sum, &length, kind, nullptr) ? hex(sum, length) : "";
}
std::string md5_string_utf8(const std::string& text) { return digest(EVP_md5(), text); }
std::string sha1_string_utf8(const std::string& text) { return digest(EVP_sha1(), text); }
std::string hmac_sha256(const std::string& text, const std::string& key) {
  unsigned char sum[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  auto* bytes = reinterpret_cast<const unsigned char*>(text.data());
  return HMAC(EVP_sha256(), key.data(), int(key.size()), bytes, text.size(), sum, &length) ? hex(sum, length) : "";
}

// over UTF-16, low byte first
std::string md5_string_unicode(const std::string& text) {
  std::string wide;
  auto add = [&](int unit) { wide += {char(unit & 255), char(unit >> 8)}; };
  for (std::string_view rest = text; !rest.empty();) {
    int code = next_character(rest);
    // Codes from 0x10000 up take two units: 0x1F600 less 0x10000 is 0xF600, whose upper ten bits
    // give 0xD83D and lower ten 0xDE00.
    if (code >= 0x10000) add(0xD800 + ((code - 0x10000) >> 10 & 0x3FF));
    add(code >= 0x10000 ? 0xDC00 + (code & 0x3FF) : code);
  }
  return md5_string_utf8(wide);
}

std::string base64_encode(const std::string& bytes) {
  // Four characters for each three bytes begun, and one more for the zero that EVP_EncodeBlock
  // appends; the resize cuts that off. Four bytes need 9 and leave 8.
  std::string out((bytes.size() + 2) / 3 * 4 + 1, '\0');
  auto* from = reinterpret_cast<const unsigned char*>(bytes.data());
  out.resize(size_t(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(out.data()), from, int(bytes.size()))));
  return out;
}
std::string base64_decode(const std::string& text) {
  static const std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  std::string out;
  unsigned bits = 0, count = 0;
  for (char c : text) {
    size_t six = alphabet.find(c);
    // The first character outside the alphabet, such as the padding or a line break, ends the
    // text; what came before is kept.
    if (six == alphabet.npos) break;
    bits = bits << 6 | unsigned(six);
    if ((count += 6) < 8) continue;
    count -= 8;
    // "TQ" is 19 and 16, twelve bits: the upper eight give 77, "M", and four are left over.
    out += char(bits >> count & 255);
  }
  return out;
}
