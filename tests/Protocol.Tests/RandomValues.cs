/*
 * Fills a message or record by reflection, so that layouts can be tested with values they are able
 * to carry. Fill visits the public fields and asks Value for each one; Value goes by attribute
 * first and type second, and calls back into Fill for nested records and into Filled for arrays,
 * which calls Value again per element. Value, Text and Bits are virtual, so a subclass can choose
 * other values while keeping the walk. The objects are changed in place.
 */
using System.Reflection;

namespace Skivo.Protocol.Tests;

/// <summary>Fills messages and records with random values that their layout can carry; what a class reads by hand stays as it is.</summary>
internal class RandomValues(Random random)
{
    protected Random Random => random;

    public object Fill(object target)
    {
        // Inherited fields come along too, which is why those declared by ZN_PK_HEADER have to be
        // left out below.
        foreach (var field in target.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var isGenerated = field.GetCustomAttributes().All(attribute => attribute is not (NotOnWireAttribute or ByHandAttribute));
            if (field.DeclaringType != typeof(ZN_PK_HEADER) && isGenerated)
            {
                field.SetValue(target, Value(target, field, field.FieldType, field.GetValue(target)));
            }
        }

        return target;
    }

    protected virtual object? Value(object target, FieldInfo field, Type type, object? present)
    {
        if (field.GetCustomAttribute<ThousandsAttribute>() is not null)
        {
            // The wire holds thousands in 32 bits, so the value has to be a multiple of 1000 whose
            // quotient fits in a uint; otherwise it would not survive a round trip.
            return random.NextInt64(uint.MaxValue) * 1000;
        }

        if (type == typeof(string))
        {
            return Text(Width(field));
        }

        if (type.IsArray)
        {
            // Arrays come before the Max check, so a limit on an array field applies to its
            // elements and not to the array.
            return Filled(target, field, (Array)present!);
        }

        if (field.GetCustomAttribute<MaxAttribute>() is { } max)
        {
            // The limit is inclusive, and is either fixed or the present length of the array named
            // by the attribute. That array must already have its final length, since Filled may
            // replace it with one of another length.
            var most = max.Array is null ? max.Value : ((Array)target.GetType().GetField(max.Array)!.GetValue(target)!).Length;
            return Convert.ChangeType(random.Next(most + 1), type);
        }

        // A nested record is filled where it stands, so its owner must have created it; null would
        // fail in Fill.
        return type.IsClass ? Fill(present!) : Number(field, type);
    }

    /// <summary>A text of at most so many characters.</summary>
    protected virtual string Text(int most) => string.Concat(Enumerable.Range(0, random.Next(most + 1)).Select(_ => (char)random.Next('!', '~')));

    /// <summary>The bits of a number; those that its type has no room for are cut off.</summary>
    protected virtual long Bits(FieldInfo field, Type type) => random.NextInt64(long.MinValue, long.MaxValue);

    private Array Filled(object target, FieldInfo field, Array present)
    {
        var element = present.GetType().GetElementType()!;
        // An array without a Count keeps the dimensions its class gave it; a counted one is
        // replaced by a new array of 0 to 3 elements.
        var array = field.GetCustomAttribute<CountAttribute>() is null ? present : Array.CreateInstance(element, random.Next(4));
        var at = new int[array.Rank];
        for (var i = 0; i < array.Length; i++)
        {
            // Turns the running number into one index per dimension, the last running fastest. In
            // a 2 × 3 array, i = 4 gives 4 % 3 = 1, then 4 / 3 = 1 and 1 % 2 = 1, so [1, 1].
            for (int dimension = array.Rank - 1, rest = i; dimension >= 0; rest /= array.GetLength(dimension), dimension--)
            {
                at[dimension] = rest % array.GetLength(dimension);
            }

            // Fresh class elements are needed because a new array holds nulls; strings are made by
            // Text instead.
            var one = element.IsClass && element != typeof(string) ? Activator.CreateInstance(element) : null;
            array.SetValue(Value(target, field, element, one), at);
        }

        return array;
    }

    private static int Width(FieldInfo field)
    {
        // Finds how many characters a string may have, halving the bytes for UTF-16. A string
        // field without one of these three attributes makes First throw.
        var (width, keep) = field.GetCustomAttributes().Select(attribute => attribute switch
        {
            TextAttribute text => (text.Bytes, text.Keep),
            Utf8Attribute text => (text.Bytes, text.Keep),
            Utf16Attribute text => (text.Bytes / 2, text.Keep),
            _ => (-1, 0),
        }).First(each => each.Item1 >= 0);
        // Keep wins over the width, and with neither the text is limited to 20 characters.
        return keep > 0 ? keep : width > 0 ? width : 20;
    }

    private object Number(FieldInfo field, Type type)
    {
        if (type == typeof(bool))
        {
            return random.Next(2) == 1;
        }

        // An enum is cut to its underlying type first and converted back at the end, so the result
        // may be a value without a name.
        var number = type.IsEnum ? type.GetEnumUnderlyingType() : type;
        var bits = Bits(field, type);
        // The value is boxed in the field's own type because SetValue does not narrow a long. The
        // casts drop the upper bits: 0x1234 becomes 0x34 as a byte.
        object value = Type.GetTypeCode(number) switch
        {
            TypeCode.Byte => (byte)bits,
            TypeCode.SByte => (sbyte)bits,
            TypeCode.UInt16 => (ushort)bits,
            TypeCode.Int16 => (short)bits,
            TypeCode.UInt32 => (uint)bits,
            TypeCode.Int32 => (int)bits,
            TypeCode.UInt64 => (ulong)bits,
            _ => bits,
        };
        return type.IsEnum ? Enum.ToObject(type, value) : value;
    }
}
