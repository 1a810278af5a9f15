/*
 * Holds the timing of rolling digits in one place, since both the column's transition and the
 * timer that restores the plain text depend on the same duration.
 */
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';

/** How long a digit rolls, in milliseconds. */
export const textNumberDuration = 300;

/**
 * Both take half as long as the roll.
 */
const styles = Styles.create({
  entering: motion({
    animationKeyframes: { '0%': { opacity: 0 }, '100%': { opacity: 1 } },
    animationDuration: '150ms',
    animationTimingFunction: 'ease-out',
  }),
  layout: motion({
    transitionProperty: 'width',
    transitionDuration: '150ms',
    transitionTimingFunction: 'ease-out',
  }),
});

export const textNumberDigitEntering = styles.entering;
export const textNumberDigitLayout = styles.layout;
