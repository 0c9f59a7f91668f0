/*
 * Carries one request through its tries until it succeeds, fails for good or is unloaded. Start
 * chooses between disk and network and hands Download to the manager as a routine. Download waits
 * for the bytes, has Take turn them into an object, and then either finishes through End or waits
 * and calls Start again. The item's own fields carry the state from one try to the next. Success,
 * final failure and unloading all lead to PickItem, so a new way out of Download has to call it
 * too.
 */
using System.Text;
using Skivo.Platform;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;

namespace Skivo.Client.Web;

/// <summary>The tries of a request, from its start to the calls of those who wait for it.</summary>
public sealed partial class CDownManagerItem
{
    private bool IsKeptOnDisk => eType is EDownManagerType.ASSETBUNDLE or EDownManagerType.TEXTURE2D or EDownManagerType.STRING;

    private bool IsTexture => eType is EDownManagerType.TEXTURE2D or EDownManagerType.TEXTURE2D_FORCEDOWN;

    private int MostBytes => eType == EDownManagerType.ASSETBUNDLE ? Limits.Bundle : IsTexture ? Limits.Picture : Limits.Answer;

    /// <summary>Makes a try.</summary>
    public void Start()
    {
        // The disk serves a first try at most, because bForceDownload is set as soon as a try has
        // ended.
        IsLoadFromFile = IsKeptOnDisk && !bForceDownload && !_manager.FORCE_DOWNLOAD && _manager.Cache.Has(FileName);
        eStatus = EDownManagerStatus.DOWNLOADING;
        nTriedCount++;
        _manager.Run(Download());
    }

    private IEnumerator<Wait> Download()
    {
        using var request = _request = IsLoadFromFile ? null : Ask();
        if (request != null)
        {
            yield return Wait.For(request);
        }

        var (result, problem) = ((object?)null, request?.Error == null ? null : $"ERROR : {Secrets.Mask(ResourcePath)} {request.Error}");
        if (problem == null && eType == EDownManagerType.API)
        {
            // API answers are not among the kept types, so there is a request here.
            result = request!.Text;
        }
        else if (problem == null)
        {
            var file = request == null ? _manager.Cache.Read(FileName, MostBytes, bytes => Take(bytes, null))
                : IsKeptOnDisk ? _manager.Cache.Keep(FileName, request.Bytes, bytes => Take(bytes, request))
                : _manager.Work(() => Take(request.Bytes, request));
            yield return Wait.For(file);
            (result, problem) = (file.Value, file.Error);
        }

        // Unload may have been called during a wait. The result is then dropped and no callback
        // hears of it.
        if (eStatus == EDownManagerStatus.UNLOADED)
        {
            _manager.PickItem();
            yield break;
        }

        // If the copy on disk was unusable, the next try must not read it again.
        bForceDownload = true;
        if (problem == null)
        {
            objDownloaded = result;
            Clear_www();
            End(EDownManagerStatus.SUCCESS);
        }
        else if (!Check_RetriedCountIsOver(problem))
        {
            // The form has not been cleared on this path, so the next try can post it again.
            yield return Wait.Seconds(_manager.RETRY_DELAY);
            Start();
        }
    }

    private WebRequest Ask() => _form != null ? _manager.Client.Post(ResourcePath, _form, _patience) : _manager.Client.Get(ResourcePath, _patience, MostBytes);

    // Away from the main thread: what the bytes of a file are to those who wait for it.
    private object Take(byte[] bytes, WebRequest? download)
    {
        // An expected size of 0 skips the check; with 1000 expected, 999 bytes throw before
        // anything is decoded.
        if (nBytesforCheck != 0 && nBytesforCheck != bytes.Length)
        {
            throw new InvalidDataException("ERROR : Bytes is different!");
        }

        object? taken = eType switch
        {
            EDownManagerType.ASSETBUNDLE => Content.FromBundle(bytes),
            EDownManagerType.STRING => download?.Text ?? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'),
            _ => IsTexture ? Texture.Decode(bytes) : null,
        };
        return taken ?? throw new InvalidDataException("ERROR : Downloaded Object is NULL!");
    }

    // The failure step: true when the request has ended, false when there will be another try.
    private bool Check_RetriedCountIsOver(string message)
    {
        // With a TRY_COUNT of 3, tries 1 and 2 come back for another and the third ends the
        // request.
        if (nTriedCount < _manager.TRY_COUNT)
        {
            eStatus = EDownManagerStatus.WAITING_RETRY;
            return false;
        }

        if (IsTexture)
        {
            // They get a picture all the same.
            objDownloaded = _manager.texFailTexture;
            // The status is FAIL, but isFailure stays false, so callbacks run their success method
            // and receive the substitute picture.
            End(EDownManagerStatus.FAIL);
            return true;
        }

        // Counts this failure and compares the count before it: with a limit of 1, the first is
        // told and later ones end silently.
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
        // Goes through a copy, so a callback may add to the list while it is being told.
        foreach (var callback in tells ? listCDownManagerCallback.ToArray() : [])
        {
            callback.bFailed = isFailure;
            callback.Run(_manager.Stage, this);
        }

        _manager.PickItem();
    }
}
