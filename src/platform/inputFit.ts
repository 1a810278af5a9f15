/** Draws what was typed into a field smaller when it has no room, down to `least` of its size. */
export function inputFit(input: unknown, least: number): void {
  if (!(input instanceof HTMLInputElement)) return;
  input.style.zoom = '';
  const share = input.clientWidth / input.scrollWidth;
  if (share < 1) input.style.zoom = String(Math.max(share, least));
}
