using Skivo.Platform.Scene;

namespace Skivo.Platform.Templates;

/// <summary>When a <see cref="ChildPrefabSystem"/> builds one of its areas.</summary>
public enum E_QuickOrder
{
    /// <summary>Only on request.</summary>
    None = -1,

    /// <summary>With its owner.</summary>
    AutoCreate = 0,

    /// <summary>With its owner, then hidden.</summary>
    AutoCreateAndDeactive = 1,
}

/// <summary>A screen that builds its areas from templates of their own, by index.</summary>
public abstract class ChildPrefabSystem : Component
{
    /// <summary>The areas, set by the screen's template through <see cref="Parents"/>, <see cref="Prefabs"/> and <see cref="Orders"/>.</summary>
    public IReadOnlyList<ChildPrefabModel> listChildPrefabModel { get; private set; } = [];

    /// <summary>The names of the nodes under which the areas stand.</summary>
    public string[] Parents { get; set; } = [];

    /// <summary>The templates of the areas.</summary>
    public Template[] Prefabs { get; set; } = [];

    /// <summary>When each area is built.</summary>
    public E_QuickOrder[] Orders { get; set; } = [];

    /// <summary>Builds the areas: all of them when forced, else those that come with their owner.</summary>
    public void CreateChildPrefabModels(bool force)
    {
        foreach (var model in listChildPrefabModel)
        {
            if (!force && model.eQuickOrder == E_QuickOrder.None)
            {
                continue;
            }

            model.DoCreate();
            if (!force && model.eQuickOrder == E_QuickOrder.AutoCreateAndDeactive)
            {
                model.prefabInstance?.SetActive(false);
            }
        }
    }

    protected internal override void Created()
    {
        listChildPrefabModel = [.. Enumerable.Range(0, Math.Max(Parents.Length, Prefabs.Length)).Select(i => new ChildPrefabModel(
            this,
            i < Parents.Length ? Object.FindAnywhere(Parents[i]) : null,
            i < Prefabs.Length ? Prefabs[i] : null,
            i < Orders.Length ? Orders[i] : E_QuickOrder.AutoCreate))];
        CreateChildPrefabModels(false);
    }

    /// <summary>One area: its parent, its template and, once built, its object.</summary>
    public sealed class ChildPrefabModel(ChildPrefabSystem owner, SceneObject? trsParent, Template? refPrefab, E_QuickOrder eQuickOrder)
    {
        /// <summary>When it is built.</summary>
        public E_QuickOrder eQuickOrder { get; } = eQuickOrder;

        /// <summary>The built area.</summary>
        public SceneObject? prefabInstance { get; set; }

        /// <summary>Builds the area under its parent.</summary>
        public void DoCreate()
        {
            if (trsParent == null)
            {
                owner.Log.Error("trsParent is null");
            }
            else if (refPrefab == null)
            {
                owner.Log.Error("refPrefab is null");
            }
            else
            {
                prefabInstance = refPrefab.Instantiate(trsParent);
            }
        }

        /// <summary>The component of that type on the built area.</summary>
        public T? GetInstance<T>()
            where T : class => prefabInstance?.Get<T>();
    }
}
