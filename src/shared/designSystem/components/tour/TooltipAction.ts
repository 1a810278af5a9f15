/** What the user did on a tour's card. */
export enum TooltipAction {
  Close = 'close',
  Finish = 'finish',
  Next = 'next',
  Prev = 'prev',
}
