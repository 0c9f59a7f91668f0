/*
 * Keeps one key as Base64 text in the desktop's secret store, through libsecret and GLib. Load
 * comes first: it finds the libraries and sets up the schema that Save needs too. It goes from the
 * session bus to the service, opens the default collection, and reads the first item found. Errors
 * gather in one native pointer, which outranks any answer and is turned into a state at the end.
 * Native objects and tables are released by hand on each path.
 */
using System.Runtime.InteropServices;
using Skivo.Platform.Services;

namespace Skivo.Platform.Desktop;

/// <summary>
/// The secret store of a Linux desktop, which opens with the user's login. One that is locked all the same asks him for its
/// password, once in a run: who has closed that question doesn't want to see it again.
/// </summary>
internal sealed unsafe partial class SecretService : IKeyStore
{
    private const string Secret = "libsecret-1.so.0", GLib = "libglib-2.0.so.0", GObject = "libgobject-2.0.so.0", Gio = "libgio-2.0.so.0";
    private const string Attribute = "program", Program = "skivo", DefaultCollection = "default";
    private const int SessionBus = 2, LoadSecrets = 1 << 3;

    // What the bus answers where nobody has the store's name, and nobody can be started for it.
    private const int ServiceUnknown = 2, NameHasNoOwner = 3, SpawnFailedFirst = 23, SpawnFailedLast = 33;

    /// <summary>
    /// The search runs at the first Load, not when the object is made, and its outcome is kept for
    /// later calls.
    /// </summary>
    private readonly Lazy<bool> _hasLibraries;
    private nint _schema, _hash, _equal;
    private bool _hasAsked;

    public SecretService() => _hasLibraries = new(FindLibraries);

    public (KeyState State, byte[]? Key) Load()
    {
        nint error = 0;
        // Without libraries or a bus there is no store to ask, which is told apart from one that
        // refuses.
        var bus = _hasLibraries.Value ? g_bus_get_sync(SessionBus, 0, &error) : 0;
        if (bus == 0)
        {
            Free(error);
            return (KeyState.NoStore, null);
        }

        var service = secret_service_get_sync(0, 0, &error);
        var answer = error == 0 ? Load(service, &error) : default;
        Unref(service);
        Unref(bus);
        // The inner Load may return a state although a call in it failed; the error decides then.
        // StateAfter also frees it.
        return error == 0 ? answer : (StateAfter(error), null);
    }

    public bool Save(byte[] key)
    {
        // Only after a Load that found the libraries: the table's functions and the schema are
        // still 0 before.
        var attributes = Attributes(out var value);
        nint error = 0;
        // The store takes a password as text that ends at a zero byte, so raw key bytes wouldn't
        // survive. A null collection means the default one.
        var isKept = secret_password_storev_sync(_schema, attributes, null, "Skivo", Convert.ToBase64String(key), 0, &error);
        Release(attributes, value);
        Free(error);
        return isKept != 0;
    }

    private (KeyState State, byte[]? Key) Load(nint service, nint* error)
    {
        if (!IsOpen(service, error))
        {
            return (KeyState.Locked, null);
        }

        var attributes = Attributes(out var value);
        // IsOpen is also true when looking up the collection failed, hence the check before the
        // search.
        var items = *error == 0 ? secret_service_search_sync(service, _schema, attributes, LoadSecrets, 0, error) : null;
        Release(attributes, value);
        // GLib's empty list is a null pointer, so no match means NoKey. A failed search looks the
        // same here, but its error overrules this in the outer Load.
        var answer = items == null ? (KeyState.NoKey, null) : KeyOf(items->Data);
        // Frees the nodes and drops the reference to each item. GLib calls the function itself, so
        // it needs the native address.
        g_list_free_full(items, NativeLibrary.GetExport(NativeLibrary.Load(GObject), nameof(g_object_unref)));
        return answer;
    }

    // A store without a collection makes one for the first key.
    private bool IsOpen(nint service, nint* error)
    {
        var collection = secret_collection_for_alias_sync(service, DefaultCollection, 0, 0, error);
        if (collection == 0 || secret_collection_get_locked(collection) == 0)
        {
            Unref(collection);
            return true;
        }

        // Noted before the question is put, so that a refusal counts as well. Later calls find the
        // store locked and return false without a prompt.
        var asks = !_hasAsked;
        _hasAsked = true;
        // A list of one node on the stack is enough, as the call returns only when the unlocking
        // is over.
        var locked = new GList { Data = collection };
        // The call returns how many objects were unlocked; 0 means that the question was closed or
        // failed.
        var isOpen = asks && secret_service_unlock_sync(service, &locked, 0, null, error) > 0;
        Unref(collection);
        return isOpen;
    }

