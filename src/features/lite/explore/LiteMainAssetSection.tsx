/** The first currencies on offer, on the main tab of whoever isn't signed in. */
export function LiteMainAssetSection() {
  return null;
}
