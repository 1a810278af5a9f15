import type { TextStyle } from 'react-native';

/** For a text that is only heard: it lies over what is around it, and takes no room. */
export const TEXT_UNSEEN: TextStyle = {
  bottom: 0,
  left: 0,
  opacity: 0,
  overflow: 'hidden',
  pointerEvents: 'none',
  position: 'absolute',
  right: 0,
  top: 0,
  userSelect: 'none',
};
