/** How a tour's card looks. */
export enum TooltipColorScheme {
  Default = 'default',
  Lime = 'lime',
}
