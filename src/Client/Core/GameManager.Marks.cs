using Skivo.Platform.Services;
using static Skivo.Client.Core.Define;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Core;

/// <summary>The marked players, whose seats show a badge.</summary>
public sealed partial class GameManager
{
    private static readonly (string List, eGMAEUSER Mark)[] Marks =
    [
        ("TeamPro", eGMAEUSER.GAMEUSER_TEAMPRO), ("POY", eGMAEUSER.GAMEUSER_POY), ("NPRX", eGMAEUSER.GAMEUSER_NPRX), ("Queen", eGMAEUSER.GAMEUSER_QUEEN),
    ];

    /// <summary>Asks who they are.</summary>
    public void ApiGameMarkUserList() => App.WebApiManager.Ask(this, eWebReqAddressType_GameMarkUserList).Then(CBApiMarkUserList, failure =>
    {
        if (failure.IsRefusal)
        {
            App.PopupManager.TellFailure(failure);
        }
    });

    private void CBApiMarkUserList(Json answer)
    {
        Replace(_listGameMarkVL, answer["VL"]);
        Replace(_listGameMarkQMC, answer["QMC"]);

        // Each mark has its place in the answer. Of a player who is listed twice the last mark counts.
        static void Replace(Dictionary<int, eGMAEUSER> marks, Json lists)
        {
            marks.Clear();
            for (var place = 0; place < Marks.Length; place++)
            {
                foreach (var player in lists[place][Marks[place].List])
                {
                    marks[player.Int] = Marks[place].Mark;
                }
            }
        }
    }
}
