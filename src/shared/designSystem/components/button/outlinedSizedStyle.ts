import { type ButtonSize, buttonSizedPadding, buttonSizedStyle } from './buttonSized';

/** The outline lies within the button, so that outlined and filled buttons are equally high. */
export function outlinedSizedStyle(size: ButtonSize) {
  const { paddingHorizontal, paddingVertical } = buttonSizedPadding(size);
  return {
    ...buttonSizedStyle(size),
    borderWidth: 1,
    paddingHorizontal: paddingHorizontal - 1,
    paddingVertical: paddingVertical - 1,
  };
}
