/*
 * Holds the texts shown around the start of the game, each in eight languages, and picks the one
 * for the player's language. A text is a row of words whose places match those in Base::languages,
 * so a language code is turned into an index and the index into a word. Turning a StartText into a
 * string does this for the selected language, with English as the fallback.
 */
#include "assets/loadingscreen/StartTexts.h"

#include <algorithm>

#include "foundation/settings/LanguageMatcher.h"

namespace Nuvor::Framework {

// Asks for the language at each conversion. A string made earlier keeps its language when the
// selection changes.
StartText::operator std::string() const { return In(LanguageMatcher::SelectLan()); }

std::string StartText::In(std::string_view language) const {
  const auto placeOf = [](std::string_view code) {
    // An unknown code gives the end of the list, and so the length of Base::languages, instead of
    // an error.
    return std::ranges::find(Base::languages, code, &Base::Language::code) - Base::languages.begin();
  };
  const auto place = static_cast<size_t>(placeOf(language));
  // A place past the last word falls back to English, be it from an unknown code or from a
  // language added to the list without words here. English itself must stay in Base::languages, as
  // its place is looked up the same way.
  return words[place < words.size() ? place : static_cast<size_t>(placeOf("en"))];
}

// The order in this and all rows below is Simplified Chinese, English, Traditional Chinese,
// Japanese, Korean, Thai, Vietnamese, Indonesian. Base::languages must have the same order:
// English stands at words[1], so "en" must be at place 1 there. A word left out would shift all
// that follow it to the wrong language.
constexpr StartText StartTexts::notice{"小贴士", "Notice",    "小提醒", "お知らせ",
                                       "알림",   "แจ้งให้ทราบ", "Lưu ý",  "Catatan"};

// Same English as connectAgain, but the other languages differ: this one speaks of trying, that
// one of connecting. The two can't be swapped.
constexpr StartText StartTexts::tryAgain{"再试一次",  "Try again", "再試一次", "もう一度",
                                         "다시 하기", "ลองอีกครั้ง",  "Thử lại",  "Coba lagi"};

constexpr StartText StartTexts::restart{"重启游戏",      "Start again", "重新啟動",        "ゲームを再起動",
                                        "다시 시작하기", "เปิดเกมใหม่",   "Mở lại trò chơi", "Buka ulang"};

constexpr StartText StartTexts::quit{"退出游戏",    "Quit",      "離開遊戲", "ゲームを終える",
                                     "게임 끝내기", "ออกจากเกม", "Thoát",    "Keluar"};

constexpr StartText StartTexts::playOn{"先玩着",    "Play on",  "先玩再說",   "このまま遊ぶ",
                                       "일단 놀기", "เล่นไปก่อน", "Cứ chơi đã", "Main dulu"};

// MinigameOnlineAssetMgr shows this after a failed download, with `notice` as the title and
// `connectAgain` on the button.
constexpr StartText StartTexts::noNetwork{
    "网络错误，请检查网络连接",         "Please check your network.",     "網路出了問題，請檢查連線。",
    "ネットワークを確認してください。", "네트워크 연결을 확인해 주세요.", "ช่วยตรวจสอบเครือข่าย",
    "Hãy kiểm tra kết nối mạng.",       "Periksa sambungan jaringan, ya."};

constexpr StartText StartTexts::connectAgain{"重新连接",      "Try again",   "重新連線",    "つなぎ直す",
                                             "다시 연결하기", "เชื่อมต่ออีกครั้ง", "Kết nối lại", "Sambung lagi"};

// Speaks only of a possibility, while `damaged` states the loss as a fact and names the remedy.
constexpr StartText StartTexts::notReady{
    "游戏迟迟没准备好，\n可能缺了文件。",
    "The game isn't getting ready.\nFiles may be missing or damaged.",
    "遊戲一直沒準備好，\n可能缺了檔案。",
    "準備がなかなか終わりません。\nファイルが足りないのかもしれません。",
    "게임이 좀처럼 준비되지 않아요.\n파일이 없거나 망가졌을 수 있어요.",
    "เกมยังไม่พร้อมเสียที\nอาจมีไฟล์หายหรือเสียหาย",
    "Trò chơi mãi chưa sẵn sàng.\nCó thể thiếu hoặc hỏng tệp.",
    "Permainannya belum siap juga.\nMungkin ada berkas hilang atau rusak."};

// ./play is a command to be typed, so it stays the same in each language.
constexpr StartText StartTexts::damaged{
    "游戏文件缺失或损坏，\n用 ./play 启动就能恢复。",
    "Files of the game are lost or damaged.\nStart it with ./play to bring them back.",
    "遊戲檔案缺失或損壞，\n用 ./play 啟動就能恢復。",
    "ゲームのファイルがないか、壊れています。\n./play で始めると元に戻ります。",
    "게임 파일이 없거나 망가졌어요.\n./play로 시작하면 되돌아와요.",
    "ไฟล์เกมหายหรือเสียหาย\nเปิดด้วย ./play แล้วจะกลับมา",
    "Tệp của trò chơi bị thiếu hoặc hỏng.\nMở bằng ./play là có lại.",
    "Berkas permainan hilang atau rusak.\nBuka dengan ./play agar pulih."};

// Simplified and Traditional Chinese are the same word here, yet both are needed to keep the
// places.
constexpr StartText StartTexts::update{"更新",     "Update", "更新",     "更新する",
                                       "업데이트", "อัปเดต",  "Cập nhật", "Perbarui"};

// {0} stands for the size of the download. The conversion to a string leaves it as it is, so
// whoever shows the text must fill it in: with "12 MB" the English second line reads "12 MB to
// download." Each translation needs its own {0}, wherever its grammar puts it; in Korean the
// particle follows it without a space.
constexpr StartText StartTexts::offered{"有新内容啦！\n要下载 {0}。",
                                        "There is something new!\n{0} to download.",
                                        "有新內容囉！\n要下載 {0}。",
                                        "新しい内容が届きました！\nダウンロードは {0} です。",
                                        "새로운 내용이 왔어요!\n{0}를 내려받아요.",
                                        "มีของใหม่มาแล้ว!\nต้องดาวน์โหลด {0}",
                                        "Có nội dung mới!\nCần tải về {0}.",
                                        "Ada yang baru!\nPerlu mengunduh {0}."};

// Takes the same {0} as `offered`, but tells the player that the game can't go on without the
// update.
constexpr StartText StartTexts::forced{"需要先更新才能继续游戏，\n要下载 {0}。",
                                       "This version needs an update first:\n{0} to download.",
                                       "要先更新才能繼續遊戲，\n要下載 {0}。",
                                       "遊ぶ前に更新が必要です。\nダウンロードは {0} です。",
                                       "놀기 전에 업데이트가 필요해요.\n{0}를 내려받아요.",
                                       "ต้องอัปเดตก่อนเล่น\nต้องดาวน์โหลด {0}",
                                       "Cần cập nhật trước khi chơi.\nCần tải về {0}.",
                                       "Perlu diperbarui sebelum bermain.\nPerlu mengunduh {0}."};

// Says that the update shows only after a new start, so it fits only when the files are in place
// and the running game still has the old ones.
constexpr StartText StartTexts::installed{
    "更新已装好，重启游戏就能看到。",
    "The update is installed.\nIt shows when the game starts again.",
    "更新裝好了，重新啟動就看得到。",
    "更新が終わりました。\n再起動すると見られます。",
    "업데이트를 마쳤어요.\n게임을 다시 시작하면 보여요.",
    "อัปเดตเสร็จแล้ว\nเปิดเกมใหม่ก็จะเห็น",
    "Đã cập nhật xong.\nMở lại trò chơi là thấy.",
    "Pembaruan sudah terpasang.\nTampak setelah permainan dibuka lagi."};

// Promises that what has been downloaded is kept, so it holds only as long as a failed update
// leaves those parts on the disk. Most languages need three lines here, Chinese two; the box must
// have room for three.
constexpr StartText StartTexts::failed{
    "没能完成更新，请检查网络连接。\n已下载的部分会保留。",
    "The update didn't work out.\nPlease check your network.\nWhat has arrived is kept.",
    "沒能完成更新，請檢查網路連線。\n已下載的部分會保留。",
    "更新できませんでした。\nネットワークを確認してください。\n届いた分は残ります。",
    "업데이트하지 못했어요.\n네트워크를 확인해 주세요.\n받은 부분은 남아 있어요.",
    "อัปเดตไม่สำเร็จ\nช่วยตรวจสอบเครือข่าย\nส่วนที่โหลดมาแล้วยังอยู่",
    "Chưa cập nhật được.\nHãy kiểm tra kết nối mạng.\nPhần đã tải vẫn được giữ.",
    "Pembaruan belum berhasil.\nPeriksa jaringan, ya.\nYang sudah terunduh tetap ada."};

// Kept apart from `failed` because the remedy is another: making room helps here, checking the
// network doesn't.
constexpr StartText StartTexts::lacksRoom{
    "磁盘满了，更新放不下。\n请先腾出一些空间。",
    "The disk is full: the update doesn't fit.\nPlease make some room first.",
    "磁碟滿了，更新放不下。\n請先騰出一些空間。",
    "ディスクがいっぱいで更新が入りません。\n空きを作ってください。",
    "디스크가 가득 차서 업데이트를 담을 수 없어요.\n먼저 공간을 비워 주세요.",
    "ดิสก์เต็ม อัปเดตลงไม่ได้\nช่วยเคลียร์ที่ว่างก่อน",
    "Đĩa đã đầy, không đủ chỗ cho bản cập nhật.\nHãy dọn bớt trước.",
    "Disk penuh: pembaruan tidak muat.\nKosongkan sedikit ruang dulu, ya."};

// Promises that the saves stay, so installing a new version must leave them alone. Like `failed`,
// it takes up to three lines.
constexpr StartText StartTexts::tooOld{
    "这个版本太旧了，无法再更新。\n请安装新版本，存档会保留。",
    "This version is too old to be updated.\nPlease install the new one.\nYour saves stay.",
    "這個版本太舊了，無法再更新。\n請安裝新版本，存檔會保留。",
    "このバージョンは古くて更新できません。\n新しいものを入れてください。\nセーブデータは残ります。",
    "이 버전은 오래되어 업데이트할 수 없어요.\n새 버전을 설치해 주세요.\n저장된 게임은 그대로예요.",
    "เวอร์ชันนี้เก่าเกินกว่าจะอัปเดต\nช่วยติดตั้งเวอร์ชันใหม่\nเซฟของคุณยังอยู่",
    "Phiên bản này quá cũ để cập nhật.\nHãy cài bản mới.\nTiến trình của bạn vẫn còn.",
    "Versi ini tak bisa diperbarui lagi.\nPasang yang baru, ya.\nSimpananmu tetap ada."};

// Speaks of fetching something, unlike `update`, which names the update itself.
constexpr StartText StartTexts::getNew{"去下载",      "Get it",     "去下載", "ダウンロードへ",
                                       "받으러 가기", "ไปดาวน์โหลด", "Tải về", "Unduh"};

}  // namespace Nuvor::Framework
