using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;

namespace Skivo.Client.Web;

/// <summary>The tries of a request, from its start to the calls of those who wait for it.</summary>
public sealed partial class CDownManagerItem
{
    private bool IsKeptOnDisk => eType is EDownManagerType.ASSETBUNDLE or EDownManagerType.TEXTURE2D or EDownManagerType.STRING;

    /// <summary>Makes a try.</summary>
    public void Start()
    {
        IsLoadFromFile = IsKeptOnDisk && !bForceDownload && !_manager.FORCE_DOWNLOAD && _manager.Cache.Has(FileName);
        eStatus = EDownManagerStatus.DOWNLOADING;
        nTriedCount++;
        _manager.Run(Download());
    }

    private IEnumerator<Wait> Download()
    {
        using var request = _request = Ask();
        yield return Wait.For(request);
        if (eStatus == EDownManagerStatus.UNLOADED)
        {
            _manager.PickItem();
            yield break;
        }

        bForceDownload = true;
        if (Read(request) is { } problem)
        {
            if (!Check_RetriedCountIsOver(problem))
            {
                yield return Wait.Seconds(_manager.RETRY_DELAY);
                Start();
            }

            yield break;
        }

        if (IsKeptOnDisk && !IsLoadFromFile)
        {
            var write = _manager.Cache.WriteAsync(FileName, request.Bytes);
            yield return Wait.For(write);
        }

        if (eType == EDownManagerType.ASSETBUNDLE)
        {
            objDownloaded = _manager.Cache.Open(FileName);
            if (objDownloaded == null)
            {
                Check_RetriedCountIsOver("ERROR : Downloaded Object is NULL!");
                yield break;
            }
        }

        Clear_www();
        End(EDownManagerStatus.SUCCESS);
    }

    private WebRequest Ask()
    {
        var client = _manager.Client;
        var address = IsLoadFromFile ? _manager.Cache.AddressOf(FileName) : ResourcePath;
        return _form != null && !IsLoadFromFile ? client.Post(address, _form, _patience)
            : eType is EDownManagerType.TEXTURE2D or EDownManagerType.TEXTURE2D_FORCEDOWN ? client.GetTexture(address, _patience)
            : client.Get(address, _patience);
    }

    // Takes what has come; returns what is wrong with it.
    private string? Read(WebRequest request)
    {
        if (request.Error != null)
        {
            return $"ERROR : {Secrets.Mask(ResourcePath)} {request.Error}";
        }

        if (eType != EDownManagerType.API && nBytesforCheck != 0 && nBytesforCheck != request.Bytes.Length)
        {
            return "ERROR : Bytes is different!";
        }

        if (eType == EDownManagerType.ASSETBUNDLE)
        {
            return null;
        }

        objDownloaded = eType is EDownManagerType.API or EDownManagerType.STRING ? request.Text : request.Texture;
        return objDownloaded == null ? "ERROR : Downloaded Object is NULL!" : null;
    }

    // The failure step: true when the request has ended, false when there will be another try.
    private bool Check_RetriedCountIsOver(string message)
    {
        if (nTriedCount < _manager.TRY_COUNT)
        {
            eStatus = EDownManagerStatus.WAITING_RETRY;
            return false;
        }

        if (eType is EDownManagerType.TEXTURE2D or EDownManagerType.TEXTURE2D_FORCEDOWN)
        {
            // They get a picture all the same.
            objDownloaded = _manager.texFailTexture;
            End(EDownManagerStatus.FAIL);
            return true;
        }

        var tells = nErrorPopupCount++ < DownManager.ERROR_POPUP_COUNT;
        if (tells)
        {
            _manager.Log.Error($"DownManager : Fail! (Retrid:{nTriedCount}) {message}");
            nTriedCount = 0;
            objDownloaded = message;
        }

        End(EDownManagerStatus.FAIL, tells, isFailure: true);
        return true;
    }

    private void End(EDownManagerStatus status, bool tells = true, bool isFailure = false)
    {
        eStatus = status;
        _goLoadingCircle.Alive()?.Destroy();
        foreach (var callback in tells ? listCDownManagerCallback.ToArray() : [])
        {
            callback.bFailed = isFailure;
            callback.Run(_manager.Stage, this);
        }

        _manager.PickItem();
    }
}
