using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Shows a downloaded picture, cut to fill the widget, and a picture of the game until there is one.</summary>
public class TextureView : Widget
{
    private string _default = "";
    private Texture? _texture;
    private NamedPicture? _picture;
    private float _corner;
    private bool _isRound;
    private bool _isGrey;

    /// <summary>The picture that stands in until a texture is set.</summary>
    [TemplateName("default")]
    [PictureName]
    public string Default
    {
        get => _default;
        set => Set(ref _default, value ?? "");
    }

    /// <summary>The downloaded picture that is shown; null shows the default.</summary>
    public Texture? Texture
    {
        get => _texture;
        set
        {
            if (Set(ref _texture, value))
            {
                DropPicture();
            }
        }
    }

    /// <summary>Whether the picture is cut to an ellipse.</summary>
    [TemplateName("round")]
    public bool IsRound
    {
        get => _isRound;
        set
        {
            if (Set(ref _isRound, value))
            {
                DropPicture();
            }
        }
    }

    /// <summary>The radius of the corners.</summary>
    public float Corner
    {
        get => _corner;
        set
        {
            if (Set(ref _corner, value))
            {
                DropPicture();
            }
        }
    }

    /// <summary>Whether the picture is shown in subdued grey.</summary>
    [TemplateName("grey")]
    public bool IsGrey
    {
        get => _isGrey;
        set => Set(ref _isGrey, value);
    }

    protected internal override void Draw(Painter painter)
    {
        if (_texture == null)
        {
            painter.Picture(_default, Bounds, Color, _isGrey);
            return;
        }

        painter.Picture(_picture ??= MakePicture(_texture.Image, _isRound, _corner), Bounds, Color, _isGrey);
    }

    protected internal override void Destroyed() => DropPicture();

    private static NamedPicture MakePicture(SKImage image, bool isRound, float corner) => new("texture", new SKSize(image.Width, image.Height), (canvas, size) =>
    {
        var bounds = SKRect.Create(size);
        using var shape = new SKRoundRect();
        if (isRound)
        {
            shape.SetOval(bounds);
        }
        else
        {
            shape.SetRect(bounds, corner, corner);
        }

        // As a shader, so that the edge of the shape is as smooth as that of any other.
        var scale = Math.Max(size.Width / image.Width, size.Height / image.Height);
        var place = SKMatrix.CreateScale(scale, scale)
            .PostConcat(SKMatrix.CreateTranslation((size.Width - (image.Width * scale)) / 2, (size.Height - (image.Height * scale)) / 2));
        using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), place);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawRoundRect(shape, paint);
    });

    // The kept sizes of the old picture would hold on to its pixels.
    private void DropPicture()
    {
        if (_picture != null)
        {
            Stage.Resources.Pictures.Cache.Forget(_picture);
            _picture = null;
        }
    }
}
