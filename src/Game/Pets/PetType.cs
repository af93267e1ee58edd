namespace Halvane.Game;

public partial class IPetInfo
{
    /// <summary>The pets, and the two that are food for others. Saves know them by these numbers.</summary>
    public enum PetType
    {
        None = 0,
        Pet_00 = 1, Pet_01, Pet_02, Pet_03, Pet_04, Pet_05, Pet_06, Pet_07, Pet_08, Pet_09,
        Pet_10 = 11, Pet_11, Pet_12, Pet_13, Pet_14, Pet_15, Pet_16, Pet_17, Pet_18, Pet_19,
        Pet_20 = 21, Pet_21, Pet_22, Pet_23, Pet_24, Pet_25, Pet_26, Pet_27, Pet_28, Pet_29,
        Pet_30 = 31, Pet_31, Pet_32, Pet_33, Pet_34, Pet_35, Pet_36, Pet_37, Pet_38, Pet_39,
        Pet_40 = 41, Pet_41, Pet_42, Pet_43, Pet_44, Pet_45, Pet_46, Pet_47, Pet_48, Pet_49,
        Pet_50 = 51, Pet_51, Pet_52, Pet_53, Pet_54, Pet_55, Pet_56, Pet_57, Pet_58, Pet_59,
        Pet_60 = 61, Pet_61, Pet_62, Pet_63, Pet_64, Pet_65, Pet_66, Pet_67, Pet_68, Pet_69,
        Pet_70 = 71, Pet_71, Pet_72, Pet_73, Pet_74, Pet_75, Pet_76, Pet_77, Pet_78, Pet_79,
        Pet_80 = 81, Pet_81, Pet_82, Pet_83, Pet_84, Pet_85, Pet_86, Pet_87, Pet_88, Pet_89,
        Pet_90 = 91, Pet_91, Pet_92, Pet_93, Pet_94, Pet_95, Pet_96, Pet_97, Pet_98, Pet_99,
        PetFoodExp = 10000, PetFoodSkill,
    }
}
