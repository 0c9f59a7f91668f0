/*
 * Fills the log console with sixty short lines, a warning, one very long line and one that starts
 * with a colour mark.
 */
using Skivo.Client;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

internal sealed class ConsoleSample : ISample
{
    public string Template => "ConsoleLog";

    public void Fill(App app, SceneObject built)
    {
        for (var i = 0; i < 60; i++)
        {
            // The size runs from 10 to 69, which tells the lines apart.
            app.Log.Info($"Packet  C -> S(0) : LMCS_AccountCheckReq (size:{10 + i})");
        }

        app.Log.Warning("StringPack:: String not key:STRING_NONE");
        app.Log.Info("GlobalDefine::ResetSiteKey siteKey:166 Platform:2 " + string.Concat(Enumerable.Repeat("and more of a long line, ", 12)));
        built.Stage.Log.Info("[FF0000]marks are no colours here");
    }
}
