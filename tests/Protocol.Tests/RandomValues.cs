using System.Reflection;

namespace Skivo.Protocol.Tests;

/// <summary>Fills messages and records with random values that their layout can carry; what a class reads by hand stays as it is.</summary>
internal static class RandomValues
{
    public static object Fill(object target, Random random)
    {
        foreach (var field in target.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var isGenerated = field.GetCustomAttributes().All(attribute => attribute is not (NotOnWireAttribute or ByHandAttribute));
            if (field.DeclaringType != typeof(ZN_PK_HEADER) && isGenerated)
            {
                field.SetValue(target, Value(target, field, field.FieldType, field.GetValue(target), random));
            }
        }

        return target;
    }

    private static object? Value(object target, FieldInfo field, Type type, object? present, Random random)
    {
        if (field.GetCustomAttribute<ThousandsAttribute>() is not null)
        {
            return random.NextInt64(uint.MaxValue) * 1000;
        }

        if (type == typeof(string))
        {
            return Text(field, random);
        }

        if (type.IsArray)
        {
            return Filled(target, field, (Array)present!, random);
        }

        if (field.GetCustomAttribute<MaxAttribute>() is { } max)
        {
            var most = max.Array is null ? max.Value : ((Array)target.GetType().GetField(max.Array)!.GetValue(target)!).Length;
            return Convert.ChangeType(random.Next(most + 1), type);
        }

        return type.IsClass ? Fill(present!, random) : Number(type, random);
    }

    private static Array Filled(object target, FieldInfo field, Array present, Random random)
    {
        var element = present.GetType().GetElementType()!;
        var array = field.GetCustomAttribute<CountAttribute>() is null ? present : Array.CreateInstance(element, random.Next(4));
        var at = new int[array.Rank];
        for (var i = 0; i < array.Length; i++)
        {
            for (int dimension = array.Rank - 1, rest = i; dimension >= 0; rest /= array.GetLength(dimension), dimension--)
            {
                at[dimension] = rest % array.GetLength(dimension);
            }

            var one = element.IsClass && element != typeof(string) ? Activator.CreateInstance(element) : null;
            array.SetValue(Value(target, field, element, one, random), at);
        }

        return array;
    }

    private static string Text(FieldInfo field, Random random)
    {
        var (width, keep) = field.GetCustomAttributes().Select(attribute => attribute switch
        {
            TextAttribute text => (text.Bytes, text.Keep),
            Utf8Attribute text => (text.Bytes, text.Keep),
            Utf16Attribute text => (text.Bytes / 2, text.Keep),
            _ => (-1, 0),
        }).First(each => each.Item1 >= 0);
        var length = random.Next(1 + (keep > 0 ? keep : width > 0 ? width : 20));
        return string.Create(length, random, (letters, source) =>
        {
            foreach (ref var letter in letters)
            {
                letter = (char)source.Next('!', '~');
            }
        });
    }

    private static object Number(Type type, Random random)
    {
        if (type == typeof(bool))
        {
            return random.Next(2) == 1;
        }

        var number = type.IsEnum ? type.GetEnumUnderlyingType() : type;
        var bits = random.NextInt64(long.MinValue, long.MaxValue);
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
