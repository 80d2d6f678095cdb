/// <summary>The two roots that survive scene loads: one for parked objects, one for managers.</summary>
public static class RootUtility
{
    static Node? s_PoolRootTran, m_ManagerRootTran;

    public static Node poolRootTran => s_PoolRootTran != null ? s_PoolRootTran! : s_PoolRootTran = Make("Pool_Root");

    public static Node managerRoot => m_ManagerRootTran != null ? m_ManagerRootTran! : m_ManagerRootTran = Make("ManagerRoot");

    static Node Make(string name)
    {
        var root = new Node(name);
        root.KeepAcrossScenes();
        return root;
    }
}
