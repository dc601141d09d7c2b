// Base64 and digests.
#include <openssl/evp.h>

#include "runner/maths.h"

static std::string digest(const EVP_MD* kind, const std::string& bytes) {
  unsigned char sum[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), sum, &length, kind, nullptr)) return "";
  std::string hex;
  for (unsigned i = 0; i < length; i++) {
    hex += "0123456789abcdef"[sum[i] >> 4];
    hex += "0123456789abcdef"[sum[i] & 15];
  }
  return hex;
}
std::string md5_string_utf8(const std::string& text) { return digest(EVP_md5(), text); }
std::string sha1_string_utf8(const std::string& text) { return digest(EVP_sha1(), text); }

// over UTF-16, low byte first
std::string md5_string_unicode(const std::string& text) {
  std::string wide;
  auto add = [&](unsigned unit) { wide += {char(unit & 255), char(unit >> 8)}; };
  for (size_t at = 0; at < text.size(); at++) {
    if ((text[at] & 0xC0) == 0x80) continue;  // belongs to the character before
    unsigned code = unsigned(ord(text.substr(at, 4)));
    if (code >= 0x10000) add(0xD800 + ((code - 0x10000) >> 10 & 0x3FF));
    add(code >= 0x10000 ? 0xDC00 + (code & 0x3FF) : code);
  }
  return md5_string_utf8(wide);
}

std::string base64_encode(const std::string& bytes) {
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
    if (six == alphabet.npos) break;
    bits = bits << 6 | unsigned(six);
    if ((count += 6) < 8) continue;
    count -= 8;
    out += char(bits >> count & 255);
  }
  return out;
}
