/*
 * Answers what the program asks of the desktop: a key store, the player's language, a picture file
 * and the opening of an address. The file dialog alone outlives its call. PickPicture puts a
 * delegate into a GC handle, SDL gives that handle back to Picked, and the delegate posts the
 * outcome to the stage, where one of the two callbacks runs.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop;

/// <summary>The desktop that the window stands on.</summary>
public sealed unsafe class DesktopDevice(Stage stage) : Device
{
    public override IKeyStore KeyStore { get; } = new SecretService();

    public override string Language
    {
        get
        {
            int count;
            var locales = SDL_GetPreferredLocales(&count);
            var first = locales == null || count == 0 ? null : locales[0];
            var tag = first == null ? "en" : $"{Marshal.PtrToStringUTF8((nint)first->language)}-{Marshal.PtrToStringUTF8((nint)first->country)}";
            // The strings belong to the same allocation as the list, so the tag has to be built
            // before this. The language "de" and the country "AT" give "de-AT".
            SDL_free(locales);
            return tag;
        }
    }

    public override void PickPicture(string title, Action<string?> picked, Action<string> failed)
    {
        var properties = SDL_CreateProperties();
        // Native memory, because the dialog may still read the filter after this method has
        // returned. The answer frees it.
        var filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        *filter = new SDL_DialogFileFilter { name = Lasting("PNG, JPG, BMP\0"u8), pattern = Lasting("png;jpg;jpeg;bmp\0"u8) };
        SDL_SetStringProperty(properties, SDL_PROP_FILE_DIALOG_TITLE_STRING, title);
        SDL_SetPointerProperty(properties, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)filter);
        SDL_SetNumberProperty(properties, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, 1);
        SDL_SetPointerProperty(properties, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)SDL_GetKeyboardFocus());

        // The handle keeps the delegate from being collected while only native code refers to it;
        // Picked frees it after the one call.
        var answer = GCHandle.Alloc((Action<string?, string?>)((path, error) =>
        {
            NativeMemory.Free(filter);
            stage.Post(() =>
            {
                if (error == null)
                {
                    picked(path);
                }
                else
                {
                    failed(error);
                }
            });
        }));
        SDL_ShowFileDialogWithProperties(SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE, &Picked, GCHandle.ToIntPtr(answer), properties);
        SDL_DestroyProperties(properties);
    }

    public override void Open(Uri address)
    {
        if (!SDL_OpenURL(address.AbsoluteUri))
        {
            stage.Log.Warning($"nothing opens the address: {SDL_GetError()}");
        }
    }

    // Comes on any thread: no files mean an error; an empty list or name that the player picked none.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Picked(nint answer, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(answer);
        // A first entry of null becomes a null path without an error, so picked(null) is called.
        // SDL keeps its errors per thread: the text must be read here, not in the posted work.
        var path = files == null ? null : Marshal.PtrToStringUTF8((nint)files[0]);
        ((Action<string?, string?>)handle.Target!)(path is "" ? null : path, files == null ? SDL_GetError() ?? "" : null);
        handle.Free();
    }

    // The text is a part of the program and never moves.
    private static byte* Lasting(ReadOnlySpan<byte> text) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(text));
}
