/*
 * Draws the same kind of sample hand at tables of different sizes and games. Each class only
 * passes its template, seat count, own seat, game and run-twice choice to HandSample, whose Fill
 * hands them to SampleHand.
 */
using Skivo.Client;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Gallery.Samples;

/// <summary>Shows a hand at tables of all sizes and games, from my seat or from nowhere.</summary>
internal abstract class HandSample(string template, byte seats, sbyte mySeat, byte kind = VLDefine.MD_CLIENTTYPE_HO, bool isRunTwice = false) : ISample
{
    public string Template => template;

    /// <summary>
    /// The constructor does all the work, so the object is not kept.
    /// </summary>
    public void Fill(App app, SceneObject built) => _ = new SampleHand(app, built, seats, mySeat, kind, isRunTwice);
}

internal sealed class NineSeatsSample() : HandSample("NineSeats", 9, 3);

internal sealed class SixSeatsSample() : HandSample("SixSeats", 6, 3);

internal sealed class FiveSeatsSample() : HandSample("FiveSeats", 5, 1);

internal sealed class WatchingSample() : HandSample("Watching", 9, -1);

internal sealed class OmahaSeatsSample() : HandSample("OmahaSeats", 6, 3, VLDefine.MD_CLIENTTYPE_OH);

internal sealed class StudSeatsSample() : HandSample("StudSeats", 5, 1, VLDefine.MD_CLIENTTYPE_SC);

internal sealed class RunTwiceSample() : HandSample("RunTwice", 9, 3, isRunTwice: true);
