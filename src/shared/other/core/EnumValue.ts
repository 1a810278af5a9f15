/** The values of an enumeration, which is a constant object. */
export type EnumValue<Enumeration> = Enumeration[keyof Enumeration];
