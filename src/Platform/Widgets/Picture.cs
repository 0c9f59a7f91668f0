using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets;

/// <summary>A picture by its name, tinted by <see cref="Widget.Color"/>.</summary>
public class Picture : Widget
{
    private string _name = "";
    private bool _isGrey;
    private bool _isMirrored;
    private bool _keepsProportions;
    private FillShape _fillShape;
    private float _fill = 1;

    /// <summary>Which picture; an empty name draws nothing.</summary>
    [TemplateName("picture")]
    [PictureName]
    public string Name
    {
        get => _name;
        set => Set(ref _name, value ?? "");
    }

    /// <summary>Whether the picture is shown in subdued grey.</summary>
    [TemplateName("grey")]
    public bool IsGrey
    {
        get => _isGrey;
        set => Set(ref _isGrey, value);
    }

    /// <summary>Whether left and right change places.</summary>
    [TemplateName("mirrored")]
    public bool IsMirrored
    {
        get => _isMirrored;
        set => Set(ref _isMirrored, value);
    }

    /// <summary>Whether the picture keeps its own proportions, centred, instead of filling the widget.</summary>
    [TemplateName("keep")]
    public bool KeepsProportions
    {
        get => _keepsProportions;
        set => Set(ref _keepsProportions, value);
    }

    /// <summary>How a picture that is filled in part grows.</summary>
    public FillShape FillShape
    {
        get => _fillShape;
        set => Set(ref _fillShape, value);
    }

    /// <summary>How much of the picture is shown, from 0 to 1; other values are held to that.</summary>
    public float Fill
    {
        get => _fill;
        set => Set(ref _fill, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1));
    }

    /// <summary>Takes the size that the picture was made for.</summary>
    public void FitToPicture()
    {
        if (_name.Length > 0 && Object.Stage.Resources.Pictures.Find(_name) is { } picture)
        {
            Size = new(picture.Size.Width, picture.Size.Height);
        }
    }

    /// <summary>Draws a picture in the background at this widget's size, so that it holds up no frame when it is first shown.</summary>
    public void Prepare(string name)
    {
        if (name.Length > 0)
        {
            _ = Object.Stage.Resources.Pictures.Prepare(name, Bounds.Size, Object.Stage.PixelScale);
        }
    }

    protected internal override bool DrawsShapes => _fill < 1;

    protected internal override void Draw(Painter painter)
    {
        if (_name.Length == 0 || _fill == 0 || painter.Resources.Pictures.Find(_name) is not { } picture)
        {
            return;
        }

        var bounds = _keepsProportions ? Bounds.AspectFit(picture.Size) : Bounds;
        if (_fill == 1 && !_isMirrored)
        {
            painter.Picture(picture, bounds, Color, _isGrey);
            return;
        }

        painter.Canvas.Save();
        if (_fill < 1)
        {
            painter.ClipFill(bounds, _fillShape, _fill);
        }

        if (_isMirrored)
        {
            painter.Canvas.Scale(-1, 1, bounds.MidX, 0);
        }

        painter.Picture(picture, bounds, Color, _isGrey);
        painter.Canvas.Restore();
    }
}
