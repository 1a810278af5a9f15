/** The values of an enumeration: what the exchange's API sends and accepts in such a field. */
export type EnumValue<Enumeration> = Enumeration[keyof Enumeration];
