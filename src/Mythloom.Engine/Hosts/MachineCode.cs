using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

/// <summary>The machine code that a build contains beside its ordinary code.</summary>
public static class MachineCode
{
    /// <summary>
    /// Connects the longer methods of an assembly with their machine code and the types that it uses. Otherwise the runtime does this at each first call, which
    /// makes the longest frames of a loading screen and a battle some 3 ms longer. Those of the game together take a sixth of a second.
    /// </summary>
    /// <param name="assembly">Nothing happens if it has no machine code.</param>
    /// <param name="without">Namespaces to leave out, because they load large libraries for what players rarely do.</param>
    public static void Connect(Assembly assembly, params ReadOnlySpan<string> without)
    {
        using PEReader image = new(File.OpenRead(assembly.Location));
        // Without machine code, everything would be compiled here.
        if (image.PEHeaders.CorHeader is not { ManagedNativeHeaderDirectory.Size: > 0 }) return;
        var reader = image.GetMetadataReader();
        var module = assembly.ManifestModule.ModuleHandle;
        foreach (var type in reader.TypeDefinitions.Select(reader.GetTypeDefinition).Where(static type => type.GetGenericParameters().Count == 0))
        {
            if (without.Contains(NamespaceOf(type))) continue;
            SpareCores.StandBack();
            foreach (var handle in type.GetMethods())
            {
                var method = reader.GetMethodDefinition(handle);
                bool hasCode = method.RelativeVirtualAddress != 0 && method.GetGenericParameters().Count == 0;
                if (hasCode && !IsShort(method)) RuntimeHelpers.PrepareMethod(module.ResolveMethodHandle(MetadataTokens.GetToken(handle)));
            }
        }

        string NamespaceOf(TypeDefinition type) =>
            type.IsNested ? NamespaceOf(reader.GetTypeDefinition(type.GetDeclaringType())) : reader.GetString(type.Namespace);

        // Under 64 bytes and without variables: these two bits tell that there is only a header of one byte.
        bool IsShort(MethodDefinition method) => (image.GetSectionData(method.RelativeVirtualAddress).GetReader().ReadByte() & 3) == 2;
    }
}