    private static (KeyState State, byte[]? Key) KeyOf(nint item)
    {
        var secret = secret_item_get_secret(item);
        // The search found the item but couldn't load its secret, so a key exists and must not
        // pass for NoKey.
        if (secret == 0)
        {
            return (KeyState.Locked, null);
        }

        var text = Marshal.PtrToStringUTF8(secret_value_get_text(secret)) ?? "";
        secret_value_unref(secret);
        // Base64 makes 4 characters of 3 bytes, so the text's length is always room enough: a key
        // of 32 bytes is 44 characters long, and the 44 bytes are cut to 32.
        var key = new byte[text.Length];
        // Text that isn't Base64 gives Found with a null key: something is stored, but it can't be
        // read.
        return (KeyState.Found, Convert.TryFromBase64String(text, key, out var length) ? key[..length] : null);
    }

    // Silence counts as a lock: what the store may hold must not be replaced.
    private static KeyState StateAfter(nint error)
    {
        // The error begins with its domain and its code.
        var (domain, code) = (*(uint*)error, ((int*)error)[1]);
        Free(error);
        // The codes have this meaning only in the bus's own domain. There 2, 3 and 23 to 33 give
        // NoStore; a 2 from another domain gives Locked.
        return domain == g_dbus_error_quark() && code is ServiceUnknown or NameHasNoOwner or (>= SpawnFailedFirst and <= SpawnFailedLast)
            ? KeyState.NoStore
            : KeyState.Locked;
    }

    private bool FindLibraries()
    {
        if (!OperatingSystem.IsLinux() || string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS"))
            || !NativeLibrary.TryLoad(Secret, out _))
        {
            return false;
        }

        // The library handles are never freed, so the two function addresses stay valid. They have
        // to be set before Table is called.
        var glib = NativeLibrary.Load(GLib);
        _hash = NativeLibrary.GetExport(glib, "g_str_hash");
        _equal = NativeLibrary.GetExport(glib, "g_str_equal");

        // The value 0 says that the attribute is a text.
        var types = Table(0);
        _schema = secret_schema_newv("skivo.key", 0, types);
        g_hash_table_unref(types);
        return true;
    }

    /// <summary>
    /// The table holds the text's address without owning it, so the caller gets the text too and
    /// hands both to Release.
    /// </summary>
    private nint Attributes(out nint value) => Table(value = Marshal.StringToCoTaskMemUTF8(Program));

    private nint Table(nint value)
    {
        var table = g_hash_table_new(_hash, _equal);
        g_hash_table_insert(table, AttributeName, value);
        return table;
    }

    private static void Release(nint attributes, nint value)
    {
        // The table first, since it still points to the text.
        g_hash_table_unref(attributes);
        Marshal.FreeCoTaskMem(value);
    }

    private static void Unref(nint instance)
    {
        if (instance != 0)
        {
            g_object_unref(instance);
        }
    }

    private static void Free(nint error)
    {
        if (error != 0)
        {
            g_error_free(error);
        }
    }

    // Tables keep the pointer, so it has to last.
    private nint AttributeName { get; } = Marshal.StringToCoTaskMemUTF8(Attribute);

    /// <summary>
    /// GLib's pointers pass as nint and its booleans as int, where anything but 0 is true.
    /// </summary>
    [LibraryImport(GLib)]
    private static partial nint g_hash_table_new(nint hash, nint equal);

    [LibraryImport(GLib)]
    private static partial int g_hash_table_insert(nint table, nint key, nint value);

    [LibraryImport(GLib)]
    private static partial void g_hash_table_unref(nint table);

    [LibraryImport(GLib)]
    private static partial void g_list_free_full(GList* list, nint free);

    [LibraryImport(GLib)]
    private static partial void g_error_free(nint error);

    [LibraryImport(GObject)]
    private static partial void g_object_unref(nint instance);

    [LibraryImport(Gio)]
    private static partial nint g_bus_get_sync(int bus, nint cancel, nint* error);

    [LibraryImport(Gio)]
    private static partial uint g_dbus_error_quark();

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint secret_schema_newv(string name, int flags, nint types);

    [LibraryImport(Secret)]
    private static partial nint secret_service_get_sync(int flags, nint cancel, nint* error);

    [LibraryImport(Secret)]
    private static partial GList* secret_service_search_sync(nint service, nint schema, nint attributes, int flags, nint cancel, nint* error);

    [LibraryImport(Secret)]
    private static partial int secret_service_unlock_sync(nint service, GList* objects, nint cancel, GList** unlocked, nint* error);

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint secret_collection_for_alias_sync(nint service, string alias, int flags, nint cancel, nint* error);

    [LibraryImport(Secret)]
    private static partial int secret_collection_get_locked(nint collection);

    [LibraryImport(Secret)]
    private static partial nint secret_item_get_secret(nint item);

    [LibraryImport(Secret)]
    private static partial nint secret_value_get_text(nint value);

    [LibraryImport(Secret)]
    private static partial void secret_value_unref(nint value);

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int secret_password_storev_sync(nint schema, nint attributes, string? collection, string label, string password, nint cancel, nint* error);

    private struct GList
    {
        /// <summary>
        /// GLib reads and writes this memory directly, so the fields must keep this order.
        /// </summary>
        public nint Data, Next, Previous;
    }
}
