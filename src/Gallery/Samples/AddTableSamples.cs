/*
 * Feeds the panel for one more table with sample data and clicks it through to the view that each
 * sample shows. SampleStage creates every concrete class here by its constructor without
 * parameters, then calls Prepare before the template is built and Fill after it. Fill brings the
 * panel to a common start and leaves the rest to Turn, which a sample overrides to reach its own
 * view. The club samples share one Turn, which loads the clubs and then calls Choose.
 */
using Skivo.Client;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.AddTable;
using Skivo.Client.Lobby.Rooms;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

/// <summary>The panel for one more table, open at Hold'em's tables.</summary>
internal abstract class AddTableSample(string template, bool hasClubs = true) : ISample
{
    public string Template => template;

    public void Prepare(App app)
    {
        LobbySample.Fill(app, 128);
        SampleTournament.StoreList(app);
        app.LobbyManager.IsClubUse = hasClubs;
    }

    public void Fill(App app, SceneObject built)
    {
        var panel = built.GetBelow<AddTablePop>()!;
        panel.SetActive(true);
        panel.SetGameKind(VLDefine.MD_CLIENTTYPE_HO);
        // Takes the third row, so the list must hold at least three by now; ElementAt throws
        // otherwise.
        built.GetBelow<RoomList>()!.Rows.ElementAt(2).Send(nameof(AddTableItem.OnClickItem));
        // Turn runs half a second later by the stage's time, not within Fill.
        app.Stage.After(0.5, () => Turn(app, built));
    }

    /// <summary>
    /// Hands the panel a message directly, as if the lobby had received it.
    /// </summary>
    protected static void Tell(SceneObject built, ZN_PK_HEADER message) => ((ILobbyListener)built.GetBelow<AddTablePop>()!).OnLobbyPacket(0, message);

    protected static SelectTab Click(App app, SceneObject built, string name)
    {
        var tab = built.FindAnywhere(name)!.Get<SelectTab>()!;
        app.Stage.Input.Invoke(tab.Object, tab.Click);
        return tab;
    }

    protected virtual void Turn(App app, SceneObject built)
    {
    }
}

internal sealed class AddTableRoomsSample() : AddTableSample(nameof(AddTablePop));

internal sealed class AddTableGamesSample() : AddTableSample("AddTableGames")
{
    protected override void Turn(App app, SceneObject built) => Click(app, built, "_tbRingGame");
}

internal sealed class AddTableTournamentsSample() : AddTableSample("AddTableTournaments", hasClubs: false)
{
    protected override void Turn(App app, SceneObject built)
    {
        Click(app, built, "_tbTourna");
        built.GetBelow<AddTablePop>()!.SelectTournament(app.DataHelper.Find<TournamentList>()!.Find(2)!);
    }
}

internal abstract class AddTableClubSample(string template) : AddTableSample(template)
{
    protected override void Turn(App app, SceneObject built)
    {
        var tab = Click(app, built, "_tbClub");
        app.DataHelper.Overwrite(new ClubInfoList(ClubSample.Clubs));
        // Only the piece flags are set here, so the clubs have to be stored before. First and Last
        // together make this single message a whole list.
        Tell(built, new LMSC_JoinedClubListRes { bSendAll = Piece.First | Piece.Last });
        Choose(app, built, tab);
    }

    protected virtual void Choose(App app, SceneObject built, SelectTab clubs)
    {
    }
}

internal sealed class AddTableClubsSample() : AddTableClubSample("AddTableClubs");

internal sealed class AddTableClubTablesSample() : AddTableClubSample("AddTableClubTables")
{
    protected override void Choose(App app, SceneObject built, SelectTab clubs)
    {
        clubs.Index = 1;
        clubs.Fold(atOnce: true);
        app.Stage.Input.Invoke(clubs.Object, clubs.Pick);
        app.DataHelper.Overwrite(new ClubTableInfoList(ClubSample.Tables));
        // The club is read after the pick, so that the answer names the one that is current by
        // then.
        Tell(built, new LMSC_ClubTableListRes { bSendAll = Piece.First | Piece.Last, nClubID = app.GameManager.ClubState.iCurrentClubID });
    }
}

internal sealed class AddTableInfoSample() : AddTableSample("AddTableInfo")
{
    protected override void Turn(App app, SceneObject built)
    {
        var list = built.GetBelow<RoomList>()!;
        list.Rows.ElementAt(1).Send(nameof(AddTableItem.OnClickTableInfo));
        Tell(built, LobbySample.Players(list.SelectedTable, 7, 0));
    }
}
