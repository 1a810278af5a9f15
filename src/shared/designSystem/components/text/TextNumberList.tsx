import { View } from 'react-native';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import type { TextProps } from './Text';
import { TextNumberCell } from './TextNumberCell';
import {
  textNumberDigitEntering,
  textNumberDigitLayout,
  textNumberDuration,
} from './textNumberMotion';

const DIGITS = Array.from('0123456789');

type TextNumberListProps = TextProps & {
  activeDigit: number;
  /** Milliseconds to wait before rolling. */
  delay?: number;
  lineHeight: number;
  /** Fades in; a digit that takes over from plain text mustn't vanish first. */
  isNew?: boolean;
};

/** One place of a number: a column of all digits that rolls to the active one. */
export function TextNumberList({
  activeDigit,
  delay = 0,
  lineHeight,
  isNew = true,
  ...cell
}: TextNumberListProps) {
  const roll = motion({
    transform: [{ translateY: -lineHeight * activeDigit }],
    transitionProperty: 'transform',
    transitionDuration: `${textNumberDuration}ms`,
    transitionTimingFunction: 'ease-out',
    transitionDelay: `${delay}ms`,
  });
  return (
    <View
      style={[
        styles.window,
        isNew && textNumberDigitEntering,
        textNumberDigitLayout,
        { height: lineHeight },
      ]}
    >
      <View style={[styles.column, roll]}>
        {DIGITS.map((digit) => (
          <TextNumberCell key={digit} {...cell} style={{ height: lineHeight }}>
            {digit}
          </TextNumberCell>
        ))}
      </View>
    </View>
  );
}

const styles = Styles.create({
  window: { overflow: 'hidden', verticalAlign: 'top' },
  column: { flexDirection: 'column' },
});
