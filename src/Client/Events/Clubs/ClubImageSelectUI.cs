/*
 * Lets the player pick an emblem from a list whose first slot is his own picture and whose others
 * are the stock, and hands the result to a callback. Choose has to be called once the popup
 * exists, as it sets the callback, the stock and the first selection. Changes of selection or
 * content go through ImageSelect, which redraws the rows and the select button. A picture of his
 * own passes from the system's dialog through LoadImage to Upload, and a successful upload
 * confirms the choice by itself.
 */
using System.Globalization;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The choice of an emblem: one from stock, or a picture from the disk, which is uploaded for the other players to see.</summary>
public sealed class ClubImageSelectUI : PopupBase, ILobbyListener
{
    private const int OwnSlot = 0, FirstStockSlot = 1, LongestSide = 1024, UploadError = 2;

    [Node] private readonly WellList _slots;
    [Node] private readonly Button _btnSelect;

    private List<ClubEmblem> _stock = [];
    /// <summary>
    /// Has an empty address from the start of an upload until its success; meanwhile it is shown
    /// but can't be confirmed.
    /// </summary>
    private ClubEmblem? _own;
    /// <summary>
    /// A slot number, not an index into _stock: the stock's first emblem is slot 1.
    /// </summary>
    private int _iClubImageIdx;
    private Action<ClubEmblem>? onCloseCallback;
    private bool _isPicking;

    private ClubEmblem? Chosen => EmblemAt(_iClubImageIdx);

    /// <summary>Begins with the emblem that was chosen before. Only a confirmed choice is told.</summary>
    public void Choose(ClubEmblem? before, Action<ClubEmblem> chosen)
    {
        (onCloseCallback, _stock, _own) = (chosen, ClubEmblem.Stock(App), before?.Own == null ? null : before);
        // Emblems are records and compare by value, so the earlier one is found in a newly built
        // list: at index 2 it gives slot 3. One that is null or missing gives -1, which is raised
        // to 0 and so selects the first stock slot.
        ImageSelect(_own != null ? OwnSlot : FirstStockSlot + Math.Max(0, _stock.IndexOf(before!)));
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is LMSC_ClubImageListRes list && list.bSendAll.HasFlag(Piece.Last))
        {
            _stock = ClubEmblem.Stock(App);
            // The slot is kept: if the stock was empty before, slot 1 was chosen without an
            // emblem, and now gets one.
            ImageSelect(_iClubImageIdx);
        }
    }

    /// <summary>The player's own slot asks for a picture, unless the click only comes back to one that is ready.</summary>
    internal void OnClick_ClubImage(int index)
    {
        // With a stock emblem chosen and an uploaded picture at hand, a click on the own slot just
        // selects it; a further click opens the dialog to replace it.
        if (index == OwnSlot && (_iClubImageIdx == OwnSlot || _own is not { Address.Length: > 0 }))
        {
            OnClick_Gallery();
        }
        else
        {
            ImageSelect(index);
        }
    }

    private ClubEmblem? EmblemAt(int slot) => slot == OwnSlot ? _own : _stock.ElementAtOrDefault(slot - FirstStockSlot);

    private void ImageSelect(int index)
    {
        _iClubImageIdx = index;
        _slots.Show<ClubImageSlot, int>([.. Enumerable.Range(0, FirstStockSlot + _stock.Count)], (row, slot) => row.SetItem(slot, EmblemAt(slot), slot == index), keepsPlace: true);
        // An emblem without an address can't be shown to other players, so it can't be confirmed.
        _btnSelect.IsEnabled = Chosen is { Address.Length: > 0 };
    }

    private void OnClick_Select()
    {
        onCloseCallback?.Invoke(Chosen!);
        ClosePopup();
    }

    private void OnClick_Gallery()
    {
        if (!_isPicking)
        {
            _isPicking = true;
            App.PicturePicker.Show(App.StringPack.GetString("UI_CHOOSE_PICTURE"), "club_emblem", LongestSide, OnTexturePickingComplete, OnTexturePickingFailed);
        }
    }

    // The popup may have been closed while the system's dialog stood.
    private void OnTexturePickingComplete(string path)
    {
        _isPicking = false;
        if (!IsDestroyed && IsOpen)
        {
            StartRoutine(LoadImage(path));
        }
    }

    private void OnTexturePickingFailed(int code)
    {
        _isPicking = false;
        if (!IsDestroyed && IsOpen && code != PicturePicker.Cancelled)
        {
            ClubRequests.Tell(App, code == PicturePicker.NoDialog ? "UI_NO_FILE_DIALOG" : "STRING_SYSTEM_PICKER_FAIL");
        }
    }

    private IEnumerator<Wait> LoadImage(string path)
    {
        // The result is null when the file doesn't decode. The bytes are kept beside the texture
        // because the upload sends the file as it was read.
        var reading = App.Work(() => DataFolder.ReadFile(path, Limits.Picture) is var png && Texture.Decode(png) is { } picture ? Tuple.Create(png, picture) : null);
        yield return Wait.For(reading);
        // A popup closed during the reading also takes the failure branch, which tests IsOpen
        // again and then says nothing.
        if (reading.Value is var (file, texture) && IsOpen)
        {
            Upload(file, texture);
        }
        else
        {
            OnTexturePickingFailed(PicturePicker.Failed);
        }
    }

    private void Upload(byte[] png, Texture picture)
    {
        _own = new ClubEmblem("", picture);
        ImageSelect(OwnSlot);
        var site = App.GlobalDefine.szApiUrl;
        // The emblem's address is built from this same name after the upload, and ClubEmblem loads
        // an address only if it contains one of its known endings, such as this .png.
        var name = string.Create(CultureInfo.InvariantCulture, $"{App.GlobalData.g_iMyUserNo}_{Stage.Clock.GetLocalNow():MMddyy_Hmmss}_club_emblem.png");
        App.WebApiManager.AskAt(this, $"{site}/_game/Game_ClubImageUpload.php").Posting(new WebForm().AddFile("theFile", name, png, "image/png"))
            .WithIndicator().Replacing(this).ThenText(
                _ =>
                {
                    _own = new ClubEmblem($"{site}/_game/clubimage/{name}", picture);
                    // Has to come before OnClick_Select, which hands over whatever is chosen at
                    // that moment, maybe a stock emblem clicked during the upload.
                    ImageSelect(OwnSlot);
                    OnClick_Select();
                },
                _ => ClubRequests.Tell(App, "UI_CLUB_UPLOAD_FAILED", UploadError));
    }
}
