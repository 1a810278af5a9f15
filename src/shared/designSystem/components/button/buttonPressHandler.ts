/** Calls `onPress` without the press event, and hands its promise on. */
export function buttonPressHandler(onPress?: (() => unknown) | null): (() => unknown) | undefined {
  return onPress ? () => onPress() : undefined;
}
