export enum PopoverPlacement {
  /** The side with more room. */
  Auto = 'auto',
  Bottom = 'bottom',
  Top = 'top',
}
