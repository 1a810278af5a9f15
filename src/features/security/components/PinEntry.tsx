import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { SPACE, Styles, Text, useAnnounced } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { usePinTyping } from '../utils/pin/usePinTyping';
import { PinDots } from './PinDots';
import { PinKeyboard } from './PinKeyboard';
import type { PinStatus } from './PinStatus';

type PinEntryProps = {
  title: string;
  /** Keeps its place when there is none, so that the dots don't move. */
  text?: string;
  typing: ReturnType<typeof usePinTyping>;
  status?: PinStatus;
  disabled?: boolean;
  onBiometry?: () => void;
  /** Stands above the title. */
  children?: ReactNode;
};

/** Points that the heading and the pad need one above the other. */
const HEIGHT_MIN = 480;

/** What a PIN is typed into: a heading, the digits so far and the pad. */
export function PinEntry({
  children,
  disabled,
  onBiometry,
  status,
  text = ' ',
  title,
  typing: { count, erase, type },
}: PinEntryProps) {
  // An entry that begins anew may ask for something else.
  useAnnounced(count ? t('pinCode.progress', { count }) : title);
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
        disabled={disabled}
        onBiometry={onBiometry}
        onDigit={type}
        onErase={erase}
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
