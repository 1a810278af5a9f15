/** The colour behind everything, seen at the edges and while screens move. */
export function rootBackgroundSet(color: string): void {
  document.documentElement.style.backgroundColor = color;
}
