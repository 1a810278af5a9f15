/** For icon-only buttons that carry no label. */
export const ACCESSIBILITY_LABEL_NONE = undefined;
