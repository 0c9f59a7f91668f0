using System.Text.Json.Nodes;
using Skivo.Client.Net;
using Skivo.Platform.Services;

namespace Skivo.Client.Shell.Login;

/// <summary>Where the lobbies and game servers of both families are.</summary>
internal sealed class ServerInfo
{
    private static readonly string[] Lists = ["VL_LS_INFO", "VL_GS_INFO", "QMC_LS_INFO", "QMC_GS_INFO"];
    private static readonly string[] Members = ["ServerIP", "ServerDomain", "ServerPort"];

    private readonly Json _answer;

    private ServerInfo(Json answer) => _answer = answer;

    /// <summary>What of the answer is of use, in the answer's own form.</summary>
    public string Text
    {
        get
        {
            var useful = new JsonObject { ["proc_stat"] = 0 };
            foreach (var list in Lists)
            {
                useful[list] = new JsonArray([.. _answer[list].Select(server =>
                    new JsonObject(Members.Where(server.Has).Select(member => KeyValuePair.Create(member, (JsonNode?)server[member].Text))))]);
            }

            return useful.ToJsonString();
        }
    }

    /// <summary>Whether every Quarmel game server has an address.</summary>
    public bool IsComplete => _answer["QMC_GS_INFO"].All(static server => server["ServerIP"].Text.Length > 0);

    /// <summary>Reads an answer of the web service; null when it is no use: without the lobby's address nobody can log in.</summary>
    public static ServerInfo? Parse(string text) =>
        Json.Parse(text) is { } answer && answer.Has("proc_stat") && answer["proc_stat"].Int == 0 && answer["VL_LS_INFO"][0]["ServerDomain"].Text.Length > 0
            ? new ServerInfo(answer)
            : null;

    /// <summary>Tells the connections.</summary>
    public void Apply(NetworkManager network)
    {
        Fill(network._dicVL_GS_IP, _answer["VL_GS_INFO"]);
        Fill(network._dicQMC_GS_IP, _answer["QMC_GS_INFO"]);
        var (velora, quarmel) = (LobbyOf("VL_LS_INFO"), LobbyOf("QMC_LS_INFO"));
        network.SetConnectServerInfo(velora.Host, velora.Port, quarmel.Host, quarmel.Port);
    }

    private (string Host, int Port) LobbyOf(string key) => (_answer[key][0]["ServerDomain"].Text, _answer[key][0]["ServerPort"].Int);

    private static void Fill(Dictionary<string, string> names, Json servers)
    {
        names.Clear();
        foreach (var server in servers)
        {
            names.TryAdd(server["ServerIP"].Text, server["ServerDomain"].Text);
        }
    }
}
