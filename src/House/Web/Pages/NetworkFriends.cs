namespace Skivo.House.Web.Pages;

/// <summary>Names of people whom everybody at the social network knows.</summary>
internal static class NetworkFriends
{
    private const int Latin = 68;

    private static readonly string[] Native =
    [
        "김서연", "박준호", "이하늘", "佐藤 健太", "鈴木 美咲", "王小明", "陳美玲", "Ольга Иванова", "Ελένη Παππά", "Łucja Wiśniewska", "Željko Đurić", "Ümit Çelik",
    ];

    private static readonly string[] First =
    [
        "Émile", "Anna", "Åsa", "Ben", "Carla", "Dario", "Edda", "Felix", "Grace", "Henrik", "Isabel", "Jonas", "Katja", "Liam", "Maja", "Noah", "Óscar", "Paula",
        "Rémi", "Sofia", "Theo", "Ulla", "Viktor", "Wanda", "Yusuf", "Zoe",
    ];

    private static readonly string[] Last =
        ["Andersen", "Bauer", "Costa", "Dupré", "Eklund", "Fischer", "García", "Hansen", "Jensen", "Kowalski", "Lindqvist", "Moreau", "Novak", "O'Brien", "Rossi"];

    // Neither number divides the other, so that no name comes twice.
    public static IReadOnlyList<string> Names { get; } =
        [.. Native, .. Enumerable.Range(0, Latin).Select(i => $"{First[i % First.Length]} {Last[i % Last.Length]}")];
}
