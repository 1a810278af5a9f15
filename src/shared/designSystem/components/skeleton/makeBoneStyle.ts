/** A rounded bar that takes the place of one line of text. */
export function makeBoneStyle({ fontSize, lineHeight }: { fontSize: number; lineHeight: number }) {
  return {
    height: fontSize,
    borderRadius: fontSize / 2,
    marginVertical: (lineHeight - fontSize) / 2,
  };
}
