export type ElementStyle = Partial<
  Record<
    | 'backgroundColor'
    | 'borderBottomWidth'
    | 'fontSize'
    | 'height'
    | 'opacity'
    | 'paddingBottom'
    | 'transform'
    | 'transition'
    | 'width'
    | 'willChange'
    | 'zIndex',
    string
  >
>;

/** Writes styles straight to an element. Properties that it is also drawn with would get lost. */
export function elementStyleSet(element: unknown, style: ElementStyle): void {
  if (element instanceof HTMLElement) Object.assign(element.style, style);
}
