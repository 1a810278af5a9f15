/*
 * Draws a card at any width as a stack of layers: a plain ground colour, the design's picture, the
 * lettering, a thin edge and whatever the caller lays on top. The width gives a single scale
 * factor from which the height, corners and lettering are worked out. Wide faces get the full
 * lettering, narrow ones only the mark and the digits, and the back gets none. If the picture
 * fails to load, the ground colour remains beneath the lettering.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import { Picture } from '#/platform/Picture';
import { textScale } from '#/platform/textScale';
import { CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { Text } from '#/shared/designSystem';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { CRYPTO_CARD_HEIGHT, CRYPTO_CARD_WIDTH } from '../core/cryptoCardConstants';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import { cryptoCardTypeLabel } from '../core/cryptoCardRules';
import { getIpxImageUrl } from '../utils/getIpxImageUrl';

/** Lettering, and what shows until the design's picture has come. */
const TONES = {
  dark: { ink: '#ffffff', ground: '#1b1d29' },
  light: { ink: '#12131a', ground: '#e9ebe4' },
};

/** Narrower than this, a face is an icon: only the mark and the digits are legible. */
const ICON_WIDTH_MAX = 120;

type CryptoCardFaceProps = {
  /** A design alone makes a preview. */
  card: Pick<CryptoCardRecord, 'skin'> & Partial<CryptoCardRecord>;
  /** The height follows. */
  width?: number;
  /** The back has no lettering of its own: `children` lie over it. */
  isBack?: boolean;
  /**
   * Drawn last, above the lettering and the edge.
   */
  children?: ReactNode;
  /**
   * Applied after the computed frame and so able to override it, but the lettering keeps following
   * `width`, not a width set here.
   */
  style?: StyleProp<ViewStyle>;
};

/** A card in its design, at any size from a row's icon to the dashboard's picture. */
export function CryptoCardFace({
  card,
  width = CRYPTO_CARD_WIDTH,
  isBack,
  children,
  style,
}: CryptoCardFaceProps) {
  const { imageUrlBack, imageUrlFront, theme } = card.skin;
  // A theme that has no entry in the table gets the dark tones.
  const { ground, ink } = TONES[theme] ?? TONES.dark;
  // A back without a picture of its own shows the front's picture.
  const source = getIpxImageUrl({ imageUrl: (isBack && imageUrlBack) || imageUrlFront, width });
  // Remembers which source failed instead of a plain flag. When the design or side changes, the
  // new source differs from the stored one and is tried without any reset.
  const [broken, setBroken] = useState<string>();
  // A face at half the standard width has a scale of 0.5 and a corner radius of 10. At a scale of
  // 0.1 the radius would be 2, so the minimum of 4 applies.
  const scale = width / CRYPTO_CARD_WIDTH;
  const frame = {
    width,
    height: Math.round(CRYPTO_CARD_HEIGHT * scale),
    borderRadius: Math.max(4, 20 * scale),
    backgroundColor: ground,
  };
  // A width of exactly 120 still counts as an icon. Both candidates are defined at module level,
  // so re-rendering keeps the lettering mounted unless the width crosses the threshold.
  const Lettering = width > ICON_WIDTH_MAX ? FullLettering : IconLettering;
  return (
    <View style={[styles.card, frame, style]}>
      {source !== '' && source !== broken && (
        <Picture onError={() => setBroken(source)} source={source} style={styles.picture} />
      )}
      {!isBack && <Lettering card={card} ink={ink} scale={scale} />}
      <View style={[styles.edge, { borderRadius: frame.borderRadius }]} />
      {children}
    </View>
  );
}

/**
 * The card is partial because a preview has only a design; each piece of lettering has to cope
 * with its field being absent.
 */
type LetteringProps = { card: Partial<CryptoCardRecord>; ink: string; scale: number };

