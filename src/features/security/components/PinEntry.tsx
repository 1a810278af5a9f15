import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { SPACE, Styles, Text, useAnnounced } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PIN_LENGTH, PinDots } from './PinDots';
import { PinKeyboard } from './PinKeyboard';
import type { PinStatus } from './PinStatus';

type PinEntryProps = {
  title: string;
  /** Keeps its place when there is none, so that the dots don't move. */
  text?: string;
  code: string;
  status?: PinStatus;
  disabled?: boolean;
  /** Also takes what is typed beyond the last digit: it belongs to the next step. */
  goesOn?: boolean;
  onChange: (code: string) => void;
  onBiometry?: () => void;
  /** Stands above the title. */
  children?: ReactNode;
};

/** Points that the heading and the pad need one above the other. */
const HEIGHT_MIN = 480;

/** What a PIN is typed into: a heading, the digits so far and the pad. */
export function PinEntry({
  children,
  code,
  disabled,
  goesOn = false,
  onBiometry,
  onChange,
  status,
  text = ' ',
  title,
}: PinEntryProps) {
  const count = Math.min(code.length, PIN_LENGTH);
  const isFull = count === PIN_LENGTH;
  // A digit typed while the last code is being judged would belong to none.
  const isClosed = disabled || (isFull && !goesOn);
  // An entry that begins anew may ask for something else.
  useAnnounced(code ? t('pinCode.progress', { count }) : title);
  const isFlat = useWindowDimensions().height < HEIGHT_MIN;
  return (
    <View style={[styles.entry, isFlat && styles.flat]}>
      <View style={styles.heading}>
        {children}
        <Text.Heading style={styles.text}>{title}</Text.Heading>
        <PinDots length={count} status={status} />
        <Text accessibilityLiveRegion="polite" style={styles.text}>
          {text}
        </Text>
      </View>
      <PinKeyboard
        disabled={isClosed}
        onBiometry={onBiometry}
        onDigit={(digit) => onChange(`${code}${digit}`)}
        onErase={() => !isFull && onChange(code.slice(0, -1))}
        style={isFlat && { flex: 1 }}
      />
    </View>
  );
}

const styles = Styles.create({
  entry: { flex: 1 },
  flat: { flexDirection: 'row' },
  heading: { alignItems: 'center', flex: 1, gap: SPACE.l, justifyContent: 'center' },
  text: { textAlign: 'center' },
});
