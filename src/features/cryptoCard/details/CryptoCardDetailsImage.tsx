/*
 * Draws the two sides of a card and the details laid over its back. Both sides receive the same
 * flip and tilt values, and each works out its own angle, so together they look like one turning
 * object. At half a turn, visibility and stacking pass from one side to the other. The details are
 * handed in as children of the back side and turn with it.
 */
import Copy from 'lucide-react-native/icons/copy';
import EyeOff from 'lucide-react-native/icons/eye-off';
import { type ReactNode, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  clipboardWrite,
  Icon,
  Pressable,
  SPACE,
  Styles,
  SvgWarningFilled,
  Text,
  useLiveStyle,
} from '#/shared/designSystem';
import type { Tilt } from '#/shared/designSystem/components/hooks/useTilt';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { type Live, liveFrom } from '#/shared/other/core/live';
import { CryptoCardFace } from '../components/CryptoCardFace';
import type { CryptoCardDetailsRecord } from '../core/api/cryptoCardSecrets';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardDetailsWarningModalPresent } from './detailsModals';

/**
 * The two sides of a card must be given the same flip and tilt, or they come apart during the
 * turn.
 */
type ImageProps = {
  card: CryptoCardRecord;
  children?: ReactNode;
  /** From 0, the front facing the user, to 1, the back. */
  flip: Live<number>;
  /**
   * Adds half a turn to the angle and lays this side over the front one.
   */
  isBack?: boolean;
  /** In hundredths of a radian. */
  tilt: Live<Tilt>;
};

/** One side of a card. It is there only while it faces the user, and shrinks while edge-on. */
export function CryptoCardDetailsImage({ card, children, flip, isBack = false, tilt }: ImageProps) {
  const side = useRef<View>(null);
  // Built once per mount, so a different flip or tilt object passed later would be ignored.
  // Callers must keep the same objects and change their values.
  const [pose] = useState(() =>
    liveFrom([flip, tilt], () => ({ turn: flip.get(), ...tilt.get() })),
  );
  useLiveStyle(side, pose, ({ pitch, roll, turn }) => {
    // The comparison is made first, then matched with isBack. At turn 0.3 it is false, so the
    // front faces the user; from 0.5 on it is true and the back does. Exactly one side passes at
    // any moment.
    const isFacing = turn >= 0.5 === isBack;
    // The back starts at π and ends at 2π, which looks like 0, so its text reads unmirrored after
    // the turn. Roll is in hundredths: 10 takes off 0.1 rad.
    const angle = (turn + Number(isBack)) * Math.PI - roll / 100;
    // Flat on, at 0 or π, the sine is 0 and the scale 1. Edge-on, at π/2, it is 1 - 0.15 = 0.85.
    const scale = 1 - 0.15 * Math.abs(Math.sin(angle));
    // The hidden side stays mounted, so zIndex has to change with opacity for presses to reach the
    // visible one. Perspective comes first in the transform because it affects only what follows
    // it.
    return {
      opacity: isFacing ? '1' : '0',
      transform: `perspective(1000px) rotateX(${pitch / 100}rad) rotateY(${angle}rad) scale(${scale})`,
      zIndex: isFacing ? '1' : '0',
    };
  });
  return (
    <View ref={side} style={[styles.side, isBack && styles.back]}>
      <CryptoCardFace card={card} isBack={isBack}>
        {children}
      </CryptoCardFace>
    </View>
  );
}

type BackProps = { details: CryptoCardDetailsRecord; isDark: boolean; onHide: () => void };

/** What lies over the back side. A press on a detail copies it. */
export function CryptoCardDetailsBack({ details, isDark, onHide }: BackProps) {
  const ink = isDark ? 'accentWhite' : 'accentBlack';
  // The name picks both the field and its label. The text argument changes only what is displayed;
  // the copy takes the field itself, so a card number is copied without the added spaces. A field
  // that is absent shows FORMAT_MISSING.
  const detail = (name: keyof CryptoCardDetailsRecord, text?: string) => (
    <Pressable
      accessibilityRole="button"
      onPress={() => clipboardWrite(details[name] ?? '', { isSensitive: true })}
      testID={`Detail/${name}`}
    >
      <Text color={ink} style={styles.label} variant="body-xs">
        {t(`cryptoCard.dashboard.details.${name}`)}
      </Text>
      <View style={styles.value}>
        <Text color={ink} font="InterMedium" style={styles.digits} variant="body-l">
          {text ?? details[name] ?? FORMAT_MISSING}
        </Text>
        <Icon color={ink} Icon={Copy} size={13} />
      </View>
    </Pressable>
  );
  // The pattern adds a space after four digits only if another digit follows: 1234567890123456
  // becomes 1234 5678 9012 3456, with no space at the end. A missing number stays undefined and
  // falls through to the placeholder text.
  return (
    <>
      <View style={styles.table}>
        {detail('cardNumber', details.cardNumber?.replace(/(\d{4})(?=\d)/g, '$1 '))}
        <View style={styles.pair}>
          {detail('expiry')}
          {detail('cvv')}
        </View>
      </View>
      <Pressable
        accessibilityLabel={t('cryptoCard.dashboard.reveal.hide')}
        accessibilityRole="button"
        onPress={onHide}
        style={[styles.corner, styles.hide]}
        testID="DetailsHide"
      >
        <Icon color={ink} Icon={EyeOff} size={18} />
      </Pressable>
      <Pressable
        accessibilityLabel={t('cryptoCard.detailsWarningModal.title')}
        accessibilityRole="button"
        onPress={cryptoCardDetailsWarningModalPresent}
        style={[styles.corner, styles.warning]}
        testID="DetailsWarning"
      >
        <Icon color="accentOrange" Icon={SvgWarningFilled} size={22} />
      </Pressable>
    </>
  );
}

/**
 * The back is absolute, so the front alone gives the pair its size. The padding of the corner
 * buttons widens their press area: an icon of 18 becomes 18 + 2 × 12 = 42 across.
 */
const styles = Styles.create({
  side: { borderRadius: 20, boxShadow: '0 14px 32px rgba(0, 0, 0, 0.4)' },
  back: { left: 0, position: 'absolute', top: 0 },
  table: { gap: 6, left: SPACE.l, position: 'absolute', top: 62 },
  pair: { flexDirection: 'row', gap: SPACE.xl },
  label: { opacity: 0.75 },
  value: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  digits: { fontVariant: ['tabular-nums'], letterSpacing: 0.6 },
  corner: { padding: 12, position: 'absolute' },
  hide: { bottom: 2, left: 4 },
  warning: { right: 4, top: 8 },
});