function FullLettering({ card, ink, scale }: LetteringProps) {
  const { holder, maskedCardNumber, type } = card;
  // Sizes are given for a card at standard width. Dividing by `textScale()` offsets an equal
  // enlargement of the text: size 10 at scale 0.5 with a text scale of 2 gives 2.5, which doubled
  // is 5, the size that fits the card.
  const letters = (size: number, spacing = 0) => ({
    color: ink,
    fontSize: (size * scale) / textScale(),
    letterSpacing: spacing * scale,
    lineHeight: (size * 1.25 * scale) / textScale(),
  });
  // The rows are spread from top to bottom, with the chip between them on physical cards only. The
  // digits' text is rendered even without a number, because otherwise the holder's name would be
  // the only item in its row and move to the left. The badge's ground appends the alpha digits 1a,
  // about 10 percent, to the ink, so the ink must stay a six-digit hex colour.
  return (
    <View style={[styles.lettering, { padding: 20 * scale }]}>
      <View style={styles.line}>
        <View style={[styles.line, { gap: 7 * scale }]}>
          <Mark ink={ink} size={20 * scale} />
          <Text font="InterSemiBold" style={letters(19, -0.4)}>
            Zephra
          </Text>
        </View>
        {type && (
          <Text
            font="InterMedium"
            style={[
              letters(10, 1.2),
              styles.quiet,
              type === CryptoCardType.Disposable && [styles.badge, { backgroundColor: `${ink}1a` }],
            ]}
          >
            {cryptoCardTypeLabel(type)}
          </Text>
        )}
      </View>
      {type === CryptoCardType.Physical && <Chip ink={ink} width={64 * scale} />}
      <View style={[styles.line, { alignItems: 'baseline', gap: 12 * scale }]}>
        <Text font="InterMedium" style={[letters(17, 1.4), styles.whole]}>
          {maskedCardNumber ? `•••• ${cryptoCardLastDigits(maskedCardNumber)}` : ''}
        </Text>
        {holder && (
          <Text font="InterMedium" numberOfLines={1} style={[letters(10, 1.2), styles.quiet]}>
            {`${holder.firstName} ${holder.lastName}`}
          </Text>
        )}
      </View>
    </View>
  );
}

function IconLettering({ card, ink, scale }: LetteringProps) {
  // The digits shrink with the card but not below 7: a scale of 0.25 gives 9, while 0.15 would
  // give 5.4 and is raised to 7.
  const size = Math.max(7, 36 * scale) / textScale();
  return (
    <View style={[styles.lettering, { padding: 22 * scale }]}>
      <Mark ink={ink} size={44 * scale} />
      <Text font="InterMedium" style={{ color: ink, fontSize: size, lineHeight: size }}>
        {card.maskedCardNumber && cryptoCardLastDigits(card.maskedCardNumber)}
      </Text>
    </View>
  );
}

/** Three gusts that make a Z. */
function Mark({ ink, size }: { ink: string; size: number }) {
  // The path is drawn on a 20 by 20 grid, and the view box stretches it to `size`, so its numbers
  // do not depend on the card's scale.
  return (
    <Svg height={size} viewBox="0 0 20 20" width={size}>
      <Path d="M3 2h16l-3.4 4.2H0zM8.4 7.9h6L11.6 12.1h-6zM4.4 13.8H20L17 18H1z" fill={ink} />
    </Svg>
  );
}

function Chip({ ink, width }: { ink: string; width: number }) {
  // The height keeps the drawing's 64 to 28 proportion, so a width of 32 gives 14. Only the arcs
  // take the ink; the plate and its lines keep their colours in both themes.
  return (
    <Svg fill="none" height={(width * 28) / 64} viewBox="0 0 64 28" width={width}>
      <Rect fill="#dcc891" height={28} rx={6} width={37} />
      <Path d="M0 9.5h12v9H0M37 9.5H25v9h12M12 0v28M25 0v28" stroke="#a08a52" strokeWidth={0.8} />
      <Path
        d="M48 10a8 8 0 0 1 0 8M52.5 7.5a13 13 0 0 1 0 13M57 5a18 18 0 0 1 0 18"
        opacity={0.8}
        stroke={ink}
        strokeLinecap="round"
        strokeWidth={1.6}
      />
    </Svg>
  );
}

/**
 * Absolute layers take no part in the layout, so the caller's `children` are placed as if picture,
 * lettering and edge were not there.
 */
const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;

/**
 * The edge covers the whole card and must let touches through to what lies beneath. In the bottom
 * row `whole` keeps the digits at full width, while `quiet` lets a long holder name shrink and be
 * cut off.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  picture: { ...FILL, objectFit: 'cover' },
  lettering: { ...FILL, justifyContent: 'space-between' },
  // Keeps a dark card apart from a dark page, and a light one from a light page.
  edge: {
    ...FILL,
    borderWidth: 1,
    borderColor: 'rgba(140, 140, 160, 0.25)',
    pointerEvents: 'none',
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  quiet: { opacity: 0.8, textTransform: 'uppercase', flexShrink: 1 },
  badge: { borderRadius: 3, padding: 4 },
  whole: { flexShrink: 0 },
});
