/*
 * Shows two pieces of the table alone: the choice of a card to open, and the dealer in action.
 * Neither needs a game running, since their components are called directly.
 */
using Skivo.Client;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

internal sealed class SelectOpenCardSample : ISample
{
    public string Template => nameof(SelectOpenCardPop);

    public void Fill(App app, SceneObject built)
    {
        var choice = built.Get<SelectOpenCardPop>()!;
        choice.SetCard([14, 25, 49]);
        choice.SetTime(10);
    }
}

internal sealed class DealerSample : ISample
{
    public string Template => "Dealer";

    /// <summary>
    /// Changes the name in the existing login record, or in a new one, and leaves its other fields
    /// alone.
    /// </summary>
    public void Prepare(App app) => app.DataHelper.FindOrNewInstance<MS_DBLoginInfo4>().osNickName = "Mika";

    public void Fill(App app, SceneObject built) => built.Get<DealerController>()!.PlayAction();
}
