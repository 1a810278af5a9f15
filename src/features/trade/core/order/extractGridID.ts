/** The grid of an order: "gr_7f.3" belongs to "gr_7f". */
export function extractGridID(clientOrderId: string): string | undefined {
  return /^(gr_[^.]*)\./.exec(clientOrderId)?.[1];
}
