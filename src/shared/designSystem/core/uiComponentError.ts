/** The error of a compound component's part that stands outside its parent. */
export function uiComponentError(component: string, part: string): Error {
  return new Error(`${component}.${part} can only be used inside ${component}`);
}
