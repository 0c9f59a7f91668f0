using System.Numerics;
using Skivo.Client.Table;
using Skivo.Platform.Scene;

namespace Skivo.Client.Games.Blackjack;

/// <summary>Something on a blackjack table: it is heard only while that table is shown, and moves with it when it slides.</summary>
public abstract class FeltPiece : AppComponent
{
    protected int ServerID => Object.GetAbove<BaseGame>()?.ServerID ?? 0;

    protected void Play(BlackJackSound sound) => App.AudioManager.SetSound((int)sound, ServerID);

    /// <summary>Where it has to stand to lie on another object.</summary>
    protected Vector2 PlaceOf(SceneObject target) => Object.Parent!.FromWorld(target.WorldPosition);
}
