/*
 * Creates its one driver on first use of Instance, on a node of its own, and hands every routine
 * to that component.
 */
using System.Collections;

/// <summary>Runs routines for objects that are no components.</summary>
public sealed class CoroutineDriver : Component
{
    static CoroutineDriver? instance;

    public static CoroutineDriver Instance
    {
        get
        {
            if (instance != null) return instance!;
            var node = new Node("");
            // Otherwise a scene change would end the routines still running here.
            node.KeepAcrossScenes();
            return instance = node.Add<CoroutineDriver>();
        }
    }

    public Routine StartCoroutine(IEnumerator enumerator) => StartRoutine(enumerator);

    public void StopCoroutine(IEnumerator enumerator) => StopRoutine(enumerator);
}
