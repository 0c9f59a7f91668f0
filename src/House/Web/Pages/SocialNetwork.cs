/*
 * Plays a small social network for clients and ties its people to the house's accounts. A login
 * turns a name into a Person and a random token; the network's own pages and the sign-in page find
 * the Person again by that token. The player pages instead work on an Account, storing a network
 * id in it or taking over that id's picture. Ids are computed from names and portraits from ids,
 * so neither needs storage. An id of 0 in an account stands for none.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using SkiaSharp;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>
/// A tiny social network, and the service's pages that deal with it. It believes any name, so an account that is only
/// connected to it for a picture can never be opened from there: its people have accounts of their own.
/// </summary>
internal static class SocialNetwork
{
    public const string Folder = "/social";

    private const int LongestName = 64;

    public static void Map(Site site)
    {
        // The handlers below share this dictionary. Tokens live only here and end with the
        // process, whereas a person's id comes out the same after a restart.
        var logins = new ConcurrentDictionary<string, Person>();
        site.On(Folder + "/login", call =>
        {
            // The name is trimmed before its length is measured, so blanks alone are refused and
            // 64 characters still pass.
            if (call["name"].Trim() is not { Length: > 0 and <= LongestName } name)
            {
                return Error("This is no name.");
            }

            // 24 random bytes become a token of 48 hex digits. Each login gets a new one, also for
            // the same name, so one person can hold several.
            var (token, person) = (Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24)), new Person(name));
            logins[token] = person;
            return new { access_token = token, user_id = $"{person.Id}" };
        });
        OnLogin("/me", (call, me) => call["fields"].Contains("friends", StringComparison.Ordinal)
            ? new { id = $"{me.Id}", name = me.Name, friends = new { data = FriendsOf(me) } }
            : new { id = $"{me.Id}", name = me.Name });
        OnLogin("/apprequests", (call, me) =>
        {
            call.Accounts.AppRequests.Add(new(me.Id, call["to"], call["message"]));
            return new { request = $"{call.Accounts.NextNumber()}", to = new[] { call["to"] } };
        });
        // The route admits whole numbers only. The id is not looked up, so one that nobody has
        // logged in with gets a portrait too.
        site.On(Folder + "/{id:long}/picture", call => Results.Bytes(Portrait(call["id"]), "image/png"));

        site.On(Tola.Folder + "FacebookLogin", call =>
        {
            // An unknown token yields an empty id and password in an answer of the usual shape,
            // not the error that the network's own pages give.
            var (id, password) = logins.TryGetValue(call["facebook_token"], out var person) ? call.Accounts.SignInFromNetwork(person.Id, person.Name) : ("", "");
            return new { userid = id, pwd = password };
        });
        // Text, zero and negative numbers are refused with ReturnCode 1, which keeps 0 free to
        // mean "not connected"; the page below sets it to disconnect.
        OnPlayer("api_UserFacebookId_set", (call, player) => long.TryParse(call["FacebookID"], out var id) && id > 0 && Connect(player, id));
        OnPlayer("api_UserFacebookIdDel_set", (_, player) => Connect(player, 0));
        OnPlayer("api_UserFacebookAvatarImage_get", (_, player) => TakePicture(player));

        // Resolves the token before the page's own code runs, so the handlers above can rely on
        // having a Person.
        void OnLogin(string path, Func<Call, Person, object> answer) =>
            site.On(Folder + path, call => logins.TryGetValue(call["access_token"], out var person) ? answer(call, person) : Error("This token is not valid."));

        void OnPlayer(string page, Func<Call, Account, bool> act) => site.OnPlayer($"/mobile/member/{page}.asp", (call, player) =>
            act(call, player) ? new { ReturnCode = 0, ReturnMsg = "" } : new { ReturnCode = 1, ReturnMsg = "Not connected" });
    }

    /// <summary>The address of the picture that the player has fetched from the network; empty if he has not.</summary>
    public static string NetworkPictureOf(this Site site, Account player) => player.NetworkPicture == 0 ? "" : $"{site.Address}{Folder}/{player.NetworkPicture}/picture";

    private static IResult Error(string message) => Results.Json(new { error = new { message } }, statusCode: StatusCodes.Status400BadRequest);

    /// <summary>
    /// Leaves out the caller by id rather than by name, so somebody who logged in with other
    /// capitals is still not their own friend.
    /// </summary>
    private static IEnumerable<object> FriendsOf(Person me) =>
        NetworkFriends.Names.Select(name => new Person(name)).Where(friend => friend.Id != me.Id).Select(friend => new { name = friend.Name, id = $"{friend.Id}" });

    private static bool Connect(Account player, long id)
    {
        // Only the link changes. A picture taken earlier stays, because NetworkPicture is a field
        // of its own.
        player.NetworkId = id;
        return true;
    }

    private static bool TakePicture(Account player)
    {
        if (player.NetworkId == 0)
        {
            return false;
        }

        // Copies the id instead of following the link, so the picture outlasts a disconnect and
        // changes only when it is fetched again.
        player.NetworkPicture = player.NetworkId;
        player.Avatars.Add(Avatar.OfNetwork.Number);
        return true;
    }

    /// <summary>Head and shoulders in colours of the person's own, shaded on the right like all pictures of the game.</summary>
    private static byte[] Portrait(string id)
    {
        const int size = 256;
        // The hash makes the looks repeatable: the same id text gives the same face. Its first
        // three bytes choose hue, skin and hair; a first byte of 128, for example, gives hue 180.
        var looks = SHA256.HashData(Encoding.UTF8.GetBytes(id));
        // The remainder keeps the skin's lightness between 42 and 79; the hair's, below, stays
        // between 10 and 25, so hair is darker than skin.
        var (hue, skin) = (looks[0] * 360f / 256, SKColor.FromHsl(26, 55, 42 + (looks[1] % 38)));
        var hair = SKColor.FromHsl(24, 45, 10 + (looks[2] % 16));
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        using var paint = new SKPaint { IsAntialias = true };
        surface.Canvas.Clear(SKColor.FromHsl(hue, 48, 58));
        // Painted from back to front: shoulders, neck, hair, face, fringe, eyes. In another order
        // the large hair oval would cover the face.
        Oval(SKColor.FromHsl((hue + 160) % 360, 42, 30), 128, 272, 100, 84);
        Oval(skin, 128, 184, 22, 28);
        Oval(hair, 128, 102, 60, 62);
        Oval(skin, 128, 124, 48, 56);
        Oval(hair, 122, 76, 46, 24);
        Oval(hair, 109, 124, 5, 6);
        Oval(hair, 147, 124, 5, 6);
        surface.Canvas.DrawArc(SKRect.Create(111, 134, 34, 26), 0, 180, useCenter: false, Paint(SKColors.White));
        // Comes last, so that the shade falls on the figure as well as on the ground.
        surface.Canvas.DrawRect(size / 2, 0, size / 2, size, Paint(SKColors.Black.WithAlpha(33)));
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();

        void Oval(SKColor color, float x, float y, float across, float down) => surface.Canvas.DrawOval(x, y, across, down, Paint(color));

        SKPaint Paint(SKColor color)
        {
            // One paint is recoloured for each shape, so its colour must be used before the next
            // call; two results held together would have the same colour.
            paint.Color = color;
            return paint;
        }
    }

    /// <summary>
    /// The id takes the first 8 bytes of the hash, drops the low 16 bits and adds 1. That leaves 1
    /// to 2^48, which fits a long and never hits 0, the mark for no connection. Capitals are evened
    /// out first, so "Ann" and "ANN" are one person.
    /// </summary>
    private sealed record Person(string Name)
    {
        /// <summary>Follows from the name, so that it outlasts the house.</summary>
        public long Id { get; } = 1 + (long)(BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(Name.ToUpperInvariant()))) >> 16);
    }
}
