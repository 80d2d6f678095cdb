/// <summary>What can be done with goods: put them on sale, take them off, or, once they have expired, put them on again.</summary>
public enum EnumOnSaleType { None, On, Off, ReOn }
