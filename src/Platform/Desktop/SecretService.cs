using System.Runtime.InteropServices;
using Skivo.Platform.Services;

namespace Skivo.Platform.Desktop;

/// <summary>The secret store of a Linux desktop, which opens with the user's login.</summary>
internal sealed unsafe partial class SecretService : IKeyStore
{
    private const string Secret = "libsecret-1.so.0", GLib = "libglib-2.0.so.0";
    private const string Attribute = "program", Program = "skivo";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private readonly nint _schema;
    private readonly nint _hash, _equal;

    private SecretService()
    {
        var glib = NativeLibrary.Load(GLib);
        _hash = NativeLibrary.GetExport(glib, "g_str_hash");
        _equal = NativeLibrary.GetExport(glib, "g_str_equal");

        // The value 0 says that the attribute is a text.
        var types = Table(0);
        _schema = secret_schema_newv("skivo.key", 0, types);
        g_hash_table_unref(types);
    }

    /// <summary>The store of this desktop; null where there is none.</summary>
    public static SecretService? Find()
    {
        if (!OperatingSystem.IsLinux() || string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS")))
        {
            return null;
        }

        try
        {
            _ = NativeLibrary.Load(Secret);
            return new SecretService();
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    public byte[]? Load() => InTime(LoadNow, null);

    public bool Save(byte[] key) => InTime(() => SaveNow(key), false);

    // A store that is locked asks the user for its password first, and the game must not stand still until then.
    private static T InTime<T>(Func<T> call, T otherwise)
    {
        // Not disposed: a late answer still sets it.
        var done = new ManualResetEventSlim();
        var answer = otherwise;
        ThreadPool.QueueUserWorkItem(_ =>
        {
            answer = call();
            done.Set();
        });
        return done.Wait(Patience) ? answer : otherwise;
    }

    private byte[]? LoadNow()
    {
        var attributes = Attributes(out var value);
        nint error = 0;
        var found = secret_password_lookupv_sync(_schema, attributes, 0, &error);
        Release(attributes, value, error);
        if (found == 0)
        {
            return null;
        }

        var text = Marshal.PtrToStringUTF8(found)!;
        secret_password_free(found);
        var key = new byte[text.Length];
        return Convert.TryFromBase64String(text, key, out var length) ? key[..length] : null;
    }

    private bool SaveNow(byte[] key)
    {
        var attributes = Attributes(out var value);
        nint error = 0;
        var isKept = secret_password_storev_sync(_schema, attributes, null, "Skivo", Convert.ToBase64String(key), 0, &error);
        Release(attributes, value, error);
        return isKept != 0;
    }

    private nint Attributes(out nint value) => Table(value = Marshal.StringToCoTaskMemUTF8(Program));

    private nint Table(nint value)
    {
        var table = g_hash_table_new(_hash, _equal);
        g_hash_table_insert(table, AttributeName, value);
        return table;
    }

    private static void Release(nint attributes, nint value, nint error)
    {
        g_hash_table_unref(attributes);
        Marshal.FreeCoTaskMem(value);
        if (error != 0)
        {
            g_error_free(error);
        }
    }

    // Tables keep the pointer, so it has to last.
    private nint AttributeName { get; } = Marshal.StringToCoTaskMemUTF8(Attribute);

    [LibraryImport(GLib)]
    private static partial nint g_hash_table_new(nint hash, nint equal);

    [LibraryImport(GLib)]
    private static partial int g_hash_table_insert(nint table, nint key, nint value);

    [LibraryImport(GLib)]
    private static partial void g_hash_table_unref(nint table);

    [LibraryImport(GLib)]
    private static partial void g_error_free(nint error);

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint secret_schema_newv(string name, int flags, nint types);

    [LibraryImport(Secret)]
    private static partial nint secret_password_lookupv_sync(nint schema, nint attributes, nint cancel, nint* error);

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int secret_password_storev_sync(nint schema, nint attributes, string? collection, string label, string password, nint cancel, nint* error);

    [LibraryImport(Secret)]
    private static partial void secret_password_free(nint password);
}
