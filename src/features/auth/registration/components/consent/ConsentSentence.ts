import type { ComponentType } from 'react';
import type { TextProps } from '#/shared/designSystem';

export type ConsentSentenceProps = {
  /** Draws the sentence; the text beside a check box when none is given. */
  parent?: ComponentType<TextProps>;
};
