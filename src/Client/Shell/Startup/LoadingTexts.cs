using Skivo.Client.Core;

namespace Skivo.Client.Shell.Startup;

/// <summary>The texts that are needed before the string table is there, or when it may be what has failed.</summary>
internal sealed record LoadingTexts
{
    private static readonly LoadingTexts English = new()
    {
        Ok = "OK",
        Cancel = "CANCEL",
        Title = "MESSAGE",
        VersionCheck = "Version Check..",
        NetworkError = "Network environment is unstable and tries to reconnect.",
        UpdateOffer = "New version is available. \nDownload it now ?",
        Downloading = "Downloading....",
        GameLoading = "Game Loading..",
        NoNetwork = "Unable to connect to the network connection. \nPlease check your network connection.",
        FromCache = "Now Loading... ",
        Progress = "Download File... {0:0} % ",
        Fetched = "Now Loading... ",
        FetchFailed = "Failed to Download",
        Retry = "Try again",
        Quit = "Quit",
        Downloaded = "The new version is downloaded. Please install it and start the game again.",
        NothingIsSaved = "Nothing can be saved: the disk is full or locked. You can play on.",
        UpdateIsNotSaved = "The new version can't be saved: the disk is full or locked.",
        Damaged = "A part of the game is damaged and has to be downloaded anew.",
    };

    private static readonly LoadingTexts Korean = new()
    {
        Ok = "확인",
        Cancel = "취소",
        Title = "알림",
        VersionCheck = "버전 확인 중..",
        NetworkError = "네트워크가 불안정해요. 다시 연결해 주세요.",
        UpdateOffer = "새 버전이 있어요.\n지금 받을까요?",
        Downloading = "받는 중...",
        GameLoading = "게임을 불러오는 중..",
        NoNetwork = "네트워크에 연결할 수 없어요.\n연결 상태를 확인해 주세요.",
        FromCache = "불러오는 중...",
        Progress = "파일을 받는 중... {0:0} % ",
        Fetched = "불러오는 중...",
        FetchFailed = "파일을 받지 못했어요",
        Retry = "다시 시도",
        Quit = "종료",
        Downloaded = "새 버전을 받았어요. 설치한 뒤 게임을 다시 시작해 주세요.",
        NothingIsSaved = "디스크가 가득 찼거나 잠겨 있어 저장할 수 없어요. 게임은 계속할 수 있어요.",
        UpdateIsNotSaved = "디스크가 가득 찼거나 잠겨 있어 새 버전을 저장할 수 없어요.",
        Damaged = "게임 파일 일부가 손상되어 다시 받아야 해요.",
    };

    private static readonly LoadingTexts SimplifiedChinese = new()
    {
        Ok = "确定",
        Cancel = "取消",
        Title = "通知",
        VersionCheck = "检查版本中..",
        NetworkError = "网络不稳定，请重新打开游戏",
        UpdateOffer = "有新版本。 \n确定就下载新版本?",
        Downloading = "下载中...",
        GameLoading = "游戏下载中..",
        NoNetwork = "网络不稳定。 请确认网络状态。",
        FromCache = "下载中...",
        Progress = "下载中... {0:0} % ",
        Fetched = "下载中...",
        FetchFailed = "下载失败。请重新下载。",
        Retry = "重试",
        Quit = "退出",
        Downloaded = "新版本已下载。请安装后重新启动游戏。",
        NothingIsSaved = "磁盘已满或无法写入，无法保存。您可以继续游戏。",
        UpdateIsNotSaved = "磁盘已满或无法写入，无法保存新版本。",
        Damaged = "部分游戏文件已损坏，需要重新下载。",
    };

    private static readonly LoadingTexts TraditionalChinese = SimplifiedChinese with
    {
        Ok = "確定",
        VersionCheck = "檢查版本中..",
        NetworkError = "網絡不穩定，請重新打開遊戲",
        UpdateOffer = "有新版本。 \n確定就下載新版本?",
        Downloading = "下載中...",
        GameLoading = "遊戲下載中..",
        NoNetwork = "網絡不穩定。 請確認網絡狀態。",
        FetchFailed = "下載失敗。請重新下載。",
        Retry = "重試",
        Quit = "離開",
        Downloaded = "新版本已下載，請安裝後重新啟動遊戲。",
        NothingIsSaved = "磁碟已滿或無法寫入，無法儲存。您可以繼續遊戲。",
        UpdateIsNotSaved = "磁碟已滿或無法寫入，無法儲存新版本。",
        Damaged = "部分遊戲檔案已損壞，需要重新下載。",
    };

    private static readonly LoadingTexts Japanese = new()
    {
        Ok = "はい",
        Cancel = "キャンセル",
        Title = "メッセージ",
        VersionCheck = "バージョンチェック..",
        NetworkError = "ネットワーク環境が不安定で再接続します。",
        UpdateOffer = "新しいバージョンが利用可能です。 \n今すぐダウンロードできますか？",
        Downloading = "ダウンロード....",
        GameLoading = "ゲームの読み込み..",
        NoNetwork = "ネットワーク接続に接続できません。\nネットワーク接続を確認してください。",
        FromCache = "ローディング中...",
        Progress = "ファイルダウンロード... {0:0} % ",
        Fetched = "ファイルダウンロード...",
        FetchFailed = "ダウンロード失敗",
        Retry = "再試行",
        Quit = "終了",
        Downloaded = "新しいバージョンをダウンロードしました。インストールしてからゲームを再起動してください。",
        NothingIsSaved = "ディスクがいっぱいか書き込み禁止のため保存できません。プレイは続けられます。",
        UpdateIsNotSaved = "ディスクがいっぱいか書き込み禁止のため、新しいバージョンを保存できません。",
        Damaged = "ゲームの一部が壊れています。再ダウンロードが必要です。",
    };

    public required string Ok { get; init; }

    public required string Cancel { get; init; }

    public required string Title { get; init; }

    public required string VersionCheck { get; init; }

    public required string NetworkError { get; init; }

    public required string UpdateOffer { get; init; }

    public required string Downloading { get; init; }

    public required string GameLoading { get; init; }

    /// <summary>Stands in the status line after a failed request.</summary>
    public required string NoNetwork { get; init; }

    /// <summary>The screens are read from the disk.</summary>
    public required string FromCache { get; init; }

    /// <summary>The screens are downloaded; {0} is the percentage.</summary>
    public required string Progress { get; init; }

    public required string Fetched { get; init; }

    public required string FetchFailed { get; init; }

    public required string Retry { get; init; }

    public required string Quit { get; init; }

    /// <summary>The new version waits to be installed.</summary>
    public required string Downloaded { get; init; }

    public required string NothingIsSaved { get; init; }

    public required string UpdateIsNotSaved { get; init; }

    /// <summary>A screen or a part of one can't be built.</summary>
    public required string Damaged { get; init; }

    public static LoadingTexts Of(E_LANGUAGE language) => language switch
    {
        E_LANGUAGE.eLanguage_Kor => Korean,
        E_LANGUAGE.eLanguage_Chn_SC => SimplifiedChinese,
        E_LANGUAGE.eLanguage_Chn_TC => TraditionalChinese,
        E_LANGUAGE.eLanguage_JP => Japanese,
        _ => English,
    };
}
