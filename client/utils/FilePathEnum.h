#pragma once

#include <string_view>

namespace client {

// The client's own files, relative to the storage folder.
namespace FilePathEnum {
inline constexpr std::string_view CONFIG_SERVER = "server.json";
inline constexpr std::string_view CONFIG_MD5_TXT = "datas/configMD5.txt";
inline constexpr std::string_view LANGUAGE = "language";
inline constexpr std::string_view TEXTURE_MANIFEST = "texturemd5.txt";
inline constexpr std::string_view UPDATE_PROCESS = "update_process.tmp";
inline constexpr std::string_view VIDEO_CONFIG = "datas/video_config.txt";
inline constexpr std::string_view LOGIN_INFO_TXT = "datas/account.txt";
inline constexpr std::string_view BAG_INFO = "datas/baginfo.txt";
inline constexpr std::string_view FRAG_INFO = "datas/fraginfo.txt";
inline constexpr std::string_view EQUIP_FRAG_INFO = "datas/equipfraginfo.txt";
inline constexpr std::string_view SUIT_INFO = "datas/suitinfo.txt";
inline constexpr std::string_view EQUIP_INFO = "datas/equipinfo.txt";
inline constexpr std::string_view OTHER_GOODS_INFO = "datas/othergoodsinfo.txt";
inline constexpr std::string_view UNIONS_INFO = "datas/unionsinfo.txt";
inline constexpr std::string_view GUIDE_INFO_TXT = "datas/guide.txt";
inline constexpr std::string_view USER_SETTING = "datas/user_setting.txt";
} // namespace FilePathEnum

} // namespace client
